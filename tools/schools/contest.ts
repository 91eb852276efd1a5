import { sheets } from '#content/sheets';
import { seededRandom } from '#engine';
import { playRun } from '#localserver/rivals/playRun';
import type { Stand } from '#localserver/rivals/RobotAdventure';
import { plans } from '#localserver/rivals/styles';
import { Battle } from '#src/battle/core/Battle';
import { Fight } from '#src/battle/core/Fight';
import { plainWorld } from '#src/battle/core/plainWorld';
import { battleTables } from '#src/battle/core/tables';
import { kinds } from '#src/battle/plants/kinds';
import { giveBonuses } from '#src/battle/run/bonuses';
import { RoundResult } from '#src/enums/RoundResult';
import { shareOf } from '../balance/strength';
import { LEVEL } from './players';

const tables = battleTables(sheets);
/** Rows of each plan; the round after which they fight; each row meets every eleventh row of the others. */
const ROWS = 40;
const ROUND = 10;
const EACH = 11;

function fight(left: Stand, right: Stand, seed: number): number {
  const battle = new Battle(plainWorld({ tables, kinds, random: seededRandom(seed) }));
  for (const [side, { bonuses, row }] of [
    [battle.left, left],
    [battle.right, right],
  ] as const) {
    giveBonuses(side, bonuses);
    battle.setRow(row, side === battle.left);
  }
  let result = RoundResult.drawn as RoundResult;
  new Fight(battle).start((how) => {
    result = how;
  });
  battle.clock.finish();
  battle.destroy();
  return shareOf(result);
}

/** The share of fights that each plan wins against those of other schools, all after ten rounds. */
export function contest(first: number): number[] {
  const rows = plans.map((_, style) =>
    Array.from({ length: ROWS }, (_, i) => playRun({ rival: style, level: LEVEL }, first + i)[ROUND - 1]!),
  );
  return plans.map(({ school }, style) => {
    const others = plans.flatMap((plan, i) => (plan.school === school ? [] : rows[i]!));
    const results = rows[style]!.flatMap((own, i) =>
      others
        .filter((_, k) => (k + i) % EACH === 0)
        .map((other, k) => (k % 2 ? fight(own, other, i + k) : 1 - fight(other, own, i + k))),
    );
    return results.reduce((sum, result) => sum + result, 0) / results.length;
  });
}
