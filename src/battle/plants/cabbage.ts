import type { ShopCard } from '#src/battle/core/events';
import {
  type Aim,
  named,
  type Plan,
  Plant,
  type SkillCall,
  SkillTime,
  type Steps,
  vegetableCans,
} from '#src/battle/units/kit';

/** Makes cans of the vegetables that the shop offers, and strengthens units that eat cans. */
export class cabbage extends named(Plant, ['rank', 'att', 'hp', 'uses']) {
  override skillTime = [SkillTime.RefreshShopPlant, SkillTime.BeginBeiZhan];

  override plan({ skillTime, param }: SkillCall): Plan | null {
    const { left, world } = this.battle;
    const offered = skillTime === SkillTime.RefreshShopPlant ? param.shopData : left.shopCards;
    const cards = offered.filter(
      ({ action, suo }) => !suo && vegetableCans.has(action) && world.tool.getCfg(action)!.rank <= this.s.rank,
    );
    return cards.length > 0 ? { targets: [this], cards } : null;
  }

  override *perform({ cards }: Aim): Steps {
    this.playSkillSkeAni('skill', 2);
    yield this.battle.clock.all(cards.map((card) => this._copy(card)));
  }
  private *_copy({ action, cultivateLV, shopIndex }: ShopCard): Steps {
    yield this.battle.stage.inhale(shopIndex, this, 1.5);
    yield this.fillCan(action, cultivateLV);
  }

  override eatGTExtraAdd(eater: Plant): boolean {
    if (!this.takeUse()) return false;
    this.playFaGuangAni();
    eater.gain(this.s.hp, this.s.att, 'buffData', 'cabbageEff');
    return true;
  }
}
