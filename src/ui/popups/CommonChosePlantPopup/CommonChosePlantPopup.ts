import { Button, type ClickEvent, type Label, Toggle } from '#engine';
import { ERewardTypes, IRewadItemType } from '#src/enums/rewards';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import type { CardConfigRow } from '#src/tables/server/index';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { MallAwardItem } from '#src/ui/cells/MallAwardItem';
import { setTitle } from '#src/ui/kit/windows';
import type { CustomList } from '#src/ui/widgets/CustomList';
import { type ChoiceReward, choiceTitle, isOwned, plantsToChoose } from './plantChoice';

export interface ChosePlantData {
  callback: (cardId: number) => void;
  itemData: ChoiceReward;
  /** In place of the one that follows from the reward. */
  titleName?: string;
}

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    CommonChosePlantPopup: ChosePlantData;
  }
}

/** The player chooses the plant of a reward. What the choice leads to is the opener's business. */
export class CommonChosePlantPopup extends PopupPanel<ChosePlantData> {
  static override readonly className: string = 'CommonChosePlantPopup';
  static override readonly settings: readonly string[] = ['titleName', 'list'];

  protected override readonly panel = PanelConfigs.CommonChosePlantPopup;

  titleName!: Label;
  list!: CustomList;
  private _data: ChosePlantData | undefined;

  protected override fill(data: ChosePlantData | undefined): void {
    this._data = data;
    if (!data) return;
    const { itemData, titleName } = data;
    setTitle(this.titleName, titleName || choiceTitle(itemData));
    this.list.setList(plantsToChoose(itemData), (_cell, { id }, _i, row) => {
      const cell = row.needComponent(MallAwardItem);
      cell.init({ type: IRewadItemType.plant, rewardID: id, num: itemData.itemNum });
      const canTake = this._canTake(id);
      // A tap on the picture chooses the plant.
      cell.$('_btAwardItem', Button)!.enabled = false;
      cell.$('_grayImg')!.active = !canTake;
      cell.$('_btItem', Button)!.enabled = !canTake;
      row.needComponent(Toggle).enabled = canTake;
    });
  }

  private _canTake(cardId: number): boolean {
    return this._data?.itemData.itemType !== ERewardTypes.optionalHaveCard || isOwned(cardId);
  }

  /** Covers the plants that can't be taken. */
  _onBtItem(): void {
    gg.tzUtils.showToast('未拥有该卡牌');
  }

  _onBtConfirm(_event?: ClickEvent): void {
    if (this.isClosing) return;
    const chosen = this.list.node.children.find((row) => row.active && row.needComponent(Toggle).checked);
    const plant = chosen?.data as CardConfigRow | undefined;
    if (!plant) gg.tzUtils.showToast('至少选择一个');
    else if (!this._canTake(plant.id)) gg.tzUtils.showToast('未拥有该卡牌');
    else {
      this._data?.callback(plant.id);
      this.closeWindow();
    }
  }
}
