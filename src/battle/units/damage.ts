import { ActionPlant as Unit } from '#src/enums/ActionPlant';
import { BuffType, FoodType } from '#src/enums/skill';
import type { PlantCategories } from '#src/enums/team';
import type { Plant } from './Plant';
import { topic } from './topic';

/** Kinds of damage; a critical state may count for one of them alone. */
export enum HarmType {
  attPlant = 0,
  skillAttPlantTemp = 1,
  sputteringAtt = 2,
  all = 3,
}

export interface Harm {
  /** The damage, with the sign of the value that `calculateHarmTimes` was given. */
  hurtNum: number;
  isCritica: boolean;
  /** The part of the damage that comes on top of a skill's own. */
  collateral: number;
}

/** The same hit, with at most `most` damage. */
export const atMost = (harm: Harm, most: number): Harm => ({
  ...harm,
  hurtNum: Math.sign(harm.hurtNum) * Math.min(Math.abs(harm.hurtNum), most),
});

export interface BlowValue {
  attNum: number;
  /** The attacker's attack before anything changed it. */
  realAtt: number;
  isCritica: boolean;
}

const IMMUNE_BOSS: readonly Unit[] = [Unit.pepper, Unit.mushroom, Unit.redMG, Unit.mwc, Unit.dlj];

/** Works out the damage of a hit. With `consume` false, the states that change it aren't used up. */
export const damage = topic({
  /** The damage that a blow of the attacker does to this unit. */
  getSelfCurrntAttNum(attacker: Plant, consume: boolean): BlowValue {
    const realAtt = attacker.getAtt();
    const hasShell = this.isHaveGuoKeBuff();
    const isDeadly = !hasShell && attacker.isHaveZhongDuBuff() && !this.resistsPoison();
    const value = hasShell ? 0 : isDeadly ? this.getHp() : realAtt;
    const { hurtNum, isCritica } = this.calculateHarmTimes(value, attacker, HarmType.attPlant, consume);
    const blow = { attNum: hurtNum, realAtt, isCritica };
    // Poison that kills goes through the shield, which stays.
    if (isDeadly && hurtNum > 0) return { ...blow, attNum: hurtNum + this._protectHP };
    return this.pve_calculateProtectHP(blow, consume);
  },

  /** Whether poisonous blows do no more to this unit than usual ones. */
  resistsPoison(): boolean {
    return this.isBoss || this.isImmune(Unit.pepper);
  },
  /** Whether hits of this kind do nothing to the unit: bosses are immune to some kinds. */
  isImmune(unitId: Unit): boolean {
    return this.isBoss && IMMUNE_BOSS.includes(unitId);
  },

  /** Applies all that changes a hit on this unit, in a fixed order. */
  calculateHarmTimes(value: number, attacker: Plant | null, kind: HarmType, consume = true): Harm {
    const isBlow = kind === HarmType.attPlant;
    let harm = Math.abs(value);
    let isCritica = false;
    let collateral = 0;
    if (attacker && attacker._windAddAtt > 0) harm = Math.ceil(harm * attacker._windAddAtt);
    harm = this._spiderHarm(harm, consume);
    if (isBlow && !this._isHaveGuoKe) harm += this._fire_mark.extraAtt * this._fire_mark.count;
    if (attacker) {
      if (kind === HarmType.skillAttPlantTemp) collateral = attacker.collateralHarm();
      const critical = attacker.calcCriticalHitNum(harm, consume, kind);
      isCritica = critical.isCritica;
      harm = critical.hurtNum;
      if (collateral > 0) {
        harm = Math.ceil(harm + collateral);
        if (consume) attacker._removeBuffState(FoodType.skillCollateralDamage, BuffType.Temp);
      }
    }
    // Reductions by percent leave at least 1 damage, so they aren't applied to blows that a shell has stopped.
    const isReduced = isBlow && harm > 0 && !attacker?.isHaveZhongDuBuff() && !this.isHaveSilence();
    if (isReduced) harm = this._reduced(harm);
    harm = this._vulnerable(harm, attacker);
    harm = Math.max(0, harm);
    if (isBlow && attacker) harm += attacker.extraHarmOn(this);
    return { hurtNum: value < 0 ? 0 - harm : harm, isCritica, collateral: Math.ceil(collateral) };
  },

  /** The damage that this unit's blows do on top, also through a shell. */
  extraHarmOn(_target: Plant): number {
    return 0;
  },

  _spiderHarm(harm: number, consume: boolean): number {
    const { times } = this.spider_harm_times;
    if (times <= 0) return harm;
    if (consume) this._wearOutWeb();
    return Math.ceil(harm * times);
  },
  _wearOutWeb(): void {
    if (--this.spider_harm_times.validCount <= 0) this.spider_harm_times = { times: 0, validCount: 1 };
  },

  _reduced(harm: number): number {
    const left = harm - this._hurtSubScale;
    if (this._hurtSubPercent === 0) return left;
    const rest = left - Math.ceil((this._hurtSubPercent / 100) * left);
    return rest > 0 ? rest : 1;
  },

  _vulnerable(harm: number, attacker: Plant | null): number {
    const [more = 0] = this.getFoodData(FoodType.yiShang)?.parameter ?? [];
    const all = harm + Math.floor((harm * more) / 100);
    const ofSchool = this.getFoodData(FoodType.Categories_YiShang)?.parameter;
    if (!ofSchool || !attacker?.isCategories(ofSchool[2] as PlantCategories)) return all;
    return Math.floor((all * ofSchool[0]!) / 100);
  },

  /** Applies this unit's critical hits and damage boost to a hit that it deals. */
  calcCriticalHitNum(value: number, consume: boolean, kind: HarmType): Pick<Harm, 'hurtNum' | 'isCritica'> {
    let harm = value;
    let isCritica = false;
    const critical = this.getFoodData(FoodType.criticalHit);
    if (critical) {
      const [times = 1, chance = 0, filter = HarmType.all] = critical.parameter ?? [];
      const isSilenced = this.isHaveSilence();
      if (!isSilenced && (filter === HarmType.all || filter === kind) && this.battle.world.random() * 100 < chance) {
        harm = Math.ceil(harm * times);
        isCritica = true;
      }
      if (consume && (isSilenced || isCritica)) this._removeBuffState(FoodType.criticalHit, BuffType.Temp);
    }
    const boost = this._damageBoost();
    if (boost > 0) {
      harm *= 1 + boost;
      if (consume) this._removeBuffState(FoodType.damageBoost, BuffType.Temp);
    }
    return { hurtNum: harm, isCritica };
  },

  _damageBoost(): number {
    return this.getFoodData(FoodType.damageBoost)?.parameter?.[0] ?? 0;
  },
  /** The damage that the unit's next skill hit does on top. */
  collateralHarm(): number {
    const [factor = 0] = this.getFoodData(FoodType.skillCollateralDamage)?.parameter ?? [];
    return factor && factor * (1 + this._damageBoost()) * this.getAtt();
  },
});
