import type { Harm } from '#src/battle/units/damage';
import { HarmType } from '#src/battle/units/damage';
import type { HitOptions } from '#src/battle/units/hits';
import { type Plant, SkillTime } from '#src/battle/units/kit';
import { challenger } from './ChallengeBossPlant';

/** No hit takes more from it than its armour lets through. */
export class jqhboss extends challenger(['most']) {
  override skillTime = [SkillTime.Nomal];
  override size = 1.9;
  override plantSound = 'fruit/machineLJ';
  override entrance = { way: 'walk', look: 'bossLandEff', sound: 'fruit/machineLJ' } as const;

  /** In missions only its strength counts. */
  private get _most(): number {
    return this.battle.isSilent ? Number.POSITIVE_INFINITY : this.s.most;
  }

  /** What multiplies a blow comes on top. */
  override calculateHarmTimes(value: number, attacker: Plant | null, kind: HarmType, consume = true): Harm {
    const isStopped = kind === HarmType.attPlant && value > this._most;
    if (isStopped && consume) this.effect('bossGearEff');
    return super.calculateHarmTimes(isStopped ? this._most : value, attacker, kind, consume);
  }

  override _changeBy(source: Plant | null, hp: number, options: HitOptions): { change: number; collateral: number } {
    const { change, collateral } = super._changeBy(source, hp, options);
    return { change: Math.max(change, -this._most), collateral: Math.min(collateral, this._most) };
  }
}
