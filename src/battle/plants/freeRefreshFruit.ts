import { type Aim, named, type Plan, Plant, type SkillCall, SkillTime, type Steps } from '#src/battle/units/kit';

/** Makes the first refreshes of each preparation free. Its talent lets it grow with them. */
export class freeRefreshFruit extends named(Plant, ['times'], ['att', 'hp']) {
  override skillTime = [SkillTime.BeginBeiZhan, SkillTime.RefreshShopPlant];

  override plan({ skillTime, param }: SkillCall): Plan | null {
    if (skillTime !== SkillTime.RefreshShopPlant) return { targets: [this], times: this.s.times };
    return param.fruitSkillRefresh && this.t.att + this.t.hp > 0 ? { targets: [this], ...this.t } : null;
  }

  override *perform({ hp, att, times }: Aim): Steps {
    if (att + hp > 0) {
      yield this.gain(hp, att, 'baseOtherData');
      return;
    }
    const { stage, world } = this.battle;
    // Several of them don't add up.
    world.run.freeRefreshShopCount = Math.max(world.run.freeRefreshShopCount, times);
    stage.prices();
  }
}
