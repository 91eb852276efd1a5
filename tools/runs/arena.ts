/**
 * Plays arena matches without a screen: `npx tsx tools/runs/arena.ts 200`. Says how many rounds they take, whether both
 * seats have equal chances, and how many of 100 fights each talent wins at its highest level against none.
 */
import { arenaDivisions } from '#content/modes/arena';
import { sheets } from '#content/sheets';
import { arenaSearch } from '#localserver/arena/search';
import { playRound } from '#localserver/fights/playRound';
import type { PlayedRound } from '#localserver/fights/RoundOrder';
import { near } from '#localserver/ladders/index';
import { advance } from '#localserver/rooms/advance';
import { newSeat, Phase, type Room } from '#localserver/rooms/Room';
import { roundOf, rules } from '#localserver/rooms/rules';
import type { TalentName } from '#src/battle/talents/matchTalents';
import { battleTalentID } from '#src/enums/talents';
import { HOUR } from '#src/framework/data/TimeUtils';
import { arena, share } from '../balance/trials';

const MATCHES = Number(process.argv[2] ?? 200);
const NOW = Date.UTC(2026, 4, 20, 12);

const lengths = new Map<number, number>();
const won = { left: 0, right: 0, nobody: 0, first: 0, second: 0 };

function play(seed: number): Room {
  const { lives, rounds } = rules.arena;
  const { lowest } = arenaDivisions[seed % arenaDivisions.length]!;
  const guests = near('arena', lowest + 50, NOW - seed * HOUR, 2).map(arenaSearch.invite);
  const seats = guests.map((guest) => newSeat(guest, lives, roundOf(rounds, 1).sunNum));
  let room: Room = {
    id: String(seed),
    mode: 'arena',
    seed,
    round: 0,
    phase: Phase.opening,
    since: 0,
    until: 0,
    seats,
    matches: [],
    earlier: [],
  };
  for (let played: PlayedRound | null = null; room.phase !== Phase.over; ) {
    const { room: next, settled, wants } = advance(room, NOW, played);
    if (settled) count(settled);
    room = next;
    if (!wants) break;
    played = playRound(wants);
  }
  return room;
}

function count({ matches }: Room): void {
  const { isRightFirst, left, right, winner } = matches[0]!;
  if (winner === null) won.nobody++;
  else {
    won[winner === left ? 'left' : 'right']++;
    won[(winner === right) === isRightFirst ? 'first' : 'second']++;
  }
}

const ranks = [0, 0];
for (let i = 1; i <= MATCHES; i++) {
  const { round, seats } = play(i);
  lengths.set(round, (lengths.get(round) ?? 0) + 1);
  for (const [place, { rank }] of seats.entries()) if (rank === 1) ranks[place]!++;
}

const percent = (part: number, all: number): string => `${Math.round((100 * part) / Math.max(1, all))}%`.padStart(5);
const mean = [...lengths].reduce((sum, [round, matches]) => sum + round * matches, 0) / MATCHES;
console.log(`rounds: ${mean.toFixed(1)}`);
for (const [round, matches] of [...lengths].sort(([a], [b]) => a - b))
  console.log(`${String(round).padStart(3)}  ${percent(matches, MATCHES)}`);
console.log(`matches won by each seat: ${ranks.map((wins) => percent(wins, MATCHES)).join(' ')}`);
const fights = won.left + won.right + won.nobody;
console.log(`fights won: left ${percent(won.left, fights)}, right ${percent(won.right, fights)}`);
console.log(`by who begins ${percent(won.first, fights)}, by the other one ${percent(won.second, fights)}\n`);
const HIGHEST = 3;
for (const { id, name } of sheets.battle1V1Talent_battle1v1Talent)
  console.log(`${share(arena, battleTalentID[id] as TalentName, HIGHEST, MATCHES)}  ${name}`);
