import type { SkillCall } from '#src/battle/core/events';
import type { Steps } from '#src/battle/core/steps';
import { named } from '#src/battle/units/named';
import { type Aim, Plant } from '#src/battle/units/Plant';
import { SkillTime } from '#src/enums/skill';

/** Strengthens whoever joins its row. */
export class hg extends named(Plant, ['att', 'hp']) {
  override skillTime = [SkillTime.TeamOneBorn];

  override plan({ trigger }: SkillCall): Aim | null {
    if (!trigger || trigger.isLeft !== this.isLeft || this.isDie) return null;
    return { targets: [trigger], ...this.s };
  }

  override *perform({ targets, hp = 0, att = 0 }: Aim): Steps {
    yield this.playSkillSkeAni();
    yield this.shoot(targets, (target) => target.gain(hp, att));
  }
}
