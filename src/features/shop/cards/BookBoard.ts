import { EAwardType } from '#src/enums/EAwardType';
import { ERewardTypes } from '#src/enums/rewards';
import { FoodType } from '#src/enums/skill';
import { adventureGoods, bookGift, bookOffer } from '#src/features/shop/buying/bookGoods';
import { buy } from '#src/features/shop/buying/buy';
import type { DeliveryReply } from '#src/features/shop/buying/deliver';
import { goodsSale } from '#src/features/shop/buying/goodsSale';
import { rewardsOf } from '#src/features/shop/buying/rewards';
import { changeRewardType, rewardCell, type ServerReward, toServerReward } from '#src/framework/data/rewards';
import { summed } from '#src/framework/data/summed';
import { gg } from '#src/framework/gg';
import { ReportDef } from '#src/framework/logger/ReportDef';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import type { ServerReply } from '#src/network/messages/http';
import { ResCodeMap } from '#src/network/messages/NSErrorCode';
import { vq_common } from '#src/platform/vq_common';
import { readChoice } from '#src/tables/rows/plantChoice';
import { serverTables } from '#src/tables/server/index';
import { BaseClass } from '#src/ui/base/BaseClass';
import { fadeAway } from '#src/ui/base/fadeAway';
import { fillRewards } from '#src/ui/cells/fillRewards';
import { setText } from '#src/ui/kit/fill';
import { CustomList } from '#src/ui/widgets/CustomList';
import { PriceButton } from '#src/ui/widgets/PriceButton';
import { qualityOf } from '../mall/cells';

const { battleProps, props } = ERewardTypes;
/** Rewards that are shown right after the plants, in this order. */
const leaders: readonly (readonly [type: ERewardTypes, id: number])[] = [
  [battleProps, FoodType.goldenbellcover],
  [battleProps, FoodType.pifeng],
  [battleProps, FoodType.sanjitou],
  [battleProps, FoodType.xiguazi],
  [props, EAwardType.GOLDSEE],
  [props, EAwardType.DiamondTenDrawTicket],
];
/** More than the rarity of any item. */
const LEADING = 10;

/** Returns the weight by which rewards are sorted: plants first, then the leaders, then items by their rarity. */
function worthOf({ detailRewardType: id, rewardType }: ServerReward): number {
  if (rewardType === ERewardTypes.card) return 99;
  if (readChoice(rewardType, id)) return 98;
  const place = leaders.findIndex(([type, leader]) => type === rewardType && leader === id);
  if (place >= 0) return LEADING + leaders.length - place;
  return rewardType === props ? qualityOf(id) : 0;
}

/** Returns all that the paid track brings. */
const bookRewards = (): ServerReward[] =>
  summed(
    serverTables.allConfigData.meleeBookConfig.rewardsConfig.flatMap(({ payRewardInfo }) => payRewardInfo ?? []),
  ).sort((a, b) => worthOf(b) - worthOf(a));

/** Offers the book of adventures. */
export class BookBoard extends BaseClass {
  static override readonly className: string = 'BookBoard';

  override onLoad(): void {
    // The book's own page sells it, too, and may lie over the shop.
    gg.eventManager.on('OnPayBook', this.draw, this);
  }

  draw(): void {
    const { fullPrice, payNum } = bookOffer(adventureGoods);
    const reward = bookGift();
    const isBought = gg.userMgr.isPayMeleeBook();
    this.$('_bought')!.active = isBought;
    this.$('_btBook')!.active = !isBought;
    fillRewards(this.$('_rewards', CustomList), bookRewards());
    if (reward) gg.gameMgr.initRewadItem(rewardCell(toServerReward(reward)), this.$('_own')!.need('rewardItemNew'));
    this.$('_btBook', PriceButton)!.offer = { yuan: payNum };
    setText(this.$('_fullPrice'), fullPrice && !isBought ? `原价${fullPrice}元` : '');
  }

  _onBtBook(): Promise<void> {
    const bought = (reply: DeliveryReply): void => {
      gg.userMgr.batchUpdateCurrency(changeRewardType(rewardsOf(reply)), '商店');
      gg.eventManager.emit('OnUpdateRedPot', { meleeRankRed: true });
      gg.eventManager.emit('OnPayBook', reply);
      // Closes the shop and the ranking's page, so that the player can go on to adventures, which fill the book.
      void fadeAway(PanelConfigs.ShopEntrance, () => gg.panelRouter.hideOpen(PanelConfigs.meleeRankActivity));
    };
    const failed = (refusal?: ServerReply): void =>
      void ReportDef.getLuanDouBookServerData(() =>
        vq_common.mpsdk.reportEvent(
          ReportDef.P20305,
          ReportDef.getLuanDouBookLevelDes(),
          ResCodeMap[refusal?.error ?? 0] ?? '',
        ),
      );
    return buy({ ...goodsSale({ goodsId: bookOffer(adventureGoods).goodsId }), isSilent: true, bought, failed }, this);
  }
}
