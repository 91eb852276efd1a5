import type { ServerReward } from '#src/framework/data/rewards';
import type { TaskRow, UnreadRow } from '../rows';
import type * as rows from './rows';

/** The configuration tables of the game server, by the names of its reply. */
export interface ServerTables {
  cardCollectionRewardConfig: readonly rows.CardCollectionRow[];
  cardConfig: readonly rows.CardConfigRow[];
  cardSkillConfig: readonly rows.ServerSkillRow[];
  cardTalentConfig: readonly UnreadRow[];
  customizedConfig: readonly rows.CustomizedRow[];
  /** What the liveness box holds. */
  dailyTaskExpReward: readonly ServerReward[];
  dfRewardConfig: readonly rows.DfRewardRow[];
  drawCardConfig: readonly rows.DrawCardRow[];
  expConfig: readonly rows.ExpRow[];
  fightItemConfig: readonly rows.FightItemConfigRow[];
  flRaffleTicketConfig: readonly rows.RaffleRow[];
  gameCircleConfig: readonly rows.ClubTaskRow[];
  giftPackConfig: readonly rows.GiftPackRow[];
  globalConfig: readonly rows.GlobalRow[];
  itemConfig: readonly rows.ItemConfigRow[];
  levelPackageConfig: readonly rows.LevelPackageRow[];
  mapShopConfig: readonly rows.MapSkinRow[];
  meleeBookConfig: rows.MeleeBook;
  newPlayerTaskConfig: readonly UnreadRow[];
  newPlayerTaskNewConfig: readonly rows.NewcomerTaskRow[];
  newPlayerTaskRewardConfig: readonly rows.NewcomerStageRow[];
  noticeConfig: readonly rows.NoticeRow[];
  optionalConfig: readonly rows.OptionalRow[];
  proficientConfig: readonly rows.ProficientRow[];
  pveEndlessConfig: readonly rows.PveEndlessRow[];
  /** In rising order. */
  pveRewardNew2Config: readonly rows.PveRewardRow[];
  pveScoreConfig: readonly rows.PveScoreRow[];
  pvpChooseGiftConfig: readonly rows.PvpChooseGiftRow[];
  pvpExchangeConfig: readonly rows.PvpExchangeRow[];
  pvpGamePassConfig: rows.GamePass;
  pvpScoreConfigMap: readonly rows.ScoreBandRow[];
  sevenDayExpRewardConfig: readonly rows.SevenDayBoxRow[];
  sevenDayRewardConfig: readonly rows.SevenDayTaskRow[];
  shopConfig: readonly rows.ShopConfigRow[];
  signInConfig: readonly rows.SignInRow[];
  skinConfig: readonly rows.SkinRow[];
  soloGamePassConfig: rows.GamePass;
  soloScoreConfigMap: readonly rows.ScoreBandRow[];
  starRewardConfig: readonly rows.StarRewardRow[];
  taskConfig: readonly TaskRow[];
  triggerPackConfig: readonly rows.TriggerPackRow[];
  upStarConfig: readonly rows.UpStarRow[];
  watchVideoSevenDayActivityConfig: readonly rows.VideoDayRow[];
  watchVideoTotalActivityConfig: readonly rows.VideoTotalRow[];
  worldBossRankConfig: readonly rows.WorldBossRankRow[];
}
