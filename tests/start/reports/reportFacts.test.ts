import { expect, test } from 'vitest';
import { ActionPlant } from '#src/enums/ActionPlant';
import { ReportDef } from '#src/framework/logger/ReportDef';
import { reportFacts } from '#src/start/reports/reportFacts';
import { runWorld } from '#tests/battle/run/fixture';

test('reports name the units that stand against each other', async () => {
  const { hub, stand } = await runWorld({ upper: { reportFacts } });
  hub.resetGameData();
  stand([null, 'apple', 'nut']);
  stand(['hg'], false);
  const { apple, hg, nut } = ActionPlant;
  expect([1, 2].map((side) => ReportDef.getChallengePlantStuckDes(side))).toEqual([`${apple}-${nut}`, `${hg}`]);
});
