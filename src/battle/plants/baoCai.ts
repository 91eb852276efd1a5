import { named, type Plan, Plant, SkillTime, type Steps } from '#src/battle/units/kit';
import { GAMEMODE } from '#src/enums/run';

/** When it is bought or becomes super, swallows a plant of the shop and gains a part of its strength. */
export class baoCai extends named(Plant, ['percent']) {
  override skillTime = [SkillTime.Buy, SkillTime.SelfLevelUp];

  override plan(): Plan | null {
    return this.battle.left.getRandomShopPlant(true) && { targets: [this] };
  }

  override *perform(): Steps {
    const { left, mode, stage } = this.battle;
    const speed = mode === GAMEMODE.pvp ? 2 : 1;
    this.playSkillSkeAni('skill', speed);
    yield* this.getShopPlantAttribute(left.getRandomShopPlant(true), this.s.percent / 100, {
      source: this,
      sound: 'fruit/baocaiBorn',
      reach: (place) => stage.grab(place, this, speed),
    });
  }
}
