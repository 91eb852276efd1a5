import { rankedDivisions } from '#content/modes/rankedRooms';
import { EAwardType } from '#src/enums/EAwardType';
import { eVideoPoint } from '#src/enums/GameConfigs';
import { ERewardTypes } from '#src/enums/rewards';
import type { MatchMode, MatchResult } from '#src/features/modes/seasons/MatchResult';
import type { PassHome } from '#src/features/modes/seasons/pass/PassMode';
import type { PanelConfigs, PanelName } from '#src/framework/panels/PanelConfigs';
import { SeriesState } from '#src/network/messages/rooms';

const gold = { rewardType: ERewardTypes.props, detailRewardType: EAwardType.GOLD, rewardNum: 300 };

export const matchMode = (mode: Partial<MatchMode> = {}): MatchMode => ({
  series: SeriesState.none,
  score: 620,
  bands: rankedDivisions,
  videos: { won: 2, lost: 2 },
  coinsLeft: 100,
  points: { won: eVideoPoint.change_talent, lost: eVideoPoint.change_talent },
  source: '竞技场',
  takeVideo: async () => [gold],
  report() {},
  leave() {},
  ...mode,
});

export const matchResult = (result: Partial<MatchResult> = {}): MatchResult => ({
  mode: matchMode(),
  isWon: true,
  title: '第2名',
  rank: 2,
  score: 30,
  awards: [gold],
  results: [],
  bonus: [gold],
  bonusPlant: 1,
  ...result,
});

export const passHome = (home: Partial<PassHome> = {}): PassHome => ({
  level: 12,
  today: 3,
  state: 0,
  bought: {},
  free: { claimed: {}, chosen: {} },
  paid: { claimed: {}, chosen: {} },
  ...home,
});

const sale = { home: passHome(), changed() {} };
const choice = { callback() {}, itemData: { itemType: ERewardTypes.optionalCard, itemId: 2, itemNum: 10 } };

/** What the panels of the ranked rooms are opened with. */
export const roomNeeds: { readonly [K in PanelName]?: (typeof PanelConfigs)[K]['takes'] } = {
  pvpResult: matchResult(),
  PVPTips2: matchResult(),
  pvpTips3: matchResult({ mode: matchMode({ series: SeriesState.promotion }), results: [1, 1] }),
  pvpMatch: { talentId: 1 },
  pvpGatePassPay: sale,
  pvpGatePassLevel: { ...sale, levelsLeft: 138, ask: async () => null },
  pvpGatePassChoosePopup: choice,
  pvpMallChoosePopup: { boxNum: 1, isCanGet: true, isTaken: false, callback() {} },
  ruleWindow2: SeriesState.promotion,
};
