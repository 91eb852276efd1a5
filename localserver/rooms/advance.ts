import { seededRandom } from '#engine';
import { shuffle } from '#src/framework/data/random';
import { SeatResult } from '#src/network/messages/rooms';
import { addFeats, noFeats } from '../fights/feats';
import { rollDice } from '../fights/playMatch';
import type { PlayedRound, RoundOrder, SeatAfter } from '../fights/RoundOrder';
import type { Board } from '../rivals/Plan';
import { fighters, isReady, type Match, Phase, present, type Room, reach, type Seat, Step } from './Room';
import { roundOf, rules } from './rules';

/** Skills at the end of a preparation take up to twelve seconds, and the row that counts comes after them. */
export const LAST_SKILLS = 15_000;

/** The most sunshine that an ordinary player gains from plants and talents in a round, besides its income. */
const MOST_EARNED = 5;

export interface Advanced {
  room: Room;
  /** The round that has to be computed before the room goes on. */
  wants: RoundOrder | null;
  /** When the room goes on by itself; infinite while it waits for that round. */
  due: number;
  /** Seats that have got their rank now: what it brings is booked in the same change. */
  ranked: Seat[];
  /** The room right after its fights were booked, before anything else has happened; null if none were. */
  settled: Room | null;
}

/** Carries out what has fallen due, in order and each thing at its own time. Changes nothing that it was given. */
export function advance(given: Room, now: number, played: PlayedRound | null = null): Advanced {
  const room = structuredClone(given);
  let settled: Room | null = null;
  if (room.phase !== Phase.over) giveRanks(room, leaving(room));
  while (room.phase !== Phase.over) {
    markReady(room, now);
    const end = endOf(room, now);
    if (room.seats.every(({ rank }) => rank) && (room.phase !== Phase.fight || end <= now)) {
      // However long ago the room should have ended, players may still want to see the result, so it is kept from now
      // on.
      enter(room, Phase.over, now, rules[room.mode].keptFor);
    } else if (end > now) {
      break;
    } else if (room.phase === Phase.prepare && expected(room).length > 0) {
      giveRanks(room, expected(room).sort(rules[room.mode].compare));
    } else if (room.phase === Phase.prepare) {
      enter(room, Phase.called, end, 0);
    } else if (room.phase === Phase.fight) {
      room.round++;
      beginRound(room, end);
    } else if (played) {
      // Players who are present get their full time, however late the thread was.
      const begin = present(room).length > 0 ? now : end;
      if (room.phase === Phase.opening) {
        for (const [i, seat] of room.seats.entries()) Object.assign(seat, boardOf(played.seats[i]!));
        room.round++;
        beginRound(room, begin);
      } else {
        settle(room, played);
        settled = structuredClone(room);
        enter(room, Phase.fight, begin, rules[room.mode].fightTime);
      }
      played = null;
    } else {
      break;
    }
  }
  const isWaiting = isComputed(room);
  return {
    room,
    settled,
    wants: isWaiting ? orderOf(room) : null,
    due: isWaiting ? Number.POSITIVE_INFINITY : Math.min(lastOf(room), nextReady(room)),
    ranked: room.seats.filter(({ rank }, i) => rank && !given.seats[i]!.rank),
  };
}

const boardOf = ({ bonuses, row }: SeatAfter): Board => ({ bonuses, row });

/** Whether the room waits for the thread that computes its rounds. */
export const isComputed = ({ phase }: Room): boolean => phase === Phase.called || phase === Phase.opening;

/** When a rival reports ready. */
function readyAt({ mode, round, seed, since }: Room, place: number): number {
  const [from, to] = rules[mode].readyAfter ?? [0, 0];
  return since + from + Math.floor((to - from) * seededRandom(seed + 31 * round + place)());
}

/** Rivals who aren't ready yet. */
const planning = ({ mode, phase, seats }: Room): number[] =>
  phase !== Phase.prepare || !rules[mode].readyAfter
    ? []
    : seats.flatMap(({ guest, rank, step }, place) => (guest.player || rank || step >= Step.ready ? [] : [place]));

const nextReady = (room: Room): number => Math.min(...planning(room).map((place) => readyAt(room, place)));

/** Notes which rivals are ready. Once everybody is, the preparation ends. Without players it lasts its full time. */
function markReady(room: Room, now: number): void {
  const { phase, seats } = room;
  for (const place of planning(room)) if (readyAt(room, place) <= now) reach(seats[place]!, Step.ready);
  if (phase === Phase.prepare && present(room).length > 0 && seats.every((seat) => seat.rank || isReady(seat)))
    room.until = Math.min(room.until, Math.max(room.since, now));
}

const leaving = ({ seats }: Room): Seat[] => seats.filter(({ leaves, rank }) => leaves && !rank);

/** Players who have to come by the end of the first preparation, and are waited for until then. */
export const expected = ({ mode, round, seats }: Room): Seat[] =>
  rules[mode].isAppointment && round === 1
    ? seats.filter(({ guest, hasCome, rank }) => guest.player && !hasCome && !rank)
    : [];

/** When the phase ends at the latest, unless a sleep prolongs it. */
export const lastOf = (room: Room): number =>
  room.phase === Phase.prepare && present(room).length > 0 ? room.until + LAST_SKILLS : room.until;

/**
 * When the phase ends. Nobody waits for rivals, but without any player present it lasts its full time, so that players
 * can come back.
 */
function endOf(room: Room, now: number): number {
  const { phase, round, seats, since } = room;
  if (isComputed(room)) return since;
  // The last fight has given everybody a rank, and is still being watched.
  const isLast = seats.every(({ rank }) => rank);
  const people = isLast ? seats.filter(({ guest, isAway }) => guest.player && !isAway) : present(room);
  const isDone = (seat: Seat): boolean => (phase === Phase.fight ? seat.round > round : seat.step === Step.handedIn);
  return people.length > 0 && people.every(isDone) ? Math.min(lastOf(room), now) : lastOf(room);
}

function enter(room: Room, phase: Phase, since: number, length: number): void {
  Object.assign(room, { phase, since, until: since + length });
}

/** Draws who meets whom, and opens the preparation. */
export function beginRound(room: Room, at: number): void {
  const { matches, mode, round, seats, seed } = room;
  const random = seededRandom(seed + round);
  const playing = seats.flatMap(({ rank }, i) => (rank ? [] : [i]));
  // In a match of two, both keep their sides.
  const order = seats.length === 2 ? playing : shuffle(playing, random);
  room.earlier = matches.map(({ isImage, isRightFirst, left, right }) => ({ isImage, isRightFirst, left, right }));
  room.matches = [];
  for (let i = 0; i < order.length; i += 2) {
    const isImage = i + 1 === order.length;
    const dice = rollDice(random);
    room.matches.push({
      left: order[i]!,
      right: order[isImage ? 0 : i + 1]!,
      isImage,
      dice,
      isRightFirst: dice[1] > dice[0],
      winner: null,
      loss: 0,
      baseLoss: 0,
    });
  }
  // A player who is in this round already may have bought, and keeps the step.
  for (const seat of seats) if (seat.round !== round) Object.assign(seat, { round, step: Step.prepares });
  const { introTime, prepareTime } = rules[mode];
  enter(room, Phase.prepare, at, round === 1 ? introTime + prepareTime : prepareTime);
}

/** The order to build the rows with which rivals begin, by playing earlier preparations. */
function buildingOf({ mode, seats, seed }: Room): RoundOrder {
  const { builtFrom, builtRounds, rounds } = rules[mode];
  return {
    seed,
    round: builtRounds,
    rounds,
    pairs: [],
    seats: seats.map(({ bonuses, guest, row }) => {
      const builds = !guest.player && row.length === 0;
      const { cardLevel } = guest;
      return { row, bonuses, cardLevel, sunshine: builtFrom, rounds: builds ? builtRounds : 0, talent: null };
    }),
  };
}

function orderOf(room: Room): RoundOrder {
  const { matches, mode, phase, round, seats, seed } = room;
  const { drawsLots, rounds, standsIn, talents } = rules[mode];
  if (phase === Phase.opening) return buildingOf(room);
  const { sunNum, WinSun } = roundOf(rounds, round);
  return {
    seed: seed + round,
    round,
    rounds,
    drawsLots,
    pairs: matches,
    seats: seats.map((seat, place) => {
      const { bonuses, guest, rank, row, step } = seat;
      // The sunshine is limited, since the client can report any number and then let a rival spend it.
      const sunshine = Math.min(seat.sunshine, sunNum + WinSun + MOST_EARNED);
      // A rival goes on for a player who hasn't handed in.
      const isDone = !!rank || (!!guest.player && (!standsIn || step === Step.handedIn));
      const hasBegun = !!guest.player && step >= Step.buys;
      const isReady = !!guest.player && step >= Step.ready;
      const built = row.length === 0 && !isReady ? round : 1;
      const { cardLevel } = guest;
      const brought = { talent: talents.of(room, place), pick: isDone ? null : talents.pick?.(room, place) };
      return { row, bonuses, cardLevel, sunshine, hasBegun, isReady, rounds: isDone ? 0 : built, ...brought };
    }),
  };
}

/**
 * Books all that the fights bring at once. Players are told once they have seen their fight, and from then on buy with
 * the sunshine of the next round, so it mustn't be handed out again when that round begins.
 */
function settle(room: Room, played: PlayedRound): void {
  const { matches, mode, round, seats } = room;
  const { compare, losesTogether, mostRounds, rounds, talents } = rules[mode];
  for (const [i, seat] of seats.entries()) {
    const { feats, lives, pick, result, talentSave } = seat;
    Object.assign(seat, played.seats[i], {
      feats: addFeats(feats ?? noFeats, played.seats[i]!.feats),
      talentSave: played.seats[i]!.talentSave ?? talentSave,
      pick: played.seats[i]!.pick ?? pick,
      before: { lives, result },
      sunshine: roundOf(rounds, round + 1).sunNum,
    });
  }
  for (const [i, match] of matches.entries()) settleFight(room, match, played.fights[i]!);
  talents.settle?.(room);
  const playing = seats.filter(({ rank }) => !rank);
  const fallen = playing.filter(({ lives }) => lives <= 0 || round >= mostRounds);
  const order = compare ?? ((a: Seat, b: Seat) => a.before.lives - b.before.lives);
  fallen.sort((a, b) => a.lives - b.lives || order(a, b) || isPlayers(a) - isPlayers(b));
  giveRanks(room, fallen);
  const fellTogether = fallen.length === playing.length && fallen.every((seat) => isLevel(seat, fallen[0]!));
  if (losesTogether && fellTogether) for (const seat of fallen) seat.rank = seats.length;
}

const isLevel = (a: Seat, b: Seat): boolean => Math.max(0, a.lives) === Math.max(0, b.lives);

/** For sorting: among seats that are otherwise equal, rivals get the worse ranks. */
const isPlayers = ({ guest }: Seat): number => Number(!!guest.player);

function settleFight({ mode, round, seats }: Room, match: Match, fought: PlayedRound['fights'][number]): void {
  const { loss, rounds } = rules[mode];
  const { WinSun, deadLose, faildLose } = roundOf(rounds, round);
  const { survivors, winner } = fought;
  match.winner = winner;
  match.baseLoss = winner === null ? deadLose : faildLose;
  match.loss = winner === null ? deadLose : loss(round, survivors);
  for (const place of fighters(match)) {
    const seat = seats[place]!;
    seat.result = winner === null ? SeatResult.drawn : winner === place ? SeatResult.won : SeatResult.lost;
    if (winner === place) seat.sunshine += WinSun;
    else if (!seat.rank) seat.lives -= match.loss;
  }
}

/**
 * Gives `ending` the worst ranks that are left, the first seat the worst. When only rivals or a single seat remain,
 * these get their ranks, too.
 */
function giveRanks({ seats }: Room, ending: readonly Seat[]): void {
  if (ending.length === 0) return;
  const playing = (): Seat[] => seats.filter(({ rank }) => !rank);
  for (const seat of ending) seat.rank = playing().length;
  const rest = playing().sort((a, b) => a.lives - b.lives);
  if (rest.length > 1 && rest.some(({ guest }) => guest.player)) return;
  for (const seat of rest) seat.rank = playing().length;
}
