import { EAwardType } from '#src/enums/EAwardType';
import { toServerReward } from '#src/framework/data/rewards';
import type { ProficientRow } from '#src/tables/server/index';
import { items } from '../rewards/rewards';

const { GOLD, JEWEL, GOLDSEE } = EAwardType;

/** Points that a step takes beyond the one before, a point for each fight won, and what it gives. */
const steps: readonly [points: number, ...rewards: Parameters<typeof items>][] = [
  [10, [GOLD, 200]],
  [20, [GOLD, 500], [GOLDSEE, 5]],
  [40, [JEWEL, 20]],
  [80, [GOLD, 1500], [GOLDSEE, 10]],
  [150, [JEWEL, 60]],
];

export const proficientConfig: readonly ProficientRow[] = steps.map(([proficientNum, ...rewards], i) => ({
  id: i + 1,
  proficientNum,
  rewardInfoBeans: items(...rewards).map(toServerReward),
}));
