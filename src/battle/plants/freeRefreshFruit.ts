import { named, Plant, type SkillCall, SkillTime } from '#src/battle/units/kit';

/** Makes the first refreshes of each preparation free. Its talent lets it grow with them. */
export class freeRefreshFruit extends named(Plant, ['times'], ['att', 'hp']) {
  override skillTime = [SkillTime.BeginBeiZhan, SkillTime.RefreshShopPlant];

  /** Nobody waits for either. */
  override plan({ skillTime, param }: SkillCall): null {
    if (skillTime !== SkillTime.RefreshShopPlant) this._freeRefreshes();
    else if (param.fruitSkillRefresh && this.t.att + this.t.hp > 0) this.gain(this.t.hp, this.t.att, 'baseOtherData');
    return null;
  }

  private _freeRefreshes(): void {
    const { stage, world } = this.battle;
    // Several of them don't add up.
    world.run.freeRefreshShopCount = Math.max(world.run.freeRefreshShopCount, this.s.times);
    stage.prices();
  }
}
