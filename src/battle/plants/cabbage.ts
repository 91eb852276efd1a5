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
    yield this.battle.clock.all([this._glow(), ...cards.map((card) => this._copy(card))]);
  }
  private *_glow(): Steps {
    yield this.playSkillSkeAni('skill', 1.5);
    this.playFaGuangAni();
  }
  private *_copy({ action, cultivateLV, shopIndex }: ShopCard): Steps {
    yield this.battle.stage.inhale(shopIndex, this, { speed: 1.5, mark: 'cabbageEff' });
    this.sound('fruit/gain');
    yield this.fillCan(action, cultivateLV);
  }

  override eatGTExtraAdd(eater: Plant): boolean {
    if (!this.takeUse()) return false;
    this.playFaGuangAni();
    eater.addBuffData(this.s.hp, this.s.att);
    eater.effect('cabbageEff');
    return true;
  }
}
