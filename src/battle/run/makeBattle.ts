import { Battle } from '#src/battle/core/Battle';
import { GlobalSetting } from '#src/enums/GlobalSetting';
import { GAMEMODE } from '#src/enums/run';
import type { GameMgr } from './GameMgr';
import { gameWorld } from './gameWorld';

/** Makes a battle in the hub's mode, with the game around it. */
export function makeBattle(hub: GameMgr): Battle {
  const mode = hub.getGameMode();
  const { hasBoss, isComputed, isTrial } = hub.rules();
  const towerSeeds = mode === GAMEMODE.tower ? hub.getGlobalConfg(GlobalSetting.towerSeeds)?.globalNum : 0;
  return new Battle(gameWorld(hub), { mode, isBossLevel: hasBoss, isTrial, isFromServer: isComputed, towerSeeds });
}
