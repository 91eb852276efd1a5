import type { ServerReward } from '#src/framework/data/rewards';
import { DAY } from '#src/framework/data/TimeUtils';
import type { MailRecord } from '#src/network/messages/requests/mail';
import { item } from '../accounts/rewards';
import type { Result, Visitor } from '../ladders/index';
import { bandOf, type DividedMode, divided } from './modes';

/** Lower divisions end a season without a reward for their places. */
const FIRST_REWARDED = 3;

/** What a season's final place brings; it counts from 0. */
export function rewardsOfPlace(mode: DividedMode, score: number, ranking: number): readonly ServerReward[] {
  if (bandOf(mode, score).sectionId < FIRST_REWARDED) return [];
  const row = divided[mode].rewards.find(({ SeasonRank }) => {
    const [first = 0, last = first] = SeasonRank.split('|').map(Number);
    return ranking + 1 >= first && ranking + 1 <= last;
  });
  return (row?.SeasonReward.split('|') ?? []).map((reward) => {
    const [id = 0, count = 0] = reward.split(';').map(Number);
    return item(id, count);
  });
}

const modes = Object.keys(divided) as DividedMode[];

const seasonMail = (
  mode: DividedMode,
  end: number,
  place: number,
  rewardInfoBeans: MailRecord['rewardInfoBeans'],
): MailRecord => ({
  // beside those that ranked weeks and the other modes write at the same moment
  mailId: end + 1 + modes.indexOf(mode),
  mailTitle: divided[mode].rewardsTitle,
  mailContent: `亲爱的园丁：\\n本赛季竞技场已经结束，你获得了第${place}名。\\n这是你的赛季奖励，新赛季再会！`,
  createTime: end,
  expiryTime: end + 30 * DAY,
  state: 1,
  rewardInfoBeans,
});

export function rewardSeason(mode: DividedMode, { account }: Visitor, { end, ranking, score }: Result): void {
  const rewards = rewardsOfPlace(mode, score, ranking);
  if (rewards.length > 0) account.secrets.mails.push(seasonMail(mode, end, ranking + 1, rewards));
}
