/**
 * Plays ranked rooms without a screen: `npx tsx tools/runs/rooms.ts 200`. Says how often a plain player with the cards of
 * his division is among the first three, how many rounds a room takes, and what each talent adds to his chances.
 */
import { rankedDivisions } from '#content/modes/rankedRooms';
import { sheets } from '#content/sheets';
import { seededRandom } from '#engine';
import { playRound } from '#localserver/fights/playRound';
import type { PlayedRound } from '#localserver/fights/RoundOrder';
import { near } from '#localserver/ladders/index';
import { advance, beginRound } from '#localserver/rooms/advance';
import { rivalGuest } from '#localserver/rooms/guests';
import { type Guest, newSeat, Phase, type Room } from '#localserver/rooms/Room';
import { roundOf, rules } from '#localserver/rooms/rules';
import { extraLives } from '#localserver/rooms/talents';

const ROOMS = Number(process.argv[2] ?? 200);
const SEATS = 6;
const LAST_WON = 3;
const HOUR = 3_600_000;
const NOW = Date.UTC(2026, 4, 20, 12);

/** A room of rivals. One of them counts as a player who is away, or it would be over at once. */
function play(guests: readonly Guest[], seed: number): Room {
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
    ...{ id: String(seed), mode: 'ranked', seed, round: 1, phase: Phase.prepare, since: 0, until: 0 },
    ...{ seats, matches: [], earlier: [] },
  };
  beginRound(room, 0);
  for (let played: PlayedRound | null = null; room.phase !== Phase.over; ) {
    const step = advance(room, NOW, played);
    room = step.room;
    if (!step.wants) break;
    played = playRound(step.wants);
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

/** The player takes the place of one of those whom he would meet: with his cards, and without a talent. */
function divisions(): void {
  const sums = rankedDivisions.map((): Sum => ({ rooms: 0, won: 0, rounds: 0, longest: 0 }));
  const all: Sum = { rooms: 0, won: 0, rounds: 0, longest: 0 };
  for (let i = 0; i < ROOMS; i++) {
    const { lowest, sectionId } = rankedDivisions[i % rankedDivisions.length]!;
    const people = near('rooms', lowest + 50, NOW - i * HOUR, SEATS).map((rival) => rivalGuest(rival));
    const { round, seats } = play(people, i + 1);
    for (const sum of [all, sums[sectionId - 1]!]) {
      sum.rooms++;
      sum.won += Number(hasWon(seats[0]!));
      sum.rounds += round;
      sum.longest = Math.max(sum.longest, round);
    }
  }
  console.log('division  first three  rounds  at most');
  for (const [i, sum] of sums.entries()) if (sum.rooms > 0) tell(String(i + 1), sum);
  tell('all', all);
}
divisions();

/** All seats have the same cards and any talent, or none. */
function talents(): void {
  const random = seededRandom(1);
  const kinds = [0, ...sheets.Talent_Talent.map(({ id }) => id)];
  const counts = new Map(kinds.map((id) => [id, { won: 0, all: 0 }]));
  const [someone] = near('rooms', 700, NOW);
  for (let i = 0; i < ROOMS * 5; i++) {
    const guests = Array.from({ length: SEATS }, () =>
      rivalGuest(someone!, kinds[Math.floor(random() * kinds.length)]),
    );
    for (const seat of play(guests, i + 1).seats) {
      const count = counts.get(seat.guest.talent)!;
      count.all++;
      if (hasWon(seat)) count.won++;
    }
  }
  const without = counts.get(0)!;
  console.log(`\nwithout a talent ${percent(without.won, without.all)}`);
  for (const { id, name } of sheets.Talent_Talent) {
    const { all, won } = counts.get(id)!;
    console.log(`${percent(won, all)}  ${name}`);
  }
}
talents();
