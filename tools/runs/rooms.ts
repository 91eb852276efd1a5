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

/** In the place of one of them stands the player, with his cards and without a talent. */
function division(sectionId: number): void {
  const bands = rankedDivisions.filter((band) => band.sectionId === sectionId);
  const results = Array.from({ length: ROOMS }, (_, i) => {
    const { lowest } = bands[i % bands.length]!;
    const [player, ...others] = near('rooms', lowest + 50, NOW - i * 3_600_000, SEATS).map((rival) =>
      rivalGuest(rival),
    );
    return play([player!, ...others], i + 1000 * sectionId);
  });
  const won = results.filter(({ seats }) => hasWon(seats[0]!)).length;
  const rounds = results.reduce((sum, { round }) => sum + round, 0) / ROOMS;
  const longest = Math.max(...results.map(({ round }) => round));
  console.log(`${sectionId}        ${percent(won, ROOMS)}       ${rounds.toFixed(1).padStart(4)}  ${longest}`);
}

console.log('division  first three  rounds  at most');
for (const id of new Set(rankedDivisions.map(({ sectionId }) => sectionId))) division(id);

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
