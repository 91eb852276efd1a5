import type { Node } from '#engine';
import { ActionPlant, type PlantName } from '#src/enums/ActionPlant';
import { EAwardType } from '#src/enums/EAwardType';
import { EnoughType } from '#src/enums/GameConfigs';
import { RoundResult } from '#src/enums/RoundResult';
import { ERewardTypes } from '#src/enums/rewards';
import { GAMEMODE } from '#src/enums/run';
import type { ServerReward } from '#src/framework/data/rewards';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { opened } from '../opened';
import { buildWorld } from '../world';

const { ADFREE, GOLD, JEWEL, lookRightCard, MEDICAL, PACKET, PERFECTSTART, perfectAdCard, SUNCARD } = EAwardType;

/** Shows something in an adventure after six rounds, to a player with some of each item. */
const inRun =
  (show: (stage: Node) => void) =>
  (stage: Node): void => {
    buildWorld(stage);
    const { won, drawn, lost } = RoundResult;
    gg.gameMgr.setGameMode(GAMEMODE.nomal);
    gg.gameMgr.resetGameData(null, null, {
      roundData: [won, won, lost, won, drawn, won],
      lifeNum: 2,
      jbNum: 7,
    } as never);
    for (const item of [ADFREE, lookRightCard, MEDICAL, PACKET, PERFECTSTART, perfectAdCard, SUNCARD])
      gg.userMgr.addPropNum(item, 3 - gg.userMgr.getPropNum(item));
    show(stage);
  };

const usedData = { useTime: 0, useAllTime: 0 };

export const enoughRefresh = inRun(
  opened(PanelConfigs.enoughView, { type: EnoughType.ToRefresh, propsId: SUNCARD, cb() {} }),
);
export const enoughLeft = inRun(opened(PanelConfigs.enoughView, { type: null, propsId: PERFECTSTART, cb() {} }));
export const revive = inRun(opened(PanelConfigs.reLifeOfgetLifeCard, { propID: PACKET, usedData }));
export const heal = inRun(opened(PanelConfigs.reLifeOfgetLifeCard, { propID: MEDICAL, usedData }));
export const propCard = inRun(opened(PanelConfigs.usePropCard, { propID: PACKET, usedData }));
export const adCard = inRun(opened(PanelConfigs.useAdCard, { propID: ADFREE, usedData }));
export const scout = inRun(opened(PanelConfigs.lookAtRight));
export const perfect = inRun(opened(PanelConfigs.perfectView, { cb() {} }));
export const propPack = inRun(opened(PanelConfigs.propPack));

const opponent = {
  dataPlant: [{ name: 'nut', cultivateLV: 2 }, { name: 'hg', eatNum: 3 }, { name: 'baihe' }, { name: 'apple' }, null],
  playInfo: { name: '阿呆种菜', headIcon: '', headBox: 102 },
} as const;
export const opponentPreview = inRun(opened(PanelConfigs.rightPreview, opponent));

const item = (detailRewardType: EAwardType, rewardNum: number): ServerReward => ({
  rewardType: ERewardTypes.props,
  detailRewardType,
  rewardNum,
});
const fights = [0, 1, 2, 3, 4, 5, 6].map((round) => ({
  data: opponent.dataPlant.slice(0, 2 + (round % 4)),
  userinfo: { ...opponent.playInfo, cupNum: 120 + round * 7 },
}));
const result = {
  s: 7,
  b: 2,
  p: 1,
  goal: 10,
  getJb: 14,
  row: ['nut', 'pineapple', 'xrq', 'lotus', 'baihe'].map((name) => ({
    cardId: ActionPlant[name as PlantName],
    skinId: 0,
  })),
  rewardData: [
    ...[item(GOLD, 300), item(EAwardType.GOLDSEE, 3), item(JEWEL, 10), item(EAwardType.PLAYEXP, 30)],
    { rewardType: ERewardTypes.card, detailRewardType: ActionPlant.apple, rewardNum: 5 },
  ],
  rightPreGetInfoArr: fights,
  roundData: [2, 2, 0, 2, 1, 2, 2],
  endlessRewardInfoBeans: [],
  settlementData: { cupNum: 14, baseTrophy: 12, winningStreak: 2, maxStreak: 3 },
  endlessLayers: 0,
  multipleEndlessRewardInfoBeans: [],
};

const rows = Array.from({ length: 40 }, (_, ranking) => ({ ranking, score: 320 - ranking * 4, avatar: ranking % 20 }));
export const runResult = inRun(
  opened(PanelConfigs.gameOver, result, { 'cup/getCupNumRankV1': { cupRankInfo: rows, userRankInfo: rows[17] } }),
);
export const runLost = inRun(
  opened(PanelConfigs.gameOver, {
    ...result,
    s: 1,
    getJb: -8,
    rewardData: [],
    settlementData: { cupNum: -8 },
  }),
);
export const endlessResult = inRun(
  opened(PanelConfigs.gameOver, {
    ...result,
    s: 23,
    endlessLayers: 13,
    endlessRewardInfoBeans: [item(GOLD, 900), item(JEWEL, 40)],
    multipleEndlessRewardInfoBeans: [item(GOLD, 900)],
  }),
);
export const fightDetail = inRun(opened(PanelConfigs.fightDetail, { fightData: fights, roundData: result.roundData }));
