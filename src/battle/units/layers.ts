import { PlantCategories } from '#src/enums/team';
import { COPIES_FOR_SUPER } from './creation';
import type { EffectName } from './effects';
import type { Stats } from './records';
import { topic } from './topic';
import type { PlatData } from './UnitState';

/** By school, the effect of a gain that has no look of its own. */
const gains: Partial<Record<PlantCategories, EffectName>> = {
  [PlantCategories.Guo]: 'fruitGainEff',
  [PlantCategories.Flower]: 'flowerGainEff',
  [PlantCategories.Ke]: 'shellGainEff',
  [PlantCategories.Cai]: 'caiGainEff',
  [PlantCategories.Ghost]: 'ghostGainEff',
};

export type Layer = 'buffData' | 'tempData' | 'baseOtherData' | 'basicData';

/** Health and attack, layer by layer. Nothing is rounded here: that is up to whoever gives the numbers. */
export const layers = topic({
  getHp(): number {
    const { basicData, buffData, tempData, baseOtherData } = this._platData;
    return basicData.hp + buffData.hp + tempData.hp + baseOtherData.hp;
  },

  getAtt(): number {
    const { basicData, buffData, tempData, baseOtherData } = this._platData;
    return basicData.att + buffData.att + tempData.att + baseOtherData.att;
  },

  /** Health and attack together, by which the strongest and the weakest unit are found. */
  get strength(): number {
    return this.getHp() + this.getAtt();
  },

  getBasicHpAndAtt(): Stats {
    const { basicData, baseOtherData } = this._platData;
    return { hp: basicData.hp + baseOtherData.hp, att: basicData.att + baseOtherData.att };
  },

  /** A copy: changes to it don't reach the unit. */
  getPlatData(): PlatData {
    return structuredClone(this._platData);
  },

  /** A unit is dead as long as it has no health. */
  checkDie(): boolean {
    this.isDie = this.getHp() <= 0;
    return this.isDie;
  },

  setBasicData(hp?: number | null, att?: number | null): void {
    const { basicData } = this._platData;
    basicData.hp = hp ?? basicData.hp;
    basicData.att = att ?? basicData.att;
  },

  /** Changes `basicData`. Like the methods for the other layers, returns whether that has killed the unit. */
  addBaseData(hp: number, att: number): boolean {
    return this._add('basicData', hp, att);
  },
  /** Changes `buffData`, which lasts for the run. */
  addBuffData(hp: number, att: number): boolean {
    return this._add('buffData', hp, att);
  },
  /** Changes `baseOtherData`, which lasts for the run and counts as the unit's own strength. */
  addBaseOtherData(hp: number, att: number): boolean {
    return this._add('baseOtherData', hp, att);
  },
  /** Changes `tempData`, which lasts for this fight and also holds the damage. */
  addTempData(hp: number, att: number): boolean {
    if (hp < 0) this.battle.world.tell('harm', hp, this);
    return this._add('tempData', hp, att);
  },

  _add(layer: Layer, hp: number, att: number): boolean {
    const stats = this._platData[layer];
    stats.hp += hp;
    stats.att += att;
    const wasDead = this.isDie;
    const hasDied = this.checkDie() && !wasDead;
    this.battle.stage.refresh(this);
    if (hp !== 0 || att !== 0) this.battle.world.tell('strengthChanged', this);
    return hasDied;
  },

  /**
   * Strengthens the unit, which glows and bounces; with `look` null, only the numbers tell. `yield` the returned seconds
   * to wait for the rising numbers.
   */
  gain(hp: number, att: number, layer: Layer = 'tempData', look?: EffectName | null): number {
    // Whoever has fallen before the gain arrives stays down in this fight. What lasts counts from the next one on.
    if (this.isDie && this.battle.getIsOnFight()) this._platData.tempData.hp -= hp;
    if (layer === 'tempData') this.addTempData(hp, att);
    else this._add(layer, hp, att);
    const { stage } = this.battle;
    if (look !== null) {
      this.effect(look ?? gains[this.plantCategories] ?? 'buffEff');
      stage.effect('addedEff', this, { scale: 0.5 });
      stage.bounce(this);
    }
    return stage.labels(this, hp, att);
  },

  /**
   * A gain that the unit's kind adds when it is given something or hit. Fight records hold it as an action of its own.
   */
  gainOnTop(hp: number, att: number, layer: Layer = 'tempData'): number {
    if (this.battle.isPlayingBack()) return 0;
    this.battle.recorder?.leaveOut(this, hp, att);
    return this.gain(hp, att, layer);
  },

  /** Clears what the unit has gained and lost in the fight, unless a server has computed it. */
  clearBuffTeampData(): void {
    if (!this.battle.isFightFromServer()) this._platData.tempData = { hp: 0, att: 0 };
  },

  setBeginFightHpAndAtt(hp: number, att: number): void {
    this.beginFightHpAndAtt = { hp, att };
  },

  /** Sets the strength of a summoned unit; its runes are added unless `withRunes` is false. */
  setBaseDataForZombie(hp: number, att: number, withRunes = true): void {
    const rune = withRunes ? this.runeBonus() : { hp: 0, att: 0 };
    this.setBasicData(hp + rune.hp, att + rune.att);
    this.battle.stage.refresh(this);
  },

  getAllEatNum(): number {
    const { eatLSJNum, eatSelfNum } = this._platData;
    return eatLSJNum + eatSelfNum + this._eatNumTmp;
  },
  getEatSelfNum(): number {
    return this._platData.eatSelfNum;
  },
  isSuperPlant(): boolean {
    return this._platData.lv === 1;
  },
  /** Whether it has eaten exactly as many copies as a super unit needs, not counting lent ones. */
  isEatNumIsSuperPlant(): boolean {
    return this._platData.eatLSJNum + this._platData.eatSelfNum === COPIES_FOR_SUPER;
  },
});
