/**
 * Plays ranked rooms without a screen: `npx tsx tools/runs/rooms.ts 200`. Says how often a plain player with the usual
 * cards of a division is among the first three, how many rounds a room takes, and how much each talent helps.
 */
import { availableParallelism } from 'node:os';
import { rankedDivisions } from '#content/modes/rankedRooms';
import { sheets } from '#content/sheets';
import { seededRandom } from '#engine';
import { freeTalents } from '#localserver/accounts/talents';
import { Fights } from '#localserver/fights/Fights';
import type { PlayedRound } from '#localserver/fights/RoundOrder';
import { near } from '#localserver/ladders/index';
import { advance, beginRound } from '#localserver/rooms/advance';
import { rivalGuest } from '#localserver/rooms/guests';
import { type Guest, newSeat, Phase, type Room } from '#localserver/rooms/Room';
import { inviteRival } from '#localserver/rooms/rankedSearch';
import { roundOf, rules } from '#localserver/rooms/rules';
import { extraLives } from '#localserver/rooms/talents';
import { randomList } from '#src/framework/data/random';
import { HOUR } from '#src/framework/data/TimeUtils';

const ROOMS = Number(process.argv[2] ?? 200);
/** More rooms than for the divisions, since each talent has few seats in a room. */
const TALENT_ROOMS = ROOMS * 10;
const SEATS = 6;
const LAST_WON = 3;
const NOW = Date.UTC(2026, 4, 20, 12);
const LONGEST = 60_000;

/** Threads, each with a room of its own. */
const threads = Array.from({ length: availableParallelism() }, () => new Fights(undefined, LONGEST));

interface Table {
  guests: readonly Guest[];
  seed: number;
}

/** Plays `count` rooms, and calls `tell` with each when it is over. */
async function playAll(count: number, tableOf: (i: number) => Table, tell: (room: Room, i: number) => void) {
  let next = 0;
  const each = async (thread: Fights): Promise<void> => {
    for (let i = next++; i < count; i = next++) tell(await play(tableOf(i), thread), i);
  };
  await Promise.all(threads.map(each));
}

/**
 * Plays a room of rivals to its end. The first one counts as a player who is away: a room without players would be over
 * at once.
 */
async function play({ guests, seed }: Table, thread: Fights): Promise<Room> {
  const { lives, rounds } = rules.ranked;
  const seats = guests.map((guest, i) => ({
    ...newSeat(
      i === 0 ? { ...guest, player: ['1', 'plain', '1'] } : guest,
      lives + extraLives(guest.talent),
      roundOf(rounds, 1).sunNum,
    ),
    isAway: true,
  }));
  let room: Room = {
    id: String(seed),
    mode: 'ranked',
    seed,
    round: 1,
    phase: Phase.prepare,
    since: 0,
    until: 0,
    seats,
    matches: [],
    earlier: [],
  };
  beginRound(room, 0);
  for (let played: PlayedRound | null = null; room.phase !== Phase.over; ) {
    const step = advance(room, NOW, played);
    room = step.room;
    if (!step.wants) break;
    played = await thread.ask('round', step.wants);
  }
  return room;
}

const hasWon = ({ rank }: Room['seats'][number]): boolean => rank <= LAST_WON;
const percent = (part: number, all: number): string => `${Math.round((100 * part) / Math.max(1, all))}%`.padStart(5);

interface Sum {
  rooms: number;
  won: number;
  rounds: number;
  longest: number;
}

const tell = (what: string, { longest, rooms, rounds, won }: Sum): void =>
  console.log(`${what.padEnd(8)}${percent(won, rooms)}  ${(rounds / rooms).toFixed(1).padStart(15)}  ${longest}`);

/** Prints how players fare in each division who have cards like their rivals' and one of the free talents. */
async function divisions(): Promise<void> {
  const sums = rankedDivisions.map((): Sum => ({ rooms: 0, won: 0, rounds: 0, longest: 0 }));
  const all: Sum = { rooms: 0, won: 0, rounds: 0, longest: 0 };
  const bandOf = (i: number) => rankedDivisions[i % rankedDivisions.length]!;
  const guestsOf = (i: number): Guest[] => {
    const random = seededRandom(i + 1);
    const [own, ...others] = near('rooms', bandOf(i).lowest + 50, NOW - i * HOUR, SEATS);
    return [rivalGuest(own!, randomList(freeTalents, random)), ...others.map((rival) => inviteRival(rival, random))];
  };
  await playAll(
    ROOMS,
    (i) => ({ guests: guestsOf(i), seed: i + 1 }),
    ({ round, seats }, i) => {
      for (const sum of [all, sums[bandOf(i).sectionId - 1]!]) {
        sum.rooms++;
        sum.won += Number(hasWon(seats[0]!));
        sum.rounds += round;
        sum.longest = Math.max(sum.longest, round);
      }
    },
  );
  console.log('division  first three  rounds  at most');
  for (const [i, sum] of sums.entries()) if (sum.rooms > 0) tell(String(i + 1), sum);
  tell('all', all);
}

/** Prints how much each talent helps: all seats have the same cards, and any talent or none. */
async function talents(): Promise<void> {
  const random = seededRandom(1);
  const ids = sheets.Talent_Talent.map(({ id }) => id);
  // 0 is no talent: seats without one are what all talents are compared with.
  const kinds = [...ids, ...Array<number>(Math.ceil(ids.length / SEATS)).fill(0)];
  const counts = new Map([0, ...ids].map((id) => [id, { won: 0, all: 0 }]));
  const [someone] = near('rooms', 700, NOW);
  const parties = Array.from({ length: Math.ceil(TALENT_ROOMS / SEATS) }, () =>
    Array.from({ length: SEATS }, () => rivalGuest(someone!, randomList(kinds, random))),
  );
  // Each guest sits once at each place, so that all have the same luck.
  const tableOf = (i: number): Table => {
    const [party, turn] = [Math.floor(i / SEATS), i % SEATS];
    const guests = parties[party]!;
    return { guests: [...guests.slice(turn), ...guests.slice(0, turn)], seed: party + 1 };
  };
  await playAll(parties.length * SEATS, tableOf, ({ seats }) => {
    for (const seat of seats) {
      const count = counts.get(seat.guest.talent)!;
      count.all++;
      if (hasWon(seat)) count.won++;
    }
  });
  const without = counts.get(0)!;
  console.log(`\nwithout a talent ${percent(without.won, without.all)}`);
  for (const { id, name } of sheets.Talent_Talent) {
    const { all, won } = counts.get(id)!;
    console.log(`${percent(won, all)}  ${name}`);
  }
}

await divisions();
await talents();
for (const thread of threads) await thread.close();
