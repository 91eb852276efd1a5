import { EAwardType } from '#src/enums/EAwardType';
import { DAY } from '#src/framework/data/TimeUtils';
import type { MailRecord } from '#src/network/messages/requests/mail';
import type { WorldBossRankRow } from '#src/tables/server/index';
import { items, toServerReward } from '../../rewards/rewards';

/** Places, and the diamonds that they bring. */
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

/** For everybody who has struck the boss, when it falls. */
const shared = items([EAwardType.GOLD, 300], [EAwardType.JEWEL, 10]);
/** As the global settings tell it. */
export const sharedReward = shared.map(({ itemId, itemNum }) => `${itemId};${itemNum}`).join('|');

const mail = (end: number, number: number, text: string, rewards: MailRecord['rewardInfoBeans']): MailRecord => ({
  // Weeks and seasons write theirs at their last moment, too.
  mailId: end + number,
  mailTitle: '世界BOSS奖励',
  mailContent: `亲爱的园丁：\\n${text}`,
  createTime: end,
  expiryTime: end + 30 * DAY,
  state: 1,
  rewardInfoBeans: rewards,
});

export const bossMail = (end: number, place: number, rewards: MailRecord['rewardInfoBeans']): MailRecord =>
  mail(end, 2, `世界BOSS活动已经结束，你的伤害排在第${place}名。\\n这是你的排名奖励，请收下！`, rewards);

export const fallMail = (end: number): MailRecord =>
  mail(end, 3, '在大家的合力攻击下，世界BOSS倒下了！\\n这是你的参与奖励，请收下！', shared.map(toServerReward));
