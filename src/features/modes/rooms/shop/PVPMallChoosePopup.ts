import { IRewadItemType } from '#src/enums/rewards';
import { showPayFinishAward } from '#src/features/shop/buying/rewards';
import { gg } from '#src/framework/gg';
import { ReportDef } from '#src/framework/logger/ReportDef';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import type { RequestReply } from '#src/network/messages/requests/index';
import { claim } from '#src/network/requests/claim';
import { type PvpChooseGiftRow, serverTables } from '#src/tables/server/index';
import { type Choice, ChoicePopup } from '#src/ui/popups/CommonChosePlantPopup/ChoicePopup';
import { PriceButton } from '#src/ui/widgets/PriceButton';
import { reportShop, type ShopFacts } from './reportShop';

interface BoxData {
  boxNum: number;
  /** Enough rooms were played, and nothing is taken yet. */
  isCanGet: boolean;
  isTaken: boolean;
  /** Facts for the analytics report. */
  homeData?: ShopFacts;
  callback(reply: RequestReply<'pvp/getPvpChooseGiftRewardV1'>): void;
}

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    pvpMallChoosePopup: BoxData;
  }
}

/** Lets the player choose one of the season's plants out of a box. */
export class PVPMallChoosePopup extends ChoicePopup<BoxData, PvpChooseGiftRow> {
  static override readonly className: string = 'PVPMallChoosePopup';
  protected override readonly panel = PanelConfigs.pvpMallChoosePopup;

  protected override choicesOf({ boxNum, isCanGet, isTaken }: BoxData): Choice<PvpChooseGiftRow>[] {
    const button = this.$('_btConfirm', PriceButton)!;
    if (isTaken) button.offer = 'taken';
    else button.show(isCanGet ? 'claim' : { locked: '' }, '领 取');
    return serverTables.allConfigData.pvpChooseGiftConfig
      .filter(({ position }) => position === boxNum)
      .map((value) => ({ value, award: { type: IRewadItemType.plant, rewardID: value.rewardCardId, num: 1 } }));
  }

  protected override async choose({ id, rewardCardId }: PvpChooseGiftRow, data: BoxData): Promise<boolean> {
    if (!data.isCanGet) {
      gg.tzUtils.showToast('宝箱开启次数不足');
      return false;
    }
    const reply = await claim('pvp/getPvpChooseGiftRewardV1', { id });
    if (!reply) return false;
    showPayFinishAward([{ itemType: 2, itemId: rewardCardId, itemNum: 1 }]);
    data.callback(reply);
    const report = data.boxNum === 1 ? ReportDef.ReportPvp1_13 : ReportDef.ReportPvp1_14;
    reportShop(report, String(rewardCardId), data.homeData ?? null);
    return true;
  }
}
