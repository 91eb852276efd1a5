import { Ecurrency } from '#src/enums/Ecurrency';
import { gg } from '#src/framework/gg';
import type { SkinRow } from '#src/tables/server/index';
import type { Offer } from '#src/ui/widgets/PriceButton';

/** What a look costs or, without a price, which star brings it. */
export function skinOffer({ goodsId, lockStar, recharge }: SkinRow): { offer: Offer; caption?: string } {
  if (gg.userMgr.getServerData().skinIds.includes(String(goodsId))) return { offer: 'taken', caption: '已拥有' };
  if (recharge > 0) return { offer: { currency: Ecurrency.SkinCoin, num: recharge } };
  return { offer: { locked: `${lockStar}星获得` } };
}
