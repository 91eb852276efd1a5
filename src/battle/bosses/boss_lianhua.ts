import { atMost, type BlowValue, type Harm, type HarmType } from '#src/battle/units/damage';
import type { Blow } from '#src/battle/units/fighting';
import type { Hit, HitOptions } from '#src/battle/units/hits';
import { type Aim, type Plan, type Plant, type SkillCall, SkillTime, type Steps } from '#src/battle/units/kit';
import { challenger, Difficulty } from './ChallengeBossPlant';

const OPENING = 1;
/** Seconds until a number tells what a unit has done to itself. It takes the place of what the boss's blow has done. */
const LATER = 0.6;

/** What a bewitched attacker does to units of its own row. */
interface Misled {
  units: readonly Plant[];
  harm: number;
}

/**
 * Bewitches the front unit of the row, and the one behind it when it dies. As long as a unit is bewitched, its whole
 * row can do the boss little harm, and its own hits land on its own row.
 */
export class boss_lianhua extends challenger(['hits', 'sharers', 'most']) {
  override skillTime = [SkillTime.GameBeginPre, SkillTime.KilledEnemy, SkillTime.KilledByTeamMate];
  override size = 1.7;
  override actsAlone = true;
  /** Harm of the hit that it takes now, before the limit. */
  private _wholeHarm = 0;
  /** What the blow that it takes now will do to the attacker's own row once it lands. */
  private _misled: Misled | null = null;

  override plan({ skillTime, param }: SkillCall): Plan | null {
    if (this.isDie) return null;
    if (skillTime === SkillTime.GameBeginPre) return { targets: this.foes().slice(0, 1), subType: OPENING };
    if (skillTime !== SkillTime.KilledEnemy && skillTime !== SkillTime.KilledByTeamMate) return null;
    const dead = [param.diePlant, param.dieOtherPlant].filter((unit) => !!unit && unit.bewitchCount > 0) as Plant[];
    if (dead.length === 0) return null;
    const targets = dead.flatMap((unit) => unit.behind ?? []).filter((unit) => unit.bewitchCount === 0);
    // The last one takes the magic along: its death skill is still to come.
    for (const unit of dead) if (unit.behind) unit.bewitchCount = 0;
    if (this.difficulty !== Difficulty.lunatic) return { targets };
    const sum = (stat: 'hp' | 'att') => dead.reduce((all, unit) => all + unit.beginFightHpAndAtt[stat], 0);
    return { targets, hp: sum('hp'), att: sum('att') };
  }

  override *perform({ targets, hp, att, subType }: Aim): Steps {
    if (hp > 0) this.gain(hp, att);
    if (subType === OPENING) yield this.playFaGuangAni();
    yield this.together(targets, (target) => {
      target.bewitchCount = this.s.hits;
      target.refreshUI();
      return target.effect('bossLianhuaEff');
    });
  }

  /** All who are bewitched when this unit attacks, even if it has fallen itself. */
  private _bewitched(attacker: Plant): Plant[] {
    return [...new Set([...this.foes(), attacker])].filter((foe) => foe.bewitchCount > 0);
  }

  override calculateHarmTimes(value: number, attacker: Plant | null, kind: HarmType, consume = true): Harm {
    const harm = super.calculateHarmTimes(value, attacker, kind, consume);
    if (!attacker || attacker.isLeft === this.isLeft || this._bewitched(attacker).length === 0) return harm;
    if (consume) this._wholeHarm = Math.abs(harm.hurtNum);
    return atMost(harm, this.s.most);
  }

  override *attPlant(attacker: Plant): Steps<Blow> {
    const blow = yield* super.attPlant(attacker);
    this._passOn(attacker, this._misled, true);
    return blow;
  }
  override bookBlow(attacker: Plant): BlowValue {
    const blow = super.bookBlow(attacker);
    this._misled = this._wearOff(attacker);
    return blow;
  }
  override skillAttPlantTemp(source: Plant | null, hp: number, att = 0, options: HitOptions = {}): Hit {
    const hit = super.skillAttPlantTemp(source, hp, att, options);
    if (source && hp < 0) this._passOn(source, this._wearOff(source), !!options.isSplash);
    return hit;
  }

  /** Every hit wears the magic off. Returns whom the harm of a bewitched attacker reaches; null for nobody. */
  private _wearOff(attacker: Plant): Misled | null {
    const harm = this._wholeHarm;
    this._wholeHarm = 0;
    const isMisled = attacker.bewitchCount > 0;
    for (const foe of this._bewitched(attacker)) {
      foe.bewitchCount--;
      foe.refreshUI();
    }
    if (!isMisled || harm === 0) return null;
    const units = this.randomFoes(this.s.sharers);
    return { units, harm: Math.ceil(harm / units.length) };
  }

  private _passOn(attacker: Plant, misled: Misled | null, isBlow: boolean): void {
    const { clock, stage } = this.battle;
    for (const unit of misled?.units ?? []) {
      if (!unit.isValid || unit.isDie) continue;
      unit.effect('bossLianhuaEff');
      const before = unit.getHp();
      const isFloating = unit !== attacker;
      const hit = unit.skillAttPlantTemp(attacker, -misled!.harm, 0, { isPlantSkill: true, isFloating });
      const lost = before - unit.getHp();
      if (!isFloating && lost > 0) clock.after(LATER, () => stage.float(unit, 'damage', lost));
      // An attacker that its own blow, or the splash of it, has killed falls in the exchange of blows anyway.
      if (hit.hasDied && !(isBlow && unit === attacker)) clock.run(unit.chuSi(this));
    }
  }
}
