import { wait } from '#engine';
import { PLANT_INFO_to_SAVEPLANTSTAUCK } from '#src/battle/units/serverRecords';
import { Ecurrency } from '#src/enums/Ecurrency';
import { GAMEMODE } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import { ReportDef } from '#src/framework/logger/ReportDef';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { ResCode } from '#src/network/messages/NSErrorCode';
import type { RoomHandle } from '#src/network/messages/rooms';
import { askOnce, askRoom, tellSilence, UNHEARD } from '#src/network/requests/askRoom';
import { vq_common } from '#src/platform/vq_common';
import { serverBattleState } from '#src/player/record/ServerRecord';
import { canBeginMatch, isFree, whenFree } from '#src/start/navigation/isFree';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { ENTRY_ATTEMPTS } from './PvpState';
import { topic } from './topic';

const AGAIN_MS = 1500;
/** Attempts to ask whether a cancelled search had just found a room. */
const ATTEMPTS = 3;

/** The way into a room, and the way back to it. */
export const entering = topic(['_isAsking'], {
  /**
   * Enters the player's room, or without one opens the home page of the ranked rooms. Resolves when the room is being
   * entered, or when the page or an error message is shown.
   */
  async enterPVP(fromMainUI: boolean, isNoRoom = false): Promise<void> {
    const oldScore = fromMainUI ? 0 : (this.pvpPlayerData?.pvpScore ?? 0);
    this._isAsking = true;
    const room = await gg.tzUtils.blockForAnswer(() => this._ask());
    this._isAsking = false;
    if (!isFree()) {
      // The player has begun something else meanwhile, such as a match of the tournament. Their room comes after that.
      void this._enterFound();
      return;
    }
    if (room === undefined) return;
    if (fromMainUI) this.report(ReportDef.ReportPvp1);
    if (room) {
      // A player who left the search, or reloaded the page, before the room opened hasn't paid for it yet.
      if (room.unpaid && this.roomInfo?.unpaid) {
        gg.userMgr.changeCurrency(-room.unpaid, Ecurrency.TL, true);
        this.roomInfo.unpaid = 0;
      }
      this.enterRoom(room);
      return;
    }
    this.resetData();
    gg.userMgr.clearGameData(GAMEMODE.pvp);
    if (isNoRoom) gg.tzUtils.showToast('上局对战已结束');
    const data = { oldScore, fromMainUI };
    await new Promise<void>((shown) => ViewMgr.Inst.showResViewWindow(PanelConfigs.pvpView, () => shown(), data));
  },

  /** Fetches the player's room: null for none, undefined when the servers can't be reached, which the player is told. */
  async _ask(): Promise<RoomHandle | null | undefined> {
    const [hasConfig, hasHome, { error, reply }] = await Promise.all([
      this.getPvpConfig(ENTRY_ATTEMPTS),
      this.requestPVPHomePage(ENTRY_ATTEMPTS),
      askRoom('room/info', {}, ENTRY_ATTEMPTS),
    ]);
    if (!hasConfig || !hasHome) {
      gg.tzUtils.showToast('网络连接失败!');
      return undefined;
    }
    if (error === UNHEARD) {
      gg.tzUtils.showToast('网络异常');
      return undefined;
    }
    const room = reply?.data ?? null;
    if (!room) return null;
    this.sit(room);
    const refusal = await this._fetchRoom(true);
    // Without an answer the room goes on. On the home page, the player would pay for it once more.
    if (refusal === UNHEARD) {
      gg.tzUtils.showToast('网络异常!');
      return undefined;
    }
    return refusal ? null : room;
  },

  /** Goes from the current page to the room's preparation or fight. */
  enterRoom(room: RoomHandle, covered?: () => void): void {
    this.sit(room);
    gg.userMgr.getServerData().battleState = serverBattleState.pvp;
    gg.gameMgr.setGameMode(GAMEMODE.pvp);
    ViewMgr.Inst.goGame(covered);
  },

  /** Searches until there is a room, or `isWanted` says no. Null when the search has ended without one. */
  async requestMatch(isWanted: () => boolean): Promise<RoomHandle | null> {
    let isSilent = false;
    while (isWanted()) {
      const { error, reply } = await askOnce('room/match', {}, true);
      if (!isWanted()) return null;
      isSilent = tellSilence(error, isSilent);
      if (reply?.data) {
        // A stored run belongs to an earlier room.
        gg.userMgr.clearGameData(GAMEMODE.pvp);
        this.sit(reply.data);
        return reply.data;
      }
      if (error > 0 && error !== ResCode.MATCH_UNFINISHED) {
        gg.tzUtils.showToast(error === ResCode.MATCH_TIME_OUT ? '匹配超时' : '匹配参数错误');
        return null;
      }
      await wait(AGAIN_MS);
    }
    return null;
  },

  /** Cancels the search. Returns the room that was found in the same moment, if there is one: the player is in it. */
  async requestCancelMatch(): Promise<RoomHandle | null> {
    // The answer doesn't matter: the server soon forgets a player who stops asking for a room.
    await askOnce('room/cancelMatch', {}, true);
    const { error, reply } = await askRoom('room/info', {}, ATTEMPTS, true);
    if (error === UNHEARD) void this._enterFound();
    if (reply?.data) this.sit(reply.data);
    return reply?.data ?? null;
  },

  /**
   * Enters the player's room as soon as they are free and the server has answered: one that a search had found as it was
   * cancelled without a network, or one of which the server told while they were busy with something else.
   */
  async _enterFound(): Promise<void> {
    // The page of the search is still closing. Or the player is about to come to the same room in another way, by a new
    // search or from the lobby, and it may be over when they are free again.
    do {
      await whenFree();
      const { reply } = await askRoom('room/info', {}, Number.POSITIVE_INFINITY);
      if (!reply?.data) return;
    } while (this._isAsking || !canBeginMatch());
    await this.enterPVP(false);
  },

  /** The talent that is chosen for the next room; 0 for none, null when the request fails. */
  async getArenaTalent(): Promise<number | null> {
    const { reply } = await askOnce('room/getArenaTalentV1', {}, true);
    return reply ? Number(reply.arenaTalentIds[0] ?? 0) : null;
  },

  /** The state of the player's room, as text for reports. */
  PvPReprot(): string {
    const { battlePVPData: other, myPVPData: own, pvpDataList, userRoundInfo } = this;
    const lives = pvpDataList.map(({ remainHp }) => remainHp).sort((a, b) => a - b);
    const rows = [userRoundInfo, other?.lastBattleRoundList ?? []].map((row) =>
      JSON.stringify(PLANT_INFO_to_SAVEPLANTSTAUCK(row)),
    );
    const seat = [own?.arenaTalentIds[0] ?? 0, own?.currentRoundId ?? 0, own?.remainHp ?? 0];
    return [...seat, lives.join(), other?.remainHp ?? 0, gg.gameMgr.getJBNum(), 0, ...rows].join('_');
  },
  reportRoom(id: number): void {
    vq_common.mpsdk.reportEvent(id, ReportDef.reportData1(), this.PvPReprot());
  },

  /** `facts` follow the text that all reports of the ranked rooms have. */
  report(id: number, ...facts: (number | string)[]): void {
    const text = [ReportDef.reportPvpData1(), ...facts].join('_');
    vq_common.mpsdk.reportEvent(id, ReportDef.reportData1(), text);
  },
});
