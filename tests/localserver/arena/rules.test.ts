import { expect, test } from 'vitest';
import { offerOf, talentTold } from '#localserver/arena/talents';
import { noFeats } from '#localserver/fights/feats';
import type { PlayedRound } from '#localserver/fights/RoundOrder';
import { advance, beginRound } from '#localserver/rooms/advance';
import { type Guest, newSeat, Phase, type Room, Step } from '#localserver/rooms/Room';
import { reportSunshine } from '#localserver/rooms/reports';
import type { ArenaTalentSave } from '#src/battle/talents/arenaSaves';
import { battleTalentID } from '#src/enums/talents';
import { SECOND } from '#src/framework/data/TimeUtils';

const { qgqs, rrzt, tjxj } = battleTalentID;

const guest = (name: string, isRival = false): Guest => ({
  id: name,
  name,
  avatar: '',
  headBox: 101,
  score: 0,
  cardLevel: 1,
  pass: 0,
  talent: 0,
  player: isRival ? null : ['1', name, '1'],
  talents: [1, 2, 3, 4, 5].map((id) => ({ id, lv: 1 })),
});

function match(isRival = false): Room {
  const seats = [guest('a'), guest('b', isRival)].map((each) => newSeat(each, 5, 10));
  const room: Room = {
    id: '1',
    mode: 'arena',
    seed: 1,
    round: 1,
    phase: Phase.prepare,
    since: 0,
    until: 0,
    seats,
    matches: [],
    earlier: [],
  };
  beginRound(room, 0);
  return room;
}

const pick = (id: number, round = 0): ArenaTalentSave => ({ id, round, lv: 1, param: null, luncher: false });

/** Returns the room after a round with this winner, as if a thread had computed its fight. */
function fought(room: Room, winner: number | null, feats = noFeats): Room {
  const played: PlayedRound = {
    seats: room.seats.map(({ bonuses, row }) => ({
      row,
      bonuses,
      fought: { row, bonuses },
      kills: 0,
      fallen: [],
      feats,
      talentSave: null,
      pick: null,
    })),
    fights: [{ record: { action_list: [], battle_result: 2 }, winner, survivors: [] }],
  };
  return advance({ ...room, phase: Phase.called }, 0, played).room;
}
const nextRound = (room: Room): Room => {
  for (const seat of room.seats) seat.round = room.round + 1;
  return advance(room, 0).room;
};

test('the deeds of a player’s units are added up over all rounds', () => {
  const feats = { withered: 1, shellsBroken: 2, flowerHarm: 30 };
  const room = nextRound(fought(match(), 0, feats));
  expect(fought(room, 1, feats).seats[0]!.feats).toEqual({ withered: 2, shellsBroken: 4, flowerHarm: 60 });
});

test('stolen sunshine is reported once, or taken at once from a player without a talent', () => {
  const room = match();
  room.seats[0]!.pick = pick(qgqs);
  room.seats[1]!.pick = pick(rrzt);
  const next = nextRound(fought(room, 0));
  const victim = next.seats[1]!;
  expect(talentTold(next, victim)).toMatchObject({ id: rrzt, stealSum: 2, rivalRound: 1, lastBattleResult: 0 });
  reportSunshine(victim, 8);
  expect(talentTold(next, victim)).not.toHaveProperty('stealSum');

  room.seats[1]!.pick = null;
  expect(fought(room, 0).seats[1]).toMatchObject({ sunshine: 8, stolen: 0 });
});

test('a talent that has missed its moment is spent when the round ends', () => {
  const room = match();
  room.seats[0]!.pick = pick(tjxj);
  expect(talentTold(room, room.seats[0]!)!.luncher).toBe(false);
  const next = nextRound(fought(room, null));
  expect(talentTold(next, next.seats[0]!)!.luncher).toBe(true);
});

test('the offer of a round doesn’t change, and has three different talents', () => {
  const room = match();
  const offer = offerOf(room, 0);
  expect(new Set(offer.map(({ id }) => id)).size).toBe(3);
  expect(offerOf(structuredClone(room), 0)).toEqual(offer);
  const others = [2, 3, 4].map((round) => offerOf({ ...room, round }, 0));
  expect(others).not.toEqual([offer, offer, offer]);
});

test('a player who returns from the fight first keeps the preparation that they have begun', () => {
  const room = fought(match(), 0);
  Object.assign(room.seats[0]!, { round: 2, step: Step.buys });
  const next = advance(room, room.until).room;
  expect(next.seats.map(({ round, step }) => [round, step])).toEqual([
    [2, Step.buys],
    [2, Step.prepares],
  ]);
});

test('once both are ready, their last skills have fifteen seconds', () => {
  const room = match(true);
  const early = advance(room, 4 * SECOND);
  expect(early.room.seats[1]!.step).toBe(Step.prepares);
  expect(early.due).toBeLessThanOrEqual(15 * SECOND);
  room.seats[0]!.step = Step.ready;
  const { due, room: ready } = advance(room, 15 * SECOND);
  expect([ready.seats[1]!.step, ready.phase, due]).toEqual([Step.ready, Phase.prepare, 30 * SECOND]);
  expect(advance(ready, 30 * SECOND).room.phase).toBe(Phase.called);
});

test.each([
  ['finals', Step.ready, 4, 1],
  ['finals', Step.handedIn, 4, 0],
  ['finals', Step.ready, 0, 1],
  ['arena', Step.ready, 4, 0],
] as const)(
  'in the finals, unlike in the arena, a rival finishes the preparation of absent players: %s, step %i, %i sunshine',
  (mode, step, sunshine, rounds) => {
    const room: Room = { ...match(), mode, phase: Phase.called };
    Object.assign(room.seats[0]!, { step, sunshine });
    expect(advance(room, 0).wants!.seats[0]!.rounds).toBe(rounds);
  },
);

test('players who fall in the same round have both lost', () => {
  const room = match();
  Object.assign(room, { round: 6 });
  for (const seat of room.seats) seat.lives = 1;
  expect(fought(room, null).seats.map(({ rank }) => rank)).toEqual([2, 2]);
  expect(fought(room, 1).seats.map(({ rank }) => rank)).toEqual([2, 1]);
});
