import { giveTalent, type TalentName, type TalentRecord } from '#src/battle/talents/matchTalents';
import type { Plant } from '#src/battle/units/Plant';
import { eatCan, strength } from './plainPlayer';
import type { Shopper } from './Shopper';

/** From the weakest on. */
const row = ({ battle }: Shopper): Plant[] => battle.getAlivePlants().sort((a, b) => strength(a) - strength(b));

/** For whom a plain player uses his talent now; null for nobody, undefined for not now. */
type Use = (run: Shopper) => Plant | null | undefined;

const ROW = 5;
/** The row is worth it from this round on. */
const LATE = 5;

/** As long as the row has gaps, sunshine is for plants. */
const whenRich: Use = ({ round }) => (round < LATE ? undefined : null);

/** Before the shop. Copies of the opponent's plants would only disturb a plain player's plan. */
const first: { readonly [T in TalentName]?: Use } = {
  guanTouDaShi: whenRich,
  feiLiaoZhiZaoShang: whenRich,
  zhiWuDaJiSi: ({ battle, round }) => (round < LATE || battle.left.talent!.state.count > 0 ? undefined : null),
  guoKeZhuanHuaZhe: (run) => row(run).findLast((unit) => !unit.isHaveGuoKe_forever),
  yiHunDaFa: (run) => (row(run).length === ROW ? row(run).find((unit) => !unit.isSuperPlant()) : undefined),
};
/** Once the row stands. */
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

/** Picks a talent of the arena. Whoever shall gain by its can eats it before the shop, others after it. */
export function pick(run: Shopper, talent: TalentRecord): void {
  const { battle } = run;
  giveTalent(battle, true, talent);
  battle.left.useTalent();
  run.settle();
  for (const place of battle.left.guanTouFoods.keys()) eatCan(run, place, true);
  run.settle();
}
