import { Battle } from '#src/battle/core/Battle';
import type { GameMgr } from './GameMgr';
import { gameWorld } from './gameWorld';

/** A battle in the hub's mode, with the game around it. */
export const makeBattle = (hub: GameMgr): Battle => new Battle(gameWorld(hub), { mode: hub.getGameMode() });
