import type { Node } from '#engine';
import { GUIDETYPE } from '#src/enums/GUIDETYPE';
import { RoundResult } from '#src/enums/RoundResult';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { plug } from '#src/upper/index';
import { opened } from '../opened';
import { buildWorld } from '../world';

const { won, lost } = RoundResult;
const home = {
  pveEndlessState: 0,
  pveRewardState: 1,
  pveEndLessRoundNum: 0,
  pveEndlessRobotList: [],
  challengeNum: 3,
  pveEndlessDailyNum: 1,
  seasonResetTime: Date.now() + 5.5 * 24 * 3600 * 1000,
};
const replies = { 'pve/homePageV1': home, 'cup/getCupNumRankV1': { userRankInfo: { score: 286 } } };

export const adventure = (stage: Node): void => {
  buildWorld(stage);
  gg.userMgr.addAllRoundNum(12);
  for (const lesson of [GUIDETYPE.FRISTENTER, GUIDETYPE.NEWUSER]) gg.userMgr.addGuide(lesson);
  // Unlocks the editing of teams.
  gg.userMgr.getServerData().userFunctionLockStateMap = { 4: 'true' };
  plug({ meleeRank: { loopPhase: 4 } });
  opened(PanelConfigs.adventure, {}, replies)(stage);
};

/** With an unfinished run: a tap on the start button asks whether to continue it. */
export const adventureLeft = (stage: Node): void => {
  buildWorld(stage);
  gg.userMgr.data.gameData = {
    roundData: [won, won, lost],
    tempRoundData: [won, won, lost],
    lifeNum: 4,
    jbNum: 5,
    plantLeftData: [
      { name: 'hg', eatNum: 3 },
      { name: 'apple' },
      null,
      { name: 'strawberry', eatNum: 1 },
      { name: 'juzi' },
    ],
  } as never;
  adventure(stage);
};

export const getTL = opened(PanelConfigs.getTL);
export const advChooseCardPopup = opened(PanelConfigs.advChooseCardPopup, { data: { rewardID: 1 }, callback() {} });
