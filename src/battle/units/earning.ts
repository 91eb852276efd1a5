import { SUNCHANGE_CHANNEL } from '#src/enums/run';
import { topic } from './topic';

/** What a unit brings its player. */
export const earning = topic({
  /**
   * Counts at once, piece by piece, so that no reload loses any; then it is seen. Ranked rooms put the number behind
   * `told` instead.
   */
  giveSunshine(count: number, told: string, formChannel = SUNCHANGE_CHANNEL.plantSkill): number {
    const { stage, world } = this.battle;
    stage.sound('game/sellPlant');
    for (let i = 0; i < count; i++) world.run.subJBNum({ subNum: -1, formChannel, plantID: this.plantType });
    return stage.sunshine(this, count, told);
  },
});
