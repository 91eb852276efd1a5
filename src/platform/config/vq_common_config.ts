import { gg } from '#src/framework/gg';
import { platform } from '../records/current';
import { deployment } from '../records/deployment';
import { vq_common } from '../vq_common';
import { ServerStateConfig } from './ServerStateConfig';

/** The game's ids at the platform, and the operations configuration. */
export class vq_common_config extends ServerStateConfig {
  private _gameid = '';
  /** The key of the cloud save. */
  gamePath = '';
  /** The game id of the start; stays when the player's primary account brings another one. */
  channelGameId = '';
  defaultShareImage = '';
  defaultShareTitle = '';

  _init(gameid: string, gamePath: string, shareImage = '', shareTitle = ''): void {
    this._gameid = gameid;
    this.gamePath = gamePath;
    this.channelGameId = gameid;
    this.defaultShareImage = shareImage;
    this.defaultShareTitle = shareTitle;
  }

  get gameid(): string {
    return this._gameid;
  }

  set gameid(id: string) {
    this._gameid = id;
    this.gamePath = id;
  }

  /** Key under which the device stores the server that the player has picked. */
  get chosenServerKey(): string {
    return `lastChooseServer_${this._gameid}`;
  }

  /** How many plants of the ranks 1 to 6 a team takes. Teams are cut to it, so ranks without a number keep the usual one. */
  get editTeams(): number[] {
    const places = this.text('EditTeams').split('|').map(Number.parseFloat);
    return [6, 6, 8, 8, 6, 6].map((usual, i) => (places[i]! >= 0 ? places[i]! : usual));
  }

  get ums_Guide_Open(): boolean {
    return this.number('zhiyinkg', 1) !== 0;
  }

  getGameFuncOpen(name: string): number {
    const item = this.list('gamefuncopen').find((entry) => entry.split(':')[0] === name);
    return item ? Number(item.split(':')[1]) || 0 : 1;
  }

  /** 1 when players can redeem gift codes. */
  get giftCodeOpen(): number {
    return this.number('GiftCodeOpen', 0);
  }

  get isNoticeOpen(): boolean {
    return this.flag('ShowOpen');
  }

  openRechargeActivity(): boolean {
    return this.flag('NewActivityOpen');
  }

  openLimitActivity(): boolean {
    return this.flag('ActivityOpen2');
  }

  /** After how many rounds the mini-games are offered. */
  openMiniGameRound(): number | null {
    return this.number('miniGameRound', null);
  }

  getOpenVipState(): number {
    return this.number('openVipState', 0);
  }

  getVipQRCodeImg(): string {
    return this.text('VIPerweima');
  }

  getFeadBackOpen(): boolean {
    return this.flag('feedback_open');
  }

  getFeadBackOrderNum(): number | null {
    return this.number('Order_count', null);
  }

  getFeadBackChatNum(): number | null {
    return this.number('Speak_count', null);
  }

  get ums_GongGaoContent(): string {
    return this.text('gonggao');
  }

  get ums_UpadateTip(): string {
    return this.text('updateTip');
  }

  get ums_ErWeiMaUrl(): string {
    return this._groupCode('erweimaqun');
  }

  get ums_QQErWeiMaUrl(): string {
    return this._groupCode('qqerweima');
  }

  getGamecircle(page: number | string): string {
    return this.text(`Gamecircle${page}`, deployment.gameCircleId);
  }

  /** Returns the link to what is written about a set of plants; `n` is the set's id, from 1. */
  getTeamTechGrupUrl(n: number): string {
    return this.list('teamTeach')[n - 1] ?? '';
  }

  getTeamVideos(): string[] {
    return this.list('teamVideos');
  }

  getWxGroupTeachLink(group: string | number, index: number): string | null {
    return this.list(`link_${group}`)[index] ?? null;
  }

  /** The game circle's activity: open until its deadline or until the player has taken part. */
  hasWeCahtGroupActive(): { open: boolean; flag: string } {
    const [flag, deadline, link] = this.list('youxiquan_Jump');
    if (!flag || !vq_common.platform.iswxgame) return { open: false, flag: '' };
    const isRunning = Number(deadline) > vq_common.servertime.now;
    return { open: isRunning && !!link && !gg.storage.getItem(flag), flag };
  }

  getWeCahtGroupActive(): string {
    return this.list('youxiquan_Jump')[2] ?? '';
  }

  /** True on device models that need the old way of loading. */
  isUseOldResDriver(): boolean {
    const model = vq_common.platform.getSystemInfoSync()?.model?.toLowerCase();
    return !!model && this.text('Mode_switching').toLowerCase().split('|').includes(model);
  }

  /** Stamina: the most, and what a video brings back. */
  get server_TLConfig(): { initTL: number; videoAdd: number; autoMax: number; autoTLs: number } {
    const { maxPhysicalStrength: most, physicalStrengthAdRecoveryNum } = gg.userMgr.getTLServerData();
    return { initTL: most, videoAdd: physicalStrengthAdRecoveryNum, autoMax: most, autoTLs: Math.abs(most / 1000) };
  }

  /**
   * Returns the address of a chat group's QR code; for QQ, the group's number comes before it. Old servers have groups
   * of their own.
   */
  private _groupCode(key: string): string {
    return platform.oldServer ? (this.___UMSConfig?.[key] ?? '') : this.text(key);
  }
}
