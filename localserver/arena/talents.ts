import { sheets } from '#content/sheets';
import { seededRandom } from '#engine';
import { type ArenaTalentSave, arenaTalent, isTalentOver } from '#src/battle/talents/arenaSaves';
import type { TalentRecord } from '#src/battle/talents/matchTalents';
import { levelNumbers } from '#src/battle/talents/numbers';
import { battleTalentID } from '#src/enums/talents';
import { shuffle } from '#src/framework/data/random';
import { SeatResult } from '#src/network/messages/rooms';
import { opponentOf, type Room, type Seat, type TalentOffer } from '../rooms/Room';
import type { SeatTalents } from '../rooms/rules';

const table = sheets.battle1V1Talent_battle1v1Talent;
const OFFERED = 3;

/** The talents that a player may be offered, from the levels that are unlocked. */
export const offersFrom = (levels: ReadonlyMap<number, number>, most: number): TalentOffer[] =>
  [...levels].map(([id, level]) => ({ id, lv: Math.min(level, most) }));

/** Rivals have them all. */
export const rivalOffers = (most: number): TalentOffer[] => table.map(({ id }) => ({ id, lv: most }));

/** The talents offered in a round. The offer stays the same, however often it is asked for. */
export function offerOf({ round, seats, seed }: Room, place: number): readonly TalentOffer[] {
  const { talents = [] } = seats[place]!.guest;
  return shuffle([...talents], seededRandom(seed + 101 * round + place)).slice(0, OFFERED);
}

/** The seat's talent for the client, with what only the server knows. Its rounds count from 0. */
export function talentTold({ round }: Room, seat: Seat): ArenaTalentSave | null {
  const { kills, pick, result, stolen } = seat;
  if (!pick) return null;
  return {
    ...pick,
    luncher: isTalentOver(pick, round - 1),
    lastBattleResult: Number(result === SeatResult.won),
    killNum: kills,
    ...(stolen > 0 && { stealSum: stolen, rivalRound: round - 1 }),
  };
}

/**
 * A player's talent works in the fight of the round in which it was picked. A rival's works until it is over, since it
 * may still have to pay out before the next one is picked.
 */
function talentInFight(room: Room, place: number): TalentRecord | null {
  const seat = room.seats[place]!;
  const told = talentTold(room, seat);
  const works = seat.guest.player ? told?.round === room.round - 1 : !told?.luncher;
  return works ? arenaTalent(told) : null;
}

function pick(room: Room, place: number): TalentRecord | null {
  const [offer] = offerOf(room, place);
  return offer ? arenaTalent({ ...offer, round: room.round - 1, param: null, luncher: false }) : null;
}

/** A thief's talent that was picked in this round takes sunshine from the opponent for the next one. */
function steal({ matches, round, seats }: Room): void {
  for (const [place, seat] of seats.entries()) {
    const thief = seats[opponentOf(matches, place)]?.pick;
    const steals = thief?.id === battleTalentID.qgqs && thief.round === round - 1;
    const row = table.find(({ id }) => id === thief?.id);
    const sunshine = steals ? (levelNumbers(row, thief.lv)[0] ?? 0) : 0;
    // A player with a talent is told of the theft along with it, and the client subtracts the sunshine.
    const isTold = !!seat.guest.player && !!seat.pick;
    seat.stolen = isTold ? sunshine : 0;
    if (!isTold) seat.sunshine = Math.max(0, seat.sunshine - sunshine);
  }
}

export const arenaTalents: SeatTalents = { of: talentInFight, pick, settle: steal };

const countOf = (value: unknown): number => (Number.isInteger(value) && (value as number) > 0 ? (value as number) : 0);

function readParam(param: unknown): ArenaTalentSave['param'] {
  if (typeof param !== 'object') return typeof param === 'number' ? countOf(param) : null;
  if (!param) return null;
  const { addShield, costSunshine, plant } = param as Record<string, unknown>;
  return { plant: countOf(plant), costSunshine: countOf(costSunshine), addShield: countOf(addShield) };
}

/**
 * Reads what a player reports of the talent: the one picked before, with its progress, or a new one from the offer of
 * this round. Null for any other.
 */
export function readPick(room: Room, place: number, given: Partial<ArenaTalentSave> | null): ArenaTalentSave | null {
  const { pick } = room.seats[place]!;
  const { id = 0, lv = 0, round = -1 } = given ?? {};
  const isOwn = pick?.id === id && pick.lv === lv && pick.round === round;
  const isFree = pick?.round !== round && round === room.round - 1;
  const isOffered = isFree && offerOf(room, place).some((offer) => offer.id === id && offer.lv === lv);
  if (!isOwn && !isOffered) return null;
  return { id, lv, round, param: readParam(given?.param), luncher: given?.luncher === true };
}
