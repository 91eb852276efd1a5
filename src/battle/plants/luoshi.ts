import {
  type Aim,
  BuffType,
  FoodSkillTime,
  FoodType,
  named,
  type Plan,
  Plant,
  SkillTime,
  type Steps,
} from '#src/battle/units/kit';
import type { Layer } from '#src/battle/units/layers';
import type { AgaveSplash, FoodState } from '#src/battle/units/records';
import { type Showing, type SplashState, TempSputteringType } from '#src/battle/units/status';

const { extinguisher, goldenbellcover, longjuanfeng, niudan, shiZiJia } = FoodType;
const KEPT: readonly FoodType[] = [extinguisher, goldenbellcover, longjuanfeng, niudan, shiZiJia];
const STAR_OF_CALM = 4;

/**
 * Shares its strength before a fight, grows more than it is given, and keeps for the run what others have for a fight. Its
 * talent says up to which tier it also keeps what it eats, and protects it and its row.
 */
export class luoshi extends named(Plant, ['more', 'share', 'mostAtt', 'mostHp'], ['tier']) {
  override skillTime = [SkillTime.EndBeiZhan];
  private _keptSplash: SplashState | null = null;
  private _isAdding = false;

  override plan(): Plan {
    const { share, mostAtt, mostHp } = this.s;
    const part = (value: number, most: number): number => Math.min(most, Math.ceil((share / 100) * value));
    return { targets: this.mates(), att: part(this.getAtt(), mostAtt), hp: part(this.getHp(), mostHp) };
  }
  override *perform({ targets, att, hp }: Aim): Steps {
    const { battle } = this;
    this.sound('fruit/huaYeLuoShiNew');
    this.playSkillSkeAni();
    yield 0.4;
    const seen = battle.stage.gifts(targets, hp, att, battle.isFightFromServer() ? 2 : 1);
    for (const mate of targets) {
      mate.addTempData(hp, att);
      if (mate instanceof luoshi) mate._addMore(hp, att, 'tempData');
    }
    yield seen;
  }

  // Whatever it is given, it grows more

  /** Shows what it gains for the run only by its skill, and by its numbers. */
  override gain(...[hp, att, layer = 'tempData', look]: Parameters<Plant['gain']>): number {
    if (layer === 'buffData' && !this.isDie && (hp > 0 || att > 0)) {
      this.addBuffData(hp, att);
      return 0;
    }
    const seconds = super.gain(hp, att, layer, look);
    this._addMore(hp, att, layer);
    return seconds;
  }
  override addBuffData(hp: number, att: number): boolean {
    const hasDied = super.addBuffData(hp, att);
    this._addMore(hp, att, 'buffData');
    return hasDied;
  }
  override addBaseData(hp: number, att: number): boolean {
    const hasDied = super.addBaseData(hp, att);
    this._addMore(hp, att, 'basicData');
    return hasDied;
  }
  /** A cape lends as much strength as copies. */
  override eatTmpNumToSuperPlant(count: number): void {
    this._addMore(count, count, 'tempData');
    super.eatTmpNumToSuperPlant(count);
  }
  /** A cola lends attack with every blow. */
  override lendAtt(att: number): void {
    super.lendAtt(att);
    this._addMore(0, att, 'tempData');
  }
  /** Lightning strengthens with every charge. */
  override takeSDBuff(hp: number, att: number): void {
    super.takeSDBuff(hp, att);
    this._addMore(hp, att, 'tempData');
  }
  private _addMore(hp: number, att: number, layer: Layer): void {
    const part = (value: number): number => Math.max(0, Math.ceil(value * (this.s.more / 100)));
    // A gain for the next fight must not bring a dead unit back into this one.
    if (this.isDie || this._isAdding || layer === 'baseOtherData' || part(hp) + part(att) === 0) return;
    this._showKeeping();
    this._isAdding = true;
    this.gainOnTop(part(hp), part(att), 'buffData');
    this._isAdding = false;
  }

  // What lasts

  /** Returns true if this food's state lasts: in a fight unless silenced, before one if the talent covers its tier. */
  private _keeps(food: FoodType): boolean {
    if (this.battle.getIsOnFight()) return !this.isHaveSilence();
    const tier = this.battle.world.tables.food(food)?.rank;
    return this.getTalentParam().talentLv > 0 && tier !== undefined && tier <= this.t.tier;
  }
  /** Plays its skill animation, to show that its skill is at work. */
  private _showKeeping(): void {
    if (!this.isDie) this.playSkillSkeAni();
  }
  override addGuoKeBuff(showing?: Showing): number {
    if (!showing?.isLent && this._keeps(FoodType.sanjitou)) {
      this.isHaveGuoKe_forever = true;
      this._showKeeping();
    }
    return super.addGuoKeBuff(showing);
  }
  override addZhongDuBuff(isTemporary?: boolean, tells?: boolean): number {
    if (this.battle.getIsOnFight() && !this.isHaveSilence()) {
      this.isIntoxicatedForever = true;
      this._showKeeping();
    }
    return super.addZhongDuBuff(isTemporary, tells);
  }
  override addSputteringBuff(source: TempSputteringType, splash: SplashState, list: BuffType): void {
    const isGiven = source === TempSputteringType.plant || !this.battle.getIsOnFight();
    if (isGiven && this._keeps(FoodType.xiguazi) && !this.agaveSputtering?.isValid) {
      this._keptSplash = splash;
      this._showKeeping();
    }
    super.addSputteringBuff(source, splash, list);
  }
  override addAgaveSputteringBuff(splash: AgaveSplash): void {
    const isNew = !this.agaveSputtering?.isValid && !this.battle.getIsOnFight();
    const isKept = isNew && this._keeps(FoodType.guantou_agave);
    if (isKept) this._showKeeping();
    super.addAgaveSputteringBuff(isKept ? { ...splash, isForever: true } : splash);
  }
  override setBuffState(list: BuffType, food: FoodState): void {
    const { custom, foodState } = food;
    const isKept = !custom && KEPT.includes(foodState) && this._keeps(foodState);
    if (isKept) this._showKeeping();
    if (!isKept) super.setBuffState(list, food);
    else if (foodState !== goldenbellcover) super.setBuffState(BuffType.Permanent, food);
    else super.setBuffState(BuffType.Permanent, { ...food, foodSkillTime: FoodSkillTime.EndBeiZhan });
  }

  override onInitOver(): void {
    if (!this.battle.isPlayingBack()) this._putBack();
  }
  override clearTempData(): void {
    super.clearTempData();
    this._putBack();
  }
  private _putBack(): void {
    if (this._keptSplash) super.addSputteringBuff(TempSputteringType.plant, this._keptSplash, BuffType.Temp);
    if (this.isIntoxicatedForever) super.addZhongDuBuff(true, false);
  }
  override getOtherData(): unknown {
    return this._keptSplash && { splash: this._keptSplash };
  }
  override initOtherData(other: unknown): void {
    this._keptSplash = (other as { splash?: SplashState } | null | undefined)?.splash ?? null;
  }

  // What it withstands

  override resistsSilence(): boolean {
    return this.star >= STAR_OF_CALM || super.resistsSilence();
  }
  override guardsFromSilence(unit: Plant): boolean {
    return this.getTalentParam().talentLv >= (unit === this ? 1 : 3);
  }
  override resistsPoison(): boolean {
    return this.getTalentParam().talentLv >= 2 || super.resistsPoison();
  }
}
