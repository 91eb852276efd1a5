import { vq_common_def_report as reports } from '../../../names/vq_common_def_report';
import { deployment } from '../../../records/deployment';
import { vq_adapter } from '../../../vq_adapter';
import { vq_common } from '../../../vq_common';
import { reasonOf } from '../../reasonOf';
import type { vq_common_user_payinfo } from '../../requests';
import type { vq_platform_interface } from '../../vq_platform_interface';
import { ask, Refusal } from '../ask';
import type { MiniGameRuntime } from '../Runtime';
import { announceCharge, findBalance } from './payService';

/** Coins of the runtime for one yuan. */
const COINS = 10;

/** How a payment ended, in the values that the reports use. */
const paid = '0';
const refused = '1';
const notStarted = '2';

/** WeChat sells coins on most devices. On iOS the player pays in the customer-service conversation. */
export class Payments {
  constructor(
    private readonly runtime: MiniGameRuntime,
    private readonly _platform: Pick<vq_platform_interface, 'reportEvent' | 'getCurrentSessionKey'>,
  ) {}

  request(info: vq_common_user_payinfo): Promise<void> {
    return vq_adapter.inst.onIOS() ? this._requestIOSPayment(info) : this._requestAndroidPayment(info);
  }

  private async _requestAndroidPayment(info: vq_common_user_payinfo): Promise<void> {
    const { price = 0, productId = '' } = info;
    const end = (state: string, error?: unknown) => {
      if (state === paid) info.success?.();
      else info.fail?.();
      this._platform.reportEvent(reports.REPORT_ANDROID_PAY_START, productId, state);
      if (state !== paid) vq_common.mpsdk.reportEvent(reports.REPORT_PAY_ERROR, textOf(error));
    };
    this._platform.reportEvent(reports.REPORT_ANDROID_PAY_CLICK, productId, 'android');
    let balance: number;
    try {
      balance = await findBalance(await this._platform.getCurrentSessionKey());
    } catch (error) {
      end(notStarted, error);
      return;
    }
    const buyQuantity = COINS * price;
    if (balance >= buyQuantity) {
      info.success?.();
      this._platform.reportEvent(reports.REPORT_ANDROID_PAY_BALANCE, productId);
      return;
    }
    const { midasOfferId: offerId } = deployment.miniGames;
    const order = { mode: 'game', env: 0, offerId, currencyType: 'CNY', platform: 'android', buyQuantity, zoneId: '1' };
    await ask(this.runtime, 'requestMidasPayment', order).then(
      () => end(paid),
      (error) => end(refused, error),
    );
  }

  /** Succeeds when the conversation is open; only the game server learns whether the player pays there. */
  private async _requestIOSPayment(info: vq_common_user_payinfo): Promise<void> {
    const { customId = '' } = info;
    const end = (state: string) => {
      if (state === paid) info.success?.();
      else info.fail?.();
      this._platform.reportEvent(reports.REPORT_IOS_PAY_START, customId, state);
    };
    this._platform.reportEvent(reports.REPORT_IOS_PAY_CLICK, customId, 'ios');
    try {
      await announceCharge(info);
    } catch {
      end(notStarted);
      return;
    }
    const sendMessageImg = `${deployment.miniGames.pictureUrl}wxPic/server.png`;
    const card = { showMessageCard: true, sendMessageTitle: '充值', sendMessageImg };
    await ask(this.runtime, 'openCustomerServiceConversation', card).then(
      () => end(paid),
      () => end(refused),
    );
  }
}

/** Returns the error as JSON. */
function textOf(error: unknown): string {
  if (error instanceof Refusal) return JSON.stringify(error.reason ?? null);
  return error instanceof Object && !(error instanceof Error) ? reasonOf(error) : JSON.stringify(String(error));
}
