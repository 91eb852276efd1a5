import { SUNCHANGE_CHANNEL } from '#src/enums/run';
import { topic } from './topic';

/** How units bring their player sunshine. */
export const earning = topic({
  /**
   * Gives the player sunshine. It is booked at once, one by one, so that no reload loses any, and shown afterwards.
   * Ranked rooms show `told` with the number instead.
   */
  giveSunshine(count: number, told: string, formChannel = SUNCHANGE_CHANNEL.plantSkill): number {
    const { stage, world } = this.battle;
    stage.sound('game/sellPlant');
    for (let i = 0; i < count; i++) world.run.subJBNum({ subNum: -1, formChannel, plantID: this.plantType });
    return stage.sunshine(this, count, told);
  },
});
