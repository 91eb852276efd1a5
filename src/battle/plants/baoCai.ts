import { named, type Plan, Plant, SkillTime, type Steps } from '#src/battle/units/kit';

/** Pulls a plant out of the shop when it is bought, and once more when it becomes super. */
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
