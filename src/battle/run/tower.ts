import { GAMEMODE } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import { Progress } from './Progress';
import { topic } from './topic';

/** Who says that the floor has to be played again. */
export enum RemakeChannel {
  restored = 0,
  /** Its boss is beaten, and the next big level begins. */
  won = 1,
  /** Playing it again costs stamina, */
  lost = 2,
  /** unless the player has begun. */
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

  /** Sunshine spent on the floor. */
  get tower_costYgNum(): number {
    return this._tower_costYgNum;
  },
  set tower_costYgNum(spent: number) {
    this._tower_costYgNum = spent;
    gg.eventManager.emit('Update_Tower_CostYg');
  },
});
