import type { Kinds } from '#src/battle/units/kinds';
import { PlantTool } from '#src/battle/units/PlantTool';
import type { RoundRow } from '#src/tables/rows/index';
import type { BattleTables, World } from './World';

interface Plain {
  tables: BattleTables;
  kinds: Kinds;
  random?: () => number;
}

/** Answers that differ from those of `plainWorld`; a `Part` names only the members that differ. */
export type WorldChanges = Partial<Omit<World, Part>> & { readonly [P in Part]?: Partial<World[P]> };
type Part = 'cards' | 'run' | 'customer' | 'practice';

const noRound = { cardLV: 1, shopNum: 0, foodNum: 0 } as RoundRow;

/** Makes the world for a fight without a game: records hold the units' strength, and nobody counts what happens. */
export const plainWorld = (
  { tables, kinds, random = Math.random }: Plain,
  { cards, run, customer, practice, ...more }: WorldChanges = {},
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
    hadSunshineLeft: false,
    gettRoundSNum: () => 0,
    costYgNum: {},
    getLifeNum: () => 0,
    subLifeNum() {},
    freeRefreshShopCount: 0,
    skillFreeNum: 0,
    mergeCount: 0,
    refreshPiFengOffData: [0, 0],
    buffCardDataArr: [],
    setIsNewNeedEff() {},
    begin() {},
    keepRun() {},
    ...run,
  },
  customer: {
    getAllRoundNum: () => 0,
    getCup: () => 0,
    getGuideStep: () => null,
    editTeams: [6, 6, 8, 8, 6, 6],
    newCardShare: 0,
    fightItemIsUnlock: () => true,
    getBuyPlantRefreshOff: () => false,
    isHaveGuoOff: () => false,
    getBuyGuoRefreshOffRound: () => -1,
    refreshShop_count: 0,
    refreshShopCountForBigRound_shangshagnqian: 0,
    continuousWinCount_damanguan: 0,
    ...customer,
  },
  practice: {
    getTestCards: () => null,
    getTestStar: () => 0,
    getTeachLv: () => 0,
    getTeachCards: () => [],
    ...practice,
  },
  tower: { floor: null, helper: null, spent: 0 },
  tell() {},
  ...more,
});
