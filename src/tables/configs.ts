import { getRandomIndexByWeight } from '#src/framework/data/random';
import { configTable, keyedTable } from './ConfigTable';
import type * as rows from './rows';

export class Bossskill_Config extends keyedTable<rows.BossSkillRow>('bossid') {}
export class Card_Level_Config extends keyedTable<rows.CardLevelRow>('cardID') {}
export class head_Config extends configTable<rows.HeadRow>() {}
export class fight_Config extends configTable<rows.FightItemRow>() {}
export class rankWeight_Config extends configTable<rows.RoundRow>() {}
export class buff_Config extends configTable<rows.BuffRow>() {}
export class strategy_Config extends configTable<rows.UnreadRow>() {}
export class Level_Robot_Config extends configTable<rows.LevelRobotRow>() {}
export class Task_Config extends configTable<rows.TaskRow>() {}
export class Item_Config extends configTable<rows.ItemRow>() {}
export class WorldBoss_Config extends configTable<rows.WorldBossRow>() {}
export class Talent_Config extends configTable<rows.TalentRow>() {}
export class EmojiTrigger_Config extends configTable<rows.EmojiTriggerRow>() {}
export class EmojiClient_Config extends configTable<rows.EmojiClientRow>() {}
export class pvp_rankWeight_Config extends configTable<rows.RoundRow>() {}
export class information_Config extends configTable<rows.InformationRow>() {}
export class SettlementRank_Config extends configTable<rows.UnreadRow>() {}
export class SeasonReward_Config extends configTable<rows.SeasonRewardRow>() {}
export class SeasonRewardSegment_Config extends configTable<rows.UnreadRow>() {}
export class WeekReward_Config extends configTable<rows.UnreadRow>() {}
export class Segment_Config extends configTable<rows.SegmentRow>() {}
export class LoadingTips_Config extends configTable<rows.LoadingTipsRow>() {
  /** A random tip, as likely as its weight. */
  static getTipWithWeight(): string {
    const tips = this.GetDataList();
    return tips[getRandomIndexByWeight(tips.map((tip) => tip.Weight))]!.Tips;
  }
}
export class Training_Config extends configTable<rows.TrainingRow>() {}
export class NoviceLevel_Config extends configTable<rows.NoviceLevelRow>() {}
export class cardSkill_Config extends configTable<rows.CardSkillRow>() {}
export class cardTalent_Config extends configTable<rows.CardTalentRow>() {}
export class cardEnergy_Config extends configTable<rows.CardEnergyRow>() {}
export class cardHelp_Config extends configTable<rows.CardHelpRow>() {}
export class HeadBox_Config extends configTable<rows.HeadBoxRow>() {}
export class FightCard_Config extends configTable<rows.FightCardRow>() {}
export class FightCardSkill_Config extends configTable<rows.FightCardSkillRow>() {}
export class CardRankWeightDFZC_Config extends configTable<rows.RoundRow>() {}
export class CardRankWeightDF_Config extends configTable<rows.RoundRow>() {}
export class battle1v1Talent_Config extends configTable<rows.Battle1v1TalentRow>() {}
export class CardRankWeight1v1_Config extends configTable<rows.RoundRow>() {}
export class battke1V1SeasonReward_Config extends configTable<rows.SeasonRewardRow>() {}

// These two have no sheet yet.
export class battle1v1WeekReward_Config extends configTable<rows.UnreadRow>() {}
export class upStart_Config extends keyedTable<rows.UnreadRow & { ID: number }>('ID') {}
