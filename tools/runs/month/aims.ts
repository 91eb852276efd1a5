import { plants } from '#content/battle/plants';
import { STAMINA } from './Ledger';
import type { Day, Month } from './Life';
import { wordOf } from './tell';

/** An aim for a month of play, and what speaks against it: without faults the aim is reached. */
interface Aim {
  what: string;
  faults: string[];
}

const FIRST_WEEK = 7;
const MOST_AT_ONCE = 2;
const MOST_WINDOWS = 2;
/**
 * Windows that come with a new part of the trophy road, with a new plant for the team, before finals that the player is
 * in, and with a new season or round of events.
 */
const newsOf: readonly string[] = [
  ...['chapterGifts', 'teamEditReplaceTip', 'PeakBattleNoticeStart', 'pvpNewSeason', 'RechargeActivity'],
];
/** How many days a paying player may be ahead of the plain one: at least, and at most. */
const AHEAD = [1, 12] as const;
/** The recent income and expenses are those of this many days at the end. */
const LATELY = 10;
/**
 * A currency piles up when more than this part of the recent income is left over, and more than the income of so many
 * days is held.
 */
const [LEFT, SOME_DAYS] = [0.3, 5];

/**
 * Refusals that belong to the game: "not yet", a defeat, and the end of the tournament's trial, of which only the
 * socket would have told.
 */
const plain = [
  'room/match 1102',
  'room/getMatchUserInfoV1 12',
  'dispatchNew/passLayersV1 13',
  'peakBattlefield/syncPreliminaryLineupV1 98',
];

/** Lists requests that the game offers to its players and the server has refused. */
export const refusalsOf = ({ refused }: Month): string[] =>
  refused.flatMap(([what, times]) => (plain.some((no) => what.startsWith(no)) ? [] : [`${what} (${times})`]));

/** Currencies that every player gets within the month. The others come with money, or later. */
const everyday: readonly string[] = [
  ...['diamonds', 'goldCoin', 'userGoldSeed', 'diamondsOneDrawTicket', STAMINA, 'arenaCoin', 'luckyScroll'],
  ...['userRuneExp', 'userRuneShardBlue', 'userRuneShardPurple', 'userSunshineCard'],
];

const isTold = ({ met, stars, won }: Day): boolean => met.length > 0 || stars > 0 || won.length > 0;
const dayOf = ({ day }: Day): string => `day ${day}`;

/** Lists the currencies that never come, are never used or pile up. */
function currencies({ days }: Month): string[] {
  const last = days.at(-1)!;
  const lately = days.slice(-LATELY);
  return Object.entries(last.held).flatMap(([name, held]) => {
    const sum = (side: 'in' | 'out', of: readonly Day[]): number =>
      of.reduce((all, { flow }) => all + (flow[side][name] ?? 0), 0);
    const [gained, spent] = [sum('in', days), sum('out', days)];
    if (gained === 0) return everyday.includes(name) ? [`${wordOf(name)} never comes`] : [];
    const [came, went] = [sum('in', lately), sum('out', lately)];
    // A player who has only lately begun to gather a currency still saves it.
    if (spent === 0) return came < gained ? [`${wordOf(name)} has no use: ${held}`] : [];
    // As much as a purchase has already cost is savings, not a pile.
    const price = Math.max(...days.map(({ flow }) => flow.out[name] ?? 0));
    const isPile = came - went > LEFT * came && held > Math.max(price, (SOME_DAYS / LATELY) * came);
    return isPile ? [`${wordOf(name)} piles up: ${held}`] : [];
  });
}

/** How many spirits and stars a player has gained by a day: by this, two players are compared. */
const strength = (days: readonly Day[], until: number): number =>
  days.slice(0, until).reduce((sum, { met, stars }) => sum + met.length + stars, 0);

/**
 * The plain player has to reach what the paying one has in the middle of the month some days later: not too soon, not
 * too late.
 */
function ahead(plain: Month, paying: Month): string[] {
  const middle = Math.ceil(paying.days.length / 2);
  const reached = plain.days.findIndex((_, i) => strength(plain.days, i + 1) >= strength(paying.days, middle));
  const days = reached < 0 ? Number.POSITIVE_INFINITY : reached + 1 - middle;
  const [least, most] = AHEAD;
  return days >= least && days <= most ? [] : [`${days} days`];
}

export function aimsOf({ paying, plain: player, rare }: Readonly<Record<'paying' | 'plain' | 'rare', Month>>): Aim[] {
  const all = [player, paying, rare];
  const week = player.days.slice(0, FIRST_WEEK);
  // A new level, mode or event brings further windows.
  const isUsual = ({ day, level, opened, windows }: Day): boolean =>
    !opened.length && !windows.some((window) => newsOf.includes(window)) && level === player.days[day - 2]!.level;
  const usual = player.days.slice(FIRST_WEEK).filter(isUsual);
  const drawn = plants.filter(({ from }) => from === 'tree').length;
  return [
    {
      what: 'In the first week something opens each day',
      faults: week.filter(({ opened }) => !opened.length).map(dayOf),
    },
    {
      what: 'and never three things at once',
      faults: player.days.flatMap(({ day, opened }) =>
        opened.filter((names) => names.length > MOST_AT_ONCE).map((names) => `day ${day} ${names.join(' ')}`),
      ),
    },
    { what: 'No day without a new spirit, star or win', faults: player.days.filter((day) => !isTold(day)).map(dayOf) },
    {
      what: 'The last spirit comes after the month',
      faults: [player, paying].flatMap(({ days, name }) => (days.at(-1)!.spirits >= drawn ? [name] : [])),
    },
    { what: 'Each currency comes and goes', faults: currencies(player) },
    { what: 'Who pays is some days ahead', faults: ahead(player, paying) },
    {
      what: 'On a normal day two windows open by themselves at most',
      faults: usual.flatMap(({ day, windows }) =>
        windows.length > MOST_WINDOWS ? [`day ${day} ${windows.join(' ')}`] : [],
      ),
    },
    { what: 'The server refuses nothing', faults: all.flatMap(refusalsOf) },
    { what: 'Game and server own the same', faults: all.flatMap(({ differences }) => differences) },
    { what: 'Everything earned has arrived, once', faults: all.flatMap(({ lost }) => lost) },
    { what: 'Nothing fails', faults: all.flatMap(({ errors }) => errors) },
  ];
}

const MOST_FAULTS = 12;

export function tellAims(aims: readonly Aim[]): void {
  console.log('');
  for (const { faults, what } of aims) {
    console.log(`${faults.length === 0 ? 'yes' : 'NO '}  ${what}`);
    for (const fault of faults.slice(0, MOST_FAULTS)) console.log(`       ${fault.slice(0, 200)}`);
    if (faults.length > MOST_FAULTS) console.log(`       and ${faults.length - MOST_FAULTS} more`);
  }
}
