import { type ServerReward, toGoods } from '#src/framework/data/rewards';
import { leftBoxes } from '../accounts/arenaShop';
import { withoutDoubles } from '../accounts/doubles';
import { sendLetter } from '../accounts/mailbox';
import { finishTasks } from '../accounts/tower';
import { leftoverMail } from '../activities/leftovers';
import { seasonAt } from '../calendar';
import type { Visitor } from '../ladders/index';
import { type DividedMode, divided } from './modes';
import { leftInPass, type PassName, seasonPasses, spanOf } from './passes';
import { endOrders } from './passSales';
import { leftOnRoad } from './steps';

const modes = Object.keys(divided) as DividedMode[];

/**
 * Sends what the player has earned in passes and on roads that end now, and not taken. Orders that are paid later bring
 * their rewards then.
 */
export function sendLeftovers(visitor: Visitor): void {
  const { account, now } = visitor;
  const { arenaShop, passes, seasonEnd, standings, weekEnd } = account.secrets;
  const { number } = seasonAt(now);
  const ends = (name: PassName): boolean => !!passes[name] && passes[name].season < spanOf(name, now).number;
  const send = (name: string, end: number, rewards: readonly ServerReward[]): void =>
    sendLetter(visitor, leftoverMail(name, end, withoutDoubles(account, rewards).map(toGoods)));
  if (ends('tower')) finishTasks(account);
  for (const name of [...seasonPasses, 'tower'] as const) if (ends(name)) endOrders(account, name);
  if (ends('tower')) send('魔塔宝典', weekEnd, leftInPass(account, 'tower'));
  const roads = modes.flatMap((mode) => {
    const standing = standings[mode];
    return standing && standing.season < number ? leftOnRoad(account, mode, standing) : [];
  });
  const boxes = arenaShop.season < number ? leftBoxes(account) : [];
  send('赛季', seasonEnd, [
    ...seasonPasses.filter(ends).flatMap((name) => leftInPass(account, name)),
    ...roads,
    ...boxes,
  ]);
}
