import { EAwardType } from '#src/framework/names/EAwardType';
import type { ServerTables } from '#src/tables/server/index';
import { expConfig } from './exp';
import { fightItemConfig } from './foods';
import { globalConfig } from './globalConfig';
import { itemConfig } from './items';
import { cardConfig, upStarConfig } from './plantSheets';
import { shopConfig } from './shop';

const noPass = { rewardsConfig: [], seasonEndTime: 0 };

/** The tables of the game server. An empty one waits for the feature that reads it. */
export const serverTables: ServerTables = {
  cardCollectionRewardConfig: [],
  cardConfig,
  cardSkillConfig: [],
  cardTalentConfig: [],
  customizedConfig: [],
  dailyTaskExpReward: [],
  dfRewardConfig: [],
  drawCardConfig: [
    { id: 1, name: '钻石召唤', cost: [EAwardType.JEWEL, 100] },
    { id: 2, name: '种子召唤', cost: [EAwardType.GOLDSEE, 10] },
  ],
  expConfig,
  fightItemConfig,
  flRaffleTicketConfig: [],
  gameCircleConfig: [],
  giftPackConfig: [],
  globalConfig,
  itemConfig,
  levelPackageConfig: [],
  mapShopConfig: [],
  meleeBookConfig: { rewardsConfig: [] },
  newPlayerTaskConfig: [],
  newPlayerTaskNewConfig: [],
  newPlayerTaskRewardConfig: [],
  noticeConfig: [],
  optionalConfig: [],
  proficientConfig: [],
  pveEndlessConfig: [],
  pveRewardNew2Config: [],
  pveScoreConfig: [],
  pvpChooseGiftConfig: [],
  pvpExchangeConfig: [],
  pvpGamePassConfig: noPass,
  pvpScoreConfigMap: [],
  sevenDayExpRewardConfig: [],
  sevenDayRewardConfig: [],
  shopConfig,
  signInConfig: [],
  skinConfig: [],
  soloGamePassConfig: noPass,
  soloScoreConfigMap: [],
  starRewardConfig: [],
  taskConfig: [],
  triggerPackConfig: [],
  upStarConfig,
  watchVideoSevenDayActivityConfig: [],
  watchVideoTotalActivityConfig: [],
  worldBossRankConfig: [],
};
