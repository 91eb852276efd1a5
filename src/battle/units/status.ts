import { GAMEMODE } from '#src/enums/run';
import { BuffType, FoodSkillTime, FoodType, SkillTime } from '#src/enums/skill';
import { EFFECTS } from './effects';
import type { Plant } from './Plant';
import type { AgaveSplash } from './records';
import { topic } from './topic';

/** Where a unit's splash comes from. */
export enum TempSputteringType {
  food = 0,
  plant = 1,
  agave = 2,
  plantTalent = 3,
  towerGhostBoss = 4,
}

export interface SplashState {
  /** Attacks that it lasts; -1 for ever. */
  time: number;
  /** Percent of the attack for each unit behind the target. */
  attOff: readonly number[];
  attNum: number;
  /** The most damage to one unit; -1 for no limit. */
  maxAtt: number;
}

export interface Showing {
  /** Whether the change is shown, and whether it raises an event. */
  isSeen?: boolean;
  tells?: boolean;
  /** The shell is there at once, but nobody sees it before `showDueGuoKe`. */
  isDue?: boolean;
  /** The shell comes from a match talent, and for one fight only. */
  isLent?: boolean;
  /** False lets a new shell close at once, without the unit's glow. */
  glows?: boolean;
}

/**
 * States that a unit carries. Methods change them at once, and return how many seconds that is shown, for callers that
 * want to wait.
 */
export const status = topic({
  /** Shows the shell and the poison with which the unit has come. */
  showOwnStates(): number {
    const shell = this.isHaveGuoKeBuff() ? this._showGuoKe() : 0;
    return Math.max(shell, this.isHaveZhongDuBuff() ? this._showZhongDu() : 0);
  },

  // Shell

  isHaveGuoKeBuff(): boolean {
    return this._isHaveGuoKe;
  },
  /** Whether a shell is seen around the unit: some bosses have one that no blow breaks. */
  looksShelled(): boolean {
    return this._isHaveGuoKe || this.powers.includes('shell');
  },
  addGuoKeBuff({ isSeen = true, tells = true, isDue = false, glows = true }: Showing = {}): number {
    if (this._isHaveGuoKe) return 0;
    this._isHaveGuoKe = true;
    this.isShellDue = isDue;
    this._getGuoKe();
    if (tells) this.battle.PlantEvent({ eventTime: SkillTime.SelfGetGuoKe, plant: this }, this.isLeft);
    this.battle.stage.refresh(this);
    return isSeen && !isDue ? this._showGuoKe(glows) : 0;
  },
  /** Shows a shell that nobody has seen yet. */
  showDueGuoKe(): number {
    if (!this.isShellDue) return 0;
    this.isShellDue = false;
    this.battle.stage.refresh(this);
    return this.isValid && this._isHaveGuoKe ? this._showGuoKe() : 0;
  },
  /** The unit glows, and then its shell closes around it. */
  _showGuoKe(glows = true): number {
    const { clock, stage } = this.battle;
    const glow = glows ? this.playFaGuangAni() : 0;
    this.isShellDue = true;
    stage.refresh(this);
    clock.after(glow, () => {
      this.isShellDue = false;
      stage.refresh(this);
      if (!this.isValid || this.isDie || !this.looksShelled()) return;
      stage.sound('game/getDunEff');
      stage.effect('shieldIn', this);
    });
    return glow + EFFECTS.shieldIn.seconds;
  },
  removeGuoKeBuff(blocked = 0, { isSeen = true, tells = true }: Showing = {}): number {
    if (!this._isHaveGuoKe) return 0;
    const { stage, world } = this.battle;
    this._isHaveGuoKe = false;
    this._removeGuoKe();
    if (tells) {
      world.tell('shellBroken', this);
      this.battle.PlantEvent(
        {
          eventTime: SkillTime.SelfLoseGuoKe,
          plant: this,
          isAendToTop: true,
          param: blocked ? { attNum: blocked } : null,
        },
        this.isLeft,
      );
    }
    stage.refresh(this);
    if (!isSeen) return 0;
    stage.sound('game/loseDunEff');
    return Math.max(stage.effect('shieldOut', this), this._showBare());
  },
  /** What is seen of the unit itself when its shell breaks. */
  _showBare(): number {
    return this.playFaGuangAni();
  },
  /** A permanent shell comes back after every fight. */
  _checkGuoKe_forever(): void {
    if (this.isHaveGuoKe_forever) this.addGuoKeBuff();
  },
  /** Gives a new unit the shell with which it starts. */
  defalutAddGuoKe(): void {
    if (this.isHaveGuoKe_forever) this._isHaveGuoKe = true;
  },

  // Poison: its blows kill

  isHaveZhongDuBuff(): boolean {
    return (this._isHaveZhongDu || this._isHaveZhongDuTemp) && !this.isHaveSilence();
  },
  isHaveZhongDuBuffTemp(): boolean {
    return this._isHaveZhongDuTemp && !this.isHaveSilence();
  },
  /** Makes the unit's blows poisonous. A temporary poison is used up by one kill. */
  addZhongDuBuff(isTemporary = false, tells = true): number {
    if (this._isHaveZhongDu || this._isHaveZhongDuTemp || this.battle.mode === GAMEMODE.dispatch) return 0;
    if (isTemporary) this._isHaveZhongDuTemp = true;
    else this._isHaveZhongDu = true;
    if (tells) this.battle.PlantEvent({ eventTime: SkillTime.SelfGetZhongDu, plant: this }, this.isLeft);
    this.battle.stage.refresh(this);
    // A unit that isn't in the row yet shows its poison when it comes in.
    return this.battle.getAllPlants(this.isLeft).includes(this) ? this._showZhongDu() : 0;
  },
  _showZhongDu(): number {
    this.sound('game/addZhongDuEff');
    return this.effect('ljtxEff');
  },
  removeZhongDuBuff(isAll: boolean, tells = true): void {
    const wasPoisoned = this._isHaveZhongDu || this._isHaveZhongDuTemp;
    this._isHaveZhongDuTemp = false;
    if (isAll) this._isHaveZhongDu = false;
    if (wasPoisoned && !this._isHaveZhongDu && tells)
      this.battle.PlantEvent({ eventTime: SkillTime.SelfLoseZhongDu, plant: this }, this.isLeft);
    this.battle.stage.refresh(this);
  },

  // Silence

  get silenceRound(): number {
    return this._silenceRound;
  },
  set silenceRound(rounds: number) {
    this._silenceRound = Math.max(0, rounds);
  },
  isHaveSilence(): boolean {
    return this._silenceRound > 0;
  },
  addSilence(rounds: number, source: Plant | null): number {
    const silenced = source?.book?.silenced ?? [];
    const isPlayed = this.battle.isPlayingBack();
    const isCertain = isPlayed && silenced.includes(this);
    // What stops the silence is also used up in a fight that is played back.
    if (!isCertain && (this._stopsSilence(source) || isPlayed)) return 0;
    if (!isPlayed) silenced.push(this);
    this.silenceRound = Math.max(this._silenceRound, rounds);
    this.battle.stage.refresh(this);
    return 0.3;
  },
  _stopsSilence(source: Plant | null): boolean {
    const isGuarded = this.team().some((unit) => unit.guardsFromSilence?.(this));
    if (!isGuarded && !this.checkUseGoldenbellcover(source, true) && !this.resistsSilence()) return false;
    this.battle.stage.float(this, 'immune');
    return true;
  },
  resistsSilence(): boolean {
    return this.isBoss || this.isTotem;
  },
  removeSilenceBuff(): void {
    this.silenceRound = 0;
    this.battle.stage.refresh(this);
  },

  // Frost: only the unit's own strength is left

  getUnfreeState(): boolean {
    return this._isUnfree;
  },
  /** Freezes the unit, in spite of the name. */
  unfreePlant(): number {
    if (this._isUnfree) return 0;
    const { hp, att } = this._platData.basicData;
    this._isUnfree = true;
    this.unfreeHp = hp === 0 ? 0 : Math.max(0, this.getHp() - hp);
    this.unfreeAtk = att === 0 ? 0 : Math.max(0, this.getAtt() - att);
    this.addTempData(-this.unfreeHp, -this.unfreeAtk);
    return 0.6;
  },
  /** Thaws the unit. */
  freePlant(): number {
    if (!this._isUnfree) return 0;
    this._isUnfree = false;
    this.addTempData(this.unfreeHp, this.unfreeAtk);
    this.unfreeHp = 0;
    this.unfreeAtk = 0;
    this.unfreeAtkNum = 0;
    return 0.4;
  },

  /**
   * Takes attack that ends now out of what frost holds back, so that a thaw doesn't return it. Returns the part that the
   * unit still has to lose.
   */
  takeFromFrost(att: number): number {
    if (!this._isUnfree) return att;
    const left = Math.min(att, Math.max(0, this.getAtt() - this._platData.basicData.att));
    this.unfreeAtk -= att - left;
    return left;
  },

  // Marks that bosses read

  isHaveBurning(): boolean {
    return this._isHaveBurning;
  },
  addBurning(): void {
    this._isHaveBurning = true;
    this.battle.stage.refresh(this);
  },
  removeBurningBuff(): void {
    this._isHaveBurning = false;
    this.battle.stage.refresh(this);
  },
  isHaveBlooding(): boolean {
    return this._isHaveBlooding;
  },
  addBlooding(): void {
    this._isHaveBlooding = true;
    this.battle.stage.refresh(this);
  },
  removeBloodingBuff(): void {
    this._isHaveBlooding = false;
    this.battle.stage.refresh(this);
  },
  getDeath_mark(): number {
    return this._death_mark;
  },
  setDeath_mark(count: number): void {
    this._death_mark = count;
    this.battle.stage.refresh(this);
  },
  get fire_mark(): { count: number; extraAtt: number } {
    return this._fire_mark;
  },
  set fire_mark(mark: { count: number; extraAtt: number }) {
    this._fire_mark = mark;
    this.battle.stage.refresh(this);
  },

  /**
   * Notes the strength of a parasitic grass that has joined the unit. When the unit dies, the grass comes back with a
   * part of the largest one noted.
   */
  setParasiticAdd(hp: number, att: number): void {
    const [mostHp, mostAtt] = this.parasiticAdd;
    this.parasiticAdd = [Math.max(mostHp, hp), Math.max(mostAtt, att)];
  },

  // Splash

  addSputteringBuff(source: TempSputteringType, { time, attOff, attNum, maxAtt }: SplashState, list: BuffType): void {
    if (!this.isValid || this.agaveSputtering?.isValid) return;
    this.setBuffState(list, {
      foodSkillTime: FoodSkillTime.PlantAtt,
      foodState: FoodType.xiguazi,
      parameter: [time, ...attOff, attNum, maxAtt, source],
    });
  },
  removeSputteringBuff(list: BuffType): void {
    this.permanentFoodIdSet = this.permanentFoodIdSet.filter((id) => id !== FoodType.xiguazi);
    if (list === BuffType.Temp && !this.battle.isFightFromServer())
      this._removeTempStepSputteringBuff(FoodType.xiguazi, 0);
    else this._removeBuffState(FoodType.xiguazi, list);
    this.battle.stage.refresh(this);
  },
  /** Takes one use from a state that lasts for a number of uses, which stands at `at` in its parameter. */
  _removeTempStepSputteringBuff(state: FoodType, at: number): void {
    this._tmpBuffData = this._tmpBuffData.flatMap((food) => {
      const left = food.parameter?.[at] ?? 0;
      if (food.foodState !== state || left <= 0) return [food];
      return left === 1 ? [] : [{ ...food, parameter: food.parameter!.with(at, left - 1) }];
    });
  },
  addAgaveSputteringBuff(splash: AgaveSplash): void {
    const held = this.agaveSputtering;
    if (held && ((held.isForever && !splash.isForever) || (!held.isForever && held.percent > splash.percent))) return;
    this.agaveSputtering = splash;
    this.setBuffState(BuffType.Temp, {
      foodSkillTime: FoodSkillTime.PlantAtt,
      foodState: FoodType.xiguazi,
      parameter: [splash.percent],
    });
  },
  removeAgaveSputteringBuff(isValid: boolean): void {
    const held = this.agaveSputtering;
    if (held?.isForever) {
      held.isValid = isValid;
      if (isValid) held.validCount = held.totalValidCount;
    } else this.agaveSputtering = null;
    this._removeBuffState(FoodType.xiguazi, BuffType.Temp);
    this.battle.stage.refresh(this);
  },
});
