import type { KeptRun } from '#src/battle/run/keeping';
import { robotHead } from '#src/battle/run/opponents/robots';
import { Progress } from '#src/battle/run/Progress';
import { standOnFloor } from '#src/battle/tower/floors';
import { GlobalSetting } from '#src/enums/GlobalSetting';
import { EIconPic } from '#src/enums/pictures';
import { FLOORS_PER_LEVEL, GAMEMODE } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import { platform } from '#src/platform/records/current';
import type { TowerFloorRow } from '#src/tables/server/index';
import { topic } from './topic';

/** Sunshine that the pass adds at the start of a climb, and after a round. */
const PASS_START = 5;
const PASS_ROUND = 1;

type KeptClimb = Partial<KeptRun>;
const keptClimb = (): KeptClimb | null => gg.userMgr.getGameData(GAMEMODE.tower) as KeptClimb | null;

/** Floors count from 0, ten to a big level. */
export const floors = topic(['_towerFloor', '_towerRoundCfg'], {
  get floorCount(): number {
    return this.tables?.towerRobotConfig.length || (this.towerHomePageData?.towerSize ?? 0);
  },
  get levelCount(): number {
    return Math.floor(this.floorCount / FLOORS_PER_LEVEL);
  },

  /** The big level, from 1. */
  getBigCeng(floor: number): number {
    return Math.min(Math.floor(floor / FLOORS_PER_LEVEL) + 1, this.levelCount || Number.POSITIVE_INFINITY);
  },
  /** The big level on which the player stands. */
  get ownLevel(): number {
    return this.getBigCeng(this.getTowerFloor(true));
  },
  /** The first floor of the big level. */
  levelStart(floor: number): number {
    return floor - (floor % FLOORS_PER_LEVEL);
  },
  /** Returns a floor as players read it: "2-5". Past the last floor the small number goes on. */
  getTowerFloorLevel(floor: number): string {
    const level = this.getBigCeng(floor);
    return `${level}-${floor - (level - 1) * FLOORS_PER_LEVEL + 1}`;
  },

  /** If the server has the player on a higher big level, returns the first floor of that level; else -1. */
  getResetFloor(floor: number): number {
    const level = this.getBigCeng(this.towerHomePageData?.currentLayers ?? 0);
    return this.getBigCeng(floor) < level ? (level - 1) * FLOORS_PER_LEVEL : -1;
  },
  getTowerFloor(applyReset: boolean): number {
    const floor = this._towerFloor >= 0 ? this._towerFloor : Math.max(0, keptClimb()?.floor ?? 0);
    const reset = applyReset ? this.getResetFloor(floor) : -1;
    if (reset < 0) return floor;
    if (this._towerFloor >= 0) this._towerFloor = reset;
    return reset;
  },
  /**
   * Whether the climb is of an earlier season, or stands below the big level that the server knows of. Before its first
   * victory it is stored with -1, and stands at the foot of that level.
   */
  isLeftBehind(): boolean {
    const hasMoved = Math.max(this._towerFloor, keptClimb()?.floor ?? -1) >= 0;
    return this.isClimbOver() || (hasMoved && this.getResetFloor(this.getTowerFloor(false)) >= 0);
  },
  setTowerFloor(floor: number): void {
    this._towerFloor = floor;
  },
  getToSaveFloor(): number {
    return this._towerFloor;
  },
  /** Returns the floor to which a lost climb falls back. */
  getFailToFloor(): number {
    return this.levelStart(this.getTowerFloor(true));
  },
  towerIsAllOver(): boolean {
    return this.getTowerFloor(true) >= this.floorCount;
  },

  // The opponent

  getTowerRoundCfg(): TowerFloorRow | null {
    return this._towerRoundCfg;
  },

  /** Puts the opponent's units of the next floor into the right row. */
  getRightRobot(done: () => void): void {
    const floor = this.getTowerFloor(true);
    const row = this.floorRows.find(({ towerNum }) => towerNum === floor + 1);
    this._towerRoundCfg = row ?? null;
    const { battle } = gg.gameMgr;
    battle.options.isBossLevel = row?.boss === 1;
    if (row) standOnFloor(battle, row);
    gg.gameMgr.resetPlayerData(false, null, row ? this.guardOf(row) : { headIcon: '', name: '' }, done);
  },
  /** Name and head of the opponent on a floor. A floor whose row has no head shows that of its big level's boss. */
  guardOf({ boss, icon, name, team, towerNum1 }: TowerFloorRow): { headIcon: string; name: string } {
    const guard = Number(boss === 1 ? team : this.getNextBossConfig(towerNum1)?.team);
    const headOfBoss = (): string =>
      `${platform.cdnResUrl}${gg.gameMgr.getPlantPicPath2(guard, EIconPic.plant_head)}.png`;
    return { headIcon: icon ? robotHead(icon) : headOfBoss(), name };
  },

  // Rules of a climb

  getDefaultJbNum(isFloorStart: boolean): number {
    const { towerRoundSunshine, towerStartSunshine } = GlobalSetting;
    const [id, more] = isFloorStart ? [towerStartSunshine, PASS_START] : [towerRoundSunshine, PASS_ROUND];
    return (gg.gameMgr.getGlobalConfg(id)?.globalNum ?? 0) + (this.towerBookIsBuy() ? more : 0);
  },

  /**
   * A climb that was cut off after a victory over a boss, or after its last life, is still stored with the old row: it
   * starts again at the foot of its big level. A climb that has already started again keeps its helper.
   */
  resetUnGameFloorGameData(): void {
    const { battle } = gg.gameMgr;
    const isFresh = gg.gameMgr.getLifeNum() > 0 && !battle.getAllPlants(true).some(Boolean);
    if (!isFresh) this.beginAnew();
  },

  /** After a victory over a boss, and after a lost climb, the player starts again with an empty row. */
  beginAnew(): void {
    const { progress } = gg.gameMgr;
    if (progress !== Progress.begun) this.resetCurrentFloorData(progress);
  },

  /** Starts again with an empty row, at the foot of the big level. */
  resetCurrentFloorData(progress: Progress): void {
    const hub = gg.gameMgr;
    const floor = this.getFailToFloor();
    const { gameBeginTime, isFreeWatchRight, roundData, unreportedRounds } = hub;
    const { shopShowEdPlantId } = hub.battle.getSaveData();
    const [fight, prepare] = [hub.getGameFightCom(), hub.getGamePlayCom()];
    hub.resetGameData(fight, prepare, null, true, GAMEMODE.tower);
    // Plants are likelier until the climb's shop has shown them.
    hub.battle.initData({ shopShowEdPlantId });
    // The rounds go on: they decide what the shop adds for a new super plant.
    hub.roundData = roundData;
    hub.resetTempToCurrentRound();
    hub.unreportedRounds = unreportedRounds;
    // It stays a climb of the season in which it began.
    hub.gameBeginTime = gameBeginTime;
    hub.setIsFreeWatch(isFreeWatchRight);
    hub.progress = progress;
    this._towerFloor = floor;
    hub.battle.left.refreshShop();
    gg.eventManager.emit('resetTowerShopData');
  },
});
