import type { TowerFloorRow } from '#src/tables/server/index';

/** What a battle learns of the tower around it. In other modes there is neither floor nor helper. */
export interface TowerWorld {
  /** The floor that is fought for, with the boss that the season has chosen. */
  readonly floor: TowerFloorRow | null;
  /** Unit id of the player's helper. */
  readonly helper: number | null;
  /** Sunshine that the player has spent since the climb began. */
  readonly spent: number;
}
