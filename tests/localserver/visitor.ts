import { rechargeRhythm } from '#content/rewards/activities/recharge';
import { rhythms } from '#content/rewards/activities/rhythms';
import { roundOf } from '#localserver/calendar';
import type { Fields, RequestPath } from '#src/network/messages/requests/index';
import { Desk } from './Desk';

const me = 'me';
const all = { ...rhythms, recharge: rechargeRhythm };

/** A player who has just come, and what the player can do. */
export async function visitor() {
  const desk = new Desk();
  const since = desk.now;
  await desk.change(() => desk.account(me));
  return {
    desk,
    ask: <P extends RequestPath>(path: P, body: Fields<P>) => desk.change(() => desk.ask(me, path, body)),
    account: (edit?: Parameters<Desk['account']>[1]) => desk.change(() => desk.account(me, edit)),
    /** Orders a pack and pays for it. Null when it isn't sold. */
    buy: (index: number, configId = 0) =>
      desk.change(() => {
        const order = desk.ask(me, 'shop/generateOrderV1', { index, configId });
        const fields = { index, configId, cpOrderNo: order?.indent ?? '', sessionKey: '' };
        return order && desk.ask(me, 'shop/giftPackBuyV1', fields);
      }),
    roundOf: (name: keyof typeof all, number = 1) => roundOf(number, since, all[name]),
  };
}
