import { newArenaShop } from '../accounts/arenaShop';
import { seasonAt } from '../calendar';
import type { Visitor } from '../ladders/index';
import { type DividedMode, divided, divisionAt } from './modes';
import { newPass, type PassName, passes, spanOf } from './passes';
import { newDay, newStanding } from './Standing';

/** Who begins anew does so a division lower. */
function fallBack(mode: DividedMode, score: number): number {
  const { lowest } = divisionAt(mode, score);
  return divisionAt(mode, Math.max(0, lowest - 1)).lowest;
}

/** A new season has new scores and passes. Its rewards come with the ladders. */
export function passStandings({ account, now }: Visitor): void {
  const { passes: own, standings } = account.secrets;
  const { number } = seasonAt(now);
  for (const mode of Object.keys(divided) as DividedMode[]) {
    const last = standings[mode];
    // a clock that was set back takes nothing away
    if (!last || last.season < number) standings[mode] = newStanding(number, last ? fallBack(mode, last.score) : 0);
  }
  for (const name of Object.keys(passes) as PassName[]) {
    const current = spanOf(name, now).number;
    if (!own[name] || own[name].season < current) own[name] = newPass(current);
  }
  if (account.secrets.arenaShop.season < number) account.secrets.arenaShop = newArenaShop(number);
  account.seasonId = number;
  const [gold, luxury, upgrade] = passes.rooms.goods.map((id) => Array<number>(number).fill(id));
  Object.assign(account.monthlyCardState, {
    meleeBookPayState: own.adventure!.paid,
    ...{ goldPassShopId: gold, luxuryGoldPassShopId: luxury, upgradeLuxuryGoldPassShopId: upgrade },
  });
}

export function beginDay({ account }: Visitor): void {
  const { passes: own, standings } = account.secrets;
  for (const standing of Object.values(standings)) standing.today = newDay();
  for (const pass of Object.values(own)) pass.today = 0;
  account.secrets.arenaShop.today = {};
}
