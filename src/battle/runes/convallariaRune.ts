import type { BattleEvent } from '#src/battle/core/events';
import type { Steps } from '#src/battle/core/steps';
import type { Aim, Plan } from '#src/battle/units/Plan';
import type { Plant } from '#src/battle/units/Plant';
import { SkillTime } from '#src/enums/skill';
import { OrangeRune } from './OrangeRune';

/**
 * Gives its wearer a shield whenever the wearer has woken a death skill, up to a limit in each fight. A skill that it
 * wakes several times at once counts as one.
 */
export class convallariaRune extends OrangeRune {
  /** `runeShield` is the shield that this rune has given it in this fight. */
  declare readonly plant: Plant & { runeShield: number };
  override readonly skillTime = [SkillTime.TeamMateDiaoLin];

  override plan(event: BattleEvent): Plan | null {
    const { numbers, plant } = this;
    if (event.eventTime !== SkillTime.TeamMateDiaoLin || event.param.isFromConvallaria !== plant) return null;
    const [shield = 0, times = 0] = numbers;
    const hp = Math.min(shield, Math.round(shield * times) - plant.runeShield);
    if (hp <= 0) return null;
    plant.runeShield += hp;
    return { targets: [plant], hp };
  }
  /**
   * In fight records, the shield stands where other skills have the health that they give; those of older versions have
   * it in `subType`.
   */
  override *perform({ hp, subType }: Aim): Steps {
    this.plant.updateProtecHP(hp || subType);
    yield this.plant.effect('rune_orangeEff');
  }
}
