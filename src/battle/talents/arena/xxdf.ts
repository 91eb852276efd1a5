import type { Aim, Plant, Steps, TalentPlan } from '../kit';
import { partOf } from '../partOf';
import { FightTalent } from './FightTalent';

/** How high the parts of the stolen strength fly. */
const HEIGHTS = [120, 60, 190, 90, 150];

/** An enemy loses a part of its strength, and a unit of the own row gains it. */
export class xxdf extends FightTalent {
  static override readonly deed = 'starsucking_spell';

  override plan(): TalentPlan | null {
    const { battle, isLeft, numbers } = this;
    const [percent = 0] = numbers;
    const [taker] = battle.getRandomPlant(1, { isLeft });
    const [giver] = battle.getRandomPlant(1, { isLeft: !isLeft });
    if (!taker || !giver) return null;
    return { targets: [taker, giver], ...partOf(giver, percent) };
  }
  override *perform(unit: Plant, { att, hp, targets }: Aim): Steps {
    const takers = targets.filter((target) => target.isLeft === unit.isLeft);
    this.playSound();
    for (const giver of targets.filter((target) => !takers.includes(target))) {
      yield this.reach(giver);
      giver.gain(-hp, -att, 'tempData', 'talentSoulEff');
      const flights = takers.flatMap((taker) =>
        HEIGHTS.map((height, i) =>
          this.battle.stage.shot(giver, taker, { look: 'talentSoulEff', delay: 0.2 * i, seconds: 1, height }),
        ),
      );
      yield Math.max(0, ...flights);
      yield Math.max(0, ...takers.map((taker) => taker.gain(hp, att)));
    }
  }
}
