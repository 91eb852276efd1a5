import { gg } from '#src/framework/gg';
import { type GoodsReward, serverTables } from '#src/tables/server/index';
import { findGoods } from './findGoods';

const GOODS = 10;
/** Id of the goods for players who have a coupon. */
const CHEAP_GOODS = 234;

interface BookGoods {
  goodsId: number;
  payNum: number;
  /** What it costs without the coupon that the player has. */
  fullPrice?: number;
  /** What it brings at once. */
  reward?: GoodsReward;
}

/** Returns the goods that open the paid track of the book of adventures. */
export function bookGoods(): BookGoods {
  const hasCoupon = gg.userMgr.pvePassCoupon > 0;
  const goodsId = hasCoupon ? CHEAP_GOODS : GOODS;
  const priceOf = (id: number): number => findGoods(serverTables.allConfigData, id)?.payNum ?? 0;
  const [reward] = findGoods(serverTables.allConfigData, goodsId)?.rewards ?? [];
  return { goodsId, payNum: priceOf(goodsId), fullPrice: hasCoupon ? priceOf(GOODS) : undefined, reward };
}
