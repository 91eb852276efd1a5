import { MatchWinner, PeakFinalsState } from '#src/network/messages/matches';
import { MatchStatus, PeakBattleOpenType } from '#src/network/messages/tournament';
import type { Fields } from '#src/network/proto/codec';
import type { BattleInfo, ResData } from '#src/network/proto/messages';
import { weekAt } from '../calendar';
import { playerOf } from '../rooms/told';
import type { Session } from '../socket/Session';
import type { Store } from '../store';
import { newWeek } from './finals';
import { type MatchNow, matchNow } from './matchNow';
import { SUNDAY } from './rules';
import { eveningOf } from './times';
import { type Entrant, isOver, type Match, matchesOf, type Week } from './Week';

/** A player's seat in a match. */
export interface Seated {
  match: Match;
  seat: number;
}

/** The tournament as everybody may see it at one moment. */
export class Scene {
  readonly week: Week;
  readonly entrants: readonly Entrant[];
  private readonly _matches = new Map<number, MatchNow>();
  private _places: ReadonlyMap<string, number> | null = null;

  constructor(
    readonly store: Store,
    readonly now: number,
    week?: Week,
  ) {
    const current = week ?? store.tournaments.current();
    // While the server still catches up on an earlier week, the current one is shown as at its beginning.
    this.week = current && (week || current.number >= weekAt(now).number) ? current : newWeek(now);
    this.entrants = store.tournaments.entrants(this.week.number) ?? [];
  }

  get key(): string {
    return `${this.week.stage}/${this.week.rounds}`;
  }

  /** The matches of the round that is on, or comes next. */
  get round(): Match[] {
    return matchesOf(this.week, this.week.rounds);
  }

  see(match: Match): MatchNow {
    const seen = this._matches.get(match.id) ?? matchNow(this.store, this.week.number, match, this.entrants, this.now);
    this._matches.set(match.id, seen);
    return seen;
  }

  isOver = (match: Match): boolean => isOver(match, this.now);

  /** The player's index among the entrants; -1 for a player who isn't one of them. */
  find(userId: string): number {
    this._places ??= new Map(this.entrants.map(({ guest }, i) => [guest.id, i]));
    return this._places.get(userId) ?? -1;
  }

  /** The player's seats in the matches of this week, the newest first. */
  seatsOf(userId: string): Seated[] {
    const own = this.find(userId);
    return this.week.matches
      .flatMap((match) => (match.seats.includes(own) ? [{ match, seat: match.seats.indexOf(own) }] : []))
      .reverse();
  }

  /** Does the player play in the round that is on, or comes next? */
  isFinalist(userId: string): boolean {
    return this.seatsOf(userId)[0]?.match.rounds === this.week.rounds;
  }

  /** Whether the player has reached the last 64, but hasn't confirmed the message about it. */
  hasQualified({ player, userId }: Pick<Session, 'player' | 'userId'>): boolean {
    const { number, stage } = this.week;
    if (stage !== PeakBattleOpenType.round64 || !this.isFinalist(userId)) return false;
    return !this.store.tournaments.knowsQualified(number, player!);
  }

  /** When the coming round begins; 0 if it begins at its usual time, which players know, or if there is none. */
  get startTime(): number {
    const { begin, opens, rounds, stage } = this.week;
    const isAhead = this.round.some((match) => match.begin === null);
    const { rencounter, round64 } = PeakBattleOpenType;
    const isUsual = (rounds === 1 || rounds === SUNDAY) && opens === eveningOf(begin, rounds);
    return isAhead && !isUsual && (stage === round64 || stage === rencounter) ? opens : 0;
  }

  tellHall(userId: string): Fields<ResData> {
    const { rounds, stage } = this.week;
    return {
      isCompetitor: this.isFinalist(userId),
      rounds,
      status: stage,
      startTime: this.startTime,
      battleInfoList: this.round.map((match) => this.tellMatch(match)),
    };
  }

  tellMatch(match: Match): Fields<BattleInfo> {
    const [left, right] = match.seats.map((seat) => playerOf(this.entrants[seat]!.guest));
    const { round, state } = this.see(match);
    const isOver = state === PeakFinalsState.over;
    const status = isOver ? MatchStatus.over : round > 0 ? MatchStatus.fought : MatchStatus.waiting;
    return {
      id: match.id,
      rounds: match.rounds,
      round,
      status,
      result: isOver ? resultOf(match) : MatchWinner.none,
      leftPlayer: left,
      rightPlayer: right,
    };
  }
}

/** The winner of a match that is over. */
export const resultOf = ({ winner }: Match): MatchWinner => (winner === 0 ? MatchWinner.left : MatchWinner.right);

/** The newest tournament that is over; null before there is one. */
export function lastTournament({ tournaments }: Store): Week | null {
  const week = tournaments.current();
  return week && (week.stage === PeakBattleOpenType.battleEnd ? week : tournaments.week(week.number - 1));
}
