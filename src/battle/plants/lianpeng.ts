import { lianpengRune } from '#src/battle/runes/tellingRunes';
import {
  type Aim,
  flowerPlant,
  named,
  type Plan,
  type Plant,
  PlantCategories,
  type SkillCall,
  SkillTime,
  type Steps,
  type UnitMark,
} from '#src/battle/units/kit';
import { shootAt } from '#src/battle/units/reaching';

const FIRST_SEEDS = 5;
/** Seconds until the first seed leaves. */
const FIRST_SHOT = 0.5;

/** Collects seeds with every flower that comes from the shop, and fires all of them at the beginning of each fight. */
export class lianpeng extends named(flowerPlant, ['seeds', 'harm'], ['more']) {
  override skillTime = [SkillTime.TeamOneBuy, SkillTime.TeamOneHeCheng, SkillTime.GameBegin];
  private _seeds = FIRST_SEEDS;
  /** Seeds left in this fight; null before its first shot. All grow again after the fight. */
  private _seedsLeft: number | null = null;

  override plan({ skillTime, param, trigger }: SkillCall): Plan | null {
    if (skillTime === SkillTime.GameBegin) return this._planVolley();
    const isFromShop = skillTime !== SkillTime.TeamOneHeCheng || param?.fromshop;
    return isFromShop && trigger?.isCategories(PlantCategories.Flower) ? { targets: [this], type: 'percentage' } : null;
  }
  private _planVolley(): Plan | null {
    if (this.isDie) return null;
    return { targets: Array.from({ length: this._seeds }, () => this.randomFoes(1)).flat(), harm: this.s.harm };
  }

  private _collect(): void {
    this._setSeeds(this._seeds + this.s.seeds + this.t.more);
  }
  private _setSeeds(count: number): void {
    this._seeds = Math.min(count, this.M + (this.ownRune(lianpengRune)?.value ?? 0));
    this.refreshUI();
  }

  override *perform({ targets, harm, type }: Aim): Steps {
    if (type === 'percentage') {
      this.sound('fruit/lianpeng');
      yield this.playSkillSkeAni('reload', 3);
      this._collect();
      return;
    }
    yield this.playFaGuangAni();
    this.battle.clock.run(this._fire(targets.length));
    yield shootAt(this, targets, (target) => this._burst(target, harm), { look: 'lpEff', delay: FIRST_SHOT });
    // Each seed counts as harm, also where a shell has stopped it.
    for (const target of targets) target.emitHunt(harm);
  }
  /** Shows how the seeds leave it, one after the other. */
  private *_fire(count: number): Steps {
    this.playSkillSkeAni('kill_input');
    yield FIRST_SHOT;
    for (let shot = 1; shot <= count; shot++) {
      this._showLeft(this._seeds - shot);
      yield 0.2;
    }
    // Older records of fights lack the seeds that found their target dead.
    this._showLeft(0);
    this.playSkillSkeAni('kill_output');
  }
  private _showLeft(count: number): void {
    this._seedsLeft = count;
    this.refreshUI();
  }
  private _burst(target: Plant, harm: number): Steps<number> {
    const { isFast } = this.battle.stage;
    if (!isFast) {
      this.sound('fruit/boom');
      target.effect('lpEff');
    }
    return this.strike(target, harm, { isFloating: !isFast, tellsHurt: false, reachesDead: true });
  }

  /** When two of the row merge, the higher number of seeds counts. */
  override onMerged(eaten: Plant, fromShop: boolean): void {
    if (fromShop) this._collect();
    else if (eaten instanceof lianpeng) this._setSeeds(Math.max(this._seeds, eaten._seeds));
  }

  override getOtherData(): number {
    return this._seeds;
  }
  override initOtherData(other: unknown): void {
    const { towerSeeds = 0 } = this.battle.options;
    this._setSeeds(typeof other === 'number' ? other : this._seeds + (this.isLeft ? towerSeeds : 0));
  }
  override clearOther(): void {
    this._seedsLeft = null;
  }
  override ownMark(): UnitMark | null {
    const count = this._seedsLeft ?? this._seeds;
    return count > 0 ? { picture: 'buff_seed', count } : null;
  }
}
