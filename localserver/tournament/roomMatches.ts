import { outcomeOf } from '#src/battle/core/record/FightRecord';
import { RoundResult } from '#src/enums/RoundResult';
import type { MatchFight } from '#src/network/messages/matches';
import { type Guest, Phase, type Room, type Seat } from '../rooms/Room';
import type { Store } from '../store';
import { type Entrant, type KeptFight, type Match, type Round, strongerOf } from './Week';

/** The two entrants as guests of a room. Their `score` is the damage of the trial, which decides between equals. */
export const guestsOf = ({ seats }: Match, entrants: readonly Entrant[]): Guest[] =>
  seats.map((seat) => {
    const { damage, guest, row } = entrants[seat]!;
    return { ...guest, row, score: damage };
  });

export const hasPlayer = ({ seats }: Match, entrants: readonly Entrant[]): boolean =>
  seats.some((seat) => entrants[seat]!.guest.player);

/** A room's fight in the form in which fights of rivals are stored. */
function keptFight(fight: MatchFight): KeptFight {
  const { leftHp, leftPriority, rightHp, rightPriority, ...record } = fight;
  const { baseHp: baseLoss, reduceHP: loss, type } = outcomeOf(record);
  return {
    record,
    rows: [[], []],
    lives: [leftHp, rightHp],
    dice: [leftPriority, rightPriority],
    winner: type === RoundResult.drawn ? null : type === RoundResult.won ? 0 : 1,
    loss,
    baseLoss,
  };
}

/**
 * Call it within `store.change`. Returns the match once its room has ended, null while it goes on. If the room was
 * closed early, the damage of the trial decides. At `last`, when a server has slept through the rest of the evening,
 * the match is decided as it stands: players are no longer led into it.
 */
export function endOfRoom(
  store: Store,
  week: number,
  match: Match,
  entrants: readonly Entrant[],
  now: number,
  last: number,
): Match | null {
  const room = store.roomStore.read(match.room!);
  const isOn = !!room && room.phase !== Phase.over;
  if (isOn && now < last) return null;
  const first = isOn ? giveUp(store, room, now) : (room?.seats.findIndex(({ rank }) => rank === 1) ?? -1);
  const fights: Round[] = [];
  const end = Math.min(room?.since ?? now, last);
  for (let round = 1; room && round <= room.round; round++) {
    const fight = store.roomStore.fight(room.id, round, 0);
    if (!fight) continue;
    const kept = keptFight(fight);
    store.tournaments.keepFight(week, match.id, round, kept);
    fights.push({ ready: [end, end], prepared: end, end, lives: kept.lives });
  }
  return { ...match, fights, end, winner: first < 0 ? strongerOf(match.seats, entrants) : first };
}

/**
 * Ends a match that is still going on: the seat with fewer lives, then less damage, gives up, and the room closes
 * without waiting for anybody. Returns the winning seat.
 */
function giveUp({ rooms }: Store, room: Room, now: number): number {
  const order = [...room.seats].sort((a, b) => b.rank - a.rank || a.lives - b.lives || a.guest.score - b.guest.score);
  const [loser, winner] = order as [Seat, Seat];
  if (!loser.rank) loser.leaves = true;
  room.until = Math.min(room.until, now);
  rooms.note(room);
  return room.seats.indexOf(winner);
}
