import {
  type Aim,
  flowerPlant,
  named,
  type Plan,
  SkillTime,
  type Steps,
  SUNCHANGE_CHANNEL,
} from '#src/battle/units/kit';

/** Brings sunshine as each preparation begins, now and then more. Its talent lets it grow when it brings more. */
export class sunFlower extends named(flowerPlant, ['sunshine', 'chance', 'more'], ['att', 'hp']) {
  override skillTime = [SkillTime.BeginBeiZhan];

  override plan(): Plan {
    const { sunshine, chance, more } = this.s;
    const isSunny = sunshine > 0 && 100 * this.battle.world.random() < chance;
    return { targets: [this], times: sunshine, subType: isSunny ? more : 0 };
  }

  override *perform({ times, subType }: Aim): Steps {
    this.bookSunshine(times);
    yield this.playSkillSkeAni();
    this.sound('game/sellPlant');
    const seconds = this.showSunshine(times, '向日葵产出');
    if (subType === 0) return;
    yield seconds;
    this.effect('tf_pingguo');
    this.giveSunshine(subType, '向日葵额外产出', SUNCHANGE_CHANNEL.plantTalentSkill);
    const { att, hp } = this.t;
    if (att + hp > 0) yield this.gain(hp, att, 'baseOtherData');
  }
}
