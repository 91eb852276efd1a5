import { itemConfig } from '#content/items';
import { counters } from '#localserver/accounts/holdings';
import { type Holdings, STAMINA } from './Ledger';
import type { Day, Month } from './Life';

const words = new Map<string, string>([
  [STAMINA, '体力'],
  ...[...counters].map(
    ([id, field]) =>
      [String(field), itemConfig.find(({ itemId }) => itemId === id)?.itemName ?? String(field)] as const,
  ),
]);
/** The game's Chinese name for a field of the record; the field's own name if there is none. */
export const wordOf = (name: string): string => words.get(name) ?? name;

function flowOf({ flow }: Day): string {
  const names = Object.keys({ ...flow.in, ...flow.out }).sort((a, b) => (flow.in[b] ?? 0) - (flow.in[a] ?? 0));
  const amount = (sign: string, side: Holdings, name: string): string => (side[name] ? ` ${sign}${side[name]}` : '');
  return names.map((name) => `${wordOf(name)}${amount('+', flow.in, name)}${amount('−', flow.out, name)}`).join(', ');
}

const listed = (title: string, list: readonly string[]): string[] =>
  list.length > 0 ? [`${title} ${list.join(', ')}`] : [];

function tellDay(day: Day): void {
  const { division, floor, level, met, opened, spirits, stars, trophies, windows, won } = day;
  const standing = [`level ${level}`, `${trophies} trophies`, `division ${division}`, `floor ${floor}`];
  const lines = [
    [...standing, `${spirits} spirits`].join(', '),
    [...listed('new:', met), `${stars} stars`, ...won].join('; '),
    ...listed(
      'opened:',
      opened.map((names) => names.join(' + ')),
    ),
    ...listed(`${windows.length} windows:`, windows),
    flowOf(day),
  ];
  for (const [i, line] of lines.entries()) console.log(`${i === 0 ? String(day.day).padStart(3) : '   '}  ${line}`);
}

export function tell({ days, name }: Month): void {
  console.log(`\n${name}`);
  for (const day of days) tellDay(day);
}
