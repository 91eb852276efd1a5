import { GoodsId } from '#src/enums/GoodsId';
import { gg } from '#src/framework/gg';
import { type GoodsReward, serverTables } from '#src/tables/server/index';
import { findGoods } from './findGoods';
import { priceOf } from './goods';

/** The goods that open the paid track of a book, and cheaper ones for a coupon. */
export interface BookGoods {
  goods: GoodsId;
  cheap?: { goods: GoodsId; coupon: 'demonTowerPassCoupon' | 'pvePassCoupon' };
}

interface BookOffer {
  goodsId: number;
  payNum: number;
  /** What it costs without the coupon that the player has. */
  fullPrice?: number;
}

/** Returns how a book is sold to the player now. */
export function bookOffer({ cheap, goods }: BookGoods): BookOffer {
  if (!cheap || gg.userMgr[cheap.coupon] <= 0) return { goodsId: goods, payNum: priceOf(goods) };
  return { goodsId: cheap.goods, payNum: priceOf(cheap.goods), fullPrice: priceOf(goods) };
}

export const adventureGoods: BookGoods = {
  goods: GoodsId.adventureBook,
  cheap: { goods: GoodsId.cheapAdventureBook, coupon: 'pvePassCoupon' },
};

/** Returns what the book of adventures brings at once. */
export const bookGift = (): GoodsReward | undefined =>
  findGoods(serverTables.allConfigData, bookOffer(adventureGoods).goodsId)?.rewards[0];
