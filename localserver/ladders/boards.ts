import { dayAt } from '../calendar';
import type { Board, Climber, Group, Place, Standing } from './Ladder';
import { peopleOf } from './people';

/** Players stand before rivals with the same score: whoever draws level has passed them. */
export const ranked = (players: readonly Climber[], rivals: readonly Climber[]): Climber[] =>
  [...players, ...rivals].sort((a, b) => b.score - a.score);

/** Places at the last midnight, by id. */
function placesBefore(group: Group, players: readonly Standing[], now: number): Map<string, number> {
  const { begin } = dayAt(now);
  if (group.race && group.race.begin >= begin) return new Map();
  const then = players.flatMap((player) => {
    const score = player.at < begin ? player.score : player.morning;
    return score === null || score < group.from || score >= group.to ? [] : [{ ...player, score }];
  });
  return new Map(ranked(then, peopleOf(group, begin)).map(({ id }, place) => [id, place]));
}

/** Players of one group among its rivals. */
export function boardOf(group: Group, players: readonly Standing[], now: number): readonly Place[] {
  const before = placesBefore(group, players, now);
  return ranked(players, peopleOf(group, now)).map(({ avatar, headBox, helpPlant, id, name, row, score }, ranking) => ({
    ...{ id, name, avatar, headBox, score, row, helpPlant, ranking },
    change: (before.get(id) ?? ranking) - ranking,
  }));
}

/** The board as the player sees it; his own row stands by itself as long as he has no place. */
export const seenBy = (own: Climber, rows: readonly Place[]): Board => ({
  rows,
  own: rows.find(({ id }) => id === own.id) ?? { ...own, ranking: null, change: 0 },
});
