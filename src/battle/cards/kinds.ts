import type { Battle } from '#src/battle/core/Battle';
import type { FoodName } from '#src/battle/foods/Food';
import { BuffCardType } from '#src/enums/BuffCardType';
import { SUNCHANGE_CHANNEL } from '#src/enums/run';
import { PlantCategories } from '#src/enums/team';
import type { BuffRow } from '#src/tables/rows/index';
import { BuffCard, type BuffCardData } from './BuffCard';

const MOST_LIVES = 10;

class ShengMingHuiFu extends BuffCard {
  override isInstant = true;
  protected override act(): void {
    const { run } = this.battle.world;
    const lives = Math.min(this.buffParam, MOST_LIVES - run.getLifeNum());
    if (lives > 0) run.subLifeNum(-lives);
  }
}

/** One refresh of each preparation is free: the one whose number the card tells. */
class MianFeiShuaXin extends BuffCard {
  override isValid(): boolean {
    return this.battle.world.customer.refreshShop_count + 1 === this.buffParam;
  }
}

const can = (name: FoodName) =>
  class extends BuffCard {
    override isInstant = true;
    override isValid(): boolean {
      return this.battle.left.freeCanPlace >= 0;
    }
    protected override act(): void {
      this.battle.stage.can(this.battle.left.putGT({ name }));
    }
  };

/** The school of which more plants come up while the card is held. */
export const schoolCards: { readonly [T in BuffCardType]?: PlantCategories } = {
  [BuffCardType.ShuoGuoLeiLei]: PlantCategories.Guo,
  [BuffCardType.HuaKaiManYuan]: PlantCategories.Flower,
  [BuffCardType.JianRuoPanShi]: PlantCategories.Ke,
  [BuffCardType.WuGuFengDeng]: PlantCategories.Cai,
  [BuffCardType.BaiGuiZhongMei]: PlantCategories.Ghost,
};

class SchoolCard extends BuffCard {
  protected override onPick(): void {
    const { buffCards, left, world } = this.battle;
    for (const card of world.tables.cards)
      if (card.cardType === schoolCards[this.buffData.type])
        left.updateCardList(card.cardID, buffCards.getExtraWeight(card));
  }
}

class TaiYangNeng extends BuffCard {
  override isInstant = true;
  protected override act(): void {
    const { stage, world } = this.battle;
    const { buffParam: sunshine } = this;
    stage.sunshine(null, sunshine);
    world.run.subJBNum({
      subNum: -sunshine,
      changeNum: sunshine,
      formChannel: SUNCHANGE_CHANNEL.pveBuff,
      skillTimeCostSunShine: false,
    });
  }
}

/** What the shop offers now is free until the next round. */
class MianFeiZhiWu extends BuffCard {
  override isInstant = true;
  protected override act(): void {
    for (const slot of this.battle.left.shopPlants) slot.isFree = slot.plantData !== null;
  }
}

/** Pays after three won rounds in a row. */
class DaManGuan extends BuffCard {
  /** A run that was given up from the lobby may have left its count. */
  protected override onPick(): void {
    this.clearBuff();
  }
  override clearBuff(): void {
    this.battle.world.customer.continuousWinCount_damanguan = 0;
  }
}

type CardClass = new (battle: Battle, data: BuffCardData, row: BuffRow) => BuffCard;

/** Other cards do nothing by themselves: the code that asks for one reads its number, or knows what it means. */
export const cardKinds: { readonly [T in BuffCardType]?: CardClass } = {
  [BuffCardType.ShengMingHuiFu]: ShengMingHuiFu,
  [BuffCardType.MianFeiShuaXin]: MianFeiShuaXin,
  [BuffCardType.LiLiangGuanTou]: can('guantou_power'),
  [BuffCardType.GuoKeGuanTou]: can('guantou_guoke'),
  [BuffCardType.ZengYiGuanTou]: can('guantou_zengyi'),
  [BuffCardType.ShengXingGuanTou]: can('guantou_shengxing'),
  [BuffCardType.ShuoGuoLeiLei]: SchoolCard,
  [BuffCardType.HuaKaiManYuan]: SchoolCard,
  [BuffCardType.JianRuoPanShi]: SchoolCard,
  [BuffCardType.WuGuFengDeng]: SchoolCard,
  [BuffCardType.BaiGuiZhongMei]: SchoolCard,
  [BuffCardType.TaiYangNeng]: TaiYangNeng,
  [BuffCardType.MianFeiZhiWu]: MianFeiZhiWu,
  [BuffCardType.DaManGuan]: DaManGuan,
};
