import { pearRune } from '#src/battle/runes/luckyRunes';
import { type Aim, named, type Plan, Plant, PlantCategories, SkillTime, type Steps } from '#src/battle/units/kit';

/** Before a fight, each fruit of its row swallows a plant of the shop and gains a part of its strength, front first. */
export class pear extends named(Plant, ['percent']) {
  override skillTime = [SkillTime.EndBeiZhan];
  override plantSound = 'fruit/pear_buy';

  override plan(): Plan | null {
    if (!this.battle.left.getRandomShopPlant(true)) return null;
    const targets = this.team(PlantCategories.Guo);
    return { targets, each: targets.map(() => this.ownRune(pearRune)?.times() ?? 1) };
  }

  override *perform({ each, targets }: Aim): Steps {
    const { clock, isAniTimeScale, left } = this.battle;
    const speed = isAniTimeScale ? 2 : 1;
    clock.after(0.25, () => this.sound('fruit/pear_xishou'));
    yield this.playSkillSkeAni('skill', 2);
    const eaters = targets.slice(0, left.shopPlants.filter(({ plantData, suo }) => plantData && !suo).length);
    yield this.together(eaters, (fruit) => fruit.effect('pearEff'));
    yield this.together(eaters, (fruit, i) => {
      const pick = left.getRandomShopPlant(true);
      if (!pick) return 0;
      const times = each[i] || 1;
      fruit.showTimes(times);
      return fruit.getShopPlantAttribute(pick, (this.s.percent / 100) * times, { source: this, speed });
    });
  }
}
