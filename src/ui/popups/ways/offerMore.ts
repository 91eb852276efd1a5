import { agrees } from '../nomalTipWIndow/agrees';
import { goMall } from './jumps';
import type { EShopMenuIndex } from './menus';

/** Asks a player who can't pay whether to go where the shop sells what is missing. */
export async function offerMore(what: string, section: EShopMenuIndex): Promise<void> {
  if (await agrees(`${what}不足,是否前往商店购买?`, { yes: '是的', no: '不了' })) goMall(section);
}
