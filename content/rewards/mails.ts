import { EAwardType } from '#src/enums/EAwardType';
import { ERewardTypes } from '#src/enums/rewards';
import { DAY } from '#src/framework/data/TimeUtils';
import type { MailRecord } from '#src/network/messages/requests/mail';
import { items, plant, toServerReward, unlocked } from './rewards';

/** A gift code for everybody. */
export const WELCOME_CODE = 'SORVANE';

/** Waits for every new player. */
export const welcomeMail = (now: number): MailRecord => ({
  mailId: 1,
  mailTitle: '欢迎来到精灵森林',
  mailContent: `亲爱的园丁：\\n精灵们早就盼着你来啦！\\n这份见面礼请收下！\\n到设置里兑换礼包码${WELCOME_CODE}，还有惊喜！`,
  createTime: now,
  expiryTime: now + 30 * DAY,
  state: 1,
  rewardInfoBeans: [
    ...items([EAwardType.JEWEL, 100], [EAwardType.GOLD, 1000]),
    plant('apple', 3),
    unlocked(ERewardTypes.headBox, 102),
  ].map(toServerReward),
});
