import { PeakFinalsState } from '#src/network/messages/matches';
import type { GivenRow } from '#src/network/messages/rooms';
import { isReady, livesOf, Phase, type Room } from '../rooms/Room';
import type { Store } from '../store';
import { match as rules } from './rules';
import { type Entrant, isOver, type Match, type Two, two } from './Week';

/** How a match stands at one moment, for those who don't play in it. */
export interface MatchNow {
  state: PeakFinalsState;
  /** From 1; 0 before the match. */
  round: number;
  /** When the phase begins, and when it ends. */
  begin: number;
  stop: number;
  lives: Two<number>;
  ready: Two<boolean>;
  /** The rows that have fought last, or fight now. Rows that are still being prepared stay secret. */
  rows: Two<GivenRow>;
}

const { battle, downTime, over, prepare } = PeakFinalsState;

export function matchNow(
  store: Store,
  week: number,
  match: Match,
  entrants: readonly Entrant[],
  now: number,
): MatchNow {
  const rows = two((seat) => entrants[match.seats[seat]!]!.row);
  const fresh = { lives: two(() => rules.lives), ready: two(() => false), rows };
  if (match.begin === null) return { ...fresh, state: downTime, round: 0, begin: 0, stop: 0 };
  if (isOver(match, now))
    return { ...fresh, state: over, round: match.fights.length, begin: match.end!, stop: match.end! };
  const room = match.room && store.roomStore.read(match.room);
  if (room) return { ...roomNow(room), rows: room.round > 1 || room.phase === Phase.fight ? foughtIn(room) : rows };
  const at = match.fights.findIndex(({ end }) => end > now);
  const fight = match.fights[at];
  // The match is still being computed.
  if (!fight) return { ...fresh, state: prepare, round: 1, begin: match.begin, stop: match.begin + rules.prepareTime };
  const round = at + 1;
  const begin = match.fights[at - 1]?.end ?? match.begin;
  const isPrepared = fight.prepared <= now;
  const shown = store.tournaments.fight(week, match.id, isPrepared ? round : at);
  return {
    state: isPrepared ? battle : prepare,
    round,
    lives: fight.lives,
    ...(isPrepared ? { begin: fight.prepared, stop: fight.end } : { begin, stop: begin + rules.prepareTime }),
    ready: two((seat) => fight.ready[seat]! <= now),
    rows: shown?.rows ?? rows,
  };
}

const foughtIn = ({ seats }: Room): Two<GivenRow> => two((seat) => seats[seat]!.fought.row);

/** A preparation goes on until its fight can be seen, and a match only ends once the week has noted it. */
function roomNow(room: Room): Omit<MatchNow, 'rows'> {
  const { phase, round, seats, since, until } = room;
  const isFight = phase === Phase.fight || phase === Phase.over;
  return {
    state: isFight ? battle : prepare,
    round,
    begin: since,
    stop: until,
    lives: two((seat) => livesOf(room, seats[seat]!)),
    ready: two((seat) => isReady(seats[seat]!)),
  };
}
