import type * as rows from './rows';

/** The sheets of the table archive, with their rows. Names are exact, case included. */
export interface Sheets {
  Bossskill_Card_Level: rows.BossSkillRow;
  Card_card: rows.CardLevelRow;
  head_head: rows.HeadRow;
  Fightitem_fight: rows.FightItemRow;
  CardRankWeight_rankWeight: rows.RoundRow;
  buff_buff: rows.BuffRow;
  Strategy_strategy: rows.UnreadRow;
  Boss_Level_Robot: rows.LevelRobotRow;
  Task_Task: rows.TaskRow;
  Item_Item: rows.ItemRow;
  WorldBoss_WorldBoss: rows.WorldBossRow;
  Talent_Talent: rows.TalentRow;
  EmojiTrigger_EmojiTrigger: rows.EmojiTriggerRow;
  Emoji_EmojiClient: rows.EmojiClientRow;
  CardRankWeightPVP_pvp_rankWeight: rows.RoundRow;
  information_information: rows.InformationRow;
  SettlementRank_SettlementRank: rows.UnreadRow;
  SeasonReward_SeasonReward: rows.SeasonRewardRow;
  SeasonRewardSegment_SeasonRewardSegment: rows.UnreadRow;
  WeekReward_WeekReward: rows.UnreadRow;
  Segment_Segment: rows.SegmentRow;
  LoadingTips_LoadingTips: rows.LoadingTipsRow;
  Training_Training: rows.TrainingRow;
  NoviceLevel_NoviceLevel: rows.NoviceLevelRow;
  cardSkill_cardSkill: rows.CardSkillRow;
  cardTalent_cardTalent: rows.CardTalentRow;
  cardEnergy_cardEnergy: rows.CardEnergyRow;
  cardHelp_cardHelp: rows.CardHelpRow;
  HeadBox_HeadBox: rows.HeadBoxRow;
  FightCard_FightCard: rows.FightCardRow;
  FightCardSkill_FightCardSkill: rows.FightCardSkillRow;
  CardRankWeightDFZC_CardRankWeightDFZC: rows.RoundRow;
  CardRankWeightDF_CardRankWeightDF: rows.RoundRow;
  battle1V1Talent_battle1v1Talent: rows.Battle1v1TalentRow;
  CardRankWeight1V1_CardRankWeight1v1: rows.RoundRow;
  battle1v1SeasonReward_1V1SeasonReward: rows.SeasonRewardRow;
}

export type SheetName = keyof Sheets;
