import {
  ActionPlant,
  type Aim,
  named,
  type Plan,
  Plant,
  type SkillCall,
  SkillTime,
  type Steps,
} from '#src/battle/units/kit';

const { boss_zombie, zombie, zombie2, zombie3, zombie4 } = ActionPlant;
const zombies = [zombie, zombie2, zombie3, zombie4, boss_zombie];

/** Grows in a fight when a zombie rises, whoever has called it. */
export class gtg extends named(Plant, ['att', 'hp']) {
  override skillTime = [SkillTime.TeamOneBorn];

  override plan({ trigger }: SkillCall): Plan | null {
    return trigger && zombies.includes(trigger.plantType) ? { targets: [this], ...this.s } : null;
  }

  override *perform({ hp, att }: Aim): Steps {
    yield this.playSkillSkeAni();
    this.sound('fruit/gain');
    yield this.gain(hp, att, 'tempData', null);
  }
}
