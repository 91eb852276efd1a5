import type { GivenServerUnit } from '#src/battle/units/serverRecords';
import { RoundResult } from '#src/enums/RoundResult';
import type { ActionType } from './FightServerState';

/** One number for each place of a row; null or missing for units that aren't concerned. */
export type ByPlace = readonly (number | null)[];

/** One of the hits of a skill that hits a unit more than once. */
export interface Shot {
  plantIndex: number;
  /** The change of health: below 0 for damage, null when the shield has taken it. */
  damage: number | null;
  currentShield: number;
}

/**
 * One step of a fight that a server has computed; its fields stand in this order. A place counts in the row as it is
 * during the fight: dead units keep theirs, summoned ones are put in between.
 */
export interface FightAction {
  type: ActionType;
  plantIsLeft?: boolean;
  plantIndex?: number;
  toPlantIsLeft?: boolean;
  toPlantIndex?: readonly number[];
  /**
   * The change of health of each target, null if a shield took all of it; for some skills, a number with another
   * meaning.
   */
  sdNum?: ByPlace;
  /** The shield that each target has left; 0 where it is missing. */
  shieldNum?: ByPlace;
  critical?: boolean;
  subType?: number;
  att?: number;
  hp?: number;
  silenceRounds?: number;
  /** The summoned units. The `index` of the first one is the place where they come in. */
  cloneInfo?: readonly GivenServerUnit[];
  generalFloatNum?: number;
  lpAttInfo?: readonly Shot[];
  /** True for a death skill that the unit's own death has set off. */
  wither?: boolean;
  talentType?: number;
  leftBattleArray?: readonly (GivenServerUnit | null)[];
  rightBattleArray?: readonly (GivenServerUnit | null)[];
}

/** Actions that belong together. The rows close up after them. */
export type Turn = readonly FightAction[];

export interface FightRecord {
  /** The first turn holds the boards at the beginning, the last one those at the end; it isn't played. */
  action_list: readonly Turn[];
  /** 1 when the left seat has won, 0 for the right one; anything else is a draw. */
  battle_result: number;
  leftPlayerDeductBlood?: number;
  rightPlayerDeductBlood?: number;
  /** The part of the lost lives that doesn't depend on who is left of the winner's row. */
  leftPlayerBaseDeductBlood?: number;
  rightPlayerBaseDeductBlood?: number;
}

/** Mirrors a turn for the player of the right seat, who sees their own row on the left. */
export const fixCurrentActionTurn = (turn: Turn): Turn =>
  turn.map(({ leftBattleArray, rightBattleArray, plantIsLeft, toPlantIsLeft, ...action }) => ({
    ...action,
    plantIsLeft: !plantIsLeft,
    toPlantIsLeft: !toPlantIsLeft,
    leftBattleArray: rightBattleArray,
    rightBattleArray: leftBattleArray,
  }));

export interface FightOutcome {
  type: RoundResult;
  /** Lives that the loser loses; in a draw both do. */
  reduceHP: number;
  /** The part of `reduceHP` that doesn't depend on who is left of the winner's row. */
  baseHp: number;
}

/** How the fight ended for one seat. Goes by the record's `battle_result`, whichever units have survived. */
export function outcomeOf(record: FightRecord, isLeftSeat = true): FightOutcome {
  const { battle_result } = record;
  const hasLeftWon = battle_result === 1;
  const isDrawn = !hasLeftWon && battle_result !== 0;
  return {
    type: isDrawn ? RoundResult.drawn : hasLeftWon === isLeftSeat ? RoundResult.won : RoundResult.lost,
    reduceHP: (hasLeftWon ? record.rightPlayerDeductBlood : record.leftPlayerDeductBlood) ?? 0,
    baseHp: (hasLeftWon ? record.rightPlayerBaseDeductBlood : record.leftPlayerBaseDeductBlood) ?? 0,
  };
}
