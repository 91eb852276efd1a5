import { SkillTime } from '#src/enums/skill';
import { Plant } from './Plant';

/** A plant whose skill acts when it dies. */
export abstract class DiaoLinPlant extends Plant {
  override skillTime = [SkillTime.SelfDie];

  override isDiaoLinPlant(): boolean {
    return true;
  }
}
