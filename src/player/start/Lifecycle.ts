import { services } from '#engine';
import { inviteRwdPlantIds } from '#src/enums/GameConfigs';
import { SECOND } from '#src/framework/data/TimeUtils';
import { gg } from '#src/framework/gg';
import type { Told } from '#src/network/messages/requests/index';
import { askServer } from '#src/network/requests/askServer';
import { platform } from '#src/platform/records/current';
import { vq_adapter } from '#src/platform/vq_adapter';
import { vq_common } from '#src/platform/vq_common';
import { readSave, readServerRecord } from '../record/readRecord';
import { makeSaveRecord } from '../record/SaveRecord';
import { type I_UserServerData, serverBattleState } from '../record/ServerRecord';
import { topic } from '../topic';

/** Takes over the player's records when the game starts, and begins what runs regularly from then on. */
export const lifecycle = topic(['_anchorId', 'isNew'], {
  /** Takes the record of the cloud save: an object, its JSON text, or nothing for a new player. */
  setDataFormServer(record: object | string | null): void {
    const stored: { reset?: unknown } | null = parsed(record);
    this.setData(stored, !stored || !!stored.reset);
  },

  setData(record: object | string | null, isNew: boolean): void {
    const stored = parsed(record);
    // taking something else for a new player's record would overwrite the stored one
    if (!isNew && (!stored || typeof stored !== 'object')) throw new Error('the player’s record can’t be read');
    if (stored && !isNew) this.setRecord(readSave(stored, platform.version));
    this.passKnownLessons();
    this.init(isNew);
    this.saveData(2);
  },

  init(isNew: boolean): void {
    console.log('init isFirst data =', isNew);
    if (isNew) this.initNewData();
    if (vq_adapter.inst.onWx()) this.initLaunch();
    this.saveData();
    this.addLoops();
    vq_common.event.on('EVT_PLATFORM_ONHIDE', this, this.checkOnHide);
    vq_common.event.on('EVT_PLATFORM_ONSHOW', this, this.checkOnShow);
    vq_common.event.event('GETUSERDATAOK');
  },

  initNewData(): void {
    this.isNew = true;
    this.setRecord(makeSaveRecord(platform.version));
    console.log('initNewData END');
  },

  initLaterData(): void {},

  // Nothing in the records depends on the sheets.
  checkDataNeedTbs(): void {},
  checkDataNeedTbsNData(): void {},

  /** Takes over the player's part of the login reply. */
  initServerData(reply: object): void {
    this.serverData = readServerRecord(reply);
    // A match that has ended without the player would still keep its team from being changed.
    if ((reply as Partial<I_UserServerData>).battleState === serverBattleState.none) this.forgetMatches();
  },

  loopCheckSState(): void {
    services.wall.setInterval(() => this.updateTlTime(), SECOND);
  },

  checkOnShow(): void {
    gg.tzUtils.hideBlock();
    // another device may have taken over meanwhile, and this record must not overwrite its newer one; a day may have passed
    gg.gameMgr.doubtLogin();
  },

  /** Reports that the player has followed an invitation, which brings its sender a reward. */
  initLaunch(): void {
    const options = vq_common.platform.getLaunchOptionsSync();
    const type = options?.query?.inviteType;
    if (type) vq_common.mpsdk.invateAccept({ type, payload: '', extend: 'MIRVAsFriend' });
    console.log('initLaunch', options);
  },

  get anchorId(): string {
    const { mpsdk, config } = vq_common;
    if (!this._anchorId && vq_adapter.inst.onWx()) {
      const isTester = config.getOpenTestID().includes(mpsdk.openid ?? '');
      if (isTester || mpsdk.isFirstLogin()) {
        this._anchorId = vq_common.platform.getLaunchOptionsSync()?.query?.anchorId ?? '';
      }
    }
    return this._anchorId;
  },

  bindAnchorId(): void {
    const { anchorId } = this;
    console.log('bindAnchorId', anchorId);
    if (!anchorId) return;
    askServer('liveBroadcast/bindAnchorIdV1', { anchorId });
    vq_common.mpsdk.tdReportUserOnce({ anchor_id: anchorId });
  },

  /** Is there an invite reward to take? */
  checkInviteRwd(): void {
    const answered = ({ userFriends = [] }: Told<'friends/homePageV1'>): void => {
      const invite = inviteRwdPlantIds.some(
        (_, i) => !this.getInviteReward(i + 1) && this.getPlayerCount(i) <= userFriends.length,
      );
      gg.eventManager.emit('OnUpdateRedPot', { invite });
    };
    askServer('friends/homePageV1', {}, answered, true);
  },
});

const parsed = (record: object | string | null): object | null =>
  typeof record === 'string' ? JSON.parse(record) : record;
