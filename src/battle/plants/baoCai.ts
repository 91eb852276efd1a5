import type { ShopPick } from '#src/battle/core/side/slots';
import { named, type Plan, Plant, SkillTime, type Steps } from '#src/battle/units/kit';
import { GAMEMODE } from '#src/enums/run';

/** When it is bought or becomes super, swallows a plant of the shop and gains a part of its strength. */
export class baoCai extends named(Plant, ['percent']) {
  override skillTime = [SkillTime.Buy, SkillTime.SelfLevelUp];

  override plan(): Plan | null {
    return this._pick() && { targets: [this] };
  }
  /** Others may act before it. By then the plant that it has brought by becoming super lies there, too: it stays. */
  private _pick(): ShopPick | null {
    return this.battle.left.getRandomShopPlant(true, this._reward);
  }

  override *perform(): Steps {
    const { mode, stage } = this.battle;
    const speed = mode === GAMEMODE.pvp ? 2 : 1;
    this.playSkillSkeAni('skill', speed);
    yield* this.getShopPlantAttribute(this._pick(), this.s.percent / 100, {
      source: this,
      sound: 'fruit/baocaiBorn',
      reach: (place) => stage.grab(place, this, speed),
    });
  }
}
