import { ERewardTypes, IRewadItemType } from '#src/enums/rewards';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { readChoice } from '#src/tables/rows/plantChoice';
import { type Choice, ChoicePopup } from './ChoicePopup';
import { type ChoiceReward, choiceTitle, isOwned, plantsToChoose } from './plantChoice';

export interface ChosePlantData {
  callback: (cardId: number) => void;
  itemData: ChoiceReward;
  /** The title, in place of the one that follows from the reward. */
  titleName?: string;
}

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    CommonChosePlantPopup: ChosePlantData;
  }
}

/** Popup in which the player chooses the plant of a reward. It only hands the plant to `callback`. */
export class CommonChosePlantPopup extends ChoicePopup<ChosePlantData, number> {
  static override readonly className: string = 'CommonChosePlantPopup';

  protected override readonly panel = PanelConfigs.CommonChosePlantPopup;

  protected override titleOf({ itemData, titleName }: ChosePlantData): string {
    return titleName || choiceTitle(itemData);
  }

  protected override isLimited({ itemData }: ChosePlantData): boolean {
    return itemData.itemType === ERewardTypes.optionalLimitedCard;
  }

  protected override choicesOf({ itemData }: ChosePlantData): Choice<number>[] {
    const { itemType, itemId, itemNum: num } = itemData;
    const isOwnOnly = readChoice(itemType, itemId)?.isOwnOnly;
    return plantsToChoose(itemData).map(({ id }) => ({
      value: id,
      award: { type: IRewadItemType.plant, rewardID: id, num },
      isClosed: isOwnOnly && !isOwned(id),
    }));
  }

  protected override choose(cardId: number, { callback }: ChosePlantData): boolean {
    callback(cardId);
    return true;
  }
}
