import type { ServerTables } from '#src/tables/server/index';
import { pvpExchangeConfig } from './arenaShop';
import { cardCollectionRewardConfig, starRewardConfig } from './collections';
import { drawCardConfig } from './draws';
import { expConfig } from './exp';
import { fightItemConfig } from './foods';
import { giftPackConfig } from './giftPacks';
import { globalConfig } from './globalConfig';
import { itemConfig } from './items';
import { skinConfig } from './looks';
import { mapShopConfig } from './maps';
import { meleeBookConfig } from './meleeBook';
import { customizedConfig, triggerPackConfig } from './offers';
import { cardConfig, upStarConfig } from './plantSheets';
import { proficientConfig } from './proficiency';
import { pveEndlessConfig, pveRewardConfig } from './runs';
import { sevenDayExpRewardConfig, sevenDayRewardConfig } from './sevenDays';
import { shopConfig } from './shop';
import { dailyTaskExpReward, taskSheet } from './tasks';
import { pveScoreConfig } from './trophies';

const noPass = { rewardsConfig: [], seasonEndTime: 0 };

/** The tables of the game server. An empty one waits for the feature that reads it. */
export const serverTables: ServerTables = {
  cardCollectionRewardConfig,
  cardConfig,
  cardSkillConfig: [],
  cardTalentConfig: [],
  customizedConfig,
  dailyTaskExpReward,
  dfRewardConfig: [],
  drawCardConfig,
  expConfig,
  fightItemConfig,
  flRaffleTicketConfig: [],
  gameCircleConfig: [],
  giftPackConfig,
  globalConfig,
  itemConfig,
  levelPackageConfig: [],
  mapShopConfig,
  meleeBookConfig,
  newPlayerTaskConfig: [],
  newPlayerTaskNewConfig: [],
  newPlayerTaskRewardConfig: [],
  noticeConfig: [],
  optionalConfig: [],
  proficientConfig,
  pveEndlessConfig,
  pveRewardNew2Config: pveRewardConfig,
  pveScoreConfig,
  pvpChooseGiftConfig: [],
  pvpExchangeConfig,
  pvpGamePassConfig: noPass,
  pvpScoreConfigMap: [],
  sevenDayExpRewardConfig,
  sevenDayRewardConfig,
  shopConfig,
  signInConfig: [],
  skinConfig,
  soloGamePassConfig: noPass,
  soloScoreConfigMap: [],
  starRewardConfig,
  taskConfig: taskSheet,
  triggerPackConfig,
  upStarConfig,
  watchVideoSevenDayActivityConfig: [],
  watchVideoTotalActivityConfig: [],
  worldBossRankConfig: [],
};
