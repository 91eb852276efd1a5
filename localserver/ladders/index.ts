import { TimeUtils } from '#src/framework/data/TimeUtils';
import type { RankPlant } from '#src/network/messages/ranks';
import type { Span } from '../calendar';
import type { Call } from '../requests/Call';
import type { PlayerKey, Store } from '../store';
import { BOSS_LADDER } from '../worldBoss/strikers';
import { begunWindow } from '../worldBoss/windows';
import { type Crowd, crowdOf, joined, seenBy } from './boards';
import { groupOf } from './groups';
import type { Board, Climber, Ladder, Rival, Scorer } from './Ladder';
import { peopleOf } from './people';
import type { SpanScores } from './Scores';
import { type LadderName, ladders } from './table';

/** A player whose record was brought up to the present: a request's `Call`, or anything else with these fields. */
export type Visitor = Pick<Call, 'account' | 'now' | 'player' | 'store'>;

/** The week or season of a ladder; null for one that never ends. */
const spanOf = (name: LadderName, time: number): Span | null => (ladders[name] as Ladder).span?.(time) ?? null;

type Key = [name: LadderName | typeof BOSS_LADDER, span: number, ...PlayerKey];

const keyOf = (name: LadderName, { player }: Visitor, time: number): Key => [
  name,
  spanOf(name, time)?.number ?? 0,
  ...player,
];

export function climberOf({ account, player, store }: Visitor, score: number, row: readonly RankPlant[] = []): Climber {
  const { avatar, nick, userWearHeadBoxId: headBox } = account;
  return { id: store.userIdOf(player), name: nick, avatar, headBox, score, row };
}

/**
 * Stores the player's score on a ladder, with the row that won it; without a row the last one stays. Call it within
 * `store.change`, after everything that may still refuse the request: a refusal doesn't undo it.
 */
export function report(
  visitor: Visitor,
  name: LadderName,
  score: number,
  row?: readonly RankPlant[],
  { helpPlant, level }: Pick<Climber, 'helpPlant' | 'level'> = {},
): void {
  const { account, now, store } = visitor;
  const key = keyOf(name, visitor, now);
  const last = store.scores.get(key);
  const morning = TimeUtils.IsSameDay(last?.at, now) ? last!.morning : (last?.score ?? null);
  const climber: Climber = {
    ...climberOf(visitor, score, row ?? last?.row),
    helpPlant: row ? helpPlant : last?.helpPlant,
    level: level ?? last?.level,
  };
  store.scores.put(key, { ...climber, at: now, morning });
  const span = spanOf(name, now);
  // A week or season that has ended for the player already mustn't end again after the clock was put back.
  if (span && span.end > account.secrets.dailyTime) account.secrets.ladders[name] = span.end;
}

/**
 * Shows others the player's new name, picture and frame at once, not only with the next score. Call it within
 * `store.change`, like `report`.
 */
export function showLooks(visitor: Visitor): void {
  const { now, player, store } = visitor;
  const { avatar, headBox, name } = climberOf(visitor, 0);
  const bossKey: Key = [BOSS_LADDER, begunWindow(now).number, ...player];
  const keys = (Object.keys(ladders) as LadderName[]).map((ladder) => keyOf(ladder, visitor, now));
  for (const key of [...keys, bossKey]) {
    const last = store.scores.get(key);
    if (last) store.scores.put(key, { ...last, avatar, headBox, name });
  }
}

/** In milliseconds. A crowd is reused for so long, though rivals go on climbing. */
const FRESH = 10_000;

interface Seen {
  version: number;
  at: number;
  crowd: Crowd;
}

/** For each group, by name, its crowd as it was last worked out. */
const seen = new WeakMap<SpanScores, Map<string, Seen>>();

function crowdAt(store: Store, name: LadderName, score: number, time: number): Crowd {
  const group = groupOf(name, score, time);
  const scores = store.scores.of(name, spanOf(name, time)?.number ?? 0);
  const groups = seen.get(scores) ?? new Map<string, Seen>();
  seen.set(scores, groups);
  const last = groups.get(group.name);
  if (last?.version === scores.version && time >= last.at && time - last.at < FRESH) return last.crowd;
  const players = [...scores.scorers.values()].filter((one) => groupOf(name, one.score, time).name === group.name);
  const crowd = crowdOf(group, players, time);
  groups.set(group.name, { version: scores.version, at: time, crowd });
  return crowd;
}

/** The player's entry on a ladder whose score is kept from week to week, also if the player hasn't scored this week. */
export const scorerOf = (visitor: Visitor, name: LadderName, score: number): Scorer =>
  visitor.store.scores.get(keyOf(name, visitor, visitor.now)) ?? {
    ...climberOf(visitor, score),
    at: 0,
    morning: score,
  };

/** The board of the player's group at some time. The player has the place of `given`, or else of the stored score. */
function boardAt(visitor: Visitor, name: LadderName, time: number, given?: Scorer): Board {
  const { store } = visitor;
  const own = given ?? store.scores.get(keyOf(name, visitor, time));
  const crowd = crowdAt(store, name, own?.score ?? 0, time);
  return own ? joined(own, crowd) : seenBy(climberOf(visitor, 0), crowd.places);
}

/**
 * Returns the board of the player's group. With a `score` that is kept from week to week, the player has a place before
 * scoring again.
 */
export const read = (visitor: Visitor, name: LadderName, score?: number): Board =>
  boardAt(visitor, name, visitor.now, score === undefined ? undefined : scorerOf(visitor, name, score));

/** Returns the board of the player's group as it was when the last week or season of the ladder ended. */
export const readLast = (visitor: Visitor, name: LadderName): Board =>
  boardAt(visitor, name, (spanOf(name, visitor.now)?.begin ?? visitor.now) - 1);

/** The rivals nearest to a score, the nearest first. */
export function near(name: LadderName, score: number, now: number, count = 1): Rival[] {
  const { from, to } = groupOf(name, score, now);
  const groups = new Map([from - 1, score, to].map((at) => groupOf(name, at, now)).map((group) => [group.name, group]));
  const distance = (rival: Rival): number => Math.abs(rival.score - score);
  return [...groups.values()]
    .flatMap((group) => peopleOf(group, now))
    .sort((a, b) => distance(a) - distance(b))
    .slice(0, count);
}

/** How a week or season has ended for the player. */
export interface Result {
  name: LadderName;
  /** When that was. */
  end: number;
  score: number;
  /** From 0. */
  ranking: number;
}

/** Returns the results of weeks and seasons that have ended since the player scored in them, each only once. */
export function settle(visitor: Visitor): Result[] {
  const { account, now } = visitor;
  const scored = account.secrets.ladders;
  const over = (Object.keys(scored) as LadderName[]).filter((name) => scored[name]! <= now);
  return over.flatMap((name) => {
    const end = scored[name]!;
    delete scored[name];
    const { ranking, score } = boardAt(visitor, name, end - 1).own;
    return ranking === null ? [] : [{ name, end, score, ranking }];
  });
}
