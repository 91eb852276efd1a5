import { Box, RichText } from '#engine';
import { EShowType } from '#src/enums/EShowType';
import { loadIconSprite } from '#src/framework/loading/pictures';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import type { RandomShopSlot } from '#src/network/messages/requests/shop';
import { fitText, setText } from '#src/ui/kit/fill';
import { cardStyle } from '#src/ui/kit/look';
import { describeItem } from '#src/ui/popups/commonItemInfo/itemFacts';
import { SlotPopup } from './SlotPopup';
import { SlotKind } from './slots';

const TEXT_HEIGHT = 110;

/** An item or a look. */
export class MallPayProp extends SlotPopup {
  static override readonly className: string = 'MallPayProp';
  protected override readonly panel = PanelConfigs.mallPayProp;

  protected override draw({ detailRewardType: id, rewardNum, rewardType }: RandomShopSlot): void {
    const facts = describeItem(rewardType === SlotKind.skin ? EShowType.skin : EShowType.prop, id);
    if (!facts) return;
    setText(this.$('_name'), facts.name);
    setText(this.$('_num'), `x${rewardNum}`);
    this.$('_frame', Box)!.style = cardStyle(facts.quality);
    if (facts.picture) void loadIconSprite(this.$('_picture'), facts.picture);
    const detail = this.$('_detail', RichText)!;
    detail.text = facts.description;
    fitText(detail, TEXT_HEIGHT);
  }
}
