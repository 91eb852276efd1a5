import { type Aim, named, type Plan, Plant, type SkillCall, SkillTime, type Steps } from '#src/battle/units/kit';

/** Makes the first new shops of a preparation free. Its talent lets it grow with them. */
export class freeRefreshFruit extends named(Plant, ['times'], ['att', 'hp']) {
  override skillTime = [SkillTime.BeginBeiZhan, SkillTime.RefreshShopPlant];

  override plan({ skillTime, param }: SkillCall): Plan | null {
    const { stage, world } = this.battle;
    if (skillTime === SkillTime.RefreshShopPlant)
      return param.fruitSkillRefresh && this.t.att + this.t.hp > 0 ? { targets: [this], ...this.t } : null;
    // Several of them don't add up.
    world.run.freeRefreshShopCount = Math.max(world.run.freeRefreshShopCount, this.s.times);
    stage.prices();
    return null;
  }

  override *perform({ hp, att }: Aim): Steps {
    yield this.gain(hp, att, 'baseOtherData');
  }
}
