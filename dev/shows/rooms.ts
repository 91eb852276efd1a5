import { rankedDivisions } from '#content/modes/rankedRooms';
import { ActionPlant } from '#src/enums/ActionPlant';
import { EAwardType } from '#src/enums/EAwardType';
import { eVideoPoint } from '#src/enums/GameConfigs';
import { ERewardTypes } from '#src/enums/rewards';
import { TalentType } from '#src/enums/talents';
import type { MatchMode } from '#src/features/modes/seasons/MatchResult';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { SeatResult, SeatState, SeriesState } from '#src/network/messages/rooms';
import { opened } from '../opened';

const { chaoJiHuiYuan, duoRouZhiWang, faXianZhe, jinSeChuanShuo, zouYunDaWang } = TalentType;

const offer = [zouYunDaWang, faXianZhe, jinSeChuanShuo, duoRouZhiWang];
export const roomPick = opened(
  PanelConfigs.chooseTalent,
  { chosen() {} },
  { 'room/refreshArenaTalentV1': { arenaTalentList: offer, arenaTalentRefreshCount: 0 } },
);

const free = Array.from({ length: 12 }, (_, i) => i + 1);
export const roomTalents = opened(PanelConfigs.talentMap, undefined, {
  'pvp/talentHomePageV1': { pvpTalentChooseInfo: free, pvpTalentIds: [...free, 13, 14].map(String) },
});

export const roomRival = opened(PanelConfigs.pvpRightPreview, {
  player: {
    openID: 'rival',
    userNickName: '爱吃玉米',
    userAvatar: '',
    headBox: 103,
    robotState: true,
    remainHp: 17,
    currentState: SeatState.preparing,
    currentRoundId: 5,
    sunshine: 10,
    firstPriority: 4,
    nextRoundUserId: '',
    lastRoundUserId: '',
    lastRoundBattleResult: SeatResult.won,
    sectionId: 3,
    pvpScore: 1240,
    gamePassPayState: 1,
    arenaTalentIds: [chaoJiHuiYuan],
    lastBattleRoundList: [{ id: ActionPlant.hg, star: 3, buffAtt: 4 }, { id: ActionPlant.nut }, null, null, null],
  },
});

export const roomRoad = opened(PanelConfigs.pvpLevelAward, undefined, {
  'pvpScore/homepageV1': { score: 560, maxScore: 560, getRewards: ['5', '6'], selectCard: {}, arenaCoin: 800 },
});

export const roomAward = opened(PanelConfigs.pvpAward);

export const roomShop = opened(PanelConfigs.pvpMall, undefined, {
  'pvp/pvpShopHomePageV1': {
    exchangeDailyNumMap: {},
    exchangeSeasonNumMap: {},
    arenaCoin: 800,
    pvpDrawCardNum: 0,
    pvpChooseGiftProgress: 24,
    pvpChooseGiftRewardStateMap: { 1: '1' },
    pvpChooseGiftRewardCardMap: { 1: ActionPlant.bbseed },
  },
});

const mode: MatchMode = {
  series: SeriesState.promotion,
  score: 980,
  bands: rankedDivisions,
  videos: { won: 2, lost: 2 },
  coinsLeft: 100,
  points: { won: eVideoPoint.pvp_normal_win, lost: eVideoPoint.pvp_normal_fail },
  source: '',
  takeVideo: async () => null,
  report() {},
  leave() {},
};
const coins = [{ rewardType: ERewardTypes.props, detailRewardType: EAwardType.pvpGold, rewardNum: 100 }];
const result = { mode, isWon: true, title: '第2名', rank: 2, score: 30, awards: coins, results: [0, 1, 1] };
export const roomResult = opened(PanelConfigs.pvpResult, { ...result, bonus: coins, bonusPlant: 2 });
export const roomSeries = opened(PanelConfigs.pvpTips3, { ...result, bonus: coins, bonusPlant: 2 });

const box = { boxNum: 1, isTaken: false, callback() {} };
export const roomBox = opened(PanelConfigs.pvpMallChoosePopup, { ...box, isCanGet: true });
export const roomBoxClosed = opened(PanelConfigs.pvpMallChoosePopup, { ...box, isCanGet: false });
export const roomShield = opened(PanelConfigs.PVPTips2, { ...result, isWon: false, bonus: [], bonusPlant: 0 });
