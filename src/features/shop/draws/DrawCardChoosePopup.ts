import { IRewadItemType } from '#src/enums/rewards';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { isOfToday } from '#src/network/requests/booked';
import { claim } from '#src/network/requests/claim';
import { plantRows } from '#src/player/plants/plantRows';
import { plantsOfChoice } from '#src/tables/rows/plantChoice';
import type { PlantRareType } from '#src/tables/rows/rarities';
import { setText } from '#src/ui/kit/fill';
import { type Choice, ChoicePopup } from '#src/ui/popups/CommonChosePlantPopup/ChoicePopup';
import { isOwned, rarityWords } from '#src/ui/popups/CommonChosePlantPopup/plantChoice';

export interface FeaturedData {
  cardPoolId: number;
  quality: PlantRareType;
}

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    drawCardChoosePopup: FeaturedData;
  }
}

/** Lets the player choose the plant that is to come more often out of a pool. */
export class DrawCardChoosePopup extends ChoicePopup<FeaturedData, number> {
  static override readonly className: string = 'DrawCardChoosePopup';

  protected override readonly panel = PanelConfigs.drawCardChoosePopup;
  protected override readonly canPickClosed = true;
  protected override readonly closedText = '还未拥有该精灵';

  protected override fill(data?: FeaturedData): void {
    super.fill(data);
    if (data) setText(this.$('_rule'), `当出现${rarityWords[data.quality]}精灵时，所选精灵概率大大提升！`);
  }

  protected override choicesOf({ quality }: FeaturedData): Choice<number>[] {
    return plantsOfChoice(plantRows(), { rarity: quality }).map(({ id }) => ({
      value: id,
      award: { type: IRewadItemType.plant, rewardID: id, num: 1 },
      isClosed: !isOwned(id),
    }));
  }

  protected override async choose(cardId: number, { cardPoolId }: FeaturedData): Promise<boolean> {
    const reply = await claim('card/syncUpCardIdV1', { cardPoolId, cardId });
    if (!reply) return false;
    const { drawCardUpCardIdMap, drawCardUpDailySyncNumMap } = reply;
    const record = gg.userMgr.getServerData();
    record.drawCardUpCardIdMap = drawCardUpCardIdMap;
    if (isOfToday(reply)) record.drawCardUpDailySyncNumMap = drawCardUpDailySyncNumMap;
    return true;
  }
}
