import { services } from '#engine';
import type { GameFightCom } from '#src/battle/run/shownBattle';
import { GlobalSetting } from '#src/enums/GlobalSetting';
import { EIconPic } from '#src/enums/pictures';
import { GAMEMODE } from '#src/enums/run';
import { TimeUtils } from '#src/framework/data/TimeUtils';
import { gg } from '#src/framework/gg';
import { playerKey } from '#src/framework/storage/playerKey';
import type { MatchFight } from '#src/network/messages/matches';
import type { TrialEntry } from '#src/network/messages/requests/peakBattlefield';
import { PeakBattleOpenType, TrialCode } from '#src/network/messages/tournament';
import { askRoom } from '#src/network/requests/askRoom';
import { askLater } from '#src/network/requests/askServer';
import { claim } from '#src/network/requests/claim';
import { type Rank, readRanks } from '#src/network/requests/ranks';
import { vq_common } from '#src/platform/vq_common';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { serverTables } from '#src/tables/server/index';
import type { TrialRow } from './PeakState';
import { topic } from './topic';

/** Milliseconds between a hit and its damage on the counter, so that the player sees the hit first. */
const SEEN_MS = 1000;
/** Attempts to ask for the trial's row and fights. On a slow line, the first one may be lost to connecting. */
const ATTEMPTS = 2;

/** Storage key, by player, of a row that waits to be sent: a lost connection must not cost a trial. */
const waitingKey = (): string => playerKey('peakTrialRow');

interface HarmLabel {
  udpateHarmLabel?(damage: number): void;
}

const own = [
  '_askingForRow',
  'battleLineupList',
  'getMyRankData',
  'hasPassed',
  'isAlreadyRankReceived',
  'isCanRandEndReward',
  '_isNotOpen',
  'isQualifierStatus',
  'qualifierHarm',
  'qualifierLineup',
  'rankList',
] as const;

/** The trial, the preliminary that it leads to, and the ranking of the last tournament. */
export const qualifying = topic(own, {
  /** Damage that earns a place, the boss with its whole strength, and the rounds that it stays. */
  get qualifierGlobalData() {
    const text = serverTables.getGlobalConfg(GlobalSetting.trial)?.globalLock ?? '';
    const [targetHarm = 0, bossID = 0, bossAtt = 0, bossHP = 0, roundCount = 0] = text.split(';').map(Number);
    return { targetHarm, bossID, bossAtt, bossHP, roundCount };
  },

  get trialBossPicture(): string {
    return gg.gameMgr.getPlantPicPath2(this.qualifierGlobalData.bossID, EIconPic.plant_cardView) ?? '';
  },

  updateQualifierHarm(change: number, isLeft: boolean): void {
    if (isLeft || change >= 0 || gg.gameMgr.getGameMode() !== GAMEMODE.peak_qualifier) return;
    this.qualifierHarm -= change;
    const fight: (HarmLabel & GameFightCom) | null = gg.gameMgr.getGameFightCom();
    services.wall.setTimeout(() => fight?.udpateHarmLabel?.(-change), SEEN_MS);
  },

  /** Notes the row as it goes into the fight. */
  updateQualifierLineup(): void {
    const row = gg.gameMgr.battle.getAllPlants(true);
    this.qualifierLineup = row.map((unit, place) => unit?.changeToServeData(place) ?? null);
  },

  /** Whether the damage of all rounds together is enough for a place in the preliminary. */
  get hasReachedAim(): boolean {
    return this.qualifierHarm >= this.qualifierGlobalData.targetHarm;
  },

  /** Whether the player has left a trial unfinished. */
  get hasTrial(): boolean {
    const run = gg.userMgr.getGameData(GAMEMODE.peak_qualifier);
    return !!run && (run.roundData?.length ?? 0) < this.qualifierGlobalData.roundCount;
  },
  /** A trial that was begun in time may be finished until the preliminary begins. */
  get canTry(): boolean {
    const { preconcentration, preconcentrationBreak } = PeakBattleOpenType;
    const { openPageState: stage } = this;
    return stage === preconcentration || (stage === preconcentrationBreak && this.hasTrial);
  },

  // The row of a trial

  /** Stores the row of a trial that has reached its aim, until the server has it. */
  keepRow(): void {
    const row = { lineup: this.qualifierLineup, damage: this.qualifierHarm, time: vq_common.servertime.now };
    gg.storage.setItem(waitingKey(), JSON.stringify(row));
  },
  /** The row of this week that waits to be sent; null for none. */
  get waitingRow(): TrialRow | null {
    try {
      const row = JSON.parse(gg.storage.getItem(waitingKey()) || 'null');
      return TimeUtils.isSameWeek(row?.time, vq_common.servertime.now) && Array.isArray(row.lineup) ? row : null;
    } catch {
      return null;
    }
  },
  dropRow(): void {
    gg.storage.removeItem(waitingKey());
  },
  /** Drops the row that waited to be sent: the preliminary has begun without it. */
  _rowIsLate(): void {
    this.dropRow();
    gg.tzUtils.showToast('预选赛已经开始，阵容无法上传');
  },

  /** Sends a row for the preliminary. Returns 0, or the error code. */
  async sendQualifierLineupToServer({ damage, lineup }: TrialRow): Promise<number> {
    const { waitingRow } = this;
    if (waitingRow && this.battleLineupList.length === 0)
      gg.storage.setItem(waitingKey(), JSON.stringify({ ...waitingRow, isSent: true }));
    const { error } = await askRoom('peakBattlefield/syncPreliminaryLineupV1', { lineup, damage });
    if (error === 0) this.battleLineupList = lineup as typeof this.battleLineupList;
    if (error === 0) this.dropRow();
    if (error === TrialCode.late) this._rowIsLate();
    return error;
  },

  // What the server knows

  /**
   * Fetches the player's row for the preliminary. If there is none yet, the row of a finished trial is sent. False when
   * the request fails.
   */
  getPreliminaryLineup(): Promise<boolean> {
    // Asked again meanwhile, the server could know the row already that still counts as waiting here.
    this._askingForRow ??= this._askForRow().finally(() => {
      this._askingForRow = null;
    });
    return this._askingForRow;
  },
  async _askForRow(): Promise<boolean> {
    const { error, reply } = await askRoom('peakBattlefield/getPreliminaryLineupV1', {}, ATTEMPTS);
    this._heardOpen(error);
    // A row that waits to be sent must reach the server before the preliminary, also if the player doesn't come back.
    if (!reply) return askLater(this.getPreliminaryLineup, this);
    this.battleLineupList = reply.lineup ?? [];
    const { waitingRow } = this;
    if (!waitingRow) return true;
    if (this.battleLineupList.length === 0) {
      if ((await this.sendQualifierLineupToServer(waitingRow)) === 0) this.hasPassed = true;
    } else if (waitingRow.isSent) {
      // The server has this very row: only its answer was lost.
      this.dropRow();
      this.hasPassed = true;
    }
    return true;
  },

  /** The player's fights of the preliminary; null when the request fails. */
  async getPreliminaryResult(): Promise<readonly MatchFight[] | null> {
    const { error, reply } = await askRoom('peakBattlefield/getPreliminaryResultV1', {}, ATTEMPTS);
    this._heardOpen(error);
    if (reply) this.isQualifierStatus = reply.state;
    return reply?.data ?? null;
  },

  _heardOpen(error: number): void {
    if (error !== 0 && error !== TrialCode.notOpen) return;
    const wasNotOpen = this._isNotOpen;
    this._isNotOpen = error !== 0;
    if (wasNotOpen !== this._isNotOpen) gg.eventManager.emit('PeakBattleStateChange');
  },

  async getAllPreliminaryLineup(): Promise<readonly TrialEntry[] | null> {
    const { reply } = await askRoom('peakBattlefield/getAllPreliminaryLineupV1', {});
    return reply?.userDataList ?? null;
  },

  // The ranking

  async getPeakBattleRankData(): Promise<readonly Rank[] | null> {
    const { reply } = await askRoom('championships/getRankV1', {});
    if (!reply) return null;
    const { own, rows } = readRanks(reply.rankInfo, reply.userRankInfo);
    this.rankList = rows;
    this.getMyRankData = own;
    this.isCanRandEndReward = reply.isCan;
    this.isAlreadyRankReceived = reply.isGet;
    return this.rankList;
  },

  async claimRankReward(): Promise<void> {
    const reply = await claim('championships/getRankRewardV1', {});
    if (!reply) return;
    this.isAlreadyRankReceived = true;
    ViewMgr.Inst.getRewardWin(reply.rewards, '巅峰赛排行奖励');
  },
});
