import { letter } from '#content/rewards/mails';
import { type ServerReward, toServerReward } from '#src/framework/data/rewards';
import { sendLetter } from '../accounts/mailbox';
import { item } from '../accounts/rewards';
import type { Result, Visitor } from '../ladders/index';
import { bandOf, type Divided, type DividedMode, divided } from './modes';

/** The lowest division in which a season's final place brings a reward. */
const FIRST_REWARDED = 3;
const BEST = 10;

/** Returns the rewards for a season's final place; `ranking` counts from 0. */
export function rewardsOfPlace(mode: DividedMode, score: number, ranking: number): readonly ServerReward[] {
  if (bandOf(mode, score).sectionId < FIRST_REWARDED) return [];
  const { bestRewards, rewards }: Divided = divided[mode];
  const row = rewards.find(({ SeasonRank }) => {
    const [first = 0, last = first] = SeasonRank.split('|').map(Number);
    return ranking + 1 >= first && ranking + 1 <= last;
  });
  const items = (row?.SeasonReward.split('|') ?? []).map((reward) => {
    const [id = 0, count = 0] = reward.split(';').map(Number);
    return item(id, count);
  });
  return ranking < BEST ? [...items, ...bestRewards.map(toServerReward)] : items;
}

export function rewardSeason(mode: DividedMode, visitor: Visitor, { end, ranking, score }: Result): void {
  const rewards = rewardsOfPlace(mode, score, ranking);
  const { name } = divided[mode];
  const text = `本赛季${name}已经结束，你获得了第${ranking + 1}名。\\n这是你的赛季奖励，新赛季再会！`;
  sendLetter(visitor, letter(`${name}赛季奖励`, text, end, rewards));
}
