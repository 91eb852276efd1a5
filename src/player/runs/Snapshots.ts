import { ActionPlant } from '#src/enums/ActionPlant';
import { ghostGivers } from '#src/enums/ghostGivers';
import { RoundResult } from '#src/enums/RoundResult';
import { GAMEMODE, isAdventure, NOMALMODE_WINNUM } from '#src/enums/run';
import { clone } from '#src/framework/data/collections';
import { gg } from '#src/framework/gg';
import { readReply } from '#src/network/requests/replies';
import { vq_common } from '#src/platform/vq_common';
import type { Row, RunSave, SettledRow, UnitSave } from '../record/RunSave';
import type { SaveRecord } from '../record/SaveRecord';
import { topic } from '../topic';
import { describeUnits, reportRound, reportRun } from './runReports';

type SnapshotField = { [K in keyof SaveRecord]: SaveRecord[K] extends RunSave | null ? K : never }[keyof SaveRecord] &
  `gameData${string}`;

const unsaved = [GAMEMODE.test, GAMEMODE.peak_replay, GAMEMODE.battle1v1_replay] as const;
type Unsaved = (typeof unsaved)[number];

/** Where the run of a mode is stored. */
const fields: Readonly<Partial<Record<GAMEMODE, SnapshotField>>> = {
  [GAMEMODE.nomal]: 'gameData',
  [GAMEMODE.forever]: 'gameData',
  [GAMEMODE.pvp]: 'gameData_pvp',
  [GAMEMODE.worldBoss]: 'gameDataWorldBoss',
  [GAMEMODE.tower]: 'gameData_tower',
  [GAMEMODE.peak_qualifier]: 'gameData_peakQualifier',
  [GAMEMODE.peak_finals]: 'gameData_peakFinals',
  [GAMEMODE.prepare1v1]: 'gameData_prepare1v1',
  [GAMEMODE.battle1v1]: 'gameData_1v1Battle',
  [GAMEMODE.chanllenge]: 'gameData_challengeBoss',
} satisfies Record<Exclude<GAMEMODE, Unsaved | GAMEMODE.main | GAMEMODE.teach | GAMEMODE.dispatch>, SnapshotField>;

/** The server numbers the results in its own way. */
const serverResults: Readonly<Record<RoundResult, number>> = {
  [RoundResult.lost]: 1,
  [RoundResult.drawn]: 2,
  [RoundResult.won]: 3,
};

/** Runs in progress, kept so that closing the game doesn't end them. */
export const snapshots = topic(['_historyChanllengeLv', '_historyForeverNum'], {
  setHistoryChanllengeLv(level: number | null): void {
    this._historyChanllengeLv = level ?? 0;
  },

  getHistoryChanllengeLv(): number {
    return this._historyChanllengeLv;
  },

  setHistoryForeverNum(wins: number | null): void {
    this._historyForeverNum = wins ?? 0;
  },

  /** The most endless wins that the server knows of. */
  getHistoryForeverNum(): number {
    return this._historyForeverNum;
  },

  /**
   * Stores the run in progress. Only for the run hub: others call its `keepRun`. `keepLeft` takes the row as it stands
   * now, not as the preparation left it.
   */
  saveGameData(clearRight: boolean, keepLeft: boolean, roundEnd = false, gameEnd = false, mode?: GAMEMODE): void {
    const current = mode || gg.gameMgr.getGameMode();
    if (unsaved.includes(current as Unsaved)) return;
    const run = gg.gameMgr;
    const { battle } = run;
    const snapshot: RunSave = run.getGameSaveData();
    if (!keepLeft) {
      // Amid a skill of the preparation, the shop already lacks what the player has just paid for.
      const { shopPlantData } = snapshot;
      Object.assign(snapshot, clone(battle.settledRow), battle.getIsOnBeiZhan() && { shopPlantData });
    } else if (battle.getIsOnBeiZhan()) battle.settledRow = settledRow(snapshot);
    if (clearRight) snapshot.plantRightData = [];
    const isNewRound = snapshot.tempRoundData?.length !== snapshot.roundData.length;
    if (roundEnd || gameEnd) {
      run.resetTempToCurrentRound();
      snapshot.tempRoundData = [...snapshot.roundData];
    }
    if (isAdventure(current)) {
      if (roundEnd && isNewRound) this._endRound(snapshot, current);
      if (gameEnd) this._endRun(snapshot, current);
    } else if (current === GAMEMODE.tower && (roundEnd || gameEnd)) {
      run.setRightPlayerData(null);
      if (gg.gameMgr.gettRoundsType().at(-1) === RoundResult.won) run.setRightPreGetInfo(null);
    }
    const field = fields[current];
    if (field) this.data[field] = snapshot;
    this.saveData(2);
  },

  getGameData(mode: GAMEMODE = gg.gameMgr.getGameMode()): RunSave | null {
    const field = fields[mode];
    return field ? this.data[field] : null;
  },

  /** Replaces the stored run by one that was kept elsewhere. */
  restoreGameData(run: RunSave, mode: GAMEMODE): void {
    const field = fields[mode];
    if (field) this.data[field] = run;
  },

  clearGameData(mode: GAMEMODE = gg.gameMgr.getGameMode()): void {
    const field = fields[mode];
    if (!field) return;
    const { data } = this;
    data[field] = null;
    if (!isAdventure(mode)) return;
    data.roundData = [];
    data.otherData = [];
    data.isSelecBuffCard = false;
    data.refreshShop_count = 0;
    data.refreshShopCountForBigRound_shangshangqian = 0;
    data.buffCardArr = [];
    this.clearLeftTempData();
    this.clearUserFoodTemp();
    this.clearRefreshTempNum();
  },

  /** Deletes the stored runs of all matches between players. */
  forgetMatches(): void {
    for (const mode of [GAMEMODE.pvp, GAMEMODE.peak_finals, GAMEMODE.battle1v1]) this.clearGameData(mode);
  },

  clearLeftTempData(): void {
    gg.gameMgr.battle.settledRow = null;
  },

  /** The rows of the run that reached ten wins, and of the best endless run. */
  get tenWin_teamArr(): UnitSave[] {
    return this.data.tenWin_teamArr;
  },

  set tenWin_teamArr(row: Row) {
    this._keepTeam('tenWin_teamArr', row);
  },

  get forever_teamArr(): UnitSave[] {
    return this.data.forever_teamArr;
  },

  set forever_teamArr(row: Row) {
    this._keepTeam('forever_teamArr', row);
  },

  _keepTeam(name: 'tenWin_teamArr' | 'forever_teamArr', row: Row): void {
    this.data[name] = this._checkTeam(row);
    this.saveData(2);
  },

  /** Removes the empty places from the given array itself, and returns it. */
  _checkTeam(row: Row): UnitSave[] {
    const units = row.filter((unit) => !!unit);
    row.splice(0, row.length, ...units);
    return row as UnitSave[];
  },

  /** Keeps the row of the round that brought the tenth win. */
  saveTenWinTeam(): void {
    let wins = 0;
    const round = gg.gameMgr
      .gettRoundsType()
      .findIndex((result) => result === RoundResult.won && ++wins === NOMALMODE_WINNUM.nomal);
    const row = this.data.roundData[round];
    if (row) this._keepTeam('tenWin_teamArr', clone(row));
  },

  /** The row with which the endless fights begin: the one that has fought last. */
  getForeverSaveLeftPlantData(): Row | undefined {
    return clone(this.data.roundData.at(-1) ?? this.data.gameData?.plantLeftData);
  },

  /** Returns the rounds, wins, draws, losses and lives of the current run, joined by "_". */
  getReportRound(): string {
    const { roundData, lifeNum = 0 } = this.getGameData() ?? {};
    if (!roundData) return '0_0_0_0_10';
    const { won, drawn, lost } = RoundResult;
    const counts = [won, drawn, lost].map((result) => roundData.filter((other) => other === result).length);
    return [roundData.length, ...counts, lifeNum].join('_');
  },

  getReportRound2(): string {
    return String(this.getGameData()?.roundData?.length ?? 0);
  },

  /** Reports the round to the analytics, once the player has answered all questions at its end. */
  reportRound(): void {
    reportRound(this.getAllRoundNum() + 1);
  },

  _reportMeleeSession(snapshot: RunSave): void {
    reportRun(snapshot, this.getAllRoundNum() + 1, this.getCurrTeamIndex(GAMEMODE.nomal));
  },

  getTDReportPlantData: describeUnits,

  _endRound(snapshot: RunSave, mode: GAMEMODE): void {
    const run = gg.gameMgr;
    const { roundData, otherData } = this.data;
    run.pushRightPlayerDataArr(run.getRightPlayerData());
    // The snapshot was taken before this opponent joined the list.
    Object.assign(snapshot, { rightPreGetInfoArr: [...run.getRightPlayerDataArr()] });
    run.RoundGetYgNum = 0;

    const index = Math.max(0, gg.gameMgr.getRound() - 1);
    for (let i = roundData.length; i < index; i++) roundData.push([]);
    roundData[index] = clone(snapshot.plantLeftData);
    while (otherData.length < roundData.length) otherData.push({});
    const given = run.battle.left.shopGhostAddDataMap;
    for (const { gives, id, name } of ghostGivers) if (given[id]) otherData[index]![name] = given[id][gives];

    run.setRightPlayerData(null);
    run.setRightPreGetInfo(null);
    const last = gg.gameMgr.gettRoundsType().at(-1) ?? RoundResult.drawn;
    const opponent = run.getMatchRighInfo();
    if (opponent) {
      const { roundsIndex, userId, userSectionData } = opponent;
      const row = snapshot.plantLeftData;
      vq_common.serverdata.syncRoundOverV1(roundsIndex, userId, serverResults[last], row, userSectionData);
    }
    if (mode === GAMEMODE.forever && last === RoundResult.won)
      this._endlessWin(run.gettRoundSNum() - NOMALMODE_WINNUM.nomal);
  },

  _endlessWin(wins: number): void {
    if (wins <= this._historyForeverNum) return;
    this._keepTeam('forever_teamArr', gg.gameMgr.getGameSaveData().plantLeftData);
    // raised only when the server has stored it: otherwise a lost upload would never be repeated
    vq_common.serverdata.updateForeverRank(wins, (text) => {
      if (readReply('endlessMode/updateWinNumV1', text)) {
        this._historyForeverNum = Math.max(this._historyForeverNum, wins);
      }
    });
  },

  _endRun(snapshot: RunSave, mode: GAMEMODE): void {
    const { data } = this;
    this._reportMeleeSession(snapshot);

    data.roundData.forEach((row, i) => {
      if (row?.some((unit) => unit)) return;
      data.roundData[i] = [];
      data.otherData[i] = {};
    });
    if (data.roundData.length && !this.checkNewUserNeed().isNew) {
      data.allRoundData = [];
      const schools = data.roundData.map((row) => gg.gameMgr.getSyutTypeWithPlants(unitIds(row)).teamType);
      vq_common.serverdata.updateRoundInfoV1(data.roundData, data.otherData, schools);
    }
    if (mode === GAMEMODE.nomal && gg.gameMgr.gettRoundSNum() >= NOMALMODE_WINNUM.nomal) {
      this._keepTeam('tenWin_teamArr', gg.gameMgr.getGameSaveData().plantLeftData);
    }
    data.roundData = [];
    data.otherData = [];
    this.addAllRoundNum(1);
    vq_common.mpsdk.tdReportUserAdd({ total_matches: 1 });
  },
});

const settledRow = ({ plantLeftData, addShopGhostData, addShopGhostDataMap, shopPlantData }: RunSave): SettledRow =>
  clone({ plantLeftData, addShopGhostData, addShopGhostDataMap, shopPlantData });

const unitIds = (row: Row): number[] => row.flatMap((unit) => (unit ? ActionPlant[unit.name] : []));
