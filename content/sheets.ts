import type { SheetName, Sheets } from '#src/tables/sheets';
import { bossLevelSheet, bossSheet } from './battle/bosses/index';
import { worldBossSheet } from './battle/bosses/world';
import { buffSheet } from './battle/buffCards';
import { foodSheet } from './battle/foods';
import { cardEnergySheet, cardHelpSheet, cardSheet } from './battle/plantSheets';
import { skillSheet, talentSheet } from './battle/skillSheets';
import { emojiSheet, emojiTriggerSheet } from './collection/emojis';
import { headSheet } from './collection/heads';
import { itemSheet } from './items';
import { battleTalentSheet } from './modes/battleTalents';
import { roomTalentSheet } from './modes/roomTalents';
import * as rounds from './modes/rounds';
import { towerHelperSheet, towerHelperSkillSheet } from './modes/tower/helpers';
import { arenaRewards, rankedRewards } from './rewards/seasonRewards';
import { taskSheet } from './rewards/tasks';
import * as texts from './texts';

/** Everything that the table archive carries. An empty sheet waits for the feature that reads it. */
export const sheets: { readonly [S in SheetName]: readonly Sheets[S][] } = {
  Bossskill_Card_Level: bossSheet,
  Card_card: cardSheet,
  head_head: headSheet,
  Fightitem_fight: foodSheet,
  CardRankWeight_rankWeight: rounds.adventureRounds,
  buff_buff: buffSheet,
  Strategy_strategy: [],
  Boss_Level_Robot: bossLevelSheet,
  Task_Task: taskSheet,
  Item_Item: itemSheet,
  WorldBoss_WorldBoss: worldBossSheet,
  Talent_Talent: roomTalentSheet,
  EmojiTrigger_EmojiTrigger: emojiTriggerSheet,
  Emoji_EmojiClient: emojiSheet,
  CardRankWeightPVP_pvp_rankWeight: rounds.rankedRounds,
  information_information: texts.informationSheet,
  SettlementRank_SettlementRank: [],
  SeasonReward_SeasonReward: rankedRewards,
  SeasonRewardSegment_SeasonRewardSegment: [],
  WeekReward_WeekReward: [],
  Segment_Segment: texts.segmentSheet,
  LoadingTips_LoadingTips: texts.tipSheet,
  Training_Training: rounds.trainingSheet,
  NoviceLevel_NoviceLevel: rounds.noviceLevelSheet,
  cardSkill_cardSkill: skillSheet,
  cardTalent_cardTalent: talentSheet,
  cardEnergy_cardEnergy: cardEnergySheet,
  cardHelp_cardHelp: cardHelpSheet,
  HeadBox_HeadBox: texts.headBoxSheet,
  FightCard_FightCard: towerHelperSheet,
  FightCardSkill_FightCardSkill: towerHelperSkillSheet,
  CardRankWeightDFZC_CardRankWeightDFZC: rounds.finalsRounds,
  CardRankWeightDF_CardRankWeightDF: rounds.qualifierRounds,
  battle1V1Talent_battle1v1Talent: battleTalentSheet,
  CardRankWeight1V1_CardRankWeight1v1: rounds.arenaRounds,
  battle1v1SeasonReward_1V1SeasonReward: arenaRewards,
};
