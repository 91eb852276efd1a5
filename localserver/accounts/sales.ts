import { weekPacks } from '#content/rewards/ranks';
import { pveScoreConfig } from '#content/rewards/trophies';
import { serverTables } from '#content/serverTables';
import { giftPackConfig } from '#content/shop/giftPacks';
import { shopConfig } from '#content/shop/shop';
import { GoodsId } from '#src/enums/GoodsId';
import { PackKind } from '#src/enums/PackKind';
import { ERewardTypes } from '#src/enums/rewards';
import { EShopType } from '#src/enums/states';
import { EShopChannelTable } from '#src/features/shop/buying/EShopChannel';
import { contentsOf, findGoods, type Goods } from '#src/features/shop/buying/findGoods';
import { toGoods, toServerReward } from '#src/framework/data/rewards';
import { ResCode } from '#src/network/messages/NSErrorCode';
import type { GiftPackStates } from '#src/network/messages/requests/shopDelivery';
import { getPropsQuality } from '#src/tables/rows/rarities';
import type { GiftPackRow, GoodsReward } from '#src/tables/server/index';
import { mayBuyHere, paid, sold, withPlant } from '../activities/index';
import { doubleMail, missedMail } from '../activities/leftovers';
import type { Call } from '../requests/Call';
import { impossible, REFUSED, Refusal } from '../requests/Refusal';
import { areLevelsInVain, hasPass, mayBuyPass, openLate, openPass, useCoupon } from '../standings/passSales';
import type { Account } from './Account';
import { cardEnd, cards } from './cards';
import { chooseRune } from './choosing';
import { withoutDoubles } from './doubles';
import { plantInBox } from './draws';
import { sendLetter } from './mailbox';
import { closeOffer, isOpenPack, pickToSell } from './market';
import { closeOthers, type Order } from './orders';
import { owns } from './plants';
import { raffleOf } from './raffle';
import { closeRecommendation, isRecommended } from './recommended';
import { grant } from './rewards';
import { mayBuyOnRoad, roadStates } from './road';

/** Goods that only open rewards elsewhere, so they are sold once. */
const opensOthers: readonly number[] = [GoodsId.levelPackage, GoodsId.trophyGuide, GoodsId.raffleTrack];

/** The field of the player's record that notes purchases of packs, by kind of pack. */
const packStates: Readonly<Partial<Record<number, keyof GiftPackStates>>> = {
  [PackKind.genre]: 'genreGiftPackStateMap',
  [PackKind.firstCharge]: 'firstChargeGiftPackOpenTimeMap',
  [PackKind.firstPurchase]: 'firstPurchaseGiftPackStateMap',
  [PackKind.chapter]: 'chapterGiftPackStateMap',
};

const stateOf = ({ type }: GiftPackRow): keyof GiftPackStates | undefined => packStates[type[0] ?? 0];

const packOf = ({ id, table }: Goods): GiftPackRow | undefined =>
  table === EShopChannelTable.Package ? giftPackConfig.find((pack) => pack.id === id) : undefined;

export function goodsOf(id: number): Goods {
  const goods = findGoods(serverTables, id);
  if (!goods) throw new Refusal(ResCode.SHOP_ITEM_NOT_EXIST_ERROR);
  return goods;
}

/** The goods of an order. Those that have left the shop since bring what the order lists, and nothing else. */
export const orderedGoods = (id: number): Goods =>
  findGoods(serverTables, id) ?? {
    id,
    table: EShopChannelTable.Shop,
    name: '已下架的商品',
    goodsInfo: '',
    payNum: 0,
    isForDiamonds: false,
    rewards: [],
    options: [],
    daily: [],
    limit: 0,
    isLimitDaily: false,
  };

/** Makes an order with what the player will get. Throws a `Refusal` with the reason if the player can't buy it. */
export function settle(call: Call, goods: Goods, configId: number): Order {
  const { account } = call;
  const card = cards[goods.id];
  if (card && account.monthlyCardState[card.owned] === 1) throw new Refusal(ResCode.PURCHASED_A_MONTHLY_CARD);
  if (opensOthers.includes(goods.id) && account.secrets.bought[goods.id])
    throw new Refusal(ResCode.HAVE_PURCHASED_ERROR, '已经购买');
  if (goods.limit > 0 && timesBought(account, goods) >= goods.limit) throw new Refusal(REFUSED, '已售罄');
  if (!mayBuyOnRoad(account, goods.id)) throw new Refusal(REFUSED, '暂时不能购买');
  if (!mayBuyPass(account, goods.id)) throw new Refusal(ResCode.HAVE_PURCHASED_ERROR, '本赛季已经购买');
  if (areLevelsInVain(account, goods.rewards)) throw new Refusal(REFUSED, '剩余等级不足');
  const week = weekPacks.find(({ giftId }) => giftId === goods.id);
  if (week && (account.secrets.boughtThisWeek[goods.id] ?? 0) >= week.buyNum) throw new Refusal(REFUSED, '已售罄');
  const pack = packOf(goods);
  if (!isOffered(call, goods, pack, configId)) throw new Refusal(REFUSED, '尚未开放购买');

  const chosen =
    pack?.type[0] === PackKind.pick ? pickToSell(account, goods.id, configId) : contentsOf(goods, configId);
  const option = goods.options.find((each) => each.configId === configId);
  if (!chosen || (option?.isOwnOnly && !owns(account, configId))) impossible();
  const isDouble = isFirstRecharge(account, goods.id);
  for (const reward of goods.rewards) chooseRune(toServerReward(reward), configId);
  const rewards = withPlant(account, goods.id, chosen).map((reward) =>
    drawn(account, isDouble ? { ...reward, itemNum: reward.itemNum * 2 } : reward),
  );
  if (rewards.length + goods.daily.length === 0 && !opensOthers.includes(goods.id))
    throw new Refusal(REFUSED, `本地服务器还不能出售${goods.name}`);
  // What can't be granted is refused now, not after the payment.
  grant(structuredClone(account), rewards);
  return { goodsId: goods.id, rewards };
}

const timesBought = ({ secrets }: Account, { id, isLimitDaily }: Goods): number =>
  (isLimitDaily ? secrets.boughtToday : secrets.bought)[id] ?? 0;

export const isFirstRecharge = ({ secrets }: Account, id: number): boolean =>
  !secrets.bought[id] && shopConfig.some(({ goodsId, shopType }) => goodsId === id && shopType === EShopType.recharge);

/**
 * Whether the goods are on offer: chapter packs need trophies, first-purchase packs come one after the other, and some
 * goods must have been offered to the player by this server.
 */
function isOffered(call: Call, { id, table }: Goods, pack: GiftPackRow | undefined, configId: number): boolean {
  const { account } = call;
  const { userMaxCupNum, secrets } = account;
  if (table === EShopChannelTable.Customized) return isOpenPack(call, id);
  if (table === EShopChannelTable.RecommonPlantGift) return isRecommended(call, id, configId);
  if (!mayBuyHere(account, id)) return false;
  if (!pack) return true;
  if (pack.type[0] === PackKind.chapter) return userMaxCupNum >= pack.groupId;
  if (pack.type[0] !== PackKind.firstPurchase) return true;
  const row = giftPackConfig.filter(({ type, groupId }) => type[0] === pack.type[0] && groupId === pack.groupId);
  return row.find(({ id }) => !secrets.bought[id]) === pack;
}

/** Draws the plant if the reward is a random one. This happens with the order, before the payment. */
function drawn(account: Account, reward: GoodsReward): GoodsReward {
  const { itemType, itemId } = reward;
  const isBox =
    itemType === ERewardTypes.randomDrawCard || (itemType === ERewardTypes.props && getPropsQuality(itemId));
  const plant = isBox ? plantInBox(account, itemId) : null;
  return plant ? { ...reward, itemType: ERewardTypes.card, itemId: plant } : reward;
}

/** Whether an order paid earlier has already opened what these goods open, for good or until a season ends. */
function isOwned(account: Account, { daily, id }: Goods): boolean {
  const card = cards[id];
  if (card) return !card.lasts && account.monthlyCardState[card.owned] === 1;
  const isOnce = opensOthers.includes(id) || daily.length > 0;
  return hasPass(account, id) || (isOnce && !!account.secrets.bought[id]);
}

/** Does what a purchase brings beside its rewards: opens passes, cards or the raffle's second track, notes the sale. */
function open({ account, now }: Call, { id }: Goods, rewards: readonly GoodsReward[]): void {
  openPass(account, id, rewards);
  sold(account, id);
  if (id === GoodsId.raffleTrack) raffleOf(account).isPaid = true;
  const card = cards[id];
  if (!card) return;
  const states = account.monthlyCardState;
  // A player who already has the card may have taken today's reward.
  if (!states[card.owned]) Object.assign(states, { [card.owned]: 1, [card.taken]: 0 });
  // A card that is paid twice lasts twice as long. The end of a lifetime card is infinite and can't be stored.
  account.secrets.cardTimes[id] = card.lasts ? Math.max(now, cardEnd(account, id)) : now;
}

/** Gives the player what was ordered, and returns the reply for the client. */
export function handOver(call: Call, goods: Goods, order: Order) {
  const given = fulfil(call, goods, order);
  const pack = packOf(goods);
  if (pack) return packReply(call, pack, given);
  if (goods.table === EShopChannelTable.RecommonPlantGift) return { rewards: given.map(toServerReward) };
  return shopReply(call, goods, given);
}

/** Changes the player's record, and returns the rewards that were given at once. */
function fulfil(call: Call, goods: Goods, { ended, rewards: ordered }: Order): GoodsReward[] {
  const { account, now } = call;
  const isDouble = ended ? !ended.missed : isOwned(account, goods);
  const rewards = isDouble ? [] : withoutDoubles(account, ordered.map(toServerReward)).map(toGoods);
  // Pages of passes and packages show no rewards, so these come by mail.
  if (isDouble) sendLetter(call, doubleMail(goods.name, now, goods.payNum));
  else useCoupon(account, goods.id);
  if (ended?.missed) {
    sendLetter(call, missedMail(goods.name, now, withoutDoubles(account, ended.missed).map(toGoods)));
    closeOthers(account, ended);
  }
  grant(account, rewards);
  closeOffer(account, goods, rewards);
  if (goods.table === EShopChannelTable.RecommonPlantGift) closeRecommendation(account, rewards[0]?.itemId);
  countPurchase(account, goods.id);
  if (!goods.isForDiamonds) paid(account, goods.payNum);
  if (!isDouble) {
    if (ended) openLate(account, goods.id);
    else open(call, goods, rewards);
  }
  const pack = packOf(goods);
  if (pack && !isDouble) notePack(call, pack);
  return rewards;
}

function countPurchase({ secrets }: Account, id: number): void {
  const { bought, boughtThisWeek, boughtToday } = secrets;
  for (const counts of [bought, boughtToday, boughtThisWeek]) counts[id] = (counts[id] ?? 0) + 1;
}

/** Notes for the pack's page how often the pack was bought, or since when it is open. */
function notePack({ account, now }: Call, pack: GiftPackRow): void {
  const { monthlyCardState: states, secrets } = account;
  const state = stateOf(pack);
  if (!state) return;
  const isTime = state === 'firstChargeGiftPackOpenTimeMap';
  states[state] = { ...states[state], [pack.id]: isTime ? now : secrets.bought[pack.id]! };
}

/** Returns the rewards in three lists, as the pack's table row has them. */
function packReply({ account }: Call, pack: GiftPackRow, given: readonly GoodsReward[]) {
  const second = pack.reward1.length;
  const third = second + pack.reward2.length;
  const [reward1, reward2, reward3] = [given.slice(0, second), given.slice(second, third), given.slice(third)];
  const state = stateOf(pack);
  return { reward1, reward2, reward3, data: state ? { [state]: account.monthlyCardState[state] } : {} };
}

/** Tells the price, and how cards, passes and the trophy road stand now. */
function shopReply({ account }: Call, { id, isForDiamonds, payNum }: Goods, rewards: readonly GoodsReward[]) {
  const { demonTowerPassCoupon, monthlyCardState, pvePassCoupon } = account;
  const { goldenMCState, lifeTimeCardState, meleeBookPayState, normalMCState } = monthlyCardState;
  const isOnRoad = pveScoreConfig.some(({ buyShopId }) => buyShopId === id);
  return {
    rewards,
    payType: isForDiamonds ? 1 : 0,
    payNum,
    demonTowerPassCoupon,
    meleeBookPayState,
    pvePassCoupon,
    ...(isOnRoad && { pveScoreRewardStateMap: roadStates(account) }),
    ...(cards[id] && { goldenMCState, normalMCState, lifeTimeCardState }),
  };
}
