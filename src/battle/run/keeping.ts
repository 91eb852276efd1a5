import type { BattleSave } from '#src/battle/core/saving';
import { GAMEMODE, SUNCHANGE_CHANNEL } from '#src/enums/run';
import { clone } from '#src/framework/data/collections';
import { gg } from '#src/framework/gg';
import { platform } from '#src/platform/records/current';
import { vq_common } from '#src/platform/vq_common';
import type { RunSave } from '#src/player/record/RunSave';
import { fill } from '#src/player/record/readRecord';
import { upper } from '#src/upper/index';
import { markedProgress, marksOf, Progress, type ProgressMarks } from './Progress';
import { RunRecord, runFields } from './RunRecord';
import type { ReportRecords } from './records';
import type { GameFightCom, GamePlayCom } from './shownBattle';
import { topic } from './topic';

/** A stored run; those of old versions lack some of it. */
export interface KeptRun extends RunRecord, BattleSave, ReportRecords, ProgressMarks {
  plantRightData: null;
  lifeNum: number;
  jbNum: number;
  rightPreGetInfo: unknown;
  tower_costYgNum: number;
  floor: number;
  helpPlant: number | null;
  peakQualifierHarm: number;
  peakFinalsRoundData: unknown;
}

const own = [
  'gameBeginTime',
  'isResurgence',
  '_popLookNum',
  'progress',
  '_pveEndlessRobotList',
  '_rightInfo',
  '_rightPlayerData',
  '_settling',
  'version',
] as const;

/** How a run is stored and restored, how it begins, and how it ends. */
export const keeping = topic(own, {
  /** Returns a new record at every call. Only the blessings' data is shared with the run. */
  getGameSaveData(): KeptRun {
    const { buffCardDataArr, ...fields } = Object.fromEntries(
      runFields.map((name) => [name, this[name]]),
    ) as unknown as RunRecord;
    const { battle } = this;
    const isStillSeen = this.isPreparationDue && !battle.getIsOnBeiZhan();
    return {
      ...clone(fields),
      ...(isStillSeen ? battle.getSaveAfterFight(this._makeBattle!(this)) : battle.getSaveData()),
      buffCardDataArr,
      // Only the tower needs its progress; other runs are stored as begun.
      ...marksOf(this._gamemode === GAMEMODE.tower ? this.progress : Progress.begun),
      plantRightData: null,
      lifeNum: this.getLifeNum(),
      jbNum: this.getJBNum(),
      rightPreGetInfo: this._rightPreGetInfo,
      tower_costYgNum: this.tower_costYgNum,
      floor: upper.tower.getToSaveFloor(),
      helpPlant: upper.tower.getTowerSavePlantAction(),
      peakQualifierHarm: upper.peakBattle.qualifierHarm,
      peakFinalsRoundData: upper.peakBattle.getPepeakFinalsRoundData(),
      ...this._reportRecords(),
    };
  },

  /** Goes on with a stored run, or begins one. The screens are those that will show it. */
  resetGameData(
    fight?: GameFightCom | null,
    prepare?: GamePlayCom | null,
    record?: Partial<RunSave> | null,
    keepScene = false,
    gameMode?: GAMEMODE,
  ): void {
    if (prepare?.isValid) this.resetGameViewCom(fight, prepare);
    else if (fight?.isValid) this.setGameFightCom(fight);
    if (!this.isEndless()) this._pveEndlessRobotList = null;
    this.setRightPreGetInfo(null);
    this._rightPlayerData = null;
    this._rightInfo = null;
    this.isResurgence = false;
    if (record) this._restoreRun(record as Partial<KeptRun>);
    else this._newRun(keepScene, gameMode);
    this.setIsFreeWatch(this.isFreeWatchRight);
    // Tells the server how much sunshine the run has now; from here on it follows the changes.
    const formChannel = SUNCHANGE_CHANNEL.resetRoundSun;
    if (prepare?.isValid) this.subJBNum({ subNum: 0, formChannel, skillTimeCostSunShine: false });
  },

  _restoreRun(record: Partial<KeptRun>): void {
    const run = new RunRecord();
    fill(run, clone(record));
    run.buffCardDataArr = record.buffCardDataArr ?? [];
    let sunshine = record.jbNum ?? 0;
    if (!record.tempRoundData) run.tempRoundData = [...run.roundData];
    else if (run.tempRoundData.length !== run.roundData.length && !record.towerIsRemake) {
      // The fight was played, but its result was never handed in: it is played again, with what is left after a
      // preparation.
      run.roundData = [...run.tempRoundData];
      run.freeBuyNum = 1;
      sunshine = 0;
    }
    Object.assign(this, run);
    this.progress = markedProgress(record);
    // The player may have closed the page before being told of the new lives.
    const isRefilled = this._gamemode === GAMEMODE.nomal && !record.lifeNum && this.isProtected;
    this._lifeNum.value = isRefilled ? this._startLives() : (record.lifeNum ?? 0);
    this._jbNum.value = sunshine;
    this.tower_costYgNum = record.tower_costYgNum ?? 0;
    upper.tower.setTowerFloor(record.floor ?? -1);
    upper.tower.initChoosePlantData(record.helpPlant ?? null, true);
    upper.peakBattle.qualifierHarm = record.peakQualifierHarm ?? 0;
    upper.peakBattle.setPepeakFinalsRoundData(record.peakFinalsRoundData ?? null);
    // A climb that nobody has begun to play opens with a new shop.
    this._beginBattle(this.getTowerRemake() ? { ...record, shopPlantData: [] } : record);
    // Until the player has done something in a run, the team may change.
    if (this.keptProgress() === Progress.ready) this.battle.left.followTeam();
    void this.reportRounds();
  },

  _newRun(keepScene: boolean, gameMode?: GAMEMODE): void {
    Object.assign(this, new RunRecord());
    this.progress = Progress.ready;
    this.version = platform.version;
    this.gameBeginTime = vq_common.servertime.now;
    this._popLookNum = -1;
    this._settling = null;
    this._lifeNum.value = this._startLives();
    this._jbNum.value = this.getDefaultJbNum(gameMode);
    this.tower_costYgNum = 0;
    upper.tower.setTowerFloor(-1);
    upper.tower.initChoosePlantData(null, true);
    upper.peakBattle.qualifierHarm = 0;
    upper.peakBattle.setPepeakFinalsRoundData(null);
    // The result panel lies over the last fight, which therefore has to stay on the screen as it is.
    if (keepScene) this._battle?.stage.attach(null);
    this._beginBattle({ plantLeftData: this.getDefaultLeftData(gameMode) ?? [] });
    if (keepScene || !this._gamePlay?.isValid) return;
    this._gamePlay.clearSence();
    this._gameFight?.clearFightSence();
  },

  /** Stores the run. Amid a skill or a fight, the row stays as the preparation had it. */
  keepRun(): void {
    const { battle } = this;
    gg.userMgr.saveGameData(false, battle.getIsOnBeiZhan() && battle.isAtRest);
  },

  /** Ends the run of the current mode, and clears what is stored of it. */
  clearAllGameData(): void {
    this.setOpenAniOver(false);
    gg.userMgr.saveGameData(true, true, true, true);
    upper.buffCards.clearAllBuffCard();
    this.resetGameData(null, null, null, true);
    gg.userMgr.clearGameData();
    gg.userMgr.saveData(2);
  },
});
