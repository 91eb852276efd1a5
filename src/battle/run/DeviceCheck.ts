import { guarded } from '#engine';
import { setServerZone } from '#src/framework/data/TimeUtils';
import { bringToFront } from '#src/framework/feedback/bringToFront';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import type { Told } from '#src/network/messages/requests/index';
import { readReply } from '#src/network/requests/replies';
import { NetMgr } from '#src/network/socket/NetMgr';
import { host } from '#src/platform/host';
import { vq_common } from '#src/platform/vq_common';
import { upper } from '#src/upper/index';
import { Outages } from './Outages';

const { GameHealthAlerts, nomalTipWIndow } = PanelConfigs;

const PATH = 'userInfo/getSessionKey';

interface Caller {
  proceed?: () => void;
  later?: () => void;
}

/** An account plays on one device at a time, and only while the server lets it. */
export class DeviceCheck {
  canPlayGame = true;
  /** The last answer was a no: play is barred, or another device has taken over. */
  isRefused = false;
  readonly outages = new Outages();
  /** Callers who wait for the next answer, which serves them all. */
  private _callers: Caller[] = [];

  /**
   * Asks the server whether the player may go on: if so, `proceed` runs; if it can't be asked, `later`; if it refuses,
   * neither.
   */
  check(proceed?: () => void, later?: () => void): void {
    if (!this.canPlayGame) return;
    const key = upper.login.getAtk();
    if (!key || !upper.login.loginServerOver) {
      console.log(key ? 'no bigServerData' : 'no key');
      this.isRefused = false;
      proceed?.();
      return;
    }
    this._callers.push({ proceed, later });
    if (this._callers.length === 1) this._ask(key, (isAnswered) => this._end(isAnswered));
  }

  /** Called when the login gets no readable reply: another device may have taken over. */
  checkTakeover(): void {
    const key = upper.login.getAtk();
    if (key) this._ask(key);
  }

  private _ask(key: string, done?: (isAnswered: boolean) => void): void {
    const answered = (text: string): void => {
      const reply = readReply(PATH, text);
      if (reply) this._answered(reply, key);
      done?.(!!reply);
    };
    vq_common.serverdata.post(PATH, { session_key: key }, answered, () => done?.(false), { plain: true });
  }

  private _answered(reply: Told<typeof PATH>, key: string): void {
    this.canPlayGame = reply.canPlayGame !== false;
    this.isRefused = !this.canPlayGame || reply.session_key !== key;
    if (!this.canPlayGame) {
      upper.navigation.showResViewWindow(GameHealthAlerts, () => bringToFront(GameHealthAlerts), {});
      return;
    }
    if (!this.isRefused) {
      setServerZone(reply.timezoneOffset, vq_common.servertime.now);
      void gg.userMgr.hearDay(reply.day);
      upper.market.hearRefunds(reply.refunded ?? 0);
      // A late login of a device that the player has left ends the connection, which doesn't come back by itself.
      NetMgr.instance.connect();
    } else this._showLoginOutTip('该账号已在其他设备登录,是否重新登录？', host.rest);
  }

  private _end(isAnswered: boolean): void {
    const callers = this._callers;
    this._callers = [];
    const over = this.outages.hear(isAnswered);
    if (over) this._showLoginOutTip('网络连接失败 , 是否重新登录？', undefined, over);
    if (isAnswered && this.isRefused) return;
    for (const { proceed, later } of callers) guarded('device check', () => (isAnswered ? proceed : later)?.());
    if (isAnswered) this.outages.tellBack();
  }

  /**
   * Every answer to the prompt leaves the game, and a new start logs in again. After a takeover that would throw out
   * the other device, so declining (`leave`) then doesn't start the game anew.
   */
  private _showLoginOutTip(
    content: string,
    leave = (): void => vq_common.platform.exit(),
    until?: Promise<void>,
  ): void {
    // A prompt that is open but covered by a page can't be answered, so it is shown anew.
    if (gg.panelRouter.isSeen({ panel: nomalTipWIndow })) return;
    const text = { content, leftStr: '确定', rightStr: '取消' };
    const data = { text, fn: () => vq_common.platform.exit(), fnNo: leave, fnClose: leave, until };
    upper.navigation.showResViewWindow(nomalTipWIndow, () => bringToFront(nomalTipWIndow), data);
  }
}
