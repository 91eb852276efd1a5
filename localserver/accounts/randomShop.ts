import { globalConfig } from '#content/globalConfig';
import { certain, FREE_GOLD, HOURS, shelves, type Ware } from '#content/shop/randomShop';
import { EAwardType } from '#src/enums/EAwardType';
import { Ecurrency } from '#src/enums/Ecurrency';
import { ERewardTypes } from '#src/enums/rewards';
import { lockOf } from '#src/features/shop/buying/shopPlaces';
import { HOUR } from '#src/framework/data/TimeUtils';
import type { RandomShopSlot } from '#src/network/messages/requests/shop';
import { readChoice } from '#src/tables/rows/plantChoice';
import { oneOf } from '../luck';
import type { Call } from '../requests/Call';
import { impossible, REFUSED, Refusal } from '../requests/Refusal';
import type { Account } from './Account';
import { drawPlant } from './draws';
import { spend } from './holdings';
import { grant } from './rewards';

/** The values of a slot's `rewardType`. */
enum Kind {
  gold = 0,
  plant = 1,
  item = 2,
}

export interface RandomShop {
  slots: RandomShopSlot[];
  /** When the next assortment is due. */
  endTime: number;
  /** How often videos have renewed the assortment today. */
  refreshes: number;
  /** How many assortments are left until the one that is certain to offer `certain.ware`. */
  left: number;
}

export const newRandomShop = (): RandomShop => ({ slots: [], endTime: 0, refreshes: 0, left: certain.every });

/** Called on a new day: the free gold can be taken again, and videos can renew the assortment again. */
export function endShopDay(shop: RandomShop): void {
  shop.refreshes = 0;
  const [gold] = shop.slots;
  if (gold) gold.rewardState = 0;
}

function put(account: Account, { currency, price, reward }: Ware): RandomShopSlot {
  const choice = readChoice(reward.itemType, reward.itemId);
  return {
    rewardType: choice ? Kind.plant : Kind.item,
    detailRewardType: choice ? drawPlant(account, choice) : reward.itemId,
    rewardNum: reward.itemNum,
    payType: currency === EAwardType.GOLD ? Ecurrency.JB : 2,
    payNum: price,
    rewardState: 0,
  };
}

export function renewShop(call: Call): void {
  const { account, now } = call;
  const shop = account.secrets.randomShop;
  const gold: RandomShopSlot = {
    rewardType: Kind.gold,
    detailRewardType: 0,
    rewardNum: FREE_GOLD,
    payType: 1,
    payNum: 0,
    rewardState: shop.slots[0]?.rewardState ?? 0,
  };
  shop.left--;
  const wares = shelves.map((shelf, i) => (shop.left === 0 && i + 1 === certain.place ? certain.ware : oneOf(shelf)));
  if (shop.left === 0) shop.left = certain.every;
  shop.slots = [gold, ...wares.map((ware) => put(account, ware))];
  shop.endTime = now + HOURS * HOUR;
}

export const hasFreeGold = ({ slots: [gold] }: RandomShop): boolean => !gold || gold.rewardState === 0;

/** `seen`: the end of the assortment from which the player has chosen, if the page tells it. */
export function buyFromShop({ account }: Call, place: number, seen?: number): void {
  const { endTime, slots } = account.secrets.randomShop;
  const slot = slots[place] ?? impossible();
  // The next assortment is still on its way to the player, who would pay for something else.
  if (slot.payNum && (seen ?? endTime) !== endTime) throw new Refusal(REFUSED, '商品已更新');
  const player = { trophies: account.userCupNum, level: account.userExpInfo.userRating };
  if (lockOf(globalConfig, place, player)) throw new Refusal(REFUSED, '尚未解锁');
  if (slot.rewardState) throw new Refusal(REFUSED, '已售罄');
  const { detailRewardType, payNum, payType, rewardNum: itemNum, rewardType } = slot;
  spend(account, payType === Ecurrency.JB ? EAwardType.GOLD : EAwardType.JEWEL, payNum);
  const itemId = rewardType === Kind.gold ? EAwardType.GOLD : detailRewardType;
  grant(account, [{ itemType: rewardType === Kind.plant ? ERewardTypes.card : ERewardTypes.props, itemId, itemNum }]);
  slot.rewardState = 1;
}
