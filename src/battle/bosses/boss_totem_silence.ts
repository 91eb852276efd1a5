import { SkillTime } from '#src/battle/units/kit';
import { boss_totem } from './boss_totem';

/** A totem without a power, which only stands in the way. */
export class boss_totem_silence extends boss_totem {
  override skillTime = [SkillTime.Nomal];
}
