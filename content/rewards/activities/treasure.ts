import { ActionPlant } from '#src/enums/ActionPlant';

/** For each row of chests, the plants of which the player gets one. */
export const treasurePlants: readonly (readonly number[])[] = [
  [ActionPlant.bale, ActionPlant.pitaya, ActionPlant.youzi],
  [ActionPlant.violet, ActionPlant.baiwuchang, ActionPlant.dlj],
  [ActionPlant.papaya, ActionPlant.gtMachine, ActionPlant.pear],
];
