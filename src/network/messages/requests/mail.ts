import type { ServerReward } from '#src/framework/data/rewards';
import type { OwnedRune } from '#src/tables/rows/runes';
import { list, number, optional } from '../fields';
import type { Area } from './Area';

export interface MailRecord {
  mailId: number;
  mailTitle: string;
  /** "\\n" begins a new line. */
  mailContent: string;
  createTime: number;
  expiryTime?: number;
  /** 1 while its rewards wait. */
  state?: number;
  rewardInfoBeans: readonly ServerReward[];
}

export const mail = {
  'mail/mailHomeV1': { reply: { mailMap: optional(list<MailRecord>()) } },
  'mail/receiveMailV1': {
    once: true,
    body: { mailId: number },
    reply: { rewards: list<ServerReward>(), runeList: optional(list<OwnedRune>()) },
  },
} satisfies Area<'mail'>;
