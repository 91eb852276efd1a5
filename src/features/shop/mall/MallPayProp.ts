import { Box, type ClickEvent, RichText } from '#engine';
import { EShowType } from '#src/enums/EShowType';
import { gg } from '#src/framework/gg';
import { loadIconSprite } from '#src/framework/loading/pictures';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import type { RandomShopSlot } from '#src/network/messages/requests/shop';
import { fitText, setText } from '#src/ui/kit/fill';
import { cardStyle } from '#src/ui/kit/look';
import { describeItem, type Way } from '#src/ui/popups/commonItemInfo/itemFacts';
import { followItemWay } from '#src/ui/popups/ways/itemWays';
import { mayLeave } from '#src/ui/popups/ways/jumps';
import { fillWays, fitWays } from '#src/ui/popups/ways/wayList';
import { CustomList } from '#src/ui/widgets/CustomList';
import { SlotPopup } from './SlotPopup';
import { SlotKind } from './slots';

const TEXT_HEIGHT = 110;
/** Height of the part above the ways to get the item. */
export const UPPER_PART = 380;

/** Sells an item or a look. */
export class MallPayProp extends SlotPopup {
  static override readonly className: string = 'MallPayProp';
  protected override readonly panel = PanelConfigs.mallPayProp;

  protected override draw({ detailRewardType: id, rewardNum, rewardType }: RandomShopSlot): void {
    const facts = describeItem(rewardType === SlotKind.skin ? EShowType.skin : EShowType.prop, id);
    this._showWays(facts?.ways ?? []);
    if (!facts) return;
    setText(this.$('_name'), facts.name);
    setText(this.$('_num'), `x${rewardNum}`);
    this.$('_frame', Box)!.style = cardStyle(facts.quality);
    if (facts.picture) void loadIconSprite(this.$('_picture'), facts.picture);
    const detail = this.$('_detail', RichText)!;
    detail.text = facts.description;
    fitText(detail, TEXT_HEIGHT);
  }

  private _showWays(ways: readonly Way[]): void {
    const box = this.content.need('ways');
    box.active = ways.length > 0;
    fillWays(box.need('list/view/content').needComponent(CustomList), ways);
    fitWays(this.content, box, ways.length, UPPER_PART);
  }

  onBtItem({ target }: ClickEvent): void {
    if (this.isGrowing) return;
    this._onBtSound();
    if (mayLeave() && followItemWay((target.data as Way).way)) gg.panelRouter.hideOpen(this.panel);
  }
}
