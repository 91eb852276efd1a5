import { type Aim, named, type Plan, Plant, PlantCategories, SkillTime, type Steps } from '#src/battle/units/kit';

/** Lets the fruits of its row share out the plants that are left in the shop before a fight, front first. */
export class pear extends named(Plant, ['percent']) {
  override skillTime = [SkillTime.EndBeiZhan];
  override materName = 'InnerGlowBlue';
  override plantSound = 'fruit/pear_buy';

  override plan(): Plan | null {
    return this.battle.left.getRandomShopPlant(true) && { targets: this.team(PlantCategories.Guo) };
  }

  override *perform({ targets }: Aim): Steps {
    this.sound('fruit/pear_xishou');
    yield this.playSkillSkeAni('skill', 2);
    yield this.together(targets, (fruit) => {
      const pick = this.battle.left.getRandomShopPlant(true);
      if (pick) fruit.effect('pearEff');
      return fruit.getShopPlantAttribute(pick, this.s.percent / 100, { source: this });
    });
  }
}
