import { EAwardType } from '#src/enums/EAwardType';
import { ERewardTypes } from '#src/enums/rewards';
import { toServerReward } from '#src/framework/data/rewards';
import type { MailRecord } from '#src/network/messages/requests/mail';
import { items, plant, unlocked } from './rewards';

/** A gift code for everybody. */
export const WELCOME_CODE = 'SORVANE';

/** What the sender of a mail writes. */
export type Letter = Pick<MailRecord, 'createTime' | 'mailContent' | 'mailTitle' | 'rewardInfoBeans'>;

export const letter = (
  mailTitle: string,
  text: string,
  createTime: number,
  rewardInfoBeans: Letter['rewardInfoBeans'],
): Letter => ({ mailTitle, mailContent: `亲爱的园丁：\\n${text}`, createTime, rewardInfoBeans });

const welcome = [
  ...items([EAwardType.JEWEL, 100], [EAwardType.GOLD, 1000]),
  plant('apple', 3),
  unlocked(ERewardTypes.headBox, 102),
].map(toServerReward);

/** The mail that waits for every new player. */
export const welcomeMail = (now: number): Letter =>
  letter(
    '欢迎来到精灵森林',
    `精灵们早就盼着你来啦！\\n这份见面礼请收下！\\n到设置里兑换礼包码${WELCOME_CODE}，还有惊喜！`,
    now,
    welcome,
  );

/** Diamonds that a potion cost in the diamond shop. */
const POTION_PRICE = 40;

/** The mail that replaces a player's potions with diamonds: potions have no use any more, and nothing sells them. */
export const potionMail = (now: number, potions: number): Letter =>
  letter(
    '治疗药水回收',
    `治疗药水已经停用，你的${potions}瓶药水按原价换成了钻石。\\n请收好哦！`,
    now,
    items([EAwardType.JEWEL, potions * POTION_PRICE]).map(toServerReward),
  );
