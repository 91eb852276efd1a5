import type { Component } from '#engine';
import { gg } from '#src/framework/gg';
import { topic } from './topic';

/** The preparation of the shown battle. */
export interface GamePlayCom extends Component {
  clearALL(): void;
}

export const shownBattle = topic({
  /** Nothing waits to act before there are fights. */
  stopActionList(): void {},

  getGamePlayCom(): GamePlayCom | null {
    return this._gamePlay;
  },

  getGameFightCom(): Component | null {
    return this._gameFight;
  },

  clearGameCom(): void {
    this._gamePlay = null;
    this._gameFight = null;
  },

  setIsInItGame(isNew: boolean): void {
    this._isNewGame = isNew;
  },

  getIsInItGame(): boolean {
    return this._isNewGame;
  },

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
});
