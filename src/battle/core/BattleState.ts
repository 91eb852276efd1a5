import type { LuckyRune } from '#src/battle/runes/OrangeRune';
import type { TowerHelpPlant } from '#src/battle/tower/helpers/TowerHelpPlant';
import type { PlantName } from '#src/enums/ActionPlant';
import { GAMEMODE } from '#src/enums/run';
import { BattleClock } from './BattleClock';
import type { Playback } from './record/Playback';
import type { Recorder } from './record/Recorder';
import { Stage } from './Stage';
import type { World } from './World';

export enum Phase {
  /** Being set up, or over. */
  none = 0,
  prepare = 1,
  fight = 2,
}

export interface BattleOptions {
  mode?: GAMEMODE;
  /** The level has a boss; the tower's rounds say so themselves. */
  isBossLevel?: boolean;
  /** The boss only tries the row, which leads. */
  isTrial?: boolean;
  /** The fight is played back as a server computed it. */
  isFromServer?: boolean;
  /** What a seedpod of the player has more when it comes to the tower. */
  towerSeeds?: number;
}

/** What a fight changes of a stored run. */
export interface SettledRow {
  plantLeftData: readonly ({ name: PlantName } | null)[];
  addShopGhostData?: { hp: number; att: number } | null;
  addShopGhostDataMap?: Readonly<Record<string, { hp: number; att: number }>> | null;
}

/** What both sides share. */
export abstract class BattleState {
  readonly clock = new BattleClock();
  readonly stage = new Stage();
  readonly mode: GAMEMODE;
  phase = Phase.none;
  isValid = true;
  /** The row as it last stood at rest in a preparation, as stored runs have it. */
  settledRow: object | null = null;
  playback: Playback | null = null;
  /** Writes the fight down, where somebody wants it. */
  recorder: Recorder | null = null;
  /** Counts the units that were made, so that each has a number of its own. */
  unitCount = 0;
  /** How many spark charges a unit of each side can hold; 0 while no spark sets it. */
  _leftMaxSDNum = 0;
  _rightMaxSDNum = 0;

  _helper: TowerHelpPlant | null = null;

  /** Runes that work for others than their wearers, by side and number. */
  readonly _lentRunes = new Map<string, LuckyRune>();

  constructor(
    readonly world: World,
    readonly options: BattleOptions = {},
  ) {
    this.mode = options.mode ?? GAMEMODE.nomal;
  }
}
