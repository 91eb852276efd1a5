import { Toggle } from '#engine';
import { ActionPlant } from '#src/enums/ActionPlant';
import { IRewadItemType } from '#src/enums/rewards';
import { ERewardState } from '#src/enums/states';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { vq_common } from '#src/platform/vq_common';
import { PriceButton } from '#src/ui/widgets/PriceButton';
import { type Choice, ChoicePopup } from '../CommonChosePlantPopup/ChoicePopup';
import { isOwned } from '../CommonChosePlantPopup/plantChoice';
import { agrees } from '../nomalTipWIndow/agrees';
import { warningOf } from './warningOf';

/** A reward that is claimed in the popup, with the chosen plant, once its state allows it. */
export interface PlantClaim {
  state: ERewardState;
  func?: (plantId: number) => void;
  /** The plant that the player chose earlier. */
  selectPlantID?: number;
}

export interface OptionalPlantData {
  plantListIds: readonly number[];
  /** How many copies; 1 when absent. */
  plantNum?: number;
  callback?: (plantId: number) => void;
  title?: string;
  receiveObject?: PlantClaim | null;
  /** Whether the player chooses the plant whose progress an activity rewards. */
  isDuanwu?: boolean;
  /** Whether the player's own plants come first, and the others can only be looked at. */
  isSetMaskForNotMyPlant?: boolean;
  /** Whether the plants are those of an event. */
  isLimit?: boolean;
}

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    optionalPlant: OptionalPlantData;
  }
}

/** Popup in which the player chooses one plant of a list; `callback` gets it, or the `func` of `receiveObject`. */
export class OptionalPlant extends ChoicePopup<OptionalPlantData, number> {
  static override readonly className: string = 'OptionalPlant';

  protected override readonly panel = PanelConfigs.optionalPlant;

  protected override fill(data: OptionalPlantData | undefined): void {
    super.fill(data);
    const claim = data?.receiveObject;
    this.$('_btConfirm')!.active = !claim;
    this.$('_btGet')!.active = !!claim;
    this.$('_hint')!.active = !!data?.isDuanwu;
    if (!claim) return;
    const button = this.$('_btGet', PriceButton)!;
    button.offer = claim.state === ERewardState.alreadyGet ? 'taken' : 'claim';
    if (claim.state === ERewardState.unmet) button.offer = { locked: '未达成' };
  }

  protected override titleOf({ title, isDuanwu }: OptionalPlantData): string {
    return isDuanwu ? '选择一个精灵参加活动' : title || '赛季精灵';
  }

  protected override isLimited({ isLimit = false }: OptionalPlantData): boolean {
    return isLimit;
  }

  protected override choicesOf(data: OptionalPlantData): Choice<number>[] {
    const { plantListIds, plantNum = 1, isLimit, isDuanwu, isSetMaskForNotMyPlant, receiveObject } = data;
    const isLeftOut = (id: number): boolean =>
      (id === ActionPlant.luoshi && !isLimit) || (id === ActionPlant.papaya && vq_common.platform.isHwOrQQServer());
    const ids = plantListIds.filter((id) => !isLeftOut(id));
    const isMine = (id: number): boolean => gg.userMgr.isMyHavePlant(id);
    const ordered = isSetMaskForNotMyPlant ? [...ids.filter(isMine), ...ids.filter((id) => !isMine(id))] : ids;
    return ordered.map((id) => ({
      value: id,
      award: { type: IRewadItemType.plant, rewardID: id, num: isDuanwu ? 0 : plantNum },
      isClosed: isSetMaskForNotMyPlant && !isOwned(id),
      isChosen: receiveObject?.selectPlantID === id,
    }));
  }

  /** A tap on a plant that can't be chosen also takes back what was chosen before. */
  override _onBtItem(): void {
    super._onBtItem();
    for (const row of this.list.node.children) row.needComponent(Toggle).setSilently(false);
  }

  protected override choose(
    id: number,
    { callback, isDuanwu, receiveObject }: OptionalPlantData,
  ): boolean | Promise<boolean> {
    if (receiveObject) {
      receiveObject.func?.(id);
      return true;
    }
    if (!isDuanwu) {
      callback?.(id);
      return true;
    }
    return agrees(warningOf(id), { yes: '确定', no: '取消' }).then((isSure) => {
      if (isSure) callback?.(id);
      return isSure;
    });
  }

  /** Claims the reward with the chosen plant, if its state allows it. */
  _onBtGet(): void | Promise<void> {
    const claim = this.data?.receiveObject;
    if (claim?.func && claim.state !== ERewardState.canGet) return;
    if (!claim?.func) this.closeWindow();
    else return this._onBtConfirm();
  }
}
