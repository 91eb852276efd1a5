import { PeakBattleOpenType } from '#src/network/messages/tournament';
import { CORRECTION, dayAt, weekAt } from '../calendar';
import { computeRound } from '../fights/computeRound';
import { type PlayedMatch, playMatch } from '../fights/playMatch';
import { Call } from '../requests/Call';
import type { Store } from '../store';
import { gatherField } from './field';
import { beginFinals, closeRound, newWeek, openRound, orderOf, placeOf, timed } from './finals';
import { playPreliminary } from './preliminary';
import { sendPrize } from './rewards';
import { endOfRoom, guestsOf, hasPlayer } from './roomMatches';
import { eveningOf, lastCall, reachedAt, timesAt } from './times';
import { type Entrant, type Match, matchesOf, type Week } from './Week';

/** Ticks come each second. After a longer break the server has slept. */
const BREAK = 10_000;
/** Matches whose beginning the server has slept through begin this long after it wakes, in milliseconds. */
const NOTICE = 2 * 60_000;
/** The least time between two checks whether the last matches of an evening have ended, in milliseconds. */
const LOOK = 1000;
/** The most players' records that are written in one change, since everybody else waits for it. */
const AT_ONCE = 100;
/** After an error, the tournament goes on after this time, in milliseconds. */
const REST = 60_000;
/**
 * How long a new server waits before it plays last week's tournament, in milliseconds, so that the first game can start
 * undisturbed.
 */
const PEACE = 15_000;

const { battleEnd, preconcentration, preconcentrationBreak } = PeakBattleOpenType;

/** Writes what was computed, as a part of the next change; true when there is more for the one after it. */
type Outcome = () => unknown;

/** Carries the week of the tournament on, each thing at its own time: once a second, and before each answer. */
export class Tournament {
  /** When there is something to do again. */
  private _due: number;
  private _last = 0;
  private _isComputing = false;
  /**
   * When the matches in rooms are looked at next: not before each answer, since on an evening there are many. Infinite
   * without such matches.
   */
  private _look: number;
  private _outcome: Outcome | null = null;
  private _peace = performance.now() + PEACE;
  /** Called when fights have been computed. */
  onPlayed = (): void => {};

  constructor(private readonly _store: Store) {
    this._look = _store.tournaments.current() ? 0 : Number.POSITIVE_INFINITY;
    this._due = this._look;
  }

  isDue(now: number): boolean {
    if (this._peace < performance.now()) this.wake();
    return !!this._outcome || this._due <= now || now < this._last;
  }

  /** Called when somebody wants to see a tournament: a new server then plays last week's at once. */
  wake(): void {
    if (this._peace < Number.POSITIVE_INFINITY) this._due = 0;
    this._peace = Number.POSITIVE_INFINITY;
  }

  /** Call it within `store.change`, after the rooms have been carried on: matches of players take place there. */
  carryOut(now: number): void {
    const looks = now >= this._look;
    if (!this.isDue(now) && !looks) return;
    this._last = now;
    this._due = Number.POSITIVE_INFINITY;
    const outcome = this._outcome;
    this._outcome = null;
    try {
      if (looks) this._endRooms(now);
      if (outcome?.() === true) this._outcome = outcome;
      while (!this._isComputing && !this._outcome && this._step(now));
    } catch (error) {
      // What a change has written stays when it throws, so this must not stop what else belongs to it.
      console.error('the tournament stands still:', error);
      this._due = now + REST;
    }
  }

  /** Carries out one thing that has fallen due; false when there is none. */
  private _step(now: number): boolean {
    const { tournaments } = this._store;
    const week = tournaments.current();
    // A new server has a tournament behind it: there is something to see from the first day.
    if (!week) return this._begin(weekAt(now).begin - 1);
    const reached = reachedAt(week);
    if (now < reached - CORRECTION) return this._turnBack(week, now);
    // The clock was corrected: what has been played and rewarded stays, and the week goes on once the clock has caught
    // up.
    if (now < reached - BREAK) return this._wait(reached);
    const { closing, end, preliminary } = timesAt(week.begin);
    if (week.stage === preconcentration)
      return now < closing ? this._wait(closing) : this._write({ ...week, stage: preconcentrationBreak });
    const entrants = tournaments.entrants(week.number);
    if (!entrants) return this._compute(() => this._field(week, closing));
    if (week.stage === preconcentrationBreak)
      return now < preliminary
        ? this._wait(preliminary)
        : this._compute(() => this._preliminary(week, entrants, closing));
    if (week.stage !== battleEnd) return this._finals(week, entrants, now);
    if (now < end) return this._wait(end);
    // The next prizes are sent with the next change.
    if (this._sendPrizes(week, end, now)) return this._wait(now);
    // Where a clock has jumped over whole weeks, nobody has entered, and only the last one is looked at.
    return this._begin(Math.max(end, weekAt(now).begin - 1));
  }

  private _finals(week: Week, entrants: readonly Entrant[], now: number): boolean {
    const { begin, opens, rounds } = week;
    const evening = eveningOf(begin, rounds);
    const matches = matchesOf(week, rounds);
    if (matches.some((match) => match.begin === null)) {
      if (now < opens) return this._wait(opens);
      const isLate = now - opens > BREAK;
      if (isLate && now < lastCall(evening)) return this._write({ ...week, opens: now + NOTICE });
      return this._write(openRound(week, isLate, (match) => this._openRoom(match, entrants, opens)));
    }
    const open = matches.filter(({ winner }) => winner === null);
    const ofRivals = open.filter(({ room }) => !room);
    if (ofRivals.length > 0) return this._compute(() => this._matches(week, ofRivals, entrants));
    if (open.length > 0) return this._wait(Math.max(now + LOOK, dayAt(evening).end));
    const end = Math.max(...matches.map((match) => match.end!));
    if (now < end) return this._wait(end);
    const closed = closeRound(week, entrants);
    if (closed.stage === battleEnd)
      for (const [i, { guest }] of entrants.entries())
        if (guest.player)
          this._store.tournaments.keepPrize(week.number, guest.player, { place: placeOf(closed, i), isTaken: false });
    return this._write(closed);
  }

  private _openRoom(match: Match, entrants: readonly Entrant[], time: number): string | null {
    if (!hasPlayer(match, entrants)) return null;
    this._look = 0;
    return this._store.rooms.open('finals', guestsOf(match, entrants), time).id;
  }

  /** Called when a room has ended or was closed: its match ends in the same change. */
  roomEnded(): void {
    this._look = 0;
  }

  /** Ends the matches whose rooms have ended. This happens in the same change, whatever else is being computed. */
  private _endRooms(now: number): void {
    const { tournaments } = this._store;
    // Until this has worked, it is tried again.
    this._look = 0;
    const week = tournaments.current();
    const open = week ? matchesOf(week, week.rounds).filter(({ room, winner }) => room && winner === null) : [];
    if (!week || open.length === 0) {
      this._look = Number.POSITIVE_INFINITY;
      return;
    }
    const last = dayAt(eveningOf(week.begin, week.rounds)).end;
    const entrants = tournaments.entrants(week.number)!;
    const ended = new Map(
      open.map((match) => [match.id, endOfRoom(this._store, week.number, match, entrants, now, last)]),
    );
    if ([...ended.values()].some((match) => match)) this._replace(week, ended);
    this._look = last;
  }

  private _replace(week: Week, played: ReadonlyMap<number, Match | null>): void {
    this._write({ ...week, matches: week.matches.map((match) => played.get(match.id) ?? match) });
  }

  private _wait(time: number): false {
    this._due = time;
    return false;
  }

  private _write(week: Week): true {
    this._store.tournaments.write(week);
    return true;
  }

  /** Called when the clock was set back: the tournament of the week that it shows now, and later ones, start over. */
  private _turnBack(week: Week, now: number): true {
    this._store.tournaments.forgetFrom(Math.min(week.number, weekAt(now).number));
    return true;
  }

  private _begin(time: number): true {
    const week = newWeek(time);
    // The tournament of the week before stays, since players can still look at it.
    this._store.tournaments.forgetBefore(week.number - 1);
    return this._write(week);
  }

  /** Sends prizes to some of the players who haven't claimed theirs. Returns false when nobody is left. */
  private _sendPrizes({ number }: Week, end: number, now: number): boolean {
    const { accounts, tournaments } = this._store;
    const waiting = tournaments.prizes(number).filter(({ player, prize }) => !prize.isTaken && accounts.get(player));
    for (const { player, prize } of waiting.slice(0, AT_ONCE)) {
      try {
        const call = new Call(this._store, now, player);
        sendPrize(call, prize, end);
        call.save();
      } catch (error) {
        // The next week begins in any case.
        console.error(`${player} can't have their prize:`, error);
      }
      tournaments.keepPrize(number, player, { ...prize, isTaken: true });
    }
    return waiting.length > AT_ONCE;
  }

  private async _field({ number }: Week, closing: number): Promise<() => void> {
    const { fights, tournaments } = this._store;
    const entrants = await gatherField(fights, tournaments.entries(number), number, closing);
    return () => tournaments.keepEntrants(number, entrants);
  }

  /** Plays the preliminary. Players whose trial was still under way at closing time may have entered since. */
  private async _preliminary(week: Week, gathered: readonly Entrant[], closing: number): Promise<Outcome> {
    const { fights, tournaments } = this._store;
    const entrants = await gatherField(fights, tournaments.entries(week.number), week.number, closing, gathered);
    const { finalists, own } = await playPreliminary(fights, entrants, week.number);
    const fought = [...own];
    return () => {
      for (const [entrant, each] of fought.splice(0, AT_ONCE)) tournaments.keepOwnFights(week.number, entrant, each);
      if (fought.length > 0) return true;
      tournaments.keepEntrants(week.number, entrants);
      tournaments.write(beginFinals(week, finalists));
      return false;
    };
  }

  private async _matches(week: Week, open: readonly Match[], entrants: readonly Entrant[]): Promise<() => void> {
    const { fights, tournaments } = this._store;
    const played = new Map<number, PlayedMatch>();
    for (const match of open) {
      const order = orderOf(match, entrants, week.isLate);
      const together = await fights.ask('match', order);
      played.set(match.id, together ?? (await playMatch(order, (round) => computeRound(fights, round))));
    }
    return () => {
      for (const [id, { fights: fought }] of played)
        for (const [i, fight] of fought.entries()) tournaments.keepFight(week.number, id, i + 1, fight);
      // The week is read again, since players may have ended their own matches meanwhile.
      this._replace(
        tournaments.current()!,
        new Map(open.map((match) => [match.id, timed(match, played.get(match.id)!)])),
      );
    };
  }

  /**
   * Nothing is written before the whole result is there, and the same week always gives the same result. So a server
   * that was killed meanwhile simply computes it again.
   */
  private _compute(work: () => Promise<Outcome>): false {
    this._isComputing = true;
    const failed = (error: unknown): void => {
      console.error('the tournament has to wait:', error);
      this._due = this._last + REST;
    };
    void work()
      .then((outcome) => {
        this._outcome = outcome;
      }, failed)
      .then(() => {
        this._isComputing = false;
        this.onPlayed();
      });
    return false;
  }
}
