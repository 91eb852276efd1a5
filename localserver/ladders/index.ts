import { TimeUtils } from '#src/framework/data/TimeUtils';
import type { Span } from '../calendar';
import type { Call } from '../requests/Call';
import { userIdOf } from '../services/player';
import type { PlayerKey, Store } from '../store';
import { boardOf, seenBy } from './boards';
import { groupOf } from './groups';
import type { Board, Climber, Ladder, Place, Rival, ShownPlant, Standing } from './Ladder';
import { peopleOf } from './people';
import { type LadderName, ladders } from './table';

/** Whose ladders they are: a request, or whatever else has the player's record, brought up to the present. */
export type Visitor = Pick<Call, 'account' | 'now' | 'player' | 'store'>;

/** The week or season of a ladder; null for one that never ends. */
const spanOf = (name: LadderName, time: number): Span | null => (ladders[name] as Ladder).span?.(time) ?? null;

type Key = [name: LadderName, span: number, ...PlayerKey];

const keyOf = (name: LadderName, { player }: Visitor, time: number): Key => [
  name,
  spanOf(name, time)?.number ?? 0,
  ...player!,
];

export function climberOf({ account, player }: Visitor, score: number, row: readonly ShownPlant[] = []): Climber {
  const { avatar, nick, userWearHeadBoxId: headBox } = account;
  return { id: userIdOf(player!), name: nick, avatar, headBox, score, row };
}

/**
 * The player's score on a ladder, with the row that won it; without a row the last one stays. Part of a change, after
 * everything that may still refuse: it isn't taken back.
 */
export function report(
  visitor: Visitor,
  name: LadderName,
  score: number,
  row?: readonly ShownPlant[],
  helpPlant?: string,
): void {
  const { account, now, store } = visitor;
  const key = keyOf(name, visitor, now);
  const last = store.standings.get(key);
  const morning = TimeUtils.IsSameDay(last?.at, now) ? last!.morning : (last?.score ?? null);
  const climber = { ...climberOf(visitor, score, row ?? last?.row), helpPlant: row ? helpPlant : last?.helpPlant };
  store.standings.put(key, { ...climber, at: now, morning });
  const span = spanOf(name, now);
  if (span) account.secrets.ladders[name] = span.end;
}

function placesAt(store: Store, name: LadderName, own: Standing | undefined, time: number): readonly Place[] {
  const group = groupOf(name, own?.score ?? 0, time);
  const span = spanOf(name, time)?.number ?? 0;
  const all = store.standings.getRange({ start: [name, span], end: [name, span + 1] } as object);
  const others = [...all]
    .map(({ value }) => value)
    .filter(({ id, score }) => id !== own?.id && groupOf(name, score, time).name === group.name);
  return boardOf(group, own ? [own, ...others] : others, time);
}

/** Where the player stands who keeps his score from week to week, whether he has played this week or not. */
export const standingOf = (visitor: Visitor, name: LadderName, score: number): Standing =>
  visitor.store.standings.get(keyOf(name, visitor, visitor.now)) ?? {
    ...climberOf(visitor, score),
    at: 0,
    morning: score,
  };

/** The player among the people of his group. With the `score` that he keeps, he has a place before he scores again. */
export function read(visitor: Visitor, name: LadderName, score?: number): Board {
  const { now, store } = visitor;
  const own = score === undefined ? store.standings.get(keyOf(name, visitor, now)) : standingOf(visitor, name, score);
  return seenBy(own ?? climberOf(visitor, 0), placesAt(store, name, own, now));
}

/** As the last week or season of the ladder ended. */
export function readLast(visitor: Visitor, name: LadderName): Board {
  const { now, store } = visitor;
  const end = (spanOf(name, now)?.begin ?? now) - 1;
  const own = store.standings.get(keyOf(name, visitor, end));
  return seenBy(own ?? climberOf(visitor, 0), placesAt(store, name, own, end));
}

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

/** The weeks and seasons that have run out since the player scored in them. Each is told once. */
export function settle(visitor: Visitor): Result[] {
  const { account, now, store } = visitor;
  const scored = account.secrets.ladders;
  const over = (Object.keys(scored) as LadderName[]).filter((name) => scored[name]! <= now);
  return over.flatMap((name) => {
    const end = scored[name]!;
    delete scored[name];
    const own = store.standings.get(keyOf(name, visitor, end - 1));
    const place = own && placesAt(store, name, own, end - 1).find(({ id }) => id === own.id);
    return place ? [{ name, end, score: place.score, ranking: place.ranking! }] : [];
  });
}
