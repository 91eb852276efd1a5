import { levelPackageConfig } from '#content/rewards/levelPackage';
import { EAwardType } from '#src/enums/EAwardType';
import { GoodsId } from '#src/enums/GoodsId';
import type { LevelPackageRow } from '#src/tables/server/index';
import type { Account } from '../accounts/Account';
import { grantRewards, item } from '../accounts/rewards';
import { notNow } from './Refusal';
import { type Requests, reads } from './Requests';

const isPaid = ({ secrets }: Account): boolean => !!secrets.bought[GoodsId.levelPackage];

/** The package's steps whose rewards the player can take now, on the free and on the paid track. */
export function dueLevels(account: Account) {
  const { free, paid } = account.secrets.levelRewards;
  const reached = levelPackageConfig.filter(({ level }) => level <= account.userExpInfo.userRating);
  return {
    free: reached.filter(({ id }) => !free[id]),
    paid: isPaid(account) ? reached.filter(({ id }) => !paid[id]) : [],
  };
}

export const levelPackage: Requests = {
  'levelPackage/homepageV1': reads(({ account }) => ({
    userlevel: account.userExpInfo.userRating,
    payState: isPaid(account) ? 1 : 0,
    receivedFreeLevelMap: account.secrets.levelRewards.free,
    receivedPayLevelMap: account.secrets.levelRewards.paid,
  })),

  'levelPackage/getRewardsV1': ({ account }) => {
    const { free, paid } = dueLevels(account);
    if (free.length + paid.length === 0) notNow();
    const sum = (rows: readonly LevelPackageRow[], column: 'freeDiamonds' | 'freeGold' | 'payDiamond'): number =>
      rows.reduce((total, row) => total + row[column], 0);
    // A row with free diamonds has no free gold.
    const gold = sum(
      free.filter(({ freeDiamonds }) => !freeDiamonds),
      'freeGold',
    );
    const diamonds = sum(free, 'freeDiamonds') + sum(paid, 'payDiamond');
    const rewards = [item(EAwardType.JEWEL, diamonds), item(EAwardType.GOLD, gold)].filter((each) => each.rewardNum);
    grantRewards(account, rewards);
    for (const { id } of free) account.secrets.levelRewards.free[id] = '1';
    for (const { id } of paid) account.secrets.levelRewards.paid[id] = '1';
    return { rewards: Object.fromEntries(rewards.map((each) => [each.detailRewardType, each.rewardNum])) };
  },
};
