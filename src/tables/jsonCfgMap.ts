import * as configs from './configs';
import type { SheetName, Sheets } from './sheets';

/** Which table a sheet fills. */
export type JsonCfgMap = { readonly [S in SheetName]: { InitDataWith(rows: readonly Sheets[S][]): void } };

export const makeJsonCfgMap = (): JsonCfgMap => ({
  Bossskill_Card_Level: configs.Bossskill_Config,
  Card_card: configs.Card_Level_Config,
  head_head: configs.head_Config,
  Fightitem_fight: configs.fight_Config,
  CardRankWeight_rankWeight: configs.rankWeight_Config,
  buff_buff: configs.buff_Config,
  Strategy_strategy: configs.strategy_Config,
  Boss_Level_Robot: configs.Level_Robot_Config,
  Task_Task: configs.Task_Config,
  Item_Item: configs.Item_Config,
  WorldBoss_WorldBoss: configs.WorldBoss_Config,
  Talent_Talent: configs.Talent_Config,
  EmojiTrigger_EmojiTrigger: configs.EmojiTrigger_Config,
  Emoji_EmojiClient: configs.EmojiClient_Config,
  CardRankWeightPVP_pvp_rankWeight: configs.pvp_rankWeight_Config,
  information_information: configs.information_Config,
  SettlementRank_SettlementRank: configs.SettlementRank_Config,
  SeasonReward_SeasonReward: configs.SeasonReward_Config,
  SeasonRewardSegment_SeasonRewardSegment: configs.SeasonRewardSegment_Config,
  WeekReward_WeekReward: configs.WeekReward_Config,
  Segment_Segment: configs.Segment_Config,
  LoadingTips_LoadingTips: configs.LoadingTips_Config,
  Training_Training: configs.Training_Config,
  NoviceLevel_NoviceLevel: configs.NoviceLevel_Config,
  cardSkill_cardSkill: configs.cardSkill_Config,
  cardTalent_cardTalent: configs.cardTalent_Config,
  cardEnergy_cardEnergy: configs.cardEnergy_Config,
  cardHelp_cardHelp: configs.cardHelp_Config,
  HeadBox_HeadBox: configs.HeadBox_Config,
  FightCard_FightCard: configs.FightCard_Config,
  FightCardSkill_FightCardSkill: configs.FightCardSkill_Config,
  CardRankWeightDFZC_CardRankWeightDFZC: configs.CardRankWeightDFZC_Config,
  CardRankWeightDF_CardRankWeightDF: configs.CardRankWeightDF_Config,
  battle1V1Talent_battle1v1Talent: configs.battle1v1Talent_Config,
  CardRankWeight1V1_CardRankWeight1v1: configs.CardRankWeight1v1_Config,
  battle1v1SeasonReward_1V1SeasonReward: configs.battke1V1SeasonReward_Config,
});
