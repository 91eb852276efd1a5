import { baleRune } from '#src/battle/runes/baleRune';
import { named, type Plan, Plant, PlantCategories, type SkillCall, SkillTime, type Steps } from '#src/battle/units/kit';

/** When another fruit is bought or merged, swallows a plant of the shop and gains a part of its strength. */
export class bale extends named(Plant, ['percent', 'uses']) {
  override skillTime = [SkillTime.TeamOneBuy, SkillTime.TeamOneHeCheng];

  override plan({ trigger }: SkillCall): Plan | null {
    if (!trigger?.isCategories(PlantCategories.Guo) || !this.battle.left.getRandomShopPlant()) return null;
    // 0 uses mean no limit, also for a copying plant, which has a limit of its own.
    return this.s.uses === 0 || this.takeUse() ? { targets: [this] } : null;
  }

  override *perform(): Steps {
    this.playSkillSkeAni();
    yield* this._swallow(this.s.percent / 100);
    const { count = 0, share = 0 } = this.ownRune(baleRune)?.more() ?? {};
    if (count > 0) this.battle.stage.float(this, 'bonus', '再次吸收');
    for (let i = 0; i < count; i++) yield* this._swallow(share);
  }
  private _swallow(share: number): Steps {
    return this.getShopPlantAttribute(this.battle.left.getRandomShopPlant(), share, { source: this });
  }
}
