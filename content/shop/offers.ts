import { EAwardType } from '#src/enums/EAwardType';
import { ERewardTypes } from '#src/enums/rewards';
import { PlantRareType } from '#src/tables/rows/rarities';
import type { CustomizedRow, GoodsReward, TriggerPackRow } from '#src/tables/server/index';
import { anyPlant, items, toServerReward } from '../rewards/rewards';

const { JEWEL, GOLD, GOLDSEE, VIT, DiamondOneDrawTicket, DiamondTenDrawTicket } = EAwardType;
const { ordinary, rare, superRare } = PlantRareType;
const EVERY_TIER = [1, 2, 3, 4, 5, 6];

/** A pack of which the player takes one reward, for yuan and some hours. Plants are picked among those of a quality. */
const choosePack = (group: number, name: string, payNum: number, time: number, rewards: GoodsReward[]) =>
  rewards.map(
    (reward, i): CustomizedRow => ({
      id: 2000 + group * 10 + i,
      group,
      name,
      goodsInfo: name,
      payNum,
      time,
      rewards: [reward],
      ranks: reward.itemType === ERewardTypes.card ? EVERY_TIER : [],
    }),
  );

export const customizedConfig: readonly CustomizedRow[] = [
  ...choosePack(1, '自选小礼包', 6, 24, [
    anyPlant(ordinary, 20),
    ...items([JEWEL, 180], [GOLD, 10_000], [GOLDSEE, 20]),
  ]),
  ...choosePack(2, '自选礼包', 30, 24, [
    anyPlant(rare, 12),
    anyPlant(ordinary, 100),
    ...items([JEWEL, 900], [GOLD, 50_000], [DiamondOneDrawTicket, 10]),
  ]),
  ...choosePack(3, '自选豪华礼包', 68, 48, [
    anyPlant(superRare, 3),
    anyPlant(rare, 30),
    ...items([JEWEL, 2000], [DiamondTenDrawTicket, 2]),
  ]),
];

interface Recommended {
  quality: PlantRareType;
  name: string;
  /** A small pack and a large one, in yuan. */
  prices: readonly [number, number];
  copies: readonly [number, number];
}

const recommended: readonly Recommended[] = [
  { quality: ordinary, name: '普通', prices: [3, 6], copies: [10, 25] },
  { quality: rare, name: '稀有', prices: [6, 18], copies: [3, 10] },
  { quality: superRare, name: '超稀有', prices: [30, 68], copies: [1, 3] },
];

/** For a plant that the server recommends; the tens of the id are the plant's quality. */
export const triggerPackConfig: readonly TriggerPackRow[] = recommended.flatMap(({ quality, name, prices, copies }) =>
  prices.map((price, i) => {
    const title = `${name}精灵${i === 0 ? '推荐' : '豪华'}礼包`;
    return {
      id: 3000 + quality * 10 + i,
      name: title,
      goodsInfo: title,
      price,
      payNum: price,
      rewardCardNum: copies[i]!,
      rewardInfoBeans: items([GOLD, price * 500], [JEWEL, price * 10], [VIT, 10]).map(toServerReward),
    };
  }),
);
