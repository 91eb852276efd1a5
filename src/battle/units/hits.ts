import type { HitBook } from '#src/battle/core/record/HitBook';
import type { Steps } from '#src/battle/core/steps';
import type { ActionPlant } from '#src/enums/ActionPlant';
import { SkillTime } from '#src/enums/skill';
import { HarmType } from './damage';
import { EFFECTS, type EffectName } from './effects';
import type { Plant } from './Plant';
import { topic } from './topic';

export interface HitOptions {
  /** The effect on the unit that it hits. */
  look?: EffectName;
  /** A word on the unit that it hits says that it is a splash. */
  isSplash?: boolean;
  /** The hit comes from a plant's own skill; golden bells stop nothing else. */
  isPlantSkill?: boolean;
  /** The kind of unit that hits, if bosses may be immune to it. */
  immunity?: ActionPlant;
  /** The hit goes through a shell. */
  isPiercing?: boolean;
  /** A word says that a shell has stopped the hit. */
  tellsBlock?: boolean;
  /** The damage is shown as a number over the unit. */
  isFloating?: boolean;
  /** The unit flinches if it survives. */
  isFlinching?: boolean;
  /** False lets a unit that `strike` kills vanish at once. */
  hasSmoke?: boolean;
  /** `strike` also hits a unit that has fallen meanwhile. */
  reachesDead?: boolean;
  /** Tells the row that the unit was hurt. */
  tellsHurt?: boolean;
  /** False leaves the damage as it is, unless the unit has a shield. */
  isModified?: boolean;
  /** Where a hit without a source is written down. */
  book?: HitBook | null;
}

export interface Hit {
  /** The damage after shield and modifiers; the full amount also if the hit was stopped. Below 0 for a gain. */
  damage: number;
  hasDied: boolean;
  /** Seconds of the flinch, or in which the shell breaks that has stopped the hit. */
  seconds: number;
}

/** What keeps a hit from taking health, and for how many seconds that is seen. */
interface Stop {
  by: 'immune' | 'blocked';
  seconds: number;
}
const IMMUNE: Stop = { by: 'immune', seconds: 0 };

const strikesAt = (look?: EffectName): number => (look && EFFECTS[look].strikesAt) ?? 0;

/** The hits of skills. They are booked in `tempData`, so their damage ends with the fight. */
export const hits = topic({
  /** Hits a unit with a skill, and runs all that follows from it, the unit's death included. Returns the damage. */
  *strike(target: Plant, harm: number, options: HitOptions = {}): Steps<number> {
    if (!target.isValid || (target.isDie && !options.reachesDead)) return 0;
    if (options.look) target.effect(options.look);
    const hit = target.skillAttPlantTemp(this, -harm, 0, { isPlantSkill: true, ...options });
    if (hit.hasDied) yield* target.chuSi(this, { isAnimated: options.hasSmoke !== false });
    else if (hit.seconds > 0) yield hit.seconds;
    return hit.damage;
  },

  /**
   * A hit (`hp` below 0) or a change of strength, booked at once. If the unit dies of it, the caller still has to run
   * `chuSi`; `strike` does both.
   */
  skillAttPlantTemp(source: Plant | null, hp: number, att = 0, options: HitOptions = {}): Hit {
    if (this.battle.isPlayingBack()) return this._playHit(source, att, options);
    const shield = this._protectHP;
    const { change, collateral } = this._changeBy(source, hp, options);
    const stop = change < 0 ? this._stopHit(source, -change, options) : null;
    const before = this.getHp();
    const hasDied = this._book(stop ? 0 : change, stop?.by === 'immune' ? 0 : att, options, collateral);
    const booked = this.getHp() - before;
    const isLost = hp < 0 && change === 0;
    if (stop || isLost || booked !== 0 || shield !== this._protectHP)
      (options.book ?? source?.book)?.write(this, { hp: booked, shield: this._protectHP, isAbsorbed: isLost });
    this._tellHit(stop, options);
    if (!stop) {
      if (hp <= 0 && options.tellsHurt !== false) this.emitHunt(0 - change);
      if (change < 0 && source) this.battle.world.tell('skillHarm', source, -change);
    }
    if (change < 0) this._tellSkillHurt(source, -change, options);
    return { damage: 0 - change, hasDied, seconds: this._secondsOf(stop, change, options) };
  },

  _secondsOf(stop: Stop | null, change: number, options: HitOptions): number {
    return stop ? stop.seconds : change < 0 ? this._flinch(options) : 0;
  },

  /** What a hit changes once it has been modified and the shield has taken its part. */
  _changeBy(
    source: Plant | null,
    hp: number,
    { isModified = true }: HitOptions,
  ): { change: number; collateral: number } {
    const isShielded = this._protectHP > 0 && !this.isHaveGuoKeBuff();
    if (hp >= 0 || !(isModified || isShielded)) return { change: hp, collateral: 0 };
    const { hurtNum, collateral } = this.calculateHarmTimes(hp, source, HarmType.skillAttPlantTemp);
    const absorbed = isShielded ? Math.min(-hurtNum, this._protectHP) : 0;
    this._protectHP -= absorbed;
    return { change: hurtNum + absorbed, collateral };
  },

  /** Returns what keeps a hit from taking health. A shell or a golden bell that stops it breaks. */
  _stopHit(source: Plant | null, harm: number, options: HitOptions): Stop | null {
    const { isPiercing = false, isPlantSkill = false } = options;
    if (this._withstands(options)) return IMMUNE;
    if (!isPiercing && this.isHaveGuoKeBuff()) return { by: 'blocked', seconds: this.removeGuoKeBuff(harm) };
    return this.checkUseGoldenbellcover(source, isPlantSkill) ? IMMUNE : null;
  },

  /** Shows in words what stopped the hit, or that it was a splash. Damage is shown as a number. */
  _tellHit(stop: Stop | null, { isSplash = false, look, tellsBlock = true }: HitOptions): void {
    const by = stop?.by;
    if (by === 'immune' || (by && tellsBlock)) this.battle.stage.float(this, by, '', strikesAt(look));
    if (isSplash && by !== 'immune') this.battle.stage.float(this, 'jianse1');
  },

  _withstands({ immunity }: HitOptions): boolean {
    return immunity !== undefined && this.isImmune(immunity);
  },

  /** Plays a hit as a server has worked it out. Without one in the book, only the unit's attack changes. */
  _playHit(source: Plant | null, att: number, options: HitOptions): Hit {
    const hit = (options.book ?? source?.book)?.read(this);
    const { hp, isAbsorbed, shield } = hit ?? { hp: null, shield: this._protectHP };
    if (hit) {
      this.notePlayedHit(hit, source, false);
      this._wearOutWeb();
    }
    this._protectHP = shield;
    const stop = hp !== null && hp <= 0 && !isAbsorbed ? this._stopHit(source, 0, options) : null;
    this._tellHit(stop, options);
    const change = hp ?? 0;
    if (change < 0 && source) this.battle.world.tell('skillHarm', source, -change);
    const hasDied = this._book(change, stop?.by === 'immune' ? 0 : att, options, 0);
    return { damage: 0 - change, hasDied, seconds: this._secondsOf(stop, change, options) };
  },

  _book(hp: number, att: number, { isFloating = true, look }: HitOptions, collateral: number): boolean {
    const { stage } = this.battle;
    if (hp === 0 && att === 0) {
      // The unit's shield may have taken all of it.
      stage.refresh(this);
      return false;
    }
    const hasDied = this.addTempData(hp, att);
    if (isFloating && hp < 0) {
      const shown = this.getTempHp(-hp);
      if (collateral > 0) stage.float(this, 'collateral', collateral, strikesAt(look));
      if (shown > collateral) stage.float(this, 'damage', shown - collateral, strikesAt(look));
    }
    if (hp > 0 || att !== 0) stage.labels(this, Math.max(0, hp), att);
    return hasDied;
  },

  /** The number that is shown for this damage. */
  getTempHp(damage: number): number {
    return damage;
  },

  _flinch({ isFlinching = true }: HitOptions): number {
    return isFlinching && !this.isDie ? this.battle.stage.clip(this, 'zw_zd') : 0;
  },

  _tellSkillHurt(source: Plant | null, attNum: number, { isPlantSkill = false }: HitOptions): void {
    this.battle.PlantEvent(
      {
        eventTime: SkillTime.SkillHurt,
        plant: source,
        isAendToTop: true,
        isAllMgr: true,
        param: { skillAttackTimes: 1, attNum, isPlantSkill },
      },
      source?.isLeft ?? true,
    );
  },
});
