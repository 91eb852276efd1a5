import { getEatAdd } from '#src/battle/units/creation';
import type { Plant } from '#src/battle/units/Plant';
import type { FoodState, UnitRecord } from '#src/battle/units/records';
import {
  type GivenServerUnit,
  PLANT_INFO_to_SAVEPLANTSTAUCK,
  type ServerFood,
  type ServerUnit,
} from '#src/battle/units/serverRecords';
import { FoodType } from '#src/enums/skill';
import type { Battle } from '../Battle';
import { type FightAction, fixCurrentActionTurn, type Turn } from './FightRecord';
import { ACTIONTYPE } from './FightServerState';

/** Leaves out fields with their usual value: most fields of most units. */
function brief(unit: ServerUnit): Partial<ServerUnit> {
  const kept: Record<string, unknown> = {};
  for (const name in unit) {
    const value = unit[name as keyof ServerUnit];
    const isUsual = name === 'copyIndex' ? value === -1 : !value || (value as { length?: number }).length === 0;
    if (!isUsual) kept[name] = value;
  }
  return kept;
}

/**
 * Food states as servers write them. Only a soul link keeps its numbers: screens need to know how many blows it still
 * shares.
 */
const foodsOf = (foods: readonly FoodState[]): ServerFood[] =>
  foods.map(({ foodState, parameter }) =>
    foodState === FoodType.guantou_lhlj ? { name: 'guantou_lhlj', skillData: parameter ?? [] } : foodState,
  );

/** The unit as it stands, less the strength from eaten copies and runes: playbacks add that when they make it. */
export function infoOf(unit: Plant, index: number): GivenServerUnit {
  const { basicData, eatLSJNum, eatSelfNum } = unit._platData;
  const rune = unit.runeBonus();
  const growth = eatSelfNum * getEatAdd(unit.getCfgInfo().rank) + eatLSJNum;
  const own = { hp: basicData.hp - rune.hp - growth, att: basicData.att - rune.att - growth };
  const more: Partial<UnitRecord> = {};
  if (unit._isHaveZhongDu || unit._isHaveZhongDuTemp) more.isHaveZhongDu = true;
  // Two zeros would stand for the strength of its card.
  if (own.hp === 0 && own.att === 0) more.baseData = own;
  if (unit._hurtSubPercent > 0) more.hurtSubPercent = unit._hurtSubPercent;
  return {
    index,
    id: unit.plantType,
    ...brief({
      ...unit.changeToServeData(index),
      battleFoodSet: foodsOf(unit.eatFoodData),
      tempBattleFoodSet: foodsOf(unit._tmpBuffData),
      shield: unit.getProtectHP() - unit.protectHP_forever,
      basicAtt: own.att,
      basicHp: own.hp,
      silenceRemainingRounds: unit.silenceRound,
      more: Object.keys(more).length > 0 ? more : undefined,
    }),
  };
}

export function boardsOf(battle: Battle): FightAction {
  const row = (isLeft: boolean): (GivenServerUnit | null)[] =>
    battle.getAllPlants(isLeft).map((unit, place) => (unit && !unit.isDie ? infoOf(unit, place) : null));
  return { type: ACTIONTYPE.BATTLE_ARRAY, leftBattleArray: row(true), rightBattleArray: row(false) };
}

/** Sets up both rows as the turn's first action holds them, the viewer's on the left. */
export function layBoards(battle: Battle, given: Turn | undefined, isViewerLeft = true): void {
  const [boards] = given && !isViewerLeft ? fixCurrentActionTurn(given) : (given ?? []);
  if (!boards) return;
  battle.setRow(PLANT_INFO_to_SAVEPLANTSTAUCK(boards.leftBattleArray), true);
  battle.setRow(PLANT_INFO_to_SAVEPLANTSTAUCK(boards.rightBattleArray), false);
}
