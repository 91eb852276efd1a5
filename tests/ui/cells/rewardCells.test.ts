import { expect, test } from 'vitest';
import prefab from '#assets/resPreLoad/prefabs/rewardItem/rewardItemNew';
import { instantiate } from '#engine';
import { ERewardTypes } from '#src/enums/rewards';
import { RewardItemNew } from '#src/ui/cells/RewardItemNew';
import { initRewadItem } from '#src/ui/cells/rewardCells';
import { serveBundles } from '#tests/kit/bundles';
import { cardWorld } from '#tests/ui/cardWorld';

const gold = { type: ERewardTypes.props, rewardID: 2, num: 5 };

test('a reward cell is used again, while any other node is left alone', async () => {
  cardWorld();
  serveBundles({ 'resPreLoad/prefabs/rewardItem/rewardItemNew': prefab });
  const cell = await initRewadItem(gold, instantiate({ name: 'old' }), 7);
  expect(cell?.getComponent(RewardItemNew)).toMatchObject({ data: gold, _nodeId_: 7 });
  expect(await initRewadItem({ ...gold, num: 6 }, cell)).toBe(cell);
});

test('without its prefab there is no cell', async () => {
  cardWorld();
  serveBundles({});
  expect(await initRewadItem(gold)).toBeNull();
});
