import { GAMEMODE } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import { Progress } from './Progress';
import { topic } from './topic';

/** What has happened when `setTowerRemake` is called. */
export enum RemakeChannel {
  restored = 0,
  /** The boss of a big level is beaten, and the next one begins. */
  won = 1,
  /** The last life is gone: entering again costs stamina. */
  lost = 2,
  /** The player has begun to play. */
  begun = 3,
}

export const tower = topic(['progress', '_tower_costYgNum'], {
  getTowerRemake(): boolean {
    return this._gamemode === GAMEMODE.tower && this.progress !== Progress.begun;
  },
  setTowerRemake(isRemake: boolean, channel: RemakeChannel): void {
    const isLost = channel === RemakeChannel.lost;
    this.progress = isRemake ? (isLost ? Progress.lost : Progress.ready) : Progress.begun;
  },

  /** Sunshine that the player has spent since the climb began. */
  get tower_costYgNum(): number {
    return this._tower_costYgNum;
  },
  set tower_costYgNum(spent: number) {
    this._tower_costYgNum = spent;
    gg.eventManager.emit('Update_Tower_CostYg');
  },
});
