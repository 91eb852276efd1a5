import { GAMEMODE } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import { hooks } from '#src/framework/hooks';
import { neighbours as network } from '#src/network/neighbours';
import { neighbours as platform } from '#src/platform/neighbours';
import { robot_Config } from '#src/player/robots/robot_Config';
import { neighbours as navigation } from '#src/start/navigation/neighbours';
import { GameMgr } from './GameMgr';

/** Gives the root object its run hub, once, and the hub to those who ask for it from below. */
export function buildRun(): void {
  const hub = new GameMgr();
  gg.gameMgr = hub;
  hooks.backInLobby = () => hub.setGameMode(GAMEMODE.main);
  platform.gameMgr = hub;
  network.gameMgr = hub;
  navigation.makeRewardItem = ({ rewardType, detailRewardType, rewardNum }, isClick) =>
    hub.initRewadItem({ type: rewardType, rewardID: detailRewardType, num: rewardNum, isClick });
  robot_Config.schoolOf = (unitIds) => hub.getSyutTypeWithPlants(unitIds).type;
}
