import type { FoodName } from '#src/battle/foods/Food';
import { ActionPlant } from '#src/enums/ActionPlant';
import { topic } from './topic';

/** The can that each vegetable fills. The okra learns to make them in this order. */
export const vegetableCans: ReadonlyMap<ActionPlant, FoodName> = new Map([
  [ActionPlant.tomato, 'guantou_tomato'],
  [ActionPlant.potato, 'guantou_tudou'],
  [ActionPlant.yangcong, 'guantou_yangcong'],
  [ActionPlant.spinach, 'guantou_bocai'],
  [ActionPlant.dasuan, 'guantou_suan'],
  [ActionPlant.agave, 'guantou_agave'],
]);

/** How units put cans beside the board. */
export const canning = topic({
  /**
   * Puts the can of a vegetable beside the board if there is room: at the unit's own star, or at the star `copied`. Only a
   * can of its own kind or a copied one carries the vegetable's rune.
   */
  fillCan(vegetable: ActionPlant, copied?: number): number {
    const { battle } = this;
    const star = copied ?? this.star;
    const isSuperPlant = copied === undefined && this.isSuperPlant();
    const name = vegetableCans.get(vegetable);
    const hasRune = copied !== undefined || vegetable === this.getCopyActionType();
    const param = hasRune ? battle.ownRuneOf(vegetable, star) : null;
    const place = name ? battle.left.putGT({ name, gtlv: star - 1, isSuperPlant, param }) : -1;
    return place < 0 ? 0 : battle.stage.can(place, this);
  },
});
