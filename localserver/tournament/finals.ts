import { seededRandom } from '#engine';
import { PeakBattleOpenType } from '#src/network/messages/tournament';
import { weekAt } from '../calendar';
import type { MatchOrder, PlayedMatch } from '../fights/playMatch';
import { FINAL, match, SUNDAY } from './rules';
import { eveningOf, timesAt } from './times';
import { type Entrant, type Match, matchesOf, type Round, two, type Week } from './Week';

/** Time between the last match of a round and the next round, in milliseconds. */
const PAUSE = 60_000;
/** How long a fight between rivals lasts, in milliseconds. */
const WATCHED = 30_000;
/** Each week has so many numbers for the ids of its matches. */
const MOST_MATCHES = 100;

/** To which week a match belongs. */
export const weekOf = (match: number): number => Math.floor(match / MOST_MATCHES);

/** Makes the matches of the next round: neighbours in the draw play against each other. */
function paired(week: Week, rounds: number, players: readonly number[]): Match[] {
  const first = week.number * MOST_MATCHES + week.matches.length + 1;
  return Array.from({ length: players.length / 2 }, (_, i) => ({
    id: first + i,
    rounds,
    seats: [players[2 * i]!, players[2 * i + 1]!] as const,
    begin: null,
    room: null,
    fights: [],
    winner: null,
    end: null,
  }));
}

/** Begins the finals with the entrants who have reached them. */
export const beginFinals = (week: Week, finalists: readonly number[]): Week => ({
  ...week,
  stage: PeakBattleOpenType.round64,
  rounds: 1,
  opens: eveningOf(week.begin, 1),
  matches: paired(week, 1, finalists),
});

/** Ends a round once all its matches are over: the losers are out, and the winners are paired for the next round. */
export function closeRound(week: Week, entrants: readonly Entrant[]): Week {
  const { begin, out, rounds } = week;
  const played = matchesOf(week, rounds);
  const winners = played.map(({ seats, winner }) => seats[winner!]!);
  const losers = played.map(({ seats, winner }) => seats[1 - winner!]!);
  const fallen = losers.sort((a, b) => entrants[a]!.damage - entrants[b]!.damage);
  if (rounds === FINAL) return { ...week, stage: PeakBattleOpenType.battleEnd, out: [...out, ...fallen, ...winners] };
  const end = Math.max(...played.map((each) => each.end!));
  return {
    ...week,
    rounds: rounds + 1,
    opens: rounds + 1 === SUNDAY ? eveningOf(begin, SUNDAY) : end + PAUSE,
    matches: [...week.matches, ...paired(week, rounds + 1, winners)],
    out: [...out, ...fallen],
  };
}

/** An entrant's final place, from 1; 0 for one who is still in, or never was. */
export function placeOf({ matches, out }: Week, entrant: number): number {
  const place = out.indexOf(entrant);
  const finalists = 2 * matches.filter(({ rounds }) => rounds === 1).length;
  return place < 0 ? 0 : finalists - place;
}

/** What the thread needs to compute a match in which no player takes part in person. */
export const orderOf = ({ id, seats }: Match, entrants: readonly Entrant[], isLate: boolean): MatchOrder => {
  const isOfRivals = seats.every((seat) => !entrants[seat]!.guest.player);
  const contestant = (seat: number): MatchOrder['seats'][0] => {
    const { damage, guest, row } = entrants[seat]!;
    const { bonuses = {}, cardLevel } = guest;
    return { row, bonuses, damage, cardLevel, lives: match.lives, prepares: isOfRivals || !isLate };
  };
  return { seed: id, round: 1, seats: [contestant(seats[0]), contestant(seats[1])] };
};

/** Begins the round that is due. `open` returns the room of a match with a player; it isn't called if `isLate`. */
export const openRound = (week: Week, isLate: boolean, open: (match: Match) => string | null): Week => ({
  ...week,
  stage: PeakBattleOpenType.rencounter,
  isLate,
  matches: week.matches.map((match) =>
    match.rounds === week.rounds ? { ...match, begin: week.opens, room: isLate ? null : open(match) } : match,
  ),
});

/** Returns a match that was computed at once, with the times at which its fights take place for those who watch. */
export function timed(given: Match, { fights, winner }: PlayedMatch): Match {
  const random = seededRandom(given.id);
  const [from, to] = match.readyAfter;
  let time = given.begin!;
  const rounds = fights.map(({ lives }): Round => {
    const ready = two(() => time + from + Math.floor(random() * (to - from)));
    const prepared = Math.max(...ready) + 1000;
    time = prepared + WATCHED;
    return { ready, prepared, end: time, lives };
  });
  return { ...given, fights: [...given.fights, ...rounds], winner, end: time };
}

export const newWeek = (time: number): Week => ({
  number: weekAt(time).number,
  begin: timesAt(time).begin,
  stage: PeakBattleOpenType.preconcentration,
  rounds: 0,
  opens: 0,
  isLate: false,
  matches: [],
  out: [],
});
