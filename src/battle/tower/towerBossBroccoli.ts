import { atMost, type Harm, HarmType } from '#src/battle/units/damage';
import type { Plant } from '#src/battle/units/kit';
import { TowerBossPlant } from './TowerBossPlant';

/** Each layer of its armour stops a part of every hit. */
export class towerBossBroccoli extends TowerBossPlant {
  override calculateHarmTimes(value: number, attacker: Plant | null, kind: HarmType, consume = true): Harm {
    const harm = super.calculateHarmTimes(value, attacker, kind, consume);
    if (this.mthj_count === 0) return harm;
    const [, stops = 0, loses = 0] = this.getSkillData();
    const left = Math.abs(harm.hurtNum) - this.mthj_count * stops;
    // The armour alone never saves it from a hit.
    const stopped = atMost(harm, left < 0 ? 1 : left);
    if (consume && kind === HarmType.skillAttPlantTemp) this.loseArmour(loses);
    return stopped;
  }
}
