import { PeakFinalsState } from '#src/network/messages/matches';
import { LAST_SKILLS } from '../rooms/advance';
import { match as rules } from './rules';
import { resultOf, type Scene, type Seated } from './scene';
import type { Match } from './Week';

/** How long before a match its players are told of it, in milliseconds. */
const CALL = 10 * 60_000;
/** A player who comes back within this time is told how the match has ended. */
const FRESH = 60_000;
const LONGEST = rules.mostRounds * (rules.prepareTime + LAST_SKILLS + rules.fightTime);

/** How a finalist's own match stands. */
export interface OwnStatus {
  id: number;
  rounds: number;
  round: number;
  startTime: number;
  stopTime: number;
  status: PeakFinalsState;
  result: number;
  /** The client tells matches apart by this time, so it mustn't change during a match. */
  allStopTime: number;
  match: Match;
  isFresh: boolean;
}

/** How a player's match stands; null if there is nothing to tell yet, or it began too late to wait for players. */
function statusIn(scene: Scene, { match, seat }: Seated): OwnStatus | null {
  const { now, store, week } = scene;
  const { begin, id, room, rounds } = match;
  const own = { id, rounds, allStopTime: (begin ?? week.opens) + LONGEST, match, result: 0, isFresh: false };
  if (begin === null) {
    const [startTime, stopTime] = [week.opens, week.opens + rules.prepareTime];
    const isCalled = startTime - now <= CALL;
    return isCalled ? { ...own, round: 1, startTime, stopTime, status: PeakFinalsState.downTime } : null;
  }
  if (!room) return null;
  const { begin: startTime, round, state: status, stop: stopTime } = scene.see(match);
  const told = { ...own, round, startTime, stopTime, status };
  if (status !== PeakFinalsState.over) return told;
  const hasCome = store.roomStore.read(room)?.seats[seat]?.hasCome ?? false;
  return { ...told, result: resultOf(match), isFresh: hasCome && now - startTime < FRESH };
}

/** How the player's match stands: the one that is on or comes next, or else the last one. Null without any. */
export function statusOf(scene: Scene, userId: string): OwnStatus | null {
  for (const seated of scene.seatsOf(userId)) {
    const status = statusIn(scene, seated);
    // The week may have reached a later round since this match.
    if (status) return { ...status, rounds: Math.max(status.rounds, scene.week.rounds) };
  }
  return null;
}

/** How a match of the player has ended; null while it goes on. */
export function endOf(scene: Scene, userId: string, match: number): OwnStatus | null {
  const seated = scene.seatsOf(userId).find((each) => each.match.id === match);
  const status = seated && statusIn(scene, seated);
  return status?.status === PeakFinalsState.over ? status : null;
}
