import { baleRune } from '#src/battle/runes/baleRune';
import { named, type Plan, Plant, PlantCategories, type SkillCall, SkillTime, type Steps } from '#src/battle/units/kit';
import { GAMEMODE } from '#src/enums/run';

/** When another fruit is bought or merged, swallows a plant of the shop and gains a part of its strength. */
export class bale extends named(Plant, ['percent', 'uses']) {
  override skillTime = [SkillTime.TeamOneBuy, SkillTime.TeamOneHeCheng];

  override plan({ trigger }: SkillCall): Plan | null {
    if (!trigger?.isCategories(PlantCategories.Guo) || !this.battle.left.getRandomShopPlant()) return null;
    // 0 uses mean no limit, also for a copying plant, which has a limit of its own.
    return this.s.uses === 0 || this.takeUse() ? { targets: [this] } : null;
  }

  override *perform(): Steps {
    const { clock, isAniTimeScale, left, mode, stage } = this.battle;
    const { count = 0, share = 0 } = this.ownRune(baleRune)?.more() ?? {};
    if (count > 0) stage.float(this, 'bonus', '再次吸收');
    this.playSkillSkeAni();
    const swallow = (part: number, speed: number): Steps =>
      this.getShopPlantAttribute(left.getRandomShopPlant(), part, { source: this, speed });
    const more = function* (): Steps {
      yield 0.5;
      yield* swallow(share, isAniTimeScale ? 3 : 1);
    };
    yield clock.all([
      swallow(this.s.percent / 100, mode === GAMEMODE.pvp ? 3 : 1),
      ...Array.from({ length: count }, more),
    ]);
  }
}
