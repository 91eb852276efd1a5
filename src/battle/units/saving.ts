import { FoodType } from '#src/enums/skill';
import type { FoodState, SavedFoodState, UnitRecord } from './records';
import type { ServerUnit } from './serverRecords';
import { topic } from './topic';

const named = (foods: readonly FoodState[]): SavedFoodState[] | null =>
  foods.length === 0
    ? null
    : foods.map((food) => ({
        ...food,
        foodState: FoodType[food.foodState] as keyof typeof FoodType,
        parameter: food.parameter ? [...food.parameter] : null,
      }));

/** The two stored forms of a unit: a run's and a game server's. What the unit goes on changing is copied. */
export const saving = topic({
  toSaveEatFood(): SavedFoodState[] | null {
    return named(this.eatFoodData);
  },
  toSaveTempEatFood(): SavedFoodState[] | null {
    return named(this._tmpBuffData);
  },

  /** The record that a run stores of the unit; null for a summoned one. */
  getSaveData(): UnitRecord | null {
    return this._isClone ? null : this.toRecord();
  },
  /** A record of the unit as it stands, also if it was summoned. */
  toRecord(): UnitRecord {
    const { baseOtherData, buffData, cultivateLV, eatLSJNum, eatSelfNum, plantSkin, tempData } = this._platData;
    return {
      name: this.name,
      eatNum: eatSelfNum,
      buffData: { ...buffData },
      tempData: { ...tempData },
      eatLSJNum,
      cultivateLV,
      foodBuff: this.toSaveEatFood(),
      tempFoodBuff: this.toSaveTempEatFood(),
      isHaveGuoKe: this._isHaveGuoKe,
      isHaveZhongDu: this._isHaveZhongDu,
      plantSkin,
      isHaveGuoKe_forever: this.isHaveGuoKe_forever,
      zengYiGuanTouData: this.zengYiGuanTouData && { ...this.zengYiGuanTouData },
      eatNumTmp: this._eatNumTmp,
      eatGrowth: this._eatGrowth,
      agaveSputtering: this.agaveSputtering && { ...this.agaveSputtering },
      isIntoxicatedForever: this.isIntoxicatedForever,
      permanentFoodIdSet: [...this.permanentFoodIdSet],
      parasiticStar: this.parasiticStar,
      parasiticTimes: this.parasiticTimes,
      parasiticAdd: [...this.parasiticAdd],
      talentGifts: [...this.talentGifts],
      runePupleCount: this.runePupleCount,
      runes: this.runes.map((rune) => ({ ...rune })),
      baseOtherData: { ...baseOtherData },
      protectHP_forever: this.protectHP_forever,
      hurtSubPercent: this._hurtSubPercent,
      other: this.getOtherData(),
    };
  },

  /** The unit in the form that game servers use. `index` is its place in the lineup. */
  changeToServeData(index: number): ServerUnit {
    const { baseOtherData, buffData, cultivateLV, eatLSJNum, eatSelfNum, lv, plantSkin, tempData } = this._platData;
    const splash = this.agaveSputtering;
    const [parasiticHp, parasiticAtt] = this.parasiticAdd;
    const other = this.getOtherData();
    const { copyIndex = -1, splash: keptSplash } = (other ?? {}) as { copyIndex?: number; splash?: object };
    const ghosts = this.battle.side(this.isLeft)._shopGhostAddDataMap[this.plantType];
    return {
      index,
      id: this.plantType,
      lv,
      star: cultivateLV,
      buffAtt: buffData.att,
      buffHp: buffData.hp,
      tempBuffAtt: tempData.att,
      tempBuffHp: tempData.hp,
      eatSelfNum,
      eatLSJNum,
      haveShell: this._isHaveGuoKe,
      isIntoxicated: this.isHaveZhongDuBuff(),
      isBurning: this._isHaveBurning,
      battleFoodSet: this.eatFoodData.map(({ foodState }) => foodState),
      tempBattleFoodSet: this._tmpBuffData.map(({ foodState }) => foodState),
      lpCount: typeof other === 'number' ? other : 0,
      isHaveShellForever: this.isHaveGuoKe_forever,
      plantSkin,
      sputteringPercent: splash?.percent ?? 0,
      sputteringDeclineRate: splash?.reducePercent ?? 0,
      sputteringForever: splash?.isForever ? 1 : 0,
      sputteringMoreCnt: splash?.attCount ?? 0,
      sputteringValidCnt: splash?.totalValidCount ?? 0,
      sputteringAttLimit: splash?.maxAtt ?? 0,
      isIntoxicatedForever: this.isIntoxicatedForever,
      permanentFoodIdSet: [...this.permanentFoodIdSet],
      parasiticStar: this.parasiticStar,
      parasiticTimes: this.parasiticTimes,
      parasiticHp,
      parasiticAtt,
      rounds: this.runePupleCount,
      runes: this.runes.map((rune) => ({ ...rune })),
      runeRandomNum: this.runeList.find(({ isExclusiveRune }) => isExclusiveRune)?.randomCount ?? 0,
      baseHp: baseOtherData.hp,
      baseAtt: baseOtherData.att,
      foreverShield: this.protectHP_forever,
      copyIndex,
      countOneGame: ghosts?.att || ghosts?.hp || 0,
      shield: this._protectHP,
      more: {
        eatGrowth: this._eatGrowth,
        foodBuff: this.toSaveEatFood(),
        tempFoodBuff: this.toSaveTempEatFood(),
        agaveSputtering: splash && { ...splash },
        zengYiGuanTouData: this.zengYiGuanTouData && { ...this.zengYiGuanTouData },
        hurtSubPercent: this._hurtSubPercent,
        talentGifts: [...this.talentGifts],
        // Counts of the preparation end with it, so only a kept splash goes along.
        ...(keptSplash && { other }),
      },
    };
  },
});
