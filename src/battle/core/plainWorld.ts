import type { Kinds } from '#src/battle/units/kinds';
import { PlantTool } from '#src/battle/units/PlantTool';
import type { RoundRow } from '#src/tables/rows/index';
import type { BattleTables, OwnCards, RunRules, World } from './World';

interface Plain {
  tables: BattleTables;
  kinds: Kinds;
  random?: () => number;
}

/** Other answers, each part as far as it differs. */
export type WorldChanges = Partial<Omit<World, 'cards' | 'run'>> & {
  cards?: Partial<OwnCards>;
  run?: Partial<RunRules>;
};

const noRound = {} as RoundRow;

/** For fights without a game around them: records say how strong the units are, and nobody counts what happens. */
export const plainWorld = (
  { tables, kinds, random = Math.random }: Plain,
  { cards, run, ...more }: WorldChanges = {},
): World => ({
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
    ...cards,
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
    ...run,
  },
  tell() {},
  ...more,
});
