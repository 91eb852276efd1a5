import { type Plant, SkillTime, towerMonsterPlant, type UnitMark } from '#src/battle/units/kit';

/** Its boss has called it, and says how it fights. */
export class towerMonsterZombie extends towerMonsterPlant {
  override skillTime = [SkillTime.Nomal];
  /** Percent of the target's health that its blows take besides. */
  extraAtt = 0;

  override extraHarmOn(target: Plant): number {
    return Math.ceil((target.getHp() * this.extraAtt) / 100);
  }
  override ownMark(): UnitMark | null {
    return this.extraAtt > 0 ? { picture: 'buff_xell', count: 0 } : null;
  }
}
