import { ActionPlant } from '#src/enums/ActionPlant';
import { EAwardType } from '#src/enums/EAwardType';
import { ERewardTypes } from '#src/enums/rewards';
import { toServerReward } from '#src/framework/data/rewards';
import type { InformationRow } from '#src/tables/rows/index';
import type { DfRewardRow, GoodsReward } from '#src/tables/server/index';
import { type Letter, letter } from '../rewards/mails';
import { items, unlocked } from '../rewards/rewards';

/** Settings of the trial in which players earn a place in the tournament. */
export interface TrialSettings {
  /** Damage that earns a place in the preliminary. */
  aim: number;
  boss: ActionPlant;
  attack: number;
  /** Health of the boss, which is full again in each round. */
  health: number;
  rounds: number;
}

/** At first a plain player reaches the aim in every fifth or sixth run, from the third week of play in every second. */
export const trialSettings: TrialSettings = {
  aim: 600,
  boss: ActionPlant.peakQualifierBoss,
  attack: 10,
  health: 1000,
  rounds: 8,
};

/** The frame for players who have won a tournament. */
const championFrame = unlocked(ERewardTypes.headBox, 106);

const row = (rank: string, diamonds: number, ...more: readonly GoodsReward[]): DfRewardRow => ({
  rank,
  reward: [...more, ...items([EAwardType.JEWEL, diamonds], [EAwardType.GOLD, 10 * diamonds])].map(toServerReward),
});

/** The rewards by final place; "0" is for players who didn't get further than the preliminary. */
export const tournamentRewards: readonly DfRewardRow[] = [
  row('1', 600, championFrame),
  row('2', 450),
  row('3|4', 350),
  row('5|8', 260),
  row('9|16', 200),
  row('17|32', 150),
  row('33|64', 110),
  row('0', 60),
];

/** The mail that brings the rewards that a player hasn't claimed by Monday. */
export const tournamentMail = (end: number, place: number, rewards: Letter['rewardInfoBeans']): Letter =>
  letter(
    '巅峰赛奖励',
    `上周的巅峰赛已经落幕，${place > 0 ? `你获得了第${place}名` : '感谢你参加预选赛'}。\\n这是你还没有领取的奖励，请收下！`,
    end,
    rewards,
  );

const Title = '巅峰战场';
const whole: InformationRow = {
  ID: 15005,
  Title: '巅峰赛规则',
  Text:
    '周五18:00前开始#巅峰试炼#并达到目标伤害，即可上传阵容。周五20:00举行#预选赛#，每人四场，胜场最多的#64强#晋级。\n' +
    `周六和周日20:00进行正赛：每场比赛从试炼阵容开始，双方各有#10点#生命，落败时失去的生命随对手剩余的精灵增加。六回合后#生命#多者胜，生命相同则#试炼伤害#高者胜。\n` +
    '第一回合备战结束前没有到场视为#弃权#。没有及时领取的奖励，周一通过邮件发放。',
};

/** The rules step by step, for the first days of the week, and then as a whole. */
export const tournamentRules: readonly InformationRow[] = [
  {
    ID: 15001,
    Title,
    Text: `#巅峰试炼#：周五18:00前挑战试炼官，#${trialSettings.rounds}个回合#累计造成#${trialSettings.aim}点伤害#，就能用这支队伍参赛。达标后也可以再次挑战，换上更强的阵容。`,
  },
  { ID: 15002, Title, Text: '#预选赛#：周五20:00自动开打，不用到场。每人四场，胜场最多的#64强#晋级。' },
  { ID: 15003, Title, Text: '#正赛#：周六和周日20:00举行，请准时到场，缺席视为#弃权#。' },
  {
    ID: 15004,
    Title,
    Text: '#奖励#：名次越高，奖励越多，止步预选赛也有#参与奖#。没有及时领取的奖励，周一通过邮件发放。',
  },
  whole,
];
