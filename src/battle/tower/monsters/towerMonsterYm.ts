import { ghostFire } from '#src/battle/bosses/ghostFire';
import { type Aim, named, type Plan, SkillTime, type Steps, towerMonsterPlant } from '#src/battle/units/kit';

/** Every few exchanges its fire comes over all enemies. */
export class towerMonsterYm extends named(towerMonsterPlant, ['every', 'harm']) {
  override skillTime = [SkillTime.AttackOver];
  /** The boss adds nothing to its skill's numbers, since `getSkillData` reads the floor itself. */
  override needFixSkill = false;
  private _attNum = 0;

  override getSkillData(): readonly number[] {
    const more = this.battle.world.tower.floor?.bossSkill2?.split('|') ?? [];
    return super.getSkillData().map((value, i) => value + (Number(more[i]) || 0));
  }

  override plan(): Plan | null {
    const { every, harm } = this.s;
    return ++this._attNum % every === 0 ? { targets: this.foes(), harm } : null;
  }
  override perform(aim: Aim): Steps {
    return ghostFire(this, aim);
  }
}
