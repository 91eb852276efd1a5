import type { Component, Node } from '#engine';
import type { EIconPic } from '#src/enums/pictures';
import type { RoundResult } from '#src/enums/RoundResult';
import { CHALLENGEMODE, GAMEMODE, type ProStuck, SUNCHANGE_CHANNEL } from '#src/enums/run';
import type { PanelRecord } from '#src/framework/contracts';
import { gg } from '#src/framework/gg';
import type { LaunchOptions } from '#src/platform/adapters/requests';
import type { PropUse } from '#src/platform/neighbours';
import { vq_common } from '#src/platform/vq_common';
import {
  type DwActivityConfig,
  type GlobalRow,
  type RobotRow,
  type ServerTables,
  serverTables,
} from '#src/tables/server/index';
import type { RewardItemData } from '#src/ui/cells/RewardItemNew';
import { battlePanel } from './battlePanels';
import { DeviceCheck } from './DeviceCheck';
import { checkProUnlock, getServerUnlock, type UnlockAnswer } from './featureUnlocks';
import * as paths from './paths';
import { getCultivatePlantInfo, type Strength } from './plantStrength';
import { getPropsQuality, type PlantRareType } from './randomBoxes';
import { initRewadItem } from './rewardCells';
import { schoolOfTeam, type TeamSchool } from './teamSchool';

export interface SunshineChange {
  /** Taken from the player; below 0, given. */
  subNum: number;
  /** The amount that the screen shows. */
  changeNum?: number;
  formChannel?: SUNCHANGE_CHANNEL;
  plantID?: number;
  /** False keeps it from the skills that answer to spent sunshine. */
  skillTimeCostSunShine?: boolean;
}

/** The preparation of the shown battle. */
export interface GamePlayCom extends Component {
  clearALL(): void;
}

/** How often a run allows the items that bring lives back. */
const LIFE_PROPS: Readonly<Record<number, number>> = { 8: 0, 9: 1 };
const AD_FREE_CARD = 12;
const START_LIVES = 10;

/** The run hub: what is being played, and the state of that run. */
export class GameMgr {
  private readonly _device = new DeviceCheck();
  private _gamemode = GAMEMODE.main;
  private _challengemode = CHALLENGEMODE.easy;
  private _roundData: RoundResult[] = [];
  private _lifeNum = 0;
  private _jbNum = 0;
  private _isNewGame = false;
  private _localInitOver = false;
  private _openAniOver = false;
  /** Plants whose trial has ended; the lobby reminds the player of them. */
  private _expireTimeCard: number[] = [];
  private _gamePlay: GamePlayCom | null = null;
  private _gameFight: Component | null = null;
  /** Revivals bought in this run. */
  resurgence = 0;
  /** The player has just been revived. */
  isResurgence = false;
  /** How the platform started the game. */
  luncherParam: LaunchOptions | null = null;

  // The game server's tables

  get allConfigData(): ServerTables {
    return serverTables.allConfigData;
  }

  set allConfigData(tables: ServerTables) {
    serverTables.allConfigData = tables;
  }

  get RobotConfigData(): RobotRow[] {
    return serverTables.RobotConfigData;
  }

  set RobotConfigData(robots: readonly RobotRow[]) {
    serverTables.RobotConfigData = robots;
  }

  get dwActivityConfig(): DwActivityConfig | null {
    return serverTables.dwActivityConfig;
  }

  getGlobalConfg(id: number): GlobalRow | null {
    return serverTables.getGlobalConfg(id);
  }

  getDuanWuAllConfig(done?: (() => void) | null): void {
    serverTables.getDuanWuAllConfig(done);
  }

  // May the player play?

  get canPlayGame(): boolean {
    return this._device.canPlayGame;
  }

  set canPlayGame(allowed: boolean) {
    this._device.canPlayGame = allowed;
  }

  /** How the last check ended, for what can't wait for another one. */
  get isLoginRefused(): boolean {
    return !this.canPlayGame || this._device.isRefused;
  }

  checkIsLoginOut(proceed?: () => void, later?: () => void): void {
    this._device.check(proceed, later);
  }

  checkTakeover(): void {
    this._device.checkTakeover();
  }

  checkProUnlock(feature: ProStuck): UnlockAnswer {
    return checkProUnlock(feature);
  }

  getServerUnlock(feature: ProStuck): boolean {
    return getServerUnlock(feature);
  }

  // Plants, items and their pictures

  getPlantPicPath2(id: number, kind: EIconPic, skin = 0): string | undefined {
    return paths.getPlantPicPath2(id, kind, skin);
  }

  getPlantPicPath(id: number, skin = false, sign = false, chip = false, big = false, boss = false): string {
    return paths.getPlantPicPath(id, skin, sign, chip, big, boss);
  }

  getPlantSkinPath(skinId: number): string {
    return paths.getPlantSkinPath(skinId);
  }

  getFoodPicPath(id: number): string {
    return paths.getFoodPicPath(id);
  }

  getPlantIconPath(id: number): string {
    return paths.getPlantIconPath(id);
  }

  getCultivatePlantInfo(cardId: number, level?: number): Strength {
    return getCultivatePlantInfo(cardId, level);
  }

  getPropsQuality(itemId: number): PlantRareType {
    return getPropsQuality(itemId);
  }

  /** The cell takes its place under `data.parent`. */
  initRewadItem(data: RewardItemData, node?: Node | null, nodeId?: number): Promise<Node | null> {
    return initRewadItem(data, node, nodeId);
  }

  // The mode

  getGameMode(): GAMEMODE {
    return this._gamemode;
  }

  setGameMode(mode: GAMEMODE): void {
    this._gamemode = mode;
  }

  isPvp(): boolean {
    return this._gamemode === GAMEMODE.pvp;
  }

  isChallengeBoss(): boolean {
    return this._gamemode === GAMEMODE.chanllenge;
  }

  getChallengeMode(): CHALLENGEMODE {
    return this._challengemode;
  }

  setChallengeMode(mode: CHALLENGEMODE): void {
    this._challengemode = mode;
  }

  getModeGameView(mode = this._gamemode): PanelRecord {
    return battlePanel(mode);
  }

  // The run

  /** No mode keeps a run yet that could go on. */
  isPlaying(_mode = this._gamemode): { playing: boolean; needToOver: boolean } {
    return { playing: false, needToOver: false };
  }

  /** Begins a new run. */
  resetGameData(): void {
    this._roundData = [];
    this._lifeNum = START_LIVES;
    this._jbNum = 0;
    this.resurgence = 0;
    this.isResurgence = false;
  }

  /** There are no boxes to open before there are fights. */
  resetOpenDoxData(): void {}

  /** Rounds that are over. */
  getRound(): number {
    return this._roundData.length;
  }

  gettRoundsType(): readonly RoundResult[] {
    return this._roundData;
  }

  getLifeNum(): number {
    return this._lifeNum;
  }

  /** Below 0, lives are given. */
  subLifeNum(lives: number): void {
    this._lifeNum = Math.max(0, this._lifeNum - lives);
    gg.eventManager.emit('BasicChange');
  }

  /** The run's sunshine. */
  getJBNum(): number {
    return this._jbNum;
  }

  subJBNum({ subNum, changeNum, formChannel, plantID }: SunshineChange): void {
    this._jbNum = Math.max(0, this._jbNum - subNum);
    gg.eventManager.emit('BasicChange', changeNum);
    const isReset = formChannel === SUNCHANGE_CHANNEL.resetRoundSun;
    vq_common.serverdata.syncSunNum(isReset, -subNum, formChannel, plantID);
  }

  checkCanUseProp(propId: number): PropUse {
    const most = LIFE_PROPS[propId];
    const used = propId === 9 ? this.resurgence : 0;
    const canUse = propId === AD_FREE_CARD || (most !== undefined && used < most);
    return { canUse, propId, useData: { useTime: 0, useAllTime: propId === AD_FREE_CARD ? 1 : used } };
  }

  getSyutTypeWithPlants(unitIds: readonly number[]): TeamSchool {
    return schoolOfTeam(unitIds);
  }

  putToExpireTimeCard(plantId: number): void {
    this._expireTimeCard.push(plantId);
  }

  isHaveExpireTimeCard(plantId: number): boolean {
    return this._expireTimeCard.includes(plantId);
  }

  clearExpireTimeCard(): void {
    this._expireTimeCard = [];
  }

  setLuncherParm(options: LaunchOptions): void {
    this.luncherParam = options;
  }

  // The shown battle

  /** Nothing waits to act before there are fights. */
  stopActionList(): void {}

  getGamePlayCom(): GamePlayCom | null {
    return this._gamePlay;
  }

  getGameFightCom(): Component | null {
    return this._gameFight;
  }

  clearGameCom(): void {
    this._gamePlay = null;
    this._gameFight = null;
  }

  setIsInItGame(isNew: boolean): void {
    this._isNewGame = isNew;
  }

  getIsInItGame(): boolean {
    return this._isNewGame;
  }

  setLocalInitOver(isOver: boolean): void {
    const wasOver = this._localInitOver;
    this._localInitOver = isOver;
    if (isOver && !wasOver) gg.eventManager.emit('GAMELOCAL_INIT_OVER');
  }

  getLocalInitOver(): boolean {
    return this._localInitOver;
  }

  setOpenAniOver(isOver: boolean): void {
    this._openAniOver = isOver;
    if (isOver) gg.eventManager.emit('GAMEOPEN_ANI_OVER');
  }

  getOpenAniOver(): boolean {
    return this._openAniOver;
  }
}
