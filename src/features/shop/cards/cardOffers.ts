import type { Mortal } from '#engine';
import type { EAwardType } from '#src/enums/EAwardType';
import { GoodsId } from '#src/enums/GoodsId';
import { ERewardTypes } from '#src/enums/rewards';
import { buy } from '#src/features/shop/buying/buy';
import { findGoods } from '#src/features/shop/buying/findGoods';
import { goodsSale } from '#src/features/shop/buying/goodsSale';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { isOfToday } from '#src/network/requests/booked';
import { claim } from '#src/network/requests/claim';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { type GoodsReward, serverTables } from '#src/tables/server/index';
import type { Offer } from '#src/ui/widgets/PriceButton';
import { byRarity } from '../mall/cells';
import type { GoodsFace } from '../mall/GoodsCard';

/** A card that pays every day. */
export interface CardOffer {
  goodsId: number;
  picture: string;
  rarity: number;
  note: string;
  /** Whether the buyer chooses one more reward. */
  hasBonus: boolean;
  /** Where the player's record keeps that today's reward was taken. */
  taken: 'monthlyCardRecDailyRewardState' | 'lifeTimeCardDailyRewardState';
  isOwned(): boolean;
  canTake(): boolean;
}

export const lifetimeCard: CardOffer = {
  goodsId: GoodsId.lifetimeCard,
  picture: 'resComm/textures/pack/LifeCard',
  rarity: 3,
  note: '永久免广告，每日领取',
  hasBonus: false,
  taken: 'lifeTimeCardDailyRewardState',
  isOwned: () => gg.userMgr.isPayLifeCard(),
  canTake: () => gg.userMgr.isCanLifeCardAward(),
};

export const monthlyCard: CardOffer = {
  goodsId: GoodsId.normalCard,
  picture: 'resComm/textures/pack/normalCard',
  rarity: 1,
  note: '持续30天，每日领取',
  hasBonus: true,
  taken: 'monthlyCardRecDailyRewardState',
  isOwned: () => gg.userMgr.isPayNormalCard(),
  canTake: () => gg.userMgr.isCanNormalCardAward(),
};

export const cardOffers: readonly CardOffer[] = [lifetimeCard, monthlyCard];

const goodsOf = ({ goodsId }: CardOffer) => findGoods(serverTables.allConfigData, goodsId);

/** Returns the card's daily rewards, the best first; `leaders` are items that stand before all others. */
const dailyOf = (card: CardOffer, leaders: readonly number[]): GoodsReward[] => {
  const leads = ({ itemId, itemType }: GoodsReward): boolean =>
    itemType === ERewardTypes.props && leaders.includes(itemId);
  return (goodsOf(card)?.daily[0] ?? []).toSorted((a, b) => Number(leads(b)) - Number(leads(a)) || byRarity(a, b));
};

const offerOf = (card: CardOffer): Offer => {
  if (!card.isOwned()) return { yuan: goodsOf(card)?.payNum ?? 0 };
  return card.canTake() ? 'claim' : 'taken';
};

export const cardFace = (
  card: CardOffer,
  bonus: GoodsReward | null,
  leaders: readonly EAwardType[] = [],
): GoodsFace => ({
  name: goodsOf(card)?.name ?? '',
  rarity: card.rarity,
  picture: card.picture,
  cells: [
    ...dailyOf(card, leaders).map((reward) => ({ reward })),
    // It stays after the purchase: a tap then says why there is nothing more to choose.
    ...(card.hasBonus ? [{ reward: bonus, isOpen: true }] : []),
  ],
  note: card.note,
  offer: offerOf(card),
  caption: card.canTake() ? '每日领取' : undefined,
});

export function chooseBonus(callback: (bonus: GoodsReward) => void): void {
  if (gg.userMgr.isPayNormalCard()) gg.tzUtils.showToast('已经购买了月卡');
  else ViewMgr.Inst.showResViewWindow(PanelConfigs.DiscountPopup, null, { callback, closeBtn: true });
}

interface Counter {
  bonus?: GoodsReward | null;
  choose?(): void;
  redraw(): void;
  /** Called when a purchase has failed. */
  failed?(): void;
}

export const tellRedPoints = (): void => gg.eventManager.emit('OnUpdateRedPot', { cardBook: true, mall: true });

/** The button below a card: buys it, then takes its reward each day. */
export function sellCard(card: CardOffer, { bonus, choose, redraw, failed }: Counter, section: Mortal): Promise<void> {
  const { goodsId, taken } = card;
  const states = gg.userMgr.getServerData().monthlyCardState;
  if (card.canTake()) {
    const bought = (reply: object): void => {
      if (isOfToday(reply)) gg.userMgr.getServerData().monthlyCardState[taken] = 1;
      tellRedPoints();
    };
    return buy(
      { price: 'free', take: () => claim('monthlyCard/getDailyRewardV1', { goodsId }), bought, redraw },
      section,
    );
  }
  if (card.isOwned()) {
    gg.tzUtils.showToast('今日已领取');
    return Promise.resolve();
  }
  const bought = (): void => {
    states[taken] = 0;
    tellRedPoints();
  };
  const configId = card.hasBonus ? bonus?.itemId : undefined;
  return buy({ ...goodsSale({ goodsId, configId, choose }), bought, failed, redraw }, section);
}
