import { TimeUtils } from '#src/framework/data/TimeUtils';
import { gg } from '#src/framework/gg';
import type {
  SuggestListRequest,
  vq_common_user_accountinfo,
  vq_common_user_logininfo,
  vq_common_user_userinfo,
} from '../adapters/requests';
import { platform } from '../records/current';
import { deployment } from '../records/deployment';
import { mpsdk } from '../sdk/current';
import type { SdkProperties } from '../sdk/Mpsdk';
import { vq_common } from '../vq_common';
import { vq_common_platformutils as utils } from './vq_common_platformutils';

interface CachedReport {
  eventid: number | string;
  param1?: string;
  param2?: string;
}

export interface InviteRequest {
  type: string | number;
  payload?: string;
  extend?: string;
  success?(): void;
  fail?(): void;
}

/** The player's platform account, and the reports that wait until it is known. */
export class vq_common_mpsdk {
  private _loginInfo: vq_common_user_logininfo | null = null;
  private _cache: CachedReport[] = [];
  private _reports = true;
  private _friends: SdkProperties[] = [];

  get loginInfo(): vq_common_user_logininfo | null {
    return this._loginInfo;
  }

  /**
   * Set by the adapters, once per login. Converts their fields to common names, and sends the reports that have waited.
   */
  set loginInfo(info: vq_common_user_logininfo) {
    info.userinfo = utils._convertUserInfo(info.userinfo);
    info.account = utils._convertAccount(info.account);
    this._loginInfo = info;
    if (!this.openid) return;
    const waiting = this._cache;
    this._cache = [];
    for (const { eventid, param1, param2 } of waiting.reverse()) this.reportEvent(eventid, param1, param2);
  }

  get account(): vq_common_user_accountinfo | null {
    return this._loginInfo?.account ?? null;
  }

  get userinfo(): vq_common_user_userinfo | null {
    return this._loginInfo?.userinfo ?? null;
  }

  /** Ignored before the login: there is no login record yet to write it into. */
  set userinfo(user: vq_common_user_userinfo) {
    if (this._loginInfo) this._loginInfo.userinfo = user;
  }

  /** The player's id in every request; null before the login. */
  get openid(): string | null {
    return this.account?.openid ?? null;
  }

  /** The runtime's own id, also when the player has a primary account elsewhere. */
  get channelOpenid(): string | null {
    return mpsdk.Account.getAccount()?.openid ?? null;
  }

  get shortid(): string | null {
    const id = this.openid;
    return id && id.length >= 28 ? id.slice(11, 15) + id.slice(24, 28) : null;
  }

  isFirstLogin(): boolean {
    const { account } = this;
    if (!account) {
      console.log('vq_common_mpsdk::newPlayer->还没有获取到账号信息,不能判断是否第一次登录');
      return false;
    }
    return !account.lastLoginTime || account.lastLoginTime === account.createTime;
  }

  isFirstDay(): boolean {
    const { account } = this;
    if (!account) {
      console.warn('vq_common_mpsdk::isFirstDay->没有账号信息');
      return false;
    }
    return this.isFirstLogin() || TimeUtils.IsSameDay(account.createTime, vq_common.servertime.now);
  }

  reportEvent(id: number | string, param1?: string, param2?: string): void {
    if (platform.isWeb) {
      if (platform.debug) console.log('不打点 ', id, param1, param2);
    } else if (!this._reports) {
      console.log('vq_common_mpsdk::reportEvent->重玩取消打点');
    } else if (!this.openid) {
      this._cache.push({ eventid: id, param1, param2 });
      console.log('vq_common_mpsdk::reportEvent->打点数据缓存:', id, param1, param2);
    } else if (vq_common.config.getReportFilter(String(id))) {
      console.log('vq_common_mpsdk::reportEvent->屏蔽打点:', id, param1, param2);
    } else {
      vq_common.platform.reportEvent(id, param1, param2);
      if (mpsdk.Env.showLog) console.log('vq_common_mpsdk::reportEvent->打点数据上报:', id, param1, param2);
    }
  }

  /** Reports an event only once per device and server. */
  reportEventOnce(id: number | string, param1?: string, param2?: string): void {
    const key = `${id}${param1 ?? null}${param2 ?? null}`;
    if (gg.storage.getItem(key)) return;
    gg.storage.setItem(key, 'true');
    this.reportEvent(id, param1, param2);
  }

  /** Reports how often it has been called on this device. */
  reportEventTotal(id: number | string, param1?: string, param2 = ''): void {
    const key = `${id}TotalPoint${param2}`;
    const count = String((Number(gg.storage.getItem(key)) || 0) + 1);
    gg.storage.setItem(key, count);
    this.reportEvent(id, param1, count);
  }

  setReportState(on: boolean): void {
    this._reports = on;
  }

  tdReport(eventName: string, properties?: SdkProperties): void {
    this._track((channel) => channel.track(eventName, properties), eventName, properties);
  }

  tdReportUserOnce(properties: SdkProperties): void {
    this._track((channel) => channel.userSetOnce(properties), properties);
  }

  tdReportUserSet(properties: SdkProperties): void {
    this._track((channel) => channel.userSet(properties), properties);
  }

  tdReportUserAdd(properties: SdkProperties): void {
    this._track((channel) => channel.userAdd(properties), properties);
  }

  /** Credits the player whose shared link started this game. */
  async invateAccept({ type, extend, success, fail }: InviteRequest): Promise<void> {
    const sourceId = vq_common.platform.getLaunchOptionsSync()?.query?.userid;
    if (!sourceId || sourceId === this.openid) {
      fail?.();
      return;
    }
    let accepted = false;
    try {
      const { openid: openId } = await mpsdk.Account.getAccountSafe();
      const url = `${deployment.friendUrl}/MiniFriend/data/setSource.action`;
      const fields = { gameId: mpsdk.Env.gameId, openId, sourceId, type, extend };
      const reply = await mpsdk.Platform.instance.httpRequest(url, fields, 'get', 0);
      accepted = reply.error === 0;
    } catch (error) {
      console.warn('vq_common_mpsdk::invateAccept->', error);
      return;
    }
    if (accepted) success?.();
    else fail?.();
  }

  get friendlist(): readonly SdkProperties[] {
    return this._friends;
  }

  async updateInvitePlayer(): Promise<number> {
    const list = await mpsdk.SNS.inviteResult(0);
    if (!list) throw new Error('no invite list');
    this._friends = [...list, ...gg.userMgr.gmAddInviteCount];
    return 0;
  }

  rankUpload(a: unknown, b: unknown, c: unknown): unknown {
    return mpsdk.SNS.rankUpload(a, b, c);
  }

  rankList(a: unknown): unknown {
    return mpsdk.SNS.rankList(a);
  }

  getSuggestList(options: SuggestListRequest): void {
    vq_common.platform.getSuggestList(options);
  }

  private _track(report: (channel: typeof mpsdk.TDReport) => void, ...values: unknown[]): void {
    if (platform.isWeb) console.log('网页不打点 ', ...values);
    else report(mpsdk.TDReport);
  }
}
