import type { Node } from '#engine';
import type { FoodName } from '#src/battle/foods/Food';
import { makeBattle } from '#src/battle/run/makeBattle';
import type { Lineup } from '#src/battle/units/records';
import type { PlantName } from '#src/enums/ActionPlant';
import { GUIDETYPE } from '#src/enums/GUIDETYPE';
import { GAMEMODE } from '#src/enums/run';
import { CultivateMgr } from '#src/features/collection/cultivate/CultivateMgr';
import { plugManagers } from '#src/features/managers';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { serverTables } from '#src/tables/server/index';
import { buildWorld } from '../world';
import { recordOf } from './fight';

export interface PreparationSpec {
  row: Lineup;
  /** Rounds won before this one. */
  rounds?: number;
  sunshine?: number;
  /** Runs that the player has finished. */
  runs?: number;
  /** Level of all the player's cards. */
  level?: number;
  /** By default the shop is random. */
  shop?: readonly PlantName[];
  foods?: readonly FoodName[];
  cans?: readonly FoodName[];
  /** Blessings to choose from, before rounds that offer any. */
  offer?: readonly number[];
}

/** Players with more runs than this have had all lessons. */
const NEW_PLAYER_RUNS = 3;

/** The preparation of an adventure, ready to play. */
export function openPreparation(stage: Node, spec: PreparationSpec, shown: () => void): void {
  const { row, rounds = 6, sunshine = 30, runs = 9, level = 3, shop = [], foods = [], cans = [], offer = [] } = spec;
  buildWorld(stage);
  const { gameMgr, userMgr } = gg;
  plugManagers();
  gameMgr.useBattles(makeBattle);
  gameMgr.setGameMode(GAMEMODE.nomal);
  const cards = serverTables.allConfigData!.cardConfig;
  userMgr.initServerData({
    userCardMap: Object.fromEntries(cards.map(({ id }) => [id, JSON.stringify({ id, level, excessCardsNum: 0 })])),
  });
  const lessons = Object.values(GUIDETYPE).filter((type) => typeof type === 'number');
  userMgr.data.guide.push(...(runs > NEW_PLAYER_RUNS ? lessons : [GUIDETYPE.NEWUSER]));
  userMgr.data.roundAllNum = runs;
  userMgr.data.buffCardArr = [...offer];
  CultivateMgr.Inst.fightItemIds = serverTables.allConfigData!.fightItemConfig.map(({ itemId }) => itemId);
  const other = { suo: false, isFree: false, plantOther: { hp: 0, att: 0 } };
  const run = {
    plantLeftData: row,
    shopPlantData: shop.map((name) => ({ name, cultivateLV: 3, other })),
    foodData: foods.map((name) => ({ name })),
    guanTouData: cans.map((name) => ({ name })),
    roundData: Array(rounds).fill(2),
    tempRoundData: Array(rounds).fill(2),
    lifeNum: 8,
    jbNum: sunshine,
  };
  userMgr.data.gameData = run as never;
  ViewMgr.Inst.showResViewWindow(PanelConfigs.GameView, shown);
}

/**
 * The preparation of an adventure, ready to play: `&row=nut,xrq%2B2` for who stands on the board, from the front to the
 * back, `&round=6&offer=2,9` for blessings, `&sunshine=30`; `&runs=2` for the hints of a new player.
 */
export function prepare(stage: Node): void {
  const query = new URLSearchParams(location.search);
  const row = (query.get('row') ?? 'nut+1,xrq,baihe,hg+2,').split(',').map(recordOf);
  const number = (name: string, usual: number): number => Number(query.get(name) ?? usual);
  const offer = query.get('offer')?.split(',').map(Number);
  const spec = {
    row,
    offer,
    rounds: number('round', 7) - 1,
    sunshine: number('sunshine', 30),
    runs: number('runs', 9),
  };
  openPreparation(stage, spec, () => Object.assign(window, { shown: true }));
}
