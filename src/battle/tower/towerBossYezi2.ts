import { TowerBossPlant } from './TowerBossPlant';

/** Strikes harder behind its shield. */
export class towerBossYezi2 extends TowerBossPlant {
  override getAtt(): number {
    const [, , att = 0] = this._protectHP > 0 ? this.getSkillData() : [];
    return super.getAtt() + att;
  }
}
