import { grantRewards } from '../accounts/rewards';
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
};

const points = (rows: readonly { id: number; exp: number }[], taken: Readonly<Record<string, number>>): number =>
  rows.reduce((sum, { exp, id }) => sum + (taken[id] ? exp : 0), 0);
