import { wait } from '#engine';
import { rowNow } from '#src/battle/run/rowNow';
import { gg } from '#src/framework/gg';
import type { RequestReply } from '#src/network/messages/requests/index';
import {
  RoomCode,
  type RoomFight,
  RoomPhase,
  type RoomSeat,
  RoomState,
  SeatResult,
  SeatState,
  type TalentSave,
} from '#src/network/messages/rooms';
import { askOnce, askRoom, tellSilence, UNHEARD } from '#src/network/requests/askRoom';
import { vq_common } from '#src/platform/vq_common';
import { ENTRY_ATTEMPTS, type PVPData } from './PvpState';
import { RowReports } from './RowReports';
import { topic } from './topic';

const AGAIN_MS = 1000;
/** Attempts to use a talent. */
const ATTEMPTS = 3;

/** As long as the room says nothing else. */
const unknownSeat: RoomSeat = {
  remainHp: 0,
  currentState: SeatState.preparing,
  currentRoundId: 1,
  nextRoundUserId: '',
  lastRoundUserId: '',
  lastBattleRoundList: [],
  firstPriority: -1,
  arenaTalentIds: [],
  sunshine: 0,
  robotState: false,
  sectionId: 0,
  pvpScore: 0,
  gamePassPayState: 0,
  userAvatar: '',
  userNickName: '',
  lastRoundBattleResult: SeatResult.lost,
  headBox: 0,
};
const { headBox, lastRoundBattleResult, userAvatar, userNickName } = unknownSeat;
/** What rooms tell anew each time: if it is left out, it is 0 or empty. All else then stays as it was. */
const toldAnew = { headBox, lastRoundBattleResult, userAvatar, userNickName };

const now = (): number => vq_common.servertime.now;

const own = [
  'fight',
  'isGameOver',
  '_isRanking',
  '_isSilent',
  'memory',
  'myPVPData',
  'pvpFightTime',
  'pvpFinishPrepareTime',
  'reports',
  'roomInfo',
  'userRoundInfo',
] as const;

/** What the player does in a room, round by round. */
export const playing = topic(own, {
  get _keyStart(): string {
    const { config, platform } = vq_common;
    return [platform.getServerId() ?? [], config.gameid, ''].flat().join('_');
  },
  /** The player's key in the room; the keys of the others come with the room's data. */
  get ownKey(): string {
    return `${this._keyStart}${vq_common.mpsdk.openid ?? ''}`;
  },
  /** By which the socket knows the player of a seat. Some rooms give all their keys the same beginning. */
  userIdOf({ openID }: PVPData): string {
    return openID.startsWith(this._keyStart) ? openID.slice(this._keyStart.length) : openID;
  },
  get battlePVPData(): PVPData | null {
    return this.getPvpDataByID(this.myPVPData?.nextRoundUserId);
  },
  getPvpDataByID(key: string | undefined): PVPData | null {
    return this.pvpDataList.find(({ openID }) => openID === key) ?? null;
  },

  sit(room: NonNullable<typeof this.roomInfo>): void {
    if (this.roomInfo?.roomid === room.roomid) return;
    this.resetData();
    this.roomInfo = room;
    this.reports = new RowReports(room, (error) => this._refused(room.roomid, error));
  },

  /** Fetches how the room stands. False when the request fails. */
  async look(isEntry = false): Promise<boolean> {
    return (await this._fetchRoom(isEntry)) === 0;
  },
  /** Does what `look` does, and returns 0 or the error code. */
  async _fetchRoom(isEntry: boolean): Promise<number> {
    const roomId = this.roomInfo?.roomid;
    if (!roomId) return RoomCode.closed;
    const attempts = isEntry ? ENTRY_ATTEMPTS : 1;
    const { reply, error } = await askRoom('room/getRoomUserInfoV1', { roomId, enterRequest: isEntry }, attempts);
    if (this.roomInfo?.roomid !== roomId) return RoomCode.closed;
    if (reply) this._take(reply);
    else this._refused(roomId, error);
    return error;
  },

  _take(room: RequestReply<'room/getRoomUserInfoV1'>): void {
    const { combatTime, roomBattleResult, roomState, roomUserInfo, startTime, userOtherData, waitTime } = room;
    for (const [openID, told] of Object.entries(roomUserInfo)) {
      const known = openID === this.ownKey ? this.myPVPData : this.getPvpDataByID(openID);
      const seat: PVPData = known ?? { ...unknownSeat, openID };
      Object.assign(seat, toldAnew, Object.fromEntries(Object.entries(told).filter(([, value]) => value !== null)));
      // Some rooms write the ids of talents as texts.
      seat.arenaTalentIds = seat.arenaTalentIds.map(Number);
      if (openID === this.ownKey) this.myPVPData = seat;
      else if (!known) this.pvpDataList.push(seat);
    }
    this.userRoundInfo = room.userRoundInfo;
    this.memory = userOtherData;
    this.pvpFinishPrepareTime = roomBattleResult === RoomPhase.preparation ? startTime + waitTime : null;
    this.pvpFightTime = startTime + combatTime;
    // A player of whom the room has told nothing yet isn't out.
    const { currentState, remainHp = 1 } = this.myPVPData ?? {};
    this.isGameOver = roomState === RoomState.ended || currentState === SeatState.out || remainHp <= 0;
  },

  /** Tells the room that the player is still there. A room that falls silent is told to the player, once. */
  async beat(): Promise<void> {
    const roomId = this.roomInfo?.roomid;
    if (!roomId) return;
    const { error } = await askRoom('room/updateHeartbeatTimeV1', { roomId });
    if (this.roomInfo?.roomid !== roomId) return;
    this._isSilent = tellSilence(error, this._isSilent);
    this._refused(roomId, error);
  },

  /** A room that is gone may have ended long ago: shows the player's rank, or leads home if there is none. */
  _refused(roomId: string, error: number): void {
    if (error === RoomCode.closed && this.roomInfo?.roomid === roomId) void this.showGameOverWindow();
  },

  /** Sends the row into the fight. If the room doesn't get it in time, it uses the row that was reported last. */
  async endPreparation(clientOtherData?: TalentSave): Promise<void> {
    const roomId = this.roomInfo?.roomid;
    const end = this.pvpFinishPrepareTime ?? now();
    this.reports?.drop();
    while (roomId && this.roomInfo?.roomid === roomId) {
      const { error } = await askRoom('room/endPrepare', { roomId, clientOtherData, ...rowNow() });
      this._refused(roomId, error);
      if (error !== UNHEARD || now() >= end) return;
      await wait(AGAIN_MS);
    }
  },

  /** Sends the row into the fight from a page that may be closing. The room ignores a row that it has already. */
  endLast(clientOtherData?: TalentSave): void {
    const roomId = this.roomInfo?.roomid;
    if (roomId) vq_common.serverdata.postLast('room/endPrepare', { roomId, clientOtherData, ...rowNow() });
  },

  /** The fight of this round, once the room has it; null when there is nothing to be seen. */
  async fetchFight(): Promise<RoomFight | null> {
    const roomId = this.roomInfo?.roomid;
    while (roomId && this.roomInfo?.roomid === roomId) {
      const roundId = gg.gameMgr.rowRound;
      const { error, reply } = await askRoom('room/getMatchUserInfoV1', { roomId, roundId });
      if (this.roomInfo?.roomid !== roomId) return null;
      if (reply) {
        const opponent = this.getPvpDataByID(reply.matchUserInfo.userId);
        if (opponent) opponent.remainHp = reply.matchUserInfo.remainHp;
        this.pvpFightTime = reply.startTime + reply.combatTime;
        this.fight = debugFight() ?? reply.data;
        return this.fight;
      }
      if (error !== UNHEARD && error !== RoomCode.notYet) {
        if (error === RoomCode.missed) gg.tzUtils.showToast('当前回合战斗已结束');
        if (error === RoomCode.failed) gg.tzUtils.showToast('战斗计算报错，本次战斗结果将记为平局');
        this._refused(roomId, error);
        return null;
      }
      await wait(AGAIN_MS);
    }
    return null;
  },

  get selfOnLeft(): boolean {
    return this.fight?.leftPlayer === vq_common.mpsdk.openid;
  },

  /** Tells the room that the player has seen the fight, and fetches how the room stands. */
  async leaveFight(): Promise<void> {
    const roomId = this.roomInfo?.roomid;
    while (roomId && this.roomInfo?.roomid === roomId) {
      const { error } = await askRoom('room/syncBattleResultV1', { roomId, roundId: gg.gameMgr.rowRound });
      this._refused(roomId, error);
      if (error === RoomCode.closed || (error !== UNHEARD && (await this.look()))) return;
      await wait(AGAIN_MS);
    }
  },

  /** Tells the player's room something. False when it doesn't answer or refuses. */
  async _tell(tell: (roomId: string) => Promise<{ error: number }>): Promise<boolean> {
    const roomId = this.roomInfo?.roomid;
    if (!roomId) return false;
    const { error } = await tell(roomId);
    this._refused(roomId, error);
    return error === 0;
  },

  /** Gives up the match. */
  requestGiveUp(): Promise<boolean> {
    return this._tell((roomId) => askOnce('room/retireRaceV1', { roomId }, true));
  },

  /** Tells the room that a place of the row is empty. */
  sellPlantByIndex(plantIndex: number): void {
    this.reports?.tell('room/sellOutPlant', { plantIndex });
  },

  /**
   * Reports the state of the player's talent, now or after its next use. While the server can't be reached, the report
   * waits only if the player needn't: `canWait`.
   */
  tellTalent(talent: TalentSave, canWait = false): Promise<boolean> {
    return this._tell((roomId) => askRoom('room/useArenaTalentV1', talentReport(roomId, talent), ATTEMPTS, !canWait));
  },

  /** Tells the row, and the state of the talent if there is one to tell, from a page that may be closing. */
  tellLast(talent: TalentSave | null): void {
    const roomId = this.roomInfo?.roomid;
    if (!roomId) return;
    this.reports?.tellLast();
    if (talent) vq_common.serverdata.postLast('room/useArenaTalentV1', talentReport(roomId, talent));
  },

  /**
   * Tells the room the player's choice for the talents "sniper" and "high priest", on which its fights depend.
   * `canWait` means the same as for `tellTalent`.
   */
  setTalentOtherData(talentId: number, id: number, canWait = false): Promise<boolean> {
    return this._tell((roomId) => askOnce('room/setTalentOtherDataV1', { roomId, talentId, id }, !canWait));
  },

  resetData(): void {
    this.reports?.drop();
    Object.assign(this, { reports: null, roomInfo: null, myPVPData: null, pvpDataList: [], userRoundInfo: [] });
    Object.assign(this, { memory: null, fight: null, pvpFinishPrepareTime: null, isGameOver: false });
    this._isRanking = false;
    this._isSilent = false;
  },
});

const talentReport = (roomId: string, clientOtherData: TalentSave) => ({
  roomId,
  roundId: gg.gameMgr.rowRound,
  talentIds: [clientOtherData.id ?? 0],
  clientOtherData,
});

/** The fight that a tester wants to see in place of the round's own; null for none. */
function debugFight(): RoomFight | null {
  try {
    const { debugBattleList } = gg.gameMgr;
    return debugBattleList ? (JSON.parse(debugBattleList) as RoomFight) : null;
  } catch {
    return null;
  }
}
