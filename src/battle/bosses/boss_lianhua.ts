import { atMost, type BlowValue, type Harm, type HarmType } from '#src/battle/units/damage';
import type { Hit, HitOptions } from '#src/battle/units/hits';
import { type Aim, type Plan, type Plant, type SkillCall, SkillTime, type Steps } from '#src/battle/units/kit';
import { challenger, Difficulty } from './ChallengeBossPlant';

/**
 * Bewitches the front unit of the row, and the one behind it when it dies. As long as a unit is bewitched, its whole
 * row can do the boss little harm, and its own hits land on its own row.
 */
export class boss_lianhua extends challenger(['hits', 'sharers', 'most']) {
  override skillTime = [SkillTime.GameBeginPre, SkillTime.KilledEnemy, SkillTime.KilledByTeamMate];
  override size = 1.7;
  override actsAlone = true;
  override entrance = { way: 'fly', look: 'lianhuaEff', sound: 'fruit/magic' } as const;
  /** Harm of the hit that it takes now, before the limit. */
  private _wholeHarm = 0;

  override plan({ skillTime, param }: SkillCall): Plan | null {
    if (this.isDie) return null;
    if (skillTime === SkillTime.GameBeginPre) return { targets: this.foes().slice(0, 1) };
    if (skillTime !== SkillTime.KilledEnemy && skillTime !== SkillTime.KilledByTeamMate) return null;
    const dead = [param.diePlant, param.dieOtherPlant].filter((unit) => !!unit && unit.bewitchCount > 0) as Plant[];
    if (dead.length === 0) return null;
    const targets = dead.flatMap((unit) => unit.behind ?? []).filter((unit) => unit.bewitchCount === 0);
    for (const unit of dead) unit.bewitchCount = 0;
    if (this.difficulty !== Difficulty.lunatic) return { targets };
    const sum = (stat: 'hp' | 'att') => dead.reduce((all, unit) => all + unit.beginFightHpAndAtt[stat], 0);
    return { targets, hp: sum('hp'), att: sum('att') };
  }

  override *perform({ targets, hp, att }: Aim): Steps {
    if (hp > 0) this.gain(hp, att);
    if (targets.length === 0) return;
    yield this.playFaGuangAni();
    this.sound('fruit/magic');
    yield this.shoot(
      targets,
      (target) => {
        target.bewitchCount = this.s.hits;
        target.refreshUI();
        return target.effect('bossLianhuaEff');
      },
      { pose: 'skill', look: 'bossLianhuaEff', sound: null },
    );
  }

  private get _bewitched(): Plant[] {
    return this.foes().filter((foe) => foe.bewitchCount > 0);
  }

  override calculateHarmTimes(value: number, attacker: Plant | null, kind: HarmType, consume = true): Harm {
    const harm = super.calculateHarmTimes(value, attacker, kind, consume);
    if (!attacker || attacker.isLeft === this.isLeft || this._bewitched.length === 0) return harm;
    if (consume) this._wholeHarm = Math.abs(harm.hurtNum);
    return atMost(harm, this.s.most);
  }

  override bookBlow(attacker: Plant): BlowValue {
    const blow = super.bookBlow(attacker);
    this._answer(attacker, true);
    return blow;
  }
  override skillAttPlantTemp(source: Plant | null, hp: number, att = 0, options: HitOptions = {}): Hit {
    const hit = super.skillAttPlantTemp(source, hp, att, options);
    if (source && hp < 0) this._answer(source, false);
    return hit;
  }

  /** Every hit wears the magic off; the harm of a bewitched attacker lands on the attacker's own row. */
  private _answer(attacker: Plant, isBlow: boolean): void {
    const harm = this._wholeHarm;
    this._wholeHarm = 0;
    const isMisled = attacker.bewitchCount > 0;
    for (const foe of this._bewitched) {
      foe.bewitchCount--;
      foe.refreshUI();
    }
    if (!isMisled || harm === 0) return;
    const units = this.randomFoes(this.s.sharers);
    for (const unit of units) {
      unit.effect('bossLianhuaEff');
      const hit = unit.skillAttPlantTemp(attacker, -Math.ceil(harm / units.length), 0, { isPlantSkill: true });
      // An attacker that its own blow has killed falls in the exchange of blows anyway.
      if (hit.hasDied && !(isBlow && unit === attacker)) this.battle.clock.run(unit.chuSi(this));
    }
  }
}
