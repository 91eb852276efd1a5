import { SkillTime } from '#src/enums/skill';
import { Plant } from './Plant';

/** A monster that stands on the floors of the tower. */
export abstract class towerMonsterPlant extends Plant {
  override skillTime = [SkillTime.SelfBorn, SkillTime.Attack];
  /** The floor strengthens its skill. */
  needFixSkill = true;
}
