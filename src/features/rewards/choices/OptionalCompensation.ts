import { type ClickEvent, ScrollView, Toggle, ToggleGroup } from '#engine';
import { EIconPic } from '#src/enums/pictures';
import { IRewadItemType } from '#src/enums/rewards';
import { CultivateMgr } from '#src/features/collection/cultivate/CultivateMgr';
import { gg } from '#src/framework/gg';
import { loadIconSprite } from '#src/framework/loading/pictures';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { getPlantPicPath2 } from '#src/ui/cells/picturePaths';
import { setText } from '#src/ui/kit/fill';
import { type Choice, ChoicePopup } from '#src/ui/popups/CommonChosePlantPopup/ChoicePopup';
import { isOwned } from '#src/ui/popups/CommonChosePlantPopup/plantChoice';
import { type ChoiceKind, choiceItems, OptionalCompensationMgr } from './OptionalCompensationMgr';

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    /** The kind to begin with; the best one when absent. */
    optionalCompensation: ChoiceKind;
  }
}

const TAB_STEP = 122;
const SPENT = 140;

/** Turns items into plants of the player's choice. It stays open, since there may be more of them. */
export class OptionalCompensation extends ChoicePopup<ChoiceKind, number> {
  static override readonly className: string = 'OptionalCompensation';
  protected override readonly panel = PanelConfigs.optionalCompensation;
  protected override readonly closedText = '未拥有该精灵';
  protected override readonly unchosenText = '未选择精灵';

  private _amount = 1;

  override onLoad(): void {
    this.$('_kinds')!.on('checked', ({ node }: Toggle) => this._choosesFrom(Number(node.name) as ChoiceKind), this);
    gg.eventManager.on('updateOptionalCompensationData', () => this.data && this._drawCount(this.data), this);
  }

  protected override fill(kind?: ChoiceKind): void {
    const { kinds } = OptionalCompensationMgr.Inst;
    const first = kind ?? kinds[0];
    if (!first) {
      this.closeWindow();
      return;
    }
    for (const tab of this.$('_kinds')!.children) {
      const place = kinds.indexOf(Number(tab.name) as ChoiceKind);
      tab.active = place >= 0;
      tab.x = (place - (kinds.length - 1) / 2) * TAB_STEP;
    }
    const chosen = this.$('_kinds')!.need(String(first)).needComponent(Toggle);
    chosen.setSilently(true);
    this.$('_kinds', ToggleGroup)!.uncheckOthers(chosen);
    this._choosesFrom(first);
  }

  private _choosesFrom(kind: ChoiceKind): void {
    super.fill(kind);
    this.node.descendant('plants')!.needComponent(ScrollView).scrollToTop();
    void loadIconSprite(this.$('_item'), getPlantPicPath2(choiceItems[kind].item, EIconPic.award_item) ?? '');
    this._drawCount(kind);
  }

  private _drawCount(kind: ChoiceKind): void {
    const count = OptionalCompensationMgr.Inst.getItemRewardNum(kind);
    setText(this.$('_count'), `拥有${count}个`);
    for (const amount of [1, 10]) this.$(`_btPick#${amount}`)!.opacity = count >= amount ? 255 : SPENT;
  }

  protected override titleOf(kind: ChoiceKind): string {
    return choiceItems[kind].title;
  }

  protected override choicesOf(kind: ChoiceKind): Choice<number>[] {
    const { isOwn, quality } = choiceItems[kind];
    const level = (id: number): number => gg.userMgr.getOwnPlant(id)?.level ?? 0;
    const ids = CultivateMgr.Inst.getRarePlant(quality);
    return (isOwn ? ids.toSorted((a, b) => level(b) - level(a)) : ids).map((id) => ({
      value: id,
      award: { type: IRewadItemType.plant, rewardID: id, num: 1 },
      isClosed: isOwn && !isOwned(id),
    }));
  }

  _onBtPick(event: ClickEvent, amount: string): void | Promise<void> {
    if (!this.data || OptionalCompensationMgr.Inst.getItemRewardNum(this.data) < Number(amount)) return;
    this._amount = Number(amount);
    return this._onBtConfirm(event);
  }

  protected override async choose(plantId: number, kind: ChoiceKind): Promise<boolean> {
    const reply = await OptionalCompensationMgr.Inst.spend(kind, plantId, this._amount);
    if (reply) ViewMgr.Inst.getRewardWin(reply.rewardInfoBeans, '自选精灵');
    return false;
  }
}
