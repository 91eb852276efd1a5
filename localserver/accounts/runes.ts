import { runeConfig, runeSkillValueConfig } from '#content/battle/runes';
import { isFree, NOBODY, type OwnedRune, type RuneLevelRow } from '#src/tables/rows/runes';
import { booked } from '../activities/index';
import { impossible, REFUSED, Refusal } from '../requests/Refusal';
import type { Account } from './Account';

export const levelRow = (id: number, level: number): RuneLevelRow | undefined =>
  runeSkillValueConfig.find((row) => row.id === id && row.level === level);

export function addRune(account: Account, id: number): OwnedRune {
  const { secrets } = account;
  const row = runeConfig.find((one) => one.id === id);
  if (!row) throw new Refusal(REFUSED, `没有符文${id}`);
  const { quality, group, exclusive } = row;
  const incrementId = ++secrets.lastRune;
  const rune = { incrementId, id, level: 1, wornPlantId: NOBODY, wornPlantIndex: NOBODY, quality, group, exclusive };
  secrets.runes.push(rune);
  booked(account, 'runesGained', 1);
  return rune;
}

/** The player's runes of these numbers; refused when one isn't there, or is named twice. */
export function runesOf({ secrets }: Account, incrementIds: readonly unknown[]): OwnedRune[] {
  const runes = secrets.runes.filter(({ incrementId }) => incrementIds.includes(incrementId));
  if (runes.length !== incrementIds.length) impossible();
  return runes;
}

export const runeOf = (account: Account, incrementId: number): OwnedRune => runesOf(account, [incrementId])[0]!;

/** Takes runes away for good; one that is worn has to be taken off first. */
export function consume(account: Account, runes: readonly OwnedRune[]): void {
  if (!runes.every(isFree)) throw new Refusal(REFUSED, '请先卸下符文');
  account.secrets.runes = account.secrets.runes.filter((rune) => !runes.includes(rune));
}

export function takeOff({ userCardsRuneInfo }: Account, rune: OwnedRune): OwnedRune {
  if (isFree(rune)) impossible();
  const worn = userCardsRuneInfo[rune.wornPlantId] ?? [];
  userCardsRuneInfo[rune.wornPlantId] = worn.filter((id) => Number(id) !== rune.incrementId);
  return Object.assign(rune, { wornPlantId: NOBODY, wornPlantIndex: NOBODY });
}
