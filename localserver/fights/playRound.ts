import { seededRandom } from '#engine';
import type { Battle } from '#src/battle/core/Battle';
import { plainWorld } from '#src/battle/core/plainWorld';
import { matchFight, recordFight } from '#src/battle/core/record/computeFight';
import type { World } from '#src/battle/core/World';
import { kinds } from '#src/battle/plants/kinds';
import { bonusesOf, giveBonuses } from '#src/battle/run/bonuses';
import { arenaTalent } from '#src/battle/talents/arenaSaves';
import type { Plan, Prepared } from '../rivals/Plan';
import { prepare } from '../rivals/prepare';
import { unfought, untouched } from './computeRound';
import { FeatCounter } from './feats';
import { leanRow } from './leanRow';
import type { Fought, Pair, PlayedRound, RoundOrder, SeatAfter } from './RoundOrder';
import { tables } from './tables';

/** All preparations and fights of a round. One broken row spoils neither the other seats nor the other fights. */
export function playRound(order: RoundOrder): PlayedRound {
  const { pairs, round, rounds, seats, seed } = order;
  const after = seats.map((seat, i): SeatAfter => {
    const prepared = orElse<Prepared>(untouched(seat), () => prepare(seat, rounds, round, seed + i));
    const { bonuses, pick, row, talentSave } = prepared;
    return { ...untouched({ bonuses, row: leanRow(row) }), talentSave, pick };
  });
  const world = plainWorld({ tables, kinds, random: seededRandom(seed) });
  const fights = pairs.map((pair) => orElse(unfought(order, pair), () => fight(world, pair, seats, after)));
  return { seats: after, fights };
}

function orElse<T>(otherwise: T, work: () => T): T {
  try {
    return work();
  } catch (error) {
    console.error('a fight could not be computed', error);
    return otherwise;
  }
}

const dead = (battle: Battle, isLeft: boolean) =>
  new Set(battle.side(isLeft).buyedPlants.filter((unit) => unit?.isDie));

function fight(world: World, pair: Pair, seats: readonly Plan[], after: SeatAfter[]): Fought {
  const { isImage, isRightFirst, left, right } = pair;
  const [a, b] = [after[left]!.fought, after[right]!.fought];
  const [leftTalent, rightTalent] = [left, right].map((seat) => arenaTalent(after[seat]!.pick) ?? seats[seat]!.talent);
  const feats = new FeatCounter();
  const course = matchFight({ ...world, tell: feats.tell }, a.row, b.row, { leftTalent, rightTalent, isRightFirst });
  const { battle } = course;
  giveBonuses(battle.left, a.bonuses);
  giveBonuses(battle.right, b.bonuses);
  const record = recordFight(course);
  const winner = record.battle_result === 1 ? left : record.battle_result === 0 ? right : null;
  const survivors = winner === null ? [] : battle.getAlivePlants(winner === left);
  const fought = { record, winner, survivors: survivors.map((unit) => unit.getCfgInfo().rank) };
  const fallen = { left: dead(battle, true), right: dead(battle, false) };
  for (const side of isImage ? (['left'] as const) : (['left', 'right'] as const)) {
    const own = battle[side];
    own.clearTempPlant();
    const seat = side === 'left' ? left : right;
    after[seat] = {
      ...after[seat]!,
      row: leanRow(own.buyedPlants.map((unit, place) => unit?.changeToServeData(place) ?? null)),
      bonuses: bonusesOf(own),
      kills: fallen[side === 'left' ? 'right' : 'left'].size,
      fallen: own.buyedPlants.flatMap((unit, place) => (fallen[side].has(unit) ? [place] : [])),
      feats: feats[side],
    };
  }
  battle.destroy();
  return fought;
}
