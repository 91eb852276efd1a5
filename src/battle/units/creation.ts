import type { ActionPlant } from '#src/enums/ActionPlant';
import { PlantTalentType } from '#src/enums/PlantTalentType';
import { GAMEMODE, isReplayMode } from '#src/enums/run';
import { FoodSkillTime, FoodType } from '#src/enums/skill';
import { type FoodState, noStats, type SavedFoodState, type Stats, type UnitRecord } from './records';
import { topic } from './topic';

export const COPIES_FOR_SUPER = 3;
/** The numbers of a splash that an older record holds without any. */
const OLD_SPLASH = [1, 50, 1, -1, 1];
/** The uses of an agave can that has no limit: it outlasts any fight. */
export const AGAVE_USES = 99999;

const copyOf = (stats: Stats | null | undefined): Stats => (stats ? { hp: stats.hp, att: stats.att } : noStats());

/** The level of a unit that has eaten so many copies: 1 for a super unit, else 0. */
export const levelOf = (copies: number): number => (copies >= COPIES_FOR_SUPER ? 1 : 0);

/** The health, and the attack, that one eaten copy adds, by the card's tier. */
export const getEatAdd = (rank: number): number => (rank >= 1 && rank <= 6 ? Math.ceil(rank / 2) : 0);

function foodStates(saved: readonly SavedFoodState[] | null | undefined, isTemporary: boolean): FoodState[] {
  return (saved ?? []).map((state) => {
    const foodState = typeof state.foodState === 'string' ? FoodType[state.foodState] : state.foodState;
    if (!isTemporary || foodState !== FoodType.xiguazi) return { ...state, foodState };
    const { foodSkillTime, parameter } = state;
    return {
      ...state,
      foodState,
      foodSkillTime: foodSkillTime === FoodSkillTime.None ? FoodSkillTime.PlantAtt : foodSkillTime,
      parameter: parameter ?? OLD_SPLASH,
    };
  });
}

/** How a unit is made from a record. */
export const creation = topic({
  /** Fills the new unit from its record. False when there is no card of this kind. */
  initData(unitId: ActionPlant, record: UnitRecord, isLeft: boolean, add?: Stats): boolean {
    const row = this.tool.getCfg(unitId, record.challengeBoss_condition);
    if (!row) return false;
    this.plantType = unitId;
    this._selfCfgInfo = row;
    this.isLeft = isLeft;
    this.challengeBoss_condition = record.challengeBoss_condition;
    this.onCreate();
    this._skillData = this.tool.fixSkillArr(row, record.challengeBoss_condition);
    this._superNumData = this.tool.fixSupserNumArr(row);
    const { gories, name } = this.tool.getPlantCategoriesName(row.cardType);
    this.plantCategories = gories;
    this._plantCategoriesName = name;
    this._initNomalData(record, add);
    this.initOtherData(this._otherOf(record));
    this.defalutAddGuoKe();
    this.onInitOver();
    return true;
  },

  /** Builds an existing unit anew from its saved record. */
  resetDataBySaveData(record: UnitRecord): void {
    this._initNomalData(record);
    this.initOtherData(this._otherOf(record));
    this.removeSilenceBuff();
  },

  _otherOf({ other }: UnitRecord): unknown {
    return (other as { plantOther?: unknown } | null | undefined)?.plantOther ?? other;
  },

  _initNomalData(record: UnitRecord, add = noStats()): void {
    const { eatNum = 0, eatLSJNum = 0, eatNumTmp = 0 } = record;
    this._eatNumTmp = eatNumTmp;
    this.eatFoodData = foodStates(record.foodBuff, false);
    this._tmpBuffData = foodStates(record.tempFoodBuff, true);
    this._isHaveGuoKe = record.isHaveGuoKe ?? false;
    this.isHaveGuoKe_forever = record.isHaveGuoKe_forever ?? false;
    this._isHaveZhongDu = record.isHaveZhongDu ?? false;
    this._isHaveBurning = false;
    this._isHaveBlooding = false;
    this._fantanHp = 0;
    this._hurtHp = 0;
    this.zengYiGuanTouData = record.zengYiGuanTouData ? { ...record.zengYiGuanTouData } : null;
    this.agaveSputtering = record.agaveSputtering ? { ...record.agaveSputtering } : null;
    if (this.agaveSputtering) {
      this.agaveSputtering.validCount ||= AGAVE_USES;
      this.agaveSputtering.totalValidCount ||= AGAVE_USES;
    }
    this.isIntoxicatedForever = record.isIntoxicatedForever ?? false;
    this.permanentFoodIdSet = [...(record.permanentFoodIdSet ?? [])];
    this.parasiticStar = record.parasiticStar ?? 0;
    this.parasiticTimes = record.parasiticTimes ?? 0;
    this.parasiticAdd = [...(record.parasiticAdd ?? [0, 0])];
    this.talentGifts = [...(record.talentGifts ?? [])];
    this.runePupleCount = record.runePupleCount ?? 0;
    this.runes = [...(record.runes ?? [])];
    this.protectHP_forever = record.protectHP_forever ?? 0;
    this._hurtSubPercent = record.hurtSubPercent ?? 0;
    this._shield = record.shield ?? 0;
    this.silenceRound = record.silenceRemainingRounds ?? 0;

    const star = this._starOf(record);
    this._platData = {
      lv: levelOf(eatNum + eatLSJNum + eatNumTmp),
      cultivateLV: star,
      eatSelfNum: eatNum,
      eatLSJNum,
      plantSkin: this._skinOf(record, star),
      basicData: noStats(),
      buffData: copyOf(record.buffData),
      tempData: copyOf(record.tempData),
      baseOtherData: copyOf(record.baseOtherData),
    };
    this.createRunes(record);
    const base = this._baseOf(record, star);
    this.baseData = { ...base };
    this._platData.basicData = base;
    this.talentSkillIdData = this.tool.getPlantTalentKind(this._selfCfgInfo);
    // Stored records have this layer, so only a new unit gets these bonuses.
    if (!record.baseOtherData) this._addFirstBonuses(add);
    this.checkDie();
  },

  /** The player's own units have the stars of the player's cards, except where the record's stars count. */
  _starOf({ cultivateLV = 0 }: UnitRecord): number {
    const { mode, world } = this.battle;
    if (!this.isLeft && !isReplayMode(mode)) return cultivateLV || 1;
    const isGiven =
      isReplayMode(mode) || mode === GAMEMODE.test || mode === GAMEMODE.teach || mode === GAMEMODE.battle1v1;
    return (isGiven ? cultivateLV : world.cards.level(this.plantType, mode, cultivateLV)) || 1;
  },

  _skinOf({ plantSkin }: UnitRecord, star: number): number {
    const { mode, world } = this.battle;
    // The left row may be another player's, too, and records leave out the usual look.
    if (isReplayMode(mode)) return plantSkin ?? 0;
    if (this.isLeft) return plantSkin ?? world.cards.skin(this.plantType);
    return this.tool.getPlantCulLvUseSkin(this.plantType, star);
  },

  _baseOf(record: UnitRecord, star: number): Stats {
    const rune = this.runeBonus();
    const { hp, att } = record.baseData ?? this.tool.getStrength(this._selfCfgInfo, star);
    this._eatGrowth = this._growthOf(record);
    return { hp: hp + rune.hp + this._eatGrowth, att: att + rune.att + this._eatGrowth };
  },

  /** The health, and the attack, that eaten copies have added to the unit. */
  _growthOf({ baseData, eatNum = 0, eatLSJNum = 0, eatGrowth }: UnitRecord): number {
    const eatAdd = getEatAdd(this._selfCfgInfo.rank);
    if (baseData) return this.battle.isFightFromServer() ? eatNum * eatAdd + eatLSJNum : 0;
    return eatGrowth ?? eatNum * (eatAdd || 1) + eatLSJNum;
  },

  _addFirstBonuses(add: Stats): void {
    const { baseOtherData } = this._platData;
    baseOtherData.hp += add.hp;
    baseOtherData.att += add.att;
    if (this.talentSkillIdData.id !== PlantTalentType.selfAddBuff || this.battle.mode === GAMEMODE.dispatch) return;
    const own = this.tool.getPlantTalentSelfAdd(this._selfCfgInfo, this.getAtt(), this.getHp(), this.star);
    baseOtherData.hp += own.hp;
    baseOtherData.att += own.att;
  },
});
