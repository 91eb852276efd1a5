import type { Steps } from '#src/battle/core/steps';
import { OrangeRune } from './OrangeRune';

/** Now and then its wearer makes a lucky can besides, for which there has to be room. */
export class gtMachineRune extends OrangeRune {
  *fillCan(): Steps {
    const { numbers, plant } = this;
    if (!this.checkProbability(numbers[0] ?? 0)) return;
    const { left, stage } = plant.battle;
    const can = { name: 'guantou_lucky', gtlv: plant.star - 1, isSuperPlant: plant.isSuperPlant() } as const;
    const place = left.putGT(can);
    if (place < 0) return;
    plant.sound('fruit/gtMachine');
    plant.playSkillSkeAni('skill2', 2);
    yield stage.can(place, plant);
  }
}
