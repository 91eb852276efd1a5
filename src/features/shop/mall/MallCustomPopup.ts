import { ERewardTypes, IRewadItemType } from '#src/enums/rewards';
import { EShopChannelTable } from '#src/features/shop/buying/EShopChannel';
import { findGoods } from '#src/features/shop/buying/findGoods';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { type GoodsReward, serverTables } from '#src/tables/server/index';
import { type Choice, ChoicePopup } from '#src/ui/popups/CommonChosePlantPopup/ChoicePopup';

export interface CustomData {
  /** Id of the pack. */
  groupId: number;
  callback(goodsId: number, reward: GoodsReward): void;
}

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    mallCustomPopup: CustomData;
  }
}

interface Candidate {
  goodsId: number;
  reward: GoodsReward;
}

/** Lets the player choose one of the rewards that a pack may bring. */
export class MallCustomPopup extends ChoicePopup<CustomData, Candidate> {
  static override readonly className: string = 'MallCustomPopup';

  protected override readonly panel = PanelConfigs.mallCustomPopup;

  protected override choicesOf({ groupId }: CustomData): Choice<Candidate>[] {
    const tables = serverTables.allConfigData;
    return tables.customizedConfig
      .filter(({ group }) => group === groupId)
      .flatMap(({ id: goodsId }) =>
        (findGoods(tables, goodsId, EShopChannelTable.Customized)?.options ?? []).map(({ reward }) => {
          const type = reward.itemType === ERewardTypes.card ? IRewadItemType.plant : IRewadItemType.prop;
          return { value: { goodsId, reward }, award: { type, rewardID: reward.itemId, num: reward.itemNum } };
        }),
      );
  }

  protected override choose({ goodsId, reward }: Candidate, { callback }: CustomData): boolean {
    callback(goodsId, reward);
    return true;
  }
}
