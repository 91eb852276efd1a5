import type { ServerTables } from '#src/tables/server/index';
import { worldBossRankConfig } from './battle/bosses/worldRewards';
import { fightItemConfig } from './battle/foods';
import { cardConfig, upStarConfig } from './battle/plantSheets';
import { cardCollectionRewardConfig, starRewardConfig } from './collection/collections';
import { skinConfig } from './collection/looks';
import { mapShopConfig } from './collection/maps';
import { proficientConfig } from './collection/proficiency';
import { globalConfig } from './globalConfig';
import { itemConfig } from './items';
import { arenaPassSteps, arenaScoreSteps } from './modes/arena';
import { pvpExchangeConfig } from './modes/arenaShop';
import { pvpChooseGiftConfig, rankedPassSteps, rankedScoreSteps } from './modes/rankedRooms';
import { pveEndlessConfig, pveRewardConfig } from './modes/runs';
import { tournamentRewards } from './modes/tournament';
import { notices } from './notices';
import { gameCircleConfig } from './rewards/club';
import { expConfig } from './rewards/exp';
import { levelPackageConfig } from './rewards/levelPackage';
import { newcomerStages, newcomerTasks } from './rewards/newcomers';
import { raffleRows } from './rewards/raffle';
import { sevenDayExpRewardConfig, sevenDayRewardConfig } from './rewards/sevenDays';
import { signInConfig } from './rewards/signIn';
import { dailyTaskExpReward, taskSheet } from './rewards/tasks';
import { pveScoreConfig } from './rewards/trophies';
import { watchVideoSevenDayActivityConfig, watchVideoTotalActivityConfig } from './rewards/videoGifts';
import { drawCardConfig } from './shop/draws';
import { giftPackConfig } from './shop/giftPacks';
import { meleeBookConfig } from './shop/meleeBook';
import { customizedConfig, triggerPackConfig } from './shop/offers';
import { shopConfig } from './shop/shop';

/** The tables of the game server. An empty one waits for the feature that reads it. */
export const serverTables: ServerTables = {
  cardCollectionRewardConfig,
  cardConfig,
  cardSkillConfig: [],
  cardTalentConfig: [],
  customizedConfig,
  dailyTaskExpReward,
  dfRewardConfig: tournamentRewards,
  drawCardConfig,
  expConfig,
  fightItemConfig,
  flRaffleTicketConfig: raffleRows,
  gameCircleConfig,
  giftPackConfig,
  globalConfig,
  itemConfig,
  levelPackageConfig,
  mapShopConfig,
  meleeBookConfig,
  newPlayerTaskConfig: [],
  newPlayerTaskNewConfig: newcomerTasks,
  newPlayerTaskRewardConfig: newcomerStages,
  noticeConfig: Object.values(notices),
  optionalConfig: [],
  proficientConfig,
  pveEndlessConfig,
  pveRewardNew2Config: pveRewardConfig,
  pveScoreConfig,
  pvpChooseGiftConfig,
  pvpExchangeConfig,
  pvpGamePassConfig: { rewardsConfig: rankedPassSteps, seasonEndTime: 0 },
  pvpScoreConfigMap: rankedScoreSteps(1),
  sevenDayExpRewardConfig,
  sevenDayRewardConfig,
  shopConfig,
  signInConfig,
  skinConfig,
  soloGamePassConfig: { rewardsConfig: arenaPassSteps, seasonEndTime: 0 },
  soloScoreConfigMap: arenaScoreSteps(1),
  starRewardConfig,
  taskConfig: taskSheet,
  triggerPackConfig,
  upStarConfig,
  watchVideoSevenDayActivityConfig,
  watchVideoTotalActivityConfig,
  worldBossRankConfig,
};
