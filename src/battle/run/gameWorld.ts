import { services } from '#engine';
import type { World } from '#src/battle/core/World';
import { kinds } from '#src/battle/plants/kinds';
import type { TowerWorld } from '#src/battle/tower/TowerWorld';
import { GAMEMODE } from '#src/enums/run';
import { upper } from '#src/upper/index';
import type { GameMgr } from './GameMgr';
import { tellNews } from './news';
import { ownCards } from './ownCards';
import { plantTool } from './plantTool';
import { customer, practice } from './shopWorld';

/** The tower for battles: outside its own mode it has no floor and no helper. */
const towerOf = (hub: GameMgr): TowerWorld => {
  const isThere = (): boolean => hub.getGameMode() === GAMEMODE.tower;
  return {
    get floor() {
      return isThere() ? upper.tower.getTowerRoundCfg() : null;
    },
    get helper() {
      return isThere() ? upper.tower.getTowerSavePlantAction() : null;
    },
    get spent() {
      return hub.tower_costYgNum;
    },
  };
};

/** The game around a battle: its tables, the player's cards, and the run. */
export function gameWorld(hub: GameMgr): World {
  const tool = plantTool();
  return {
    random: () => services.random(),
    tables: tool.tables,
    tool,
    kinds,
    cards: ownCards,
    run: hub,
    customer,
    practice,
    tower: towerOf(hub),
    tell: (what, ...facts) => tellNews(hub, what, ...facts),
  };
}
