import { SUNCHANGE_CHANNEL } from '#src/enums/run';
import { topic } from './topic';

/** How units bring their player sunshine. */
export const earning = topic({
  /** Gives the player sunshine, and shows it at once, with the sound of a sale. */
  giveSunshine(count: number, told: string, formChannel = SUNCHANGE_CHANNEL.plantSkill): number {
    this.bookSunshine(count, formChannel);
    this.sound('game/sellPlant');
    return this.showSunshine(count, told);
  },
  /** Books sunshine one by one. Call this before the skill is shown, so that no reload loses any. */
  bookSunshine(count: number, formChannel = SUNCHANGE_CHANNEL.plantSkill): void {
    const { run } = this.battle.world;
    for (let i = 0; i < count; i++) run.subJBNum({ subNum: -1, formChannel, plantID: this.plantType });
  },
  /** Ranked rooms show `told` with the number instead of drops. */
  showSunshine(count: number, told: string): number {
    return this.battle.stage.sunshine(this, count, told);
  },
});
