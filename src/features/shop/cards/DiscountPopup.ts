import { GoodsId } from '#src/enums/GoodsId';
import { ERewardTypes, IRewadItemType } from '#src/enums/rewards';
import { findGoods } from '#src/features/shop/buying/findGoods';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { plantsOfChoice } from '#src/tables/rows/plantChoice';
import type { PlantRareType } from '#src/tables/rows/rarities';
import { type GoodsReward, serverTables } from '#src/tables/server/index';
import { type Choice, ChoicePopup } from '#src/ui/popups/CommonChosePlantPopup/ChoicePopup';

export interface DiscountData {
  callback(reward: GoodsReward): void;
  closeBtn?: boolean;
  /** What there is to choose: with "lottery" a plant of a rarity, otherwise the bonus of the monthly card. */
  from?: 'mall' | 'lottery';
  quality?: PlantRareType;
}

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    DiscountPopup: DiscountData;
  }
}

function rewardsOf({ from, quality = 0 }: DiscountData): GoodsReward[] {
  const tables = serverTables.allConfigData;
  if (from !== 'lottery') return findGoods(tables, GoodsId.normalCard)?.options.map(({ reward }) => reward) ?? [];
  const plants = plantsOfChoice(tables.cardConfig, { rarity: quality });
  return plants.map(({ id }) => ({ itemType: ERewardTypes.card, itemId: id, itemNum: 1 }));
}

/** Lets the player choose one of several rewards. */
export class DiscountPopup extends ChoicePopup<DiscountData, GoodsReward> {
  static override readonly className: string = 'DiscountPopup';

  protected override readonly panel = PanelConfigs.DiscountPopup;

  protected override fill(data: DiscountData | undefined): void {
    super.fill(data);
    this.$('_btClose')!.active = data?.closeBtn ?? true;
  }

  protected override choicesOf(data: DiscountData): Choice<GoodsReward>[] {
    return rewardsOf(data).map((value) => {
      const type = value.itemType === ERewardTypes.card ? IRewadItemType.plant : IRewadItemType.prop;
      return { value, award: { type, rewardID: value.itemId, num: value.itemNum } };
    });
  }

  protected override choose(reward: GoodsReward, { callback }: DiscountData): boolean {
    callback(reward);
    return true;
  }
}
