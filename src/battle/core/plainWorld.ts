import type { Kinds } from '#src/battle/units/kinds';
import { PlantTool } from '#src/battle/units/PlantTool';
import type { RoundRow } from '#src/tables/rows/index';
import type { BattleTables, World } from './World';

interface Plain {
  tables: BattleTables;
  kinds: Kinds;
  random?: () => number;
}

const noRound = {} as RoundRow;

/** For fights without a game around them: records say how strong the units are, and nobody counts what happens. */
export const plainWorld = ({ tables, kinds, random = Math.random }: Plain, more: Partial<World> = {}): World => ({
  random,
  tables,
  tool: new PlantTool(tables),
  kinds,
  cards: {
    level: (_id, _mode, recordStar = 1) => recordStar,
    skin: () => 0,
    runes: () => [],
    rune: () => null,
    isInTeam: () => true,
    isTimeCard: () => false,
  },
  run: {
    getRound: () => 0,
    getRoundConfig: () => noRound,
    getJBNum: () => 0,
    subJBNum() {},
    addShopPlantBuff() {},
    countCape() {},
    isTriggerCannedMaster: () => false,
    save() {},
  },
  tell() {},
  ...more,
});
