import { GoodsId } from '#src/enums/GoodsId';
import { gg } from '#src/framework/gg';
import { type GoodsReward, serverTables } from '#src/tables/server/index';
import { findGoods } from './findGoods';
import { priceOf } from './goods';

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
  const goodsId = hasCoupon ? GoodsId.cheapAdventureBook : GoodsId.adventureBook;
  const [reward] = findGoods(serverTables.allConfigData, goodsId)?.rewards ?? [];
  return {
    goodsId,
    payNum: priceOf(goodsId),
    fullPrice: hasCoupon ? priceOf(GoodsId.adventureBook) : undefined,
    reward,
  };
}
