import type { BattleEvent } from '#src/battle/core/events';
import { Plant, SkillTime, type Steps } from '#src/battle/units/kit';
import type { UnitRecord } from '#src/battle/units/records';
import type { ActionPlant } from '#src/enums/ActionPlant';

/** How the gifts of a helper fly to a unit. */
export const GIFT = { delay: 0.2, seconds: 0.4 } as const;

/** At these moments, which come in several waves, a helper acts only in the first one. */
const WAVES: readonly SkillTime[] = [SkillTime.GameBeginPre, SkillTime.GameBegin];

/**
 * Helps the player's row in the tower from outside: it stands in no row, nothing reaches it, and it never dies. It is as far
 * grown as the player's own plant that it stands for.
 */
export abstract class TowerHelpPlant extends Plant {
  /** Unit id of the plant that the helper stands for. */
  get realPlant(): ActionPlant {
    return this.battle.world.tables.helper(this.plantType)!.SkillID;
  }

  override _starOf(_record: UnitRecord): number {
    return this.battle.world.cards.level(this.realPlant) || 1;
  }
  override onInitOver(): void {
    const { cardType } = this.tool.getCfg(this.realPlant)!;
    this.plantCategories = this.tool.getPlantCategoriesName(cardType).gories;
  }

  /** What it does at this event; null for nothing. */
  answer(event: BattleEvent): Steps | null {
    const { eventTime, plant = null, param } = event;
    const isWave = WAVES.includes(eventTime);
    if (!this.skillTime.includes(eventTime) || (isWave && !(param as readonly number[]).includes(0))) return null;
    return this.launchingAllSkills(plant, eventTime, param);
  }

  /** Shows the player that the helper acts. */
  playHelpAni(): void {
    this.battle.stage.talent(this.isLeft);
  }
  /** The number shown beside a helper that counts something. */
  getOtherTime(): number {
    return 0;
  }
  /** Does nothing, as nothing of a fight sticks to a helper. */
  override clearTempData(): void {}
}
