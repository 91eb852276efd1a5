import { EAwardType } from '#src/enums/EAwardType';
import { toServerReward } from '#src/framework/data/rewards';
import type { WorldBossRankRow } from '#src/tables/server/index';
import { type Letter, letter } from '../../rewards/mails';
import { items } from '../../rewards/rewards';

/** Ranks, from the first to the last, and the diamonds that they bring. */
const places: readonly (readonly [first: number, last: number, diamonds: number])[] = [
  [1, 1, 50],
  [2, 2, 40],
  [3, 3, 35],
  [4, 10, 25],
  [11, 30, 15],
  [31, 60, 10],
  [61, 100, 5],
];
export const worldBossRankConfig: readonly WorldBossRankRow[] = places.map(([minRank, maxRank, diamonds]) => ({
  minRank,
  maxRank,
  rewardInfoBeans: items([EAwardType.JEWEL, diamonds], [EAwardType.GOLD, 20 * diamonds]).map(toServerReward),
}));

/** The reward for everybody who has struck the boss, when it falls. */
const shared = items([EAwardType.GOLD, 300], [EAwardType.JEWEL, 10]);
/** The same reward, written as the global settings need it. */
export const sharedReward = shared.map(({ itemId, itemNum }) => `${itemId};${itemNum}`).join('|');

const TITLE = '世界BOSS奖励';

export const bossMail = (end: number, place: number, rewards: Letter['rewardInfoBeans']): Letter =>
  letter(TITLE, `世界BOSS活动已经结束，你的伤害排在第${place}名。\\n这是你的排名奖励，请收下！`, end, rewards);

export const fallMail = (end: number): Letter =>
  letter(TITLE, '在大家的合力攻击下，世界BOSS倒下了！\\n这是你的参与奖励，请收下！', end, shared.map(toServerReward));
