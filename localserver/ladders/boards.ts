import { dayAt } from '../calendar';
import type { Board, Climber, Group, Place, Scorer } from './Ladder';
import { peopleOf } from './people';

/** How many places a board shows. */
const SHOWN = 100;

/** Players rank before rivals with the same score, so drawing level is enough to pass them. */
export const ranked = (players: readonly Climber[], rivals: readonly Climber[]): Climber[] =>
  [...players, ...rivals].sort((a, b) => b.score - a.score);

/** The players and rivals of a group in their places, the same for all who ask. */
export interface Crowd {
  /** Best first. */
  places: readonly Place[];
  byId: ReadonlyMap<string, Place>;
  /** Scores at the last midnight, best first; empty on the first day of a race. */
  before: readonly number[];
}

/** Ranks the players of a group among its rivals. */
export function crowdOf(group: Group, players: readonly Scorer[], now: number): Crowd {
  const { begin } = dayAt(now);
  const then = players.flatMap((player) => {
    const score = player.at < begin ? player.score : player.morning;
    return score === null || score < group.from || score >= group.to ? [] : [{ ...player, score }];
  });
  const isFirstDay = group.race && group.race.begin >= begin;
  const before = isFirstDay ? [] : ranked(then, peopleOf(group, begin));
  const placesBefore = new Map(before.map(({ id }, place) => [id, place]));
  const places = ranked(players, peopleOf(group, now)).map((climber, ranking): Place => {
    const { avatar, headBox, helpPlant, id, level, name, row, score } = climber;
    const change = (placesBefore.get(id) ?? ranking) - ranking;
    return { id, name, avatar, headBox, score, row, helpPlant, level, ranking, change };
  });
  const byId = new Map(places.map((place) => [place.id, place]));
  return { places, byId, before: before.map(({ score }) => score) };
}

export const boardOf = (group: Group, players: readonly Scorer[], now: number): readonly Place[] =>
  crowdOf(group, players, now).places;

/** The board as the player sees it. The player's own entry has no ranking unless it is on the board. */
export const seenBy = (own: Climber, rows: readonly Place[]): Board => ({
  rows: rows.slice(0, SHOWN),
  own: rows.find(({ id }) => id === own.id) ?? { ...own, ranking: null, change: 0 },
});

/** Returns the place that a score gets in a sorted list, ahead of equal ones. */
function placeFor(score: number, count: number, scoreAt: (place: number) => number): number {
  let [from, to] = [0, count];
  while (from < to) {
    const middle = (from + to) >> 1;
    if (scoreAt(middle) > score) from = middle + 1;
    else to = middle;
  }
  return from;
}

/** The board with the player's own score, which the crowd may not contain yet. */
export function joined(own: Scorer, { before, byId, places }: Crowd): Board {
  const known = byId.get(own.id);
  if (known) return { rows: places.slice(0, SHOWN), own: known };
  const ranking = placeFor(own.score, places.length, (place) => places[place]!.score);
  const wasThere = own.morning !== null && before.length > 0;
  const change = wasThere ? placeFor(own.morning!, before.length, (place) => before[place]!) - ranking : 0;
  const place: Place = { ...own, ranking, change };
  const others = places.slice(ranking, SHOWN).map((other) => ({ ...other, ranking: other.ranking! + 1 }));
  return { rows: [...places.slice(0, Math.min(ranking, SHOWN)), place, ...others].slice(0, SHOWN), own: place };
}
