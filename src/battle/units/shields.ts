import { BuffType, FoodType } from '#src/enums/skill';
import type { BlowValue } from './damage';
import type { Plant } from './Plant';
import { topic } from './topic';

/** What takes damage in a unit's place, makes it less, or gives it back. */
export const shields = topic({
  /** Takes off what the shield absorbs. Poisonous blows that kill never come here: they go through the shield. */
  pve_calculateProtectHP(blow: BlowValue, consume: boolean): BlowValue {
    const absorbed = Math.min(this._protectHP, blow.attNum);
    if (consume) this._protectHP -= absorbed;
    return { ...blow, attNum: blow.attNum - absorbed };
  },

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
  /** Whether blows do less damage to the unit. */
  isGuarded(): boolean {
    return this.getSelfHurtSub() > 0 || this.getSelfHurtSubPercent() > 0;
  },

  /** Stops a hit of a plant's skill with the unit's golden bell, which breaks. False if that isn't possible. */
  checkUseGoldenbellcover(source: Plant | null, isPlantSkill: boolean): boolean {
    if (!source || source.isBoss || !isPlantSkill) return false;
    if (!this.getFoodDataIsHaveType(FoodType.goldenbellcover)) return false;
    this._removeBuffState(FoodType.goldenbellcover, BuffType.Temp);
    this.battle.stage.refresh(this);
    this.effect('goldenbellcoverPo');
    return true;
  },

  // Thorns: the unit keeps count of half the damage of every blow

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
