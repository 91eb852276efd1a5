import { Battle } from '#src/battle/core/Battle';
import { Fight } from '#src/battle/core/Fight';
import { plainWorld } from '#src/battle/core/plainWorld';
import { kinds } from '#src/battle/plants/kinds';
import { missionGuard, missionTeam } from '#src/battle/run/opponents/missionRows';
import { PlantTool } from '#src/battle/units/PlantTool';
import { RoundResult } from '#src/enums/RoundResult';
import { GAMEMODE } from '#src/enums/run';
import type { MissionLayer } from '#src/network/messages/requests/dispatchNew';
import type { OwnedRune } from '#src/tables/rows/runes';
import { tables } from '../fights/tables';

const tool = new PlantTool(tables);

/** What a player has of each plant. */
export interface Cards {
  level(id: number): number;
  runes(id: number): readonly OwnedRune[];
}

/** Whether the plants beat the layer. Without skills, chance plays no part, and the fight takes a millisecond. */
export function winsLayer(layer: MissionLayer, plants: readonly number[], cards: Cards): boolean {
  const battle = new Battle(plainWorld({ tables, kinds }, { cards, tool }), {
    mode: GAMEMODE.dispatch,
    isBossLevel: true,
  });
  battle.setRow(missionTeam(plants, cards.level), true);
  battle.setRow(missionGuard(layer), false);
  let hasWon = false;
  new Fight(battle).start((result) => {
    hasWon = result === RoundResult.won;
  });
  battle.clock.finish();
  battle.destroy();
  return hasWon;
}
