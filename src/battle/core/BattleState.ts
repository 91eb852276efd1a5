import type { LuckyRune } from '#src/battle/runes/OrangeRune';
import type { TowerHelpPlant } from '#src/battle/tower/helpers/TowerHelpPlant';
import { GAMEMODE } from '#src/enums/run';
import { BattleClock } from './BattleClock';
import type { Playback } from './record/Playback';
import type { Recorder } from './record/Recorder';
import { Stage } from './Stage';
import type { World } from './World';

export enum Phase {
  /** The battle is being set up, is on its way from the preparation to the fight, or is over. */
  none = 0,
  prepare = 1,
  fight = 2,
}

export interface BattleOptions {
  mode?: GAMEMODE;
  /** The level has a boss. In the tower, each floor sets this anew. */
  isBossLevel?: boolean;
  /** The fight only tries the player's row against the boss, and the row's skills come first. */
  isTrial?: boolean;
  /** The fight is played back as a server computed it. */
  isFromServer?: boolean;
  /** Extra seeds that the player's new seedpods have in the tower. */
  towerSeeds?: number;
}

/** The part of a battle's state that both sides share. */
export abstract class BattleState {
  readonly clock = new BattleClock();
  readonly stage = new Stage();
  readonly mode: GAMEMODE;
  phase = Phase.none;
  isValid = true;
  /** The row in the form that runs store, as it last stood at rest in a preparation. */
  settledRow: object | null = null;
  playback: Playback | null = null;
  /** Writes the fight down; null when nobody needs a record of it. */
  recorder: Recorder | null = null;
  /** Counts the units that were made, so that each has a number of its own. */
  unitCount = 0;
  /** How many spark charges a unit of each side can hold; 0 while no spark sets it. */
  _leftMaxSDNum = 0;
  _rightMaxSDNum = 0;

  _helper: TowerHelpPlant | null = null;

  /** Runes that work for other units than their wearers, by side and by the rune's number. */
  readonly _lentRunes = new Map<string, LuckyRune>();

  constructor(
    readonly world: World,
    readonly options: BattleOptions = {},
  ) {
    this.mode = options.mode ?? GAMEMODE.nomal;
  }
}
