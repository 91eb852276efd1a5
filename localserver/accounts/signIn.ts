import { signInConfig } from '#content/rewards/signIn';
import type { ServerReward } from '#src/framework/data/rewards';
import { REFUSED, Refusal } from '../requests/Refusal';
import type { Account } from './Account';
import { grantRewards } from './rewards';

export interface SignIn {
  /** Number of days on which the player has come, including today. */
  days: number;
  /** Days of the table that the player has signed since it last began. */
  signed: string[];
}

const WEEK = signInConfig.length;

/** Today's place in the table, from 1. */
const today = ({ secrets }: Account): number => ((secrets.signIn.days - 1) % WEEK) + 1;

/** Counts one more day on which the player has come. After the table's last day it begins again. */
export function catchUpSignIn(account: Account): void {
  const { signIn } = account.secrets;
  signIn.days++;
  if (today(account) === 1) signIn.signed = [];
}

export const canSign = (account: Account): boolean => account.secrets.signIn.signed.length < today(account);

/** Signs today, or makes up a day that was missed. */
export function sign(account: Account, day = today(account)): readonly ServerReward[] {
  const { days, signed } = account.secrets.signIn;
  const row = signInConfig.find((each) => Number(each.days) === day);
  if (!row || day > today(account) || signed.includes(String(day))) throw new Refusal(REFUSED, '暂时不能签到');
  signed.push(String(day));
  const rewards = (days <= WEEK && row.rewardInfoBeanList1) || row.rewardInfoBeanList;
  grantRewards(account, rewards);
  return rewards;
}
