import type { Harm } from '#src/battle/units/damage';
import { HarmType } from '#src/battle/units/damage';
import type { HitOptions } from '#src/battle/units/hits';
import { type Plant, SkillTime } from '#src/battle/units/kit';
import { challenger } from './ChallengeBossPlant';

/** Its armour limits what a single hit can take from it. */
export class jqhboss extends challenger(['most']) {
  override skillTime = [SkillTime.Nomal];
  override size = 1.9;
  override plantSound = 'fruit/machineLJ';

  /** The most that a hit can take. There is no limit in missions, where only strength counts. */
  private get _most(): number {
    return this.battle.isSilent ? Number.POSITIVE_INFINITY : this.s.most;
  }

  /** The limit applies before anything multiplies the blow. */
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
