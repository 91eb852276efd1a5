import { type ActionPlant, ActionPlant as Unit } from '#src/enums/ActionPlant';
import { BuffType, FoodType, SkillTime } from '#src/enums/skill';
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
  /** With the sign of the value that went in. */
  hurtNum: number;
  isCritica: boolean;
}

export interface BlowValue {
  attNum: number;
  /** The attacker's attack before anything changed it. */
  realAtt: number;
  isCritica: boolean;
}

export interface HitOptions {
  /** Comes from a plant's own skill; golden bells stop nothing else. */
  isPlantSkill?: boolean;
  /** Bosses shrug off the hits of some kinds. */
  immunity?: ActionPlant;
  /** Goes through a shell. */
  isPiercing?: boolean;
  /** The numbers are seen. */
  isFloating?: boolean;
  /** Whoever survives flinches. */
  isFlinching?: boolean;
  /** Tells the row that the unit was hurt. */
  tellsHurt?: boolean;
  /** False when the value is final. */
  isModified?: boolean;
}

export interface Hit {
  /** After shield and modifiers; for a blocked hit still the full amount. Below 0 for a gain. */
  damage: number;
  hasDied: boolean;
  /** Seconds of the flinch. */
  seconds: number;
}

const IMMUNE_BOSS: readonly ActionPlant[] = [Unit.pepper, Unit.mushroom, Unit.redMG, Unit.mwc, Unit.dlj];

/** What hits do. All of it is booked on the fight's own layer, so it ends with the fight. */
export const damage = topic({
  /** What a blow of the attacker takes from this unit. With `consume` off nothing is used up. */
  getSelfCurrntAttNum(attacker: Plant, consume: boolean): BlowValue {
    const realAtt = attacker.getAtt();
    let value = realAtt;
    if (this.isHaveGuoKeBuff()) value = 0;
    else if (attacker.isHaveZhongDuBuff() && !this.resistsPoison()) value = this.getHp();
    const { hurtNum, isCritica } = this.calculateHarmTimes(value, attacker, HarmType.attPlant, consume);
    return this.pve_calculateProtectHP(attacker, { attNum: hurtNum, realAtt, isCritica }, consume);
  },

  /** Poisonous blows are no more than blows for it. */
  resistsPoison(): boolean {
    return this.isBoss || this.isImmune(Unit.pepper);
  },
  isImmune(unitId: ActionPlant): boolean {
    return this.isBoss && IMMUNE_BOSS.includes(unitId);
  },

  /** All that changes a hit on this unit, in its fixed order. */
  calculateHarmTimes(value: number, attacker: Plant | null, kind: HarmType, consume = true): Harm {
    let harm = Math.abs(value);
    let isCritica = false;
    if (attacker && attacker._windAddAtt > 0) harm = Math.ceil(harm * attacker._windAddAtt);
    harm = this._spiderHarm(harm, consume);
    const isBlow = kind === HarmType.attPlant;
    if (isBlow && this._fire_mark.count > 0 && !this._isHaveGuoKe)
      harm += this._fire_mark.extraAtt * this._fire_mark.count;
    if (attacker) {
      const boost = attacker.getFoodData(FoodType.damageBoost)?.parameter?.[0] ?? 0;
      const critical = attacker.calcCriticalHitNum(harm, consume, kind);
      harm = critical.hurtNum;
      isCritica = critical.isCritica;
      const extra = attacker.getFoodData(FoodType.skillCollateralDamage);
      if (extra && kind === HarmType.skillAttPlantTemp) {
        harm = Math.ceil(harm + (extra.parameter?.[0] ?? 0) * (1 + boost) * attacker.getAtt());
        if (consume) attacker._removeBuffState(FoodType.skillCollateralDamage, BuffType.Temp);
      }
    }
    if (isBlow && !attacker?.isHaveZhongDuBuff() && !this.isHaveSilence()) harm = this._reduced(harm);
    const [more = 0] = this.getFoodData(FoodType.yiShang)?.parameter ?? [];
    harm += Math.floor((harm * more) / 100);
    const [percent = 0, , school] = this.getFoodData(FoodType.Categories_YiShang)?.parameter ?? [];
    if (attacker && school !== undefined && attacker.isCategories(school as PlantCategories))
      harm = Math.floor((harm * percent) / 100);
    harm = Math.max(0, harm);
    if (isBlow && attacker) harm += attacker.extraHarmOn(this);
    return { hurtNum: value < 0 ? -harm : harm, isCritica };
  },

  /** What its blows take besides, whatever protects the target. */
  extraHarmOn(_target: Plant): number {
    return 0;
  },

  _spiderHarm(harm: number, consume: boolean): number {
    const mark = this.spider_harm_times;
    if (mark.times <= 0) return harm;
    const more = Math.ceil(harm * mark.times);
    if (consume && --mark.validCount <= 0) this.spider_harm_times = { times: 0, validCount: 1 };
    return more;
  },

  _reduced(harm: number): number {
    const left = harm - this._hurtSubScale;
    if (this._hurtSubPercent === 0) return left;
    return Math.max(1, left - Math.ceil((this._hurtSubPercent / 100) * left));
  },

  /** The unit's own luck and boost, for a hit that it deals. */
  calcCriticalHitNum(value: number, consume: boolean, kind: HarmType): Harm {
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
    const boost = this.getFoodData(FoodType.damageBoost);
    if (boost) {
      harm *= 1 + (boost.parameter?.[0] ?? 0);
      if (consume) this._removeBuffState(FoodType.damageBoost, BuffType.Temp);
    }
    return { hurtNum: harm, isCritica };
  },

  /** Poisonous blows go through a shield, which stays. */
  pve_calculateProtectHP(attacker: Plant, blow: BlowValue, consume: boolean): BlowValue {
    if (this._protectHP === 0) return blow;
    if (attacker.isHaveZhongDuBuff()) return { ...blow, attNum: blow.attNum + this._protectHP };
    const absorbed = Math.min(this._protectHP, blow.attNum);
    if (consume) this._protectHP -= absorbed;
    return { ...blow, attNum: blow.attNum - absorbed };
  },

  /**
   * A skill's hit (`hp` below 0) or change of strength, booked at once. Whoever dies of it still has to be taken care
   * of with `chuSi`; `strike` does both.
   */
  skillAttPlantTemp(source: Plant | null, hp: number, att = 0, options: HitOptions = {}): Hit {
    const { isPlantSkill = false, isPiercing = false, isModified = true, tellsHurt = true } = options;
    const book = source?.book;
    if (book?.isPlayed) return this._playHit(book.read(this), att, options);
    const before = this.getHp();
    const hasShell = !isPiercing && this.isHaveGuoKeBuff();
    let change = hp;
    if (change < 0 && !this.isHaveGuoKeBuff() && this._protectHP > 0) {
      const harm = Math.abs(this.calculateHarmTimes(change, source, HarmType.skillAttPlantTemp).hurtNum);
      const absorbed = Math.min(harm, this._protectHP);
      this._protectHP -= absorbed;
      change = absorbed - harm;
    } else if (change < 0 && isModified) {
      change = this.calculateHarmTimes(change, source, HarmType.skillAttPlantTemp).hurtNum;
    }

    let hasDied = false;
    let isStopped = false;
    if (change < 0) {
      const { stage } = this.battle;
      if (options.immunity !== undefined && this.isImmune(options.immunity)) {
        isStopped = true;
        stage.float(this, 'immune');
      } else if (hasShell) {
        isStopped = true;
        this.removeGuoKeBuff(-change);
        if (att !== 0) hasDied = this.addTempData(0, att);
        stage.float(this, 'blocked');
      } else if (this.checkUseGoldenbellcover(source, isPlantSkill)) {
        isStopped = true;
        stage.float(this, 'immune');
      } else hasDied = this._book(change, att, options);
    } else hasDied = this._book(change, att, options);

    if (!isStopped && tellsHurt && hp < 0) this._tellHurt(-change);
    if (change < 0) {
      if (!isStopped && source) this.battle.world.tell('skillHarm', source, -change);
      this.battle.PlantEvent(
        {
          eventTime: SkillTime.SkillHurt,
          plant: source,
          isAendToTop: true,
          isAllMgr: true,
          param: { skillAttackTimes: 1, attNum: -change, isPlantSkill },
        },
        source?.isLeft ?? true,
      );
    }
    book?.write(this, this.getHp() - before, this._protectHP);
    return { damage: -change, hasDied, seconds: isStopped || change >= 0 ? 0 : this._flinch(options) };
  },

  /** A hit as a server has worked it out. */
  _playHit({ hp, shield }: { hp: number; shield: number }, att: number, options: HitOptions): Hit {
    this._protectHP = shield;
    if (hp === 0 && !options.isPiercing && this.isHaveGuoKeBuff()) this.removeGuoKeBuff(0);
    const hasDied = this._book(hp, att, options);
    return { damage: -hp, hasDied, seconds: hp < 0 ? this._flinch(options) : 0 };
  },

  _book(hp: number, att: number, { isFloating = true }: HitOptions): boolean {
    if (hp === 0 && att === 0) return false;
    const hasDied = this.addTempData(hp, att);
    const { stage } = this.battle;
    if (isFloating && hp < 0) stage.float(this, 'damage', -hp);
    if (hp > 0 || att !== 0) stage.labels(this, Math.max(0, hp), att);
    return hasDied;
  },

  _flinch({ isFlinching = true }: HitOptions): number {
    return isFlinching && !this.isDie ? this.battle.stage.clip(this, 'zw_zd') : 0;
  },

  _tellHurt(amount: number): void {
    this.battle.PlantEvent(
      { eventTime: SkillTime.SelfHunt, plant: this, isAendToTop: true, param: amount },
      this.isLeft,
    );
  },

  // Shields

  getProtectHP(): number {
    return this._protectHP;
  },
  updateProtecHP(change: number, isForever = false): void {
    this._protectHP += change;
    if (isForever) this.protectHP_forever += change;
    this.battle.stage.refresh(this);
  },
  resetProtectHp(): void {
    this._protectHP = this.protectHP_forever + this._shield;
    this.battle.stage.refresh(this);
  },

  getSelfHurtSubPercent(): number {
    return this._hurtSubPercent;
  },
  setSelfHurtSubPercent(value: number, isAdded = false): void {
    this._hurtSubPercent = isAdded ? this._hurtSubPercent + value : value;
    this.battle.stage.refresh(this);
  },
  getSelfHurtSub(): number {
    return this._hurtSubScale;
  },
  setSelfHurtSub(value: number, isAdded = false): void {
    this._hurtSubScale = isAdded ? this._hurtSubScale + value : value;
    this.battle.stage.refresh(this);
  },

  /** A golden bell stops one hit of a plant's skill and breaks. */
  checkUseGoldenbellcover(source: Plant | null, isPlantSkill: boolean): boolean {
    if (!source || source.isBoss || !isPlantSkill) return false;
    if (!this.getFoodDataIsHaveType(FoodType.goldenbellcover)) return false;
    this._removeBuffState(FoodType.goldenbellcover, BuffType.Temp);
    this.battle.stage.refresh(this);
    return true;
  },

  // Thorns: half of every blow that it takes is kept

  addFantanHp(amount: number, attacker: Plant): void {
    this._fantanHp += amount;
    this._fantanPlant = attacker;
  },
  getFantanHp(): number {
    return this._fantanHp;
  },
  getFantanPlant(): Plant | null {
    return this._fantanPlant as Plant | null;
  },
  resetFantanHp(): void {
    this._fantanHp = 0;
    this._fantanPlant = null;
  },
});
