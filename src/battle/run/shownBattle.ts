import type { Component, Node } from '#engine';
import type { Plant } from '#src/battle/units/Plant';
import type { Lineup } from '#src/battle/units/records';
import type { GUIDETYPE } from '#src/enums/GUIDETYPE';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { upper } from '#src/upper/index';
import { topic } from './topic';

/** The component that shows the preparation. */
export interface GamePlayCom extends Component {
  /** Cleans up before the view is destroyed. */
  clearALL(): void;
  /** Called when a new run has begun: opens its shop. */
  clearSence(): void;
  checkReplaceGameFight(fight: GameFightCom | null): void;

  // What the tutorial points at
  readonly mainNode: Node;
  readonly shopNode: Node;
  readonly shopFoodNode: Node;
  /** The places of the row, from the front. */
  readonly buyedNode: Node;
  getStartBtn(): Node;
  getRefreshBtn(): Node;
  getSellBtn(): Node;
  getYgParent(): Node;
  getChoosePlnatInfoNode(): Node;
  /** The bonds of the schools. */
  getTrammelsNode(): Node;
}

export interface GameFightCom extends Component {
  clearFightSence(): void;
  /** Begins the fight of this round; `clip` is its opening. */
  fightingStart(clip: string | null): void;
  /** Shows the ground that the player has chosen, which may be another one by now. */
  checkMap(): void;
  /** Ends a pause. */
  resumGame(): void;
  hideResultSke(): void;
  getQucikBtn(): Node;
  getPlantNode(unit: Plant): Node;
}

const own = ['_gameFight', '_gamePlay', '_isNeedNewPlantEff', '_isNewGame', '_localInitOver', '_openAniOver'] as const;

/** What the player sees of the run, and how far its opening is. */
export const shownBattle = topic(own, {
  resetGameViewCom(fight: GameFightCom | null = null, prepare: GamePlayCom | null = null): void {
    this._gameFight = fight;
    this._gamePlay = prepare;
    prepare?.checkReplaceGameFight(fight);
  },

  setGameFightCom(fight: GameFightCom | null): void {
    if (fight) this._gameFight = fight;
  },

  getGamePlayCom(): GamePlayCom | null {
    return this._gamePlay;
  },

  getGameFightCom(): GameFightCom | null {
    return this._gameFight;
  },

  /** Goes on to the endless mode with this row. If its panel can't be opened, `done` gets the error. */
  toForeverFight(plants: Lineup, done?: (error?: Error) => void): void {
    gg.tzUtils.showCommonAni1(false, () => {
      const shown = (error?: Error): void => {
        if (error) gg.tzUtils.showCommonAni1(true);
        done?.(error);
      };
      ViewMgr.Inst.showResViewWindow(PanelConfigs.GameFight_Forever, shown, { plants });
    });
  },

  /** The tutorial on the screen; -1 for none. */
  getGuideType(): GUIDETYPE {
    return upper.guide.getGuideType();
  },
  getGuideStep(): number {
    return upper.guide.getGuideStep();
  },

  clearGameCom(): void {
    this._gamePlay = null;
    this._gameFight = null;
  },

  /** Notes whether the player begins a new run: true if none is stored for the mode. */
  setIsInItGame(isNew: boolean): void {
    this._isNewGame = isNew;
  },

  getIsInItGame(): boolean {
    return this._isNewGame;
  },

  /** Sets whether row and shop have been built. */
  setLocalInitOver(isOver: boolean): void {
    const wasOver = this._localInitOver;
    this._localInitOver = isOver;
    if (isOver && !wasOver) gg.eventManager.emit('GAMELOCAL_INIT_OVER');
  },

  getLocalInitOver(): boolean {
    return this._localInitOver;
  },

  setOpenAniOver(isOver: boolean): void {
    this._openAniOver = isOver;
    if (isOver) gg.eventManager.emit('GAMEOPEN_ANI_OVER');
  },

  getOpenAniOver(): boolean {
    return this._openAniOver;
  },

  /** Sets whether the shop offers a plant on trial, which it then points out. */
  setIsNewNeedEff(isNeeded: boolean): void {
    this._isNeedNewPlantEff = isNeeded;
  },

  getIsNewNeedEff(): boolean {
    return this._isNeedNewPlantEff;
  },
});
