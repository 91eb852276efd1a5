import { services } from '#engine';
import type { World } from '#src/battle/core/World';
import { kinds } from '#src/battle/plants/kinds';
import type { GameMgr } from './GameMgr';
import { tellNews } from './news';
import { ownCards } from './ownCards';
import { plantTool } from './plantTool';
import { customer, practice } from './shopWorld';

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
    tell: (what, ...facts) => tellNews(hub, what, ...facts),
  };
}
