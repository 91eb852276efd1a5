import { SUNCHANGE_CHANNEL } from '#src/enums/run';
import { topic } from './topic';

const GAP = 0.3;

/** What a unit brings its player. */
export const earning = topic({
  /** Sunshine drops from the unit, piece by piece, and each counts when it has arrived. Nobody waits for it. */
  giveSunshine(count: number, formChannel = SUNCHANGE_CHANNEL.plantSkill): void {
    const { clock, stage, world } = this.battle;
    stage.sound('game/sellPlant');
    for (let i = 0; i < count; i++)
      clock.after(GAP * i, () => {
        clock.after(this.effect('sunEff'), () =>
          world.run.subJBNum({ subNum: -1, formChannel, plantID: this.plantType }),
        );
      });
  },
});
