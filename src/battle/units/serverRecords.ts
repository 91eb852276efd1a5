import { type ActionPlant, plantNameOf } from '#src/enums/ActionPlant';
import { FoodSkillTime, FoodType } from '#src/enums/skill';
import { COPIES_FOR_SUPER } from './creation';
import type { SavedFoodState, Stats, UnitRecord, WornRune } from './records';

/** A food state by its number or, from servers that have worked it out, by name with the numbers that it has. */
export type ServerFood = FoodType | { name: keyof typeof FoodType; skillData?: readonly number[] };

/** A unit of a lineup as game servers know it. */
export interface ServerUnit {
  /** Its place in the row. */
  index: number;
  id: ActionPlant;
  lv: number;
  star: number;
  buffAtt: number;
  buffHp: number;
  tempBuffAtt: number;
  tempBuffHp: number;
  eatSelfNum: number;
  eatLSJNum: number;
  haveShell: boolean;
  isIntoxicated: boolean;
  isBurning: boolean;
  battleFoodSet: readonly ServerFood[];
  tempBattleFoodSet: readonly ServerFood[];
  /** The kind's own counter. */
  lpCount: number;
  isHaveShellForever: boolean;
  plantSkin: number;
  sputteringPercent: number;
  sputteringDeclineRate: number;
  sputteringForever: number;
  sputteringMoreCnt: number;
  sputteringValidCnt: number;
  sputteringAttLimit: number;
  isIntoxicatedForever: boolean;
  permanentFoodIdSet: readonly FoodType[];
  parasiticStar: number;
  parasiticTimes: number;
  parasiticHp: number;
  parasiticAtt: number;
  /** Ends of preparations that its purple runes have counted. */
  rounds: number;
  runes: readonly WornRune[];
  runeRandomNum: number;
  baseHp: number;
  baseAtt: number;
  foreverShield: number;
  /** The place that a copying plant copies; -1 for others. */
  copyIndex: number;
  /** What its kind has added to the ghosts of the shop. */
  countOneGame: number;
  shield: number;
  /** What the fields above can't say. */
  more?: Partial<UnitRecord>;

  // Only servers fill these in
  basicAtt?: number;
  basicHp?: number;
  silenceRemainingRounds?: number;
}

/** Older and foreign servers leave fields out. */
export type GivenServerUnit = Partial<ServerUnit> & Pick<ServerUnit, 'id'>;

function foodsOf(foods: readonly ServerFood[] | undefined): SavedFoodState[] {
  return (foods ?? []).map((food) => {
    const foodState = typeof food === 'object' ? FoodType[food.name] : Number(food);
    const numbers = typeof food === 'object' && foodState === FoodType.guantou_lhlj ? food.skillData : null;
    return { foodSkillTime: FoodSkillTime.None, foodState, parameter: numbers ?? null };
  });
}

const stats = (hp = 0, att = 0): Stats => ({ hp, att });

function unitOf(unit: GivenServerUnit): UnitRecord | null {
  const name = plantNameOf(unit.id);
  if (!name) return null;
  const { basicAtt, basicHp, copyIndex = -1, eatLSJNum = 0, eatSelfNum = 0, lv, sputteringPercent = 0 } = unit;
  return {
    name,
    eatNum: eatSelfNum,
    eatLSJNum,
    eatNumTmp: lv ? Math.max(0, COPIES_FOR_SUPER - eatSelfNum - eatLSJNum) : 0,
    cultivateLV: unit.star,
    plantSkin: unit.plantSkin,
    baseData: basicAtt || basicHp ? stats(basicHp, basicAtt) : null,
    buffData: stats(unit.buffHp, unit.buffAtt),
    tempData: stats(unit.tempBuffHp, unit.tempBuffAtt),
    baseOtherData: stats(unit.baseHp, unit.baseAtt),
    isHaveGuoKe: !!unit.haveShell,
    isHaveGuoKe_forever: !!unit.isHaveShellForever,
    foodBuff: foodsOf(unit.battleFoodSet),
    tempFoodBuff: foodsOf(unit.tempBattleFoodSet),
    agaveSputtering:
      sputteringPercent > 0
        ? {
            percent: sputteringPercent,
            attCount: unit.sputteringMoreCnt ?? 0,
            reducePercent: unit.sputteringDeclineRate ?? 0,
            maxAtt: unit.sputteringAttLimit ?? 0,
            isValid: true,
            isForever: unit.sputteringForever === 1,
            rune: null,
            validCount: unit.sputteringValidCnt ?? 0,
            totalValidCount: unit.sputteringValidCnt ?? 0,
          }
        : null,
    isIntoxicatedForever: unit.isIntoxicatedForever,
    permanentFoodIdSet: unit.permanentFoodIdSet,
    parasiticStar: unit.parasiticStar,
    parasiticTimes: unit.parasiticTimes,
    parasiticAdd: [unit.parasiticHp ?? 0, unit.parasiticAtt ?? 0],
    runePupleCount: unit.rounds,
    runes: unit.runes,
    runeRandomNum: unit.runeRandomNum,
    protectHP_forever: unit.foreverShield,
    shield: unit.shield,
    silenceRemainingRounds: unit.silenceRemainingRounds,
    other: copyIndex >= 0 ? { selfSkillCount: 0, currentSkillCount: 0, copyIndex } : unit.lpCount,
    ...unit.more,
  };
}

/** Turns a lineup from a server into unit records, place by place. */
export const PLANT_INFO_to_SAVEPLANTSTAUCK = (
  lineup: readonly (GivenServerUnit | null)[] | null | undefined,
): (UnitRecord | null)[] => (lineup ?? []).map((unit) => unit && unitOf(unit));
