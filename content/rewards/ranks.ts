import { EAwardType } from '#src/enums/EAwardType';
import { toServerReward } from '#src/framework/data/rewards';
import type { RankRewardRow, WeekPackRow } from '#src/network/messages/requests/areaRank';
import type { GoodsReward } from '#src/tables/server/index';
import { weekGoods } from '../shop/weekGoods';
import { type Letter, letter } from './mails';
import { items } from './rewards';

const { GOLD, GOLDSEE, JEWEL, SUNCARD } = EAwardType;

/**
 * Places, and the factors on their rewards. None is higher than `NEXT_PART`, the step from one part of the road to the
 * next: nobody shall gain by staying low.
 */
const places: readonly (readonly [rank: string, worth: number])[] = [
  ['1', 1.4],
  ['2', 1.35],
  ['3', 1.3],
  ['4|10', 1.2],
  ['11|30', 1.1],
  ['31|1000', 1],
];
const NEXT_PART = 1.4;

const rounded = (value: number): number => Math.round(value / 5) * 5;

const table = (rewards: (worth: number) => GoodsReward[]): readonly RankRewardRow[] =>
  places.map(([rank, worth]) => ({ rank, reward: rewards(worth).map(toServerReward) }));

/** What a ranked week brings in a part of the trophy road, from 1. */
export function weekRewards(part: number): readonly RankRewardRow[] {
  const diamonds = 50 * NEXT_PART ** (part - 1);
  return table((worth) => items([JEWEL, rounded(diamonds * worth)], [GOLD, 10 * rounded(diamonds * worth)]));
}

/** What the three phases of the newcomers' contest bring. */
const phases = [60, 90, 140].map((diamonds, i) =>
  table((worth) => {
    const share = (worth - 0.8) * 2.5;
    const seeds = Math.round((i + 2) * share);
    return items([JEWEL, rounded(diamonds * share)], [GOLD, 10 * rounded(diamonds * share)], [GOLDSEE, seeds]);
  }),
);
export const contestRewards = (phase: number): readonly RankRewardRow[] => phases[phase - 1]!;

/** The reward of a place, counted from 1; nothing beyond the table. */
export function rewardOfPlace(rows: readonly RankRewardRow[], place: number): RankRewardRow['reward'] {
  const row = rows.find(({ rank }) => {
    const [first = 0, last = first] = rank.split('|').map(Number);
    return place >= first && place <= last;
  });
  return row?.reward ?? [];
}

/** The free pack: for a video, once a day. */
const free: WeekPackRow = {
  giftId: 0,
  seasonRank: items([JEWEL, 20], [SUNCARD, 1]).map(toServerReward),
  buyNum: 1,
  chest: 1,
};

export const weekPacks: readonly WeekPackRow[] = [
  free,
  ...weekGoods.map(({ contents, id }, i) => ({
    giftId: id,
    seasonRank: contents.map(toServerReward),
    buyNum: i < 2 ? 3 : 1,
    chest: i + 1,
  })),
];

export const weekMail = (end: number, place: number, rewards: Letter['rewardInfoBeans']): Letter =>
  letter('乱斗冲榜奖励', `上周的乱斗冲榜已经结算，你获得了第${place}名。\\n这是你的排名奖励，请收下！`, end, rewards);
