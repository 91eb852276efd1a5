import { expect, test } from 'vitest';
import { giftCodes } from '#content/giftCodes';
import { serverTables } from '#content/serverTables';
import type { Account } from '#localserver/accounts/Account';
import { GoodsId } from '#src/enums/GoodsId';
import { ERewardTypes, RoadWay } from '#src/enums/rewards';
import { FoodType } from '#src/enums/skill';
import { PlantRareType } from '#src/tables/rows/rarities';
import { gameServer } from '#tests/kit/gameServer';

test('a permanent reward that the player already has is paid in coins, wherever it comes from', () => {
  const { answer, own } = gameServer(Date.now);
  const rare = serverTables.cardConfig.find(({ choose, quality }) => choose && quality === PlantRareType.rare)!.id;
  const { pifeng, goldenbellcover } = FoodType;
  own((account) => {
    const { bought, passes } = account.secrets;
    account.headBoxes.push('103');
    account.pvpTalentIds.push('18', '23');
    account.fightItemIds.push(pifeng, goldenbellcover);
    Object.assign(account, { userCupNum: 250, userMaxCupNum: 250 });
    bought[GoodsId.trophyGuide] = 1;
    Object.assign(passes.adventure!, { level: 20, paid: 1 });
  });
  const coins = (path: string, body: object): number => {
    const before = (own(() => {}) as Account).arenaCoin;
    const reply = answer(path, body);
    expect(reply).toMatchObject({ error: 0 });
    return (own(() => {}) as Account).arenaCoin - before;
  };
  const luxury = { index: 302, configId: rare };
  const { indent } = answer('shop/generateOrderV1', luxury) as { indent: string };
  expect(coins('shop/shopBuyV1', { ...luxury, cpOrderNo: indent, sessionKey: '' })).toBe(3 * 300);
  expect(coins('meleeBook/getRewardsV1', { collectionMethod: 1, rewardId: 0 })).toBe(300);
  const tier = serverTables.pveScoreConfig.find(({ levelAward }) => levelAward === 250)!;
  expect(coins('cup/getCupFreeRewardV2', { id: tier.level, rewardId: RoadWay.guide })).toBe(300);
  const [code] = [...giftCodes].find(([, { rewards }]) =>
    rewards.some(({ itemType }) => itemType === ERewardTypes.headBox),
  )!;
  expect(coins('giftCode/getGiftCodeRewardV1', { gameId: 1, code })).toBe(300);
});
