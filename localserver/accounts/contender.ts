import { BattleResult } from '#src/network/messages/requests/cup';
import { chanceOf } from '../chance';
import { type Contender, contenderFor } from '../rivals/contenders';
import type { Account } from './Account';

/** The rival whom the player would meet in the next round of the run. */
export function contenderOf({ secrets: { run, rung } }: Account): Contender | null {
  if (!run) return null;
  const { level, luck, results } = run;
  const count = (result: BattleResult): number => results.filter((one) => one === result).length;
  const form = {
    wins: count(BattleResult.win),
    losses: count(BattleResult.loss),
    draws: count(BattleResult.draw),
    level,
    rung,
  };
  return contenderFor(form, chanceOf(`${luck}/${results.length}`));
}
