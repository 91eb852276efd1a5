import { SUNCHANGE_CHANNEL } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import { vq_common } from '#src/platform/vq_common';
import { topic } from './topic';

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

/** What the player pays with during a run. */
export const sunshine = topic({
  getJBNum(): number {
    return this._jbNum;
  },

  subJBNum({ subNum, changeNum, formChannel, plantID }: SunshineChange): void {
    this._jbNum = Math.max(0, this._jbNum - subNum);
    gg.eventManager.emit('BasicChange', changeNum);
    const isReset = formChannel === SUNCHANGE_CHANNEL.resetRoundSun;
    vq_common.serverdata.syncSunNum(isReset, -subNum, formChannel, plantID);
  },
});
