import { expect, test } from 'vitest';
import { missionLayers } from '#content/modes/missions';
import { serverTables } from '#content/serverTables';
import { sheets } from '#content/sheets';
import { shelves } from '#content/shop/randomShop';
import { EAwardType } from '#src/enums/EAwardType';
import { ERewardTypes } from '#src/enums/rewards';
import { EShopType } from '#src/enums/states';
import { type ServerReward, toServerReward } from '#src/framework/data/rewards';
import type { GoodsReward } from '#src/tables/server/index';
import { itemSouce } from '#src/ui/popups/ways/itemWays';

const { meleeBookConfig, pveRewardNew2Config, pvpExchangeConfig, shopConfig, taskConfig } = serverTables;
const sold = (place: EShopType) =>
  shopConfig.filter(({ shopType }) => shopType === place).flatMap((row) => [...row.reward, ...row.dailyReward]);
const book = meleeBookConfig.rewardsConfig.flatMap((row) => [row.freeRewardInfo, row.payRewardInfo ?? []].flat());
const item = (itemId: number): GoodsReward => ({ itemType: ERewardTypes.props, itemId, itemNum: 1 });

/** What players can get at each place that tables name as a source. Events are missing here, since they come and go. */
const places: Readonly<Record<string, readonly (GoodsReward | ServerReward)[]>> = {
  商店特惠: [...sold(EShopType.offers), ...book],
  商店充值: sold(EShopType.recharge),
  钻石商店: sold(EShopType.diamonds),
  随机商店: shelves.flat().map(({ reward }) => reward),
  乱斗通行证: book,
  探险: missionLayers.flatMap(({ reward, reward1 }) => [...reward, ...reward1]),
  乱斗模式: pveRewardNew2Config.flatMap((row) => row.rewardInfoBeans),
  任务: taskConfig.flatMap((row) => row.requirementAndReward.map(({ rewardType }) => item(rewardType))),
  竞技场: [
    ...pvpExchangeConfig.map((row) => row.rewardInfoBean),
    // What matches bring.
    ...[EAwardType.pvpGold, EAwardType.PVPLEVEL].map(item),
  ],
};
/** Items and emojis: both name the places at which they are found. */
const things = [
  ...serverTables.itemConfig.map(({ itemId, itemName, way }) => {
    return { kinds: [ERewardTypes.props, ERewardTypes.randomDrawCard], id: itemId, name: itemName, way };
  }),
  ...sheets.Emoji_EmojiClient.map(({ EmojiSource, id, Name }) => {
    return { kinds: [ERewardTypes.emote], id, name: Name, way: EmojiSource };
  }),
];

test('every place that is named as a source of an item or an emoji really offers it', () => {
  const astray = things.flatMap(({ id, kinds, name, way }) =>
    String(way)
      .split('|')
      .map((number) => itemSouce[Number(number)] ?? '无')
      .filter((place) => place !== '无' && place !== '运营活动')
      .filter((place) => {
        const rewards = (places[place] ?? []).map(toServerReward);
        return !rewards.some((each) => kinds.includes(each.rewardType) && each.detailRewardType === id);
      })
      .map((place) => `${name}: ${place}`),
  );
  expect(astray).toEqual([]);
});
