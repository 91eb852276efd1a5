import type { Account } from '../accounts/Account';
import { keepTalents } from '../accounts/arena';
import { newArenaShop } from '../accounts/arenaShop';
import { seasonAt } from '../calendar';
import type { Visitor } from '../ladders/index';
import { sendLeftovers } from './leftovers';
import { bandOf, type DividedMode, divided, divisionAt } from './modes';
import { newPass, type PassName, passes, spanOf } from './passes';
import { newDay, newStanding, nextStanding } from './Standing';

/** The score with which a player begins the next season: the lowest one of the division below. */
function fallBack(mode: DividedMode, score: number): number {
  const { lowest } = divisionAt(mode, score);
  return divisionAt(mode, Math.max(0, lowest - 1)).lowest;
}

/** Notes the scores with which the player has ended the season, if they have played in it. */
function remember({ secrets }: Account): void {
  const { arena, standings } = secrets;
  const { arena: solo, rooms } = standings;
  if (!solo || !rooms || solo.played + rooms.played === 0) return;
  arena.pastSeasons[solo.season] = {
    soloScore: solo.score,
    soloSection: bandOf('arena', solo.score).sectionId,
    pvpScore: rooms.score,
    pvpSection: bandOf('rooms', rooms.score).sectionId,
  };
}

/** Begins the scores and the passes of a new season. The rewards for final places are given with the ladders. */
export function catchUpStandings(visitor: Visitor): void {
  const { account, now } = visitor;
  sendLeftovers(visitor);
  const { passes: own, standings } = account.secrets;
  const { number } = seasonAt(now);
  if (standings.arena && standings.arena.season < number) remember(account);
  if (own.arena && own.arena.season < number) keepTalents(account);
  for (const mode of Object.keys(divided) as DividedMode[]) {
    const last = standings[mode];
    // a clock that was set back takes nothing away
    if (!last) standings[mode] = newStanding(number);
    else if (last.season < number) standings[mode] = nextStanding(number, fallBack(mode, last.score), last);
  }
  for (const name of Object.keys(passes) as PassName[]) {
    const current = spanOf(name, now).number;
    if (!own[name] || own[name].season < current) own[name] = newPass(current);
  }
  if (account.secrets.arenaShop.season < number) account.secrets.arenaShop = newArenaShop(number);
  account.seasonId = number;
  const goodsOf = (name: PassName) => passes[name].goods.map((id) => Array<number>(number).fill(id));
  const [gold, luxury, upgrade] = goodsOf('rooms');
  const [soloGoldPassShopId, soloLuxuryGoldPassShopId, soloUpgradeLuxuryGoldPassShopId] = goodsOf('arena');
  Object.assign(account.monthlyCardState, {
    meleeBookPayState: own.adventure!.paid,
    goldPassShopId: gold,
    luxuryGoldPassShopId: luxury,
    upgradeLuxuryGoldPassShopId: upgrade,
    soloGoldPassShopId,
    soloLuxuryGoldPassShopId,
    soloUpgradeLuxuryGoldPassShopId,
  });
}

export function beginDay({ account }: Visitor): void {
  const { passes: own, standings } = account.secrets;
  for (const standing of Object.values(standings)) standing.today = newDay();
  for (const pass of Object.values(own)) pass.today = 0;
  account.secrets.arenaShop.today = {};
}
