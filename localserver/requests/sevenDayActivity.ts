import { randomInt } from 'node:crypto';
import { EVideoScene } from '#src/enums/run';
import { TimeUtils } from '#src/framework/data/TimeUtils';
import { grantRewards, item as itemReward } from '../accounts/rewards';
import { notNow } from './Refusal';
import { type Requests, reads } from './Requests';

export const sevenDayActivity: Requests = {
  'sevenDayActivity/homePageV1': reads(({ account, tables }) => {
    const { sevenDayBoxes, sevenDays } = account.secrets.tasks;
    return {
      sevenDayRewardMap: sevenDays,
      sevenDayRewardExpMap: sevenDayBoxes,
      sevenDayActivityExp: points(tables.sevenDayRewardConfig, sevenDays),
    };
  }),

  'sevenDayActivity/getRewardV1': ({ account, tables }, { id }) => {
    const { sevenDays } = account.secrets.tasks;
    const row = tables.sevenDayRewardConfig.find((task) => task.id === id) ?? notNow();
    if (sevenDays[id]) notNow();
    sevenDays[id] = 1;
    grantRewards(account, row.rewards);
    return { rewards: row.rewards, sevenDayActivityExp: points(tables.sevenDayRewardConfig, sevenDays) };
  },

  'sevenDayActivity/getExpRewardV1': ({ account, tables }, { id }) => {
    const { sevenDayBoxes, sevenDays } = account.secrets.tasks;
    const box = tables.sevenDayExpRewardConfig.find((row) => row.id === id) ?? notNow();
    if (sevenDayBoxes[id] || points(tables.sevenDayRewardConfig, sevenDays) < box.requireExp) notNow();
    sevenDayBoxes[id] = 1;
    grantRewards(account, box.rewards);
    return { rewards: box.rewards };
  },

  'sevenDayActivity/getWatchVideoActivityHomePageV1': reads(({ account }) => ({
    userDailyVideoNum: account.userDailyVideoNum,
  })),

  'sevenDayActivity/getWatchVideoActivityRewardV1': ({ account, now, tables }, { id }) => {
    const { secrets, userDailyVideoNum, watchVideoSevenDayRewardMap: taken } = account;
    const box = tables.watchVideoSevenDayActivityConfig.find((row) => !taken[row.id]);
    if (box?.id !== id || userDailyVideoNum < box.requireVideoNums) notNow();
    if (TimeUtils.IsSameDay(secrets.videoGiftTime, now)) notNow();
    secrets.videoGiftTime = now;
    taken[id] = 1;
    const rewards = box.showTips.split(';').map((content) => {
      const [item = 0, least = 0, most = 0] = content.split(',').map(Number);
      return itemReward(item, randomInt(least, most + 1));
    });
    grantRewards(account, rewards);
    return { rewards, watchVideoSevenDayRewardMap: taken };
  },

  'sevenDayActivity/getWatchVideoTotalActivityRewardV1': ({ account, tables }, { id }) => {
    const taken = account.watchVideoTotalActivityRewardMap;
    const step = tables.watchVideoTotalActivityConfig.find((row) => row.id === id) ?? notNow();
    if (taken[id] || Number(account.videoNumMap[EVideoScene.WatchMovie] ?? 0) < step.requireVideoNums) notNow();
    taken[id] = 1;
    grantRewards(account, [step.rewardInfoBean]);
    return { rewards: step.rewardInfoBean, watchVideoTotalActivityRewardMap: taken };
  },
};

const points = (rows: readonly { id: number; exp: number }[], taken: Readonly<Record<string, number>>): number =>
  rows.reduce((sum, { exp, id }) => sum + (taken[id] ? exp : 0), 0);
