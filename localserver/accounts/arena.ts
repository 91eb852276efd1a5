import { TALENT_LEVEL, talentLevels } from '#content/modes/arena';
import { Unlock } from '#content/modes/battleTalents';
import { sheets } from '#content/sheets';
import { listOf } from '#src/battle/talents/numbers';
import type { PastSeason } from '#src/network/messages/arena';
import type { GivenRow } from '#src/network/messages/rooms';
import type { RoundBonuses } from '#src/player/record/RunSave';
import { impossible, REFUSED, Refusal } from '../requests/Refusal';
import { bandOf } from '../standings/modes';
import { passOf } from '../standings/passes';
import { standingOf } from '../standings/Standing';
import type { Account } from './Account';
import { spend } from './holdings';

/** What a player has built and unlocked for the arena, and the results of past seasons. */
export interface ArenaRecord {
  /** Rows that the player has built to begin matches with, by their place from 1 to 3. */
  lineups: Record<string, { row: GivenRow; bonuses: RoundBonuses }>;
  /** The highest level of each talent. First levels that `hasFirst` grants may be missing here. */
  talents: Record<string, number>;
  pastSeasons: Record<string, PastSeason>;
}

export const newArenaRecord = (): ArenaRecord => ({ lineups: {}, talents: {}, pastSeasons: {} });

const table = sheets.battle1V1Talent_battle1v1Talent;

/** The division from which on a talent's level can be unlocked. */
const divisions: Readonly<Record<string, number>> = { [Unlock.goldDivision]: 3, [Unlock.diamondDivision]: 4 };

function hasFirst(account: Account, way: string): boolean {
  const { level, paid } = passOf(account, 'arena');
  return (
    way === Unlock.fromStart || (way === Unlock.pass && level >= TALENT_LEVEL) || (way === Unlock.goldPass && paid > 0)
  );
}

/** The highest level of each talent that the player has. */
export const ownTalentLevels = (account: Account): Map<number, number> =>
  new Map(
    table.flatMap(({ id, unlock1 }) => {
      const level = Math.max(account.secrets.arena.talents[id] ?? 0, Number(hasFirst(account, String(unlock1))));
      return level > 0 ? [[id, level] as const] : [];
    }),
  );

/** Called when a season's pass ends: stores the talent levels that it has opened, so that the player keeps them. */
export function keepTalents(account: Account): void {
  account.secrets.arena.talents = Object.fromEntries(ownTalentLevels(account));
}

/** Called for a gold pass that was paid after its season: the talents that come with it are for good. */
export function openGoldTalents({ secrets }: Account): void {
  const { talents } = secrets.arena;
  for (const { id, unlock1 } of table) if (String(unlock1) === Unlock.goldPass) talents[id] ??= 1;
}

export const talentMap = (account: Account): Record<string, string> =>
  Object.fromEntries(
    [...ownTalentLevels(account)].map(([id, level]) => [id, JSON.stringify([1, 2, 3].slice(0, level))]),
  );

/** Unlocks the next level of a talent for its price. */
export function unlockTalent(account: Account, id: number, level: number): void {
  const row = table.find((each) => each.id === id);
  const own = ownTalentLevels(account).get(id) ?? 0;
  if (!row || (level !== 2 && level !== 3)) impossible();
  const division = divisions[String(row[`unlock${level}`])] ?? Number.POSITIVE_INFINITY;
  if (own !== level - 1 || bandOf('arena', standingOf({ account }, 'arena').score).sectionId < division)
    throw new Refusal(REFUSED, '暂时不能解锁');
  const [currency = 0, price] = listOf(row[`lv${level}unlock`]);
  spend(account, currency, price);
  account.secrets.arena.talents[id] = level;
}

/** The highest level at which talents are offered to a player with this score. */
export const offeredLevel = (score: number): number => talentLevels[bandOf('arena', score).sectionId - 1]!;
