import { EAwardType } from '#src/enums/EAwardType';
import { FLOORS_PER_LEVEL } from '#src/enums/run';
import { toServerReward } from '#src/framework/data/rewards';
import type { TowerRankRow, TowerRewardRow } from '#src/tables/server/index';
import { type Letter, letter } from '../../rewards/mails';
import { items } from '../../rewards/rewards';

const { BlueRunePiece, GOLD, JEWEL, MotaExp, OrangeRunePiece, PurpleRunePiece, RuneExp } = EAwardType;

const LEVELS = 10;
/** Lower floors of a big level that bring a reward, so that players who fall back have won something, too. */
const SMALL_FLOORS = [3, 6];
/** The big level from which on the shards are those of the best runes. */
const HIGH = 4;

const give = (...rewards: Parameters<typeof items>) =>
  items(...rewards)
    .filter(({ itemNum }) => itemNum > 0)
    .map(toServerReward);

const small = (level: number, floor: number): TowerRewardRow => ({
  id: level * 100 + floor,
  num: (level - 1) * FLOORS_PER_LEVEL + floor,
  windows: 1,
  firstReward: give([BlueRunePiece, 4 + level], [MotaExp, 15]),
  reward: give([GOLD, 40 + 20 * level]),
  reward1: [],
  reward2: [],
});

/** The first three big levels of a week bring one purple rune, the next four an orange one. */
const big = (level: number): TowerRewardRow => {
  const fine = level < HIGH ? PurpleRunePiece : OrangeRunePiece;
  return {
    id: level * 100 + FLOORS_PER_LEVEL,
    num: level * FLOORS_PER_LEVEL,
    windows: 0,
    firstReward: give([fine, 8], [JEWEL, 10 + 5 * level], [MotaExp, 50]),
    reward: give([BlueRunePiece, 3], [GOLD, 200 + 50 * level]),
    reward1: give([fine, 3], [RuneExp, 20 + 10 * level]),
    reward2: give([GOLD, 200 + 50 * level]),
  };
};

export const towerRewardConfig: readonly TowerRewardRow[] = Array.from({ length: LEVELS }, (_, i) => i + 1).flatMap(
  (level) => [...SMALL_FLOORS.map((floor) => small(level, floor)), big(level)],
);

const places: readonly (readonly [rank: string, worth: number])[] = [
  ['1', 2],
  ['2', 1.7],
  ['3', 1.5],
  ['4|10', 1.2],
  ['11|50', 1],
  ['51|200', 0.7],
  ['201|1000', 0.4],
];

export const towerRankRewardConfig: readonly TowerRankRow[] = places.map(([rank, worth]) => ({
  rank,
  freward: give([JEWEL, 100 * worth], [BlueRunePiece, 20 * worth], [RuneExp, Math.round(60 * worth)]),
}));

export const towerMail = (end: number, place: number, rewards: Letter['rewardInfoBeans']): Letter =>
  letter(
    '精灵魔塔排名奖励',
    `上周的精灵魔塔已经结算，你获得了第${place}名。\\n这是你的排名奖励，请收下！`,
    end,
    rewards,
  );
