import type { Node } from '#engine';
import { ActionPlant } from '#src/enums/ActionPlant';
import { MeleeRankActivityMgr } from '#src/features/rewards/rankedWeek/MeleeRankActivityMgr';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { upper } from '#src/upper/index';
import { opened } from '../opened';
import { buildWorld } from '../world';

const replies = { 'userInfo/getRedPointDataV1': { data: {} } };

export const lobby = (stage: Node): void => {
  buildWorld(stage);
  gg.userMgr.setTeamData(1, [8, 5, 1, 2, 3]);
  opened(PanelConfigs.mainUiPanel, {}, replies)(stage);
};

/** The lobby of a player at level 10. */
export const lobbyGrown = (stage: Node): void => {
  buildWorld(stage);
  gg.userMgr.addAllRoundNum(12);
  gg.userMgr.addCup(420);
  Object.assign(gg.userMgr.getServerData(), { userExpInfo: { userRating: 10, userExp: 620, needExp: 1000 } });
  gg.gameMgr.getServerUnlock = () => true;
  upper.arenaHub.lookAtSeason = async () => ({ score: 1260, division: 2, isWaiting: true });
  lobby(stage);
};

/** The lobby with all its buttons. */
export const lobbyFull = (stage: Node): void => {
  buildWorld(stage);
  gg.userMgr.addAllRoundNum(12);
  gg.userMgr.addCup(2000);
  gg.panelRouter.has = () => true;
  for (const activity of ['isOpenHylsActivity', 'isOpenRuneActivity', 'isOpenTotalTopUp'] as const)
    upper.recharge[activity] = () => true;
  upper.newPlayerTasks.isShowNewPlayerBtn = () => true;
  upper.optionalCompensation.isShowOptionalBtn = () => true;
  MeleeRankActivityMgr.INST.checkRisingStarOpen = () => ({ isOpen: true, isPop: false });
  Object.defineProperty(upper.newYear, 'isOpen', { value: true });
  lobby(stage);
};

export const levelUp = (stage: Node): void => {
  buildWorld(stage);
  gg.gameMgr.addLvUpNum(1);
  opened(PanelConfigs.levelUp)(stage);
};

export const newcomer = opened(PanelConfigs.GotPlantNewPlayer, { plantID: ActionPlant.bale });

export const teaching = (stage: Node): void => {
  buildWorld(stage);
  gg.gameMgr.resetGameData();
  gg.gameMgr.battle.setRow([{ name: 'pitaya' }], false);
  opened(PanelConfigs.teachPant, { videoUrl: 'pitaya' })(stage);
};
