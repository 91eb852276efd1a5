import { named, type Plan, Plant, SkillTime, type Steps } from '#src/battle/units/kit';

/** When it is bought or becomes super, swallows a plant of the shop and gains a part of its strength. */
export class baoCai extends named(Plant, ['percent']) {
  override skillTime = [SkillTime.Buy, SkillTime.SelfLevelUp];

  override plan(): Plan | null {
    return this.battle.left.getRandomShopPlant(true) && { targets: [this] };
  }

  override *perform(): Steps {
    this.playSkillSkeAni();
    yield* this.getShopPlantAttribute(this.battle.left.getRandomShopPlant(true), this.s.percent / 100, {
      source: this,
      sound: 'fruit/baocaiBorn',
    });
  }
}
