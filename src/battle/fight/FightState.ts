import type { ClipPlayer, Node } from '#engine';
import type { Fight } from '#src/battle/core/Fight';
import type { BattleScreen } from '#src/battle/screen/BattleScreen';
import { BaseClass } from '#src/ui/base/BaseClass';

/** The fields of the fight's panel. Its methods stand in topics: files that don't know each other. */
export abstract class FightState extends BaseClass {
  static override readonly settings: readonly string[] = ['map', 'screen', 'gameUINode', 'beginSke', 'result_ske'];

  // Set by the prefab

  /** Holds the ground on which the rows stand. */
  map!: Node;
  screen!: BattleScreen;
  /** Heads, round and buttons. */
  gameUINode!: Node;
  /** Announces that the fight begins. */
  beginSke!: ClipPlayer;
  /** Shows how the fight ended. */
  result_ske!: ClipPlayer;

  fight: Fight | null = null;
  _isOver = false;
  /** Number of the opening that is under way or was the last one: see `_step`. */
  _opening = 0;
  /** Index of the ground that is shown; -1 for none. */
  mapIndex = -1;

  /** The speed in force, and the one for the next fight. */
  quickNum = 1;
  tempQuickNum = 1;
  isGamePause = false;
  /** False while the player leaves for the lobby. */
  isCanCLick = true;
  /** Lets a fight go on that waits for a tutorial. */
  _goOn: (() => void) | null = null;
}
