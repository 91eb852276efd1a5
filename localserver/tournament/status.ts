import { PeakFinalsState } from '#src/network/messages/matches';
import { PeakBattleOpenType } from '#src/network/messages/tournament';
import { LAST_SKILLS } from '../rooms/advance';
import { match as rules } from './rules';
import { resultOf, type Scene } from './scene';
import type { Match } from './Week';

/** So long before an evening its finalists are called. */
const CALL = 10 * 60_000;
/** Who comes back so soon wants to know how his match has ended. */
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
  /** It tells matches apart, so it stays as it is. */
  allStopTime: number;
  match: Match;
  isFresh: boolean;
}

/** Null for who has no match, or none yet. */
export function statusOf(scene: Scene, userId: string): OwnStatus | null {
  const { now, store, week } = scene;
  const isOn = week.stage === PeakBattleOpenType.round64 || week.stage === PeakBattleOpenType.rencounter;
  const match = isOn && scene.seatOf(userId)?.match;
  if (!match) return null;
  const { id, rounds } = match;
  const allStopTime = (match.begin ?? week.opens) + LONGEST;
  const own = { id, rounds, allStopTime, match, result: 0, isFresh: false };
  if (match.begin === null) {
    if (week.opens - now > CALL) return null;
    const [startTime, stopTime] = [week.opens, week.opens + rules.prepareTime];
    return { ...own, round: 1, startTime, stopTime, status: PeakFinalsState.downTime };
  }
  // It was too late to wait for anybody.
  if (!match.room) return null;
  const { begin: startTime, round, state: status, stop: stopTime } = scene.see(match);
  const isOver = status === PeakFinalsState.over;
  const seat = scene.seatOf(userId)!.seat;
  const hasCome = store.roomStore.read(match.room)?.seats[seat]?.hasCome ?? false;
  return {
    ...{ ...own, round, startTime, stopTime, status },
    result: isOver && match.winner !== null ? resultOf(match) : 0,
    isFresh: isOver && hasCome && now - startTime < FRESH,
  };
}
