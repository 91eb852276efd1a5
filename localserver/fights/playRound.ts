import { sheets } from '#content/sheets';
import { seededRandom } from '#engine';
import type { Battle } from '#src/battle/core/Battle';
import { Fight } from '#src/battle/core/Fight';
import { plainWorld } from '#src/battle/core/plainWorld';
import { recordFight, serverBattle } from '#src/battle/core/record/computeFight';
import { battleTables } from '#src/battle/core/tables';
import type { World } from '#src/battle/core/World';
import { kinds } from '#src/battle/plants/kinds';
import { bonusesOf, giveBonuses } from '../rivals/bonuses';
import type { Board } from '../rivals/Plan';
import { prepare } from '../rivals/prepare';
import { leanRow } from './leanRow';
import type { Fought, Pair, PlayedRound, RoundOrder, SeatAfter } from './RoundOrder';

const tables = battleTables(sheets);

/** All preparations and fights of a round. One broken row spoils neither the other seats nor the other fights. */
export function playRound({ pairs, round, rounds, seats, seed }: RoundOrder): PlayedRound {
  const boards = seats.map((seat, i): Board => {
    const { bonuses, row } = orElse(seat, () => prepare(seat, rounds, round, seed + i));
    return { bonuses, row: leanRow(row) };
  });
  const after = boards.map((board): SeatAfter => ({ ...board, fought: board, kills: 0, fallen: [] }));
  const world = plainWorld({ tables, kinds, random: seededRandom(seed) });
  const failed: Fought = { record: null, winner: null, survivors: [] };
  return { seats: after, fights: pairs.map((pair) => orElse(failed, () => fight(world, pair, after))) };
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

function fight(world: World, { isImage, left, right }: Pair, after: SeatAfter[]): Fought {
  const [a, b] = [after[left]!.fought, after[right]!.fought];
  const battle = serverBattle(world, a.row, b.row);
  giveBonuses(battle.left, a.bonuses);
  giveBonuses(battle.right, b.bonuses);
  const record = recordFight(new Fight(battle));
  const winner = record.battle_result === 1 ? left : record.battle_result === 0 ? right : null;
  const survivors = winner === null ? [] : battle.getAlivePlants(winner === left);
  const fought = { record, winner, survivors: survivors.map((unit) => unit.getCfgInfo().rank) };
  const fallen = { left: dead(battle, true), right: dead(battle, false) };
  for (const side of isImage ? (['left'] as const) : (['left', 'right'] as const)) {
    const own = battle[side];
    own.clearTempPlant();
    const seat = side === 'left' ? left : right;
    after[seat] = {
      row: leanRow(own.buyedPlants.map((unit, place) => unit?.changeToServeData(place) ?? null)),
      bonuses: bonusesOf(own),
      fought: after[seat]!.fought,
      kills: fallen[side === 'left' ? 'right' : 'left'].size,
      fallen: own.buyedPlants.flatMap((unit, place) => (fallen[side].has(unit) ? [place] : [])),
    };
  }
  battle.destroy();
  return fought;
}
