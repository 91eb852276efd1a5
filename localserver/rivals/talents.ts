import { giveTalent, type TalentName, type TalentRecord } from '#src/battle/talents/matchTalents';
import type { Plant } from '#src/battle/units/Plant';
import { ROW_SIZE } from '#src/battle/units/records';
import { eatCan } from './plainPlayer';
import type { Shopper } from './Shopper';

/** The units of the row, the weakest first. */
const row = ({ battle }: Shopper): Plant[] => battle.getAlivePlants().sort((a, b) => a.strength - b.strength);

/** The unit on which a plain player uses the talent now; null to use it without a unit, undefined to wait. */
type Use = (run: Shopper) => Plant | null | undefined;

/** The round from which on the row is worth using a talent. */
const LATE = 5;

/** Uses the talent from round `LATE` on. Before, the row still has gaps, and sunshine is spent on plants. */
const whenRich: Use = ({ round }) => (round < LATE ? undefined : null);

/**
 * Talents that are used before the shop. The one that copies the opponent's plants isn't used: copies would only
 * disturb a plain player's plan.
 */
const first: { readonly [T in TalentName]?: Use } = {
  guanTouDaShi: whenRich,
  feiLiaoZhiZaoShang: whenRich,
  zhiWuDaJiSi: ({ battle, round }) => (round < LATE || battle.left.talent!.state.count > 0 ? undefined : null),
  guoKeZhuanHuaZhe: (run) => row(run).findLast((unit) => !unit.isHaveGuoKe_forever),
  yiHunDaFa: (run) => (row(run).length === ROW_SIZE ? row(run).find((unit) => !unit.isSuperPlant()) : undefined),
};
/** Talents that are used once the row stands. */
const last: { readonly [T in TalentName]?: Use } = {
  jinSeChuanShuo: (run) => (run.round < LATE ? undefined : row(run).findLast((unit) => !unit.isSuperPlant())),
};

function use(run: Shopper, uses: typeof first): void {
  const { left } = run.battle;
  const unit = left.talent && uses[left.talent.state.name]?.(run);
  if (!left.talent || unit === undefined) return;
  left.useTalent(unit ?? undefined);
  run.settle();
}

export const useBefore = (run: Shopper): void => use(run, first);
export const useAfter = (run: Shopper): void => use(run, last);

/** Picks a talent of the arena. Cans that it brings are eaten before the shop, disguises after it. */
export function pick(run: Shopper, talent: TalentRecord): void {
  const { battle } = run;
  giveTalent(battle, true, talent);
  battle.left.useTalent();
  run.settle();
  for (const place of battle.left.guanTouFoods.keys()) eatCan(run, place, true);
  run.settle();
}
