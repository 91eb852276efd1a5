import { guarded, services } from '#engine';
import { inTime } from '#src/framework/loading/inTime';
import { vq_common_platformutils } from '../../../account/vq_common_platformutils';
import { host } from '../../../host';
import { vq_common_def_report as reports } from '../../../names/vq_common_def_report';
import { platform } from '../../../records/current';
import { deployment } from '../../../records/deployment';
import { mpsdk } from '../../../sdk/current';
import { vq_common } from '../../../vq_common';
import { askOperations } from '../../operations';
import { reasonOf } from '../../reasonOf';
import type { vq_common_share_info, vq_common_user_getlogininfo, vq_common_user_payinfo } from '../../requests';
import { agreed, ask, Refusal } from '../ask';
import { MiniGame } from '../MiniGame';
import type { PlayerRecord } from '../Runtime';
import { RewardedVideoAdUnit } from './RewardedVideoAdUnit';

const CONFIG_RETRY_MS = 2000;

/** All products of the store can be bought again. */
const PRICE_TYPE = 0;

/** Huawei quick games. */
export class vq_platform_huawei extends MiniGame {
  readonly TAG = 'vq_platform_huawei';

  constructor(runtime = host.qg ?? {}) {
    super(runtime);
  }

  override _initUMSConfig(): void {
    void askOperations(this, vq_common.config.gameid, { needs: 'codeVer', retryMs: CONFIG_RETRY_MS });
  }

  // Players log in with their real names; the boot panel asks them to try again when the login fails

  override async login({ success, fail }: vq_common_user_getlogininfo): Promise<void> {
    const started = services.wall.now();
    const report = (id: number, isOk: boolean) =>
      this.reportEvent(id, isOk ? '1' : '0', String(services.wall.now() - started));
    try {
      const player = await ask(this.runtime, 'gameLoginWithReal', { forceLogin: 1, appid: platform.appId });
      const { gameid, gamePath } = vq_common.config;
      await inTime(mpsdk.initWithAccount(gameid, gamePath, { openid: player.playerId }), 'platform');
      mpsdk.Report.reportLogin(0, 0, 0);
      report(reports.REPORT_MPSDKINIT, true);
      await this._know(player).catch((error) => {
        report(reports.REPORT_ACCOUNT_OK, false);
        throw error;
      });
    } catch (error) {
      console.warn(`${this.TAG}::login->`, reasonOf(error));
      vq_common.event.event('EVT_LOGIN_FAIL');
      fail?.({ code: 0, desc: 'account init fail' });
      return;
    }
    vq_common.event.event('GET_USERINFO_OK');
    report(reports.REPORT_ACCOUNT_OK, true);
    this.askLastShareTime();
    guarded('login', () => success?.(vq_common.mpsdk.loginInfo!));
    vq_common.event.event('EVT_MPSDK_ACCOUNT_OK');
  }

  private async _know({ playerId, displayName, hiResImageUri, imageUri }: PlayerRecord): Promise<void> {
    const known = await inTime(mpsdk.Account.getAccountSafe(), 'account');
    const account = vq_common_platformutils._convertAccount({ ...known });
    const userinfo = { openid: playerId, nickName: displayName, avatarUrl: hiResImageUri || imageUri };
    vq_common.mpsdk.loginInfo = { account, userinfo };
  }

  // The store keeps a purchase until it is consumed

  override async requestGamePayment({ productId, customId, success, fail }: vq_common_user_payinfo): Promise<void> {
    let token: unknown;
    try {
      const { inAppPurchaseData: data } = await ask(this.runtime, 'createPurchaseIntent', {
        purchaseIntentReq: {
          ...this._store(),
          productId: deployment.miniGames.huaweiProductPrefix + productId,
          priceType: PRICE_TYPE,
          developerPayload: JSON.stringify({ customId }),
        },
      });
      token = Object(typeof data === 'string' ? JSON.parse(data) : data).purchaseToken;
    } catch (error) {
      console.log(`${this.TAG}::requestGamePayment->`, reasonOf(error));
    }
    if (typeof token === 'string') success?.(token);
    else fail?.();
  }

  override async obtainOwnedPurchases(continuationToken?: string): Promise<{ inAppPurchaseDataList: unknown[] }> {
    const ownedPurchasesReq = { ...this._store(), priceType: PRICE_TYPE, continuationToken };
    try {
      return await ask(this.runtime, 'obtainOwnedPurchases', { ownedPurchasesReq });
    } catch (error) {
      throw error instanceof Refusal ? error.code : error;
    }
  }

  override consumeOwnedPurchase(purchaseToken: string): Promise<boolean> {
    const consumeOwnedPurchaseReq = { ...this._store(), purchaseToken };
    return agreed(ask(this.runtime, 'consumeOwnedPurchase', { consumeOwnedPurchaseReq }));
  }

  isEnvReady(): Promise<boolean> {
    return agreed(ask(this.runtime, 'isEnvReady', { isEnvReadyReq: { applicationID: platform.appId } }));
  }

  isSandboxActivated(): Promise<boolean> {
    const isSandboxActivatedReq = { applicationID: platform.appId };
    return agreed(ask(this.runtime, 'isSandboxActivated', { isSandboxActivatedReq }));
  }

  private _store() {
    return { applicationID: platform.appId, publicKey: deployment.miniGames.huaweiPublicKey };
  }

  override exit(): void {
    this.tell('exitApplication', {});
  }

  override async delHistoryRes(done?: () => void): Promise<void> {
    const files = this.runtime.getFileSystemManager?.();
    const dirPath = this.runtime.env?.USER_DATA_PATH;
    if (files && dirPath) await inTime(ask(files, 'rmdir', { dirPath }), 'old files').catch(() => {});
    done?.();
  }

  /** The runtime doesn't tell whether the share was sent. */
  override shareAppMessage({ title, imageUrl: imagePath }: vq_common_share_info): void {
    this.tell('serviceShare', { shareType: 1, title, summary: 'Sorvane分享', imagePath });
  }

  protected override makeVideoUnit(): RewardedVideoAdUnit {
    return new RewardedVideoAdUnit(this.TAG, this.runtime, this.videoPlace);
  }
}
