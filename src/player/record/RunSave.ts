import type { PlantName } from '#src/enums/ActionPlant';
import type { RoundResult } from '#src/enums/RoundResult';

export interface Bonus {
  hp: number;
  att: number;
}

/** A unit of a board, from which it can be built again. The units know the rest of its fields. */
export interface UnitSave {
  name: PlantName;
}

/** An empty place is null. */
export type Row = (UnitSave | null)[];

/** A run in progress. The run hub writes it and reads it back; its other fields pass through untouched. */
export interface RunSave {
  plantLeftData: Row;
  plantRightData: Row | null;
  /** Extra health and attack of ghosts in the shop: in all, and by the unit that gave it. */
  addShopGhostData?: Bonus | null;
  addShopGhostDataMap?: Record<string, Bonus> | null;
  shopPlantData?: readonly unknown[];
  roundData: RoundResult[];
  /** The results of the rounds that were handed in: a restored run goes on after these. */
  tempRoundData?: RoundResult[];
  lifeNum: number;
}

/** The fields that a fight and the way into it change, as the preparation has left them. */
export type SettledRow = Pick<RunSave, 'plantLeftData' | 'addShopGhostData' | 'addShopGhostDataMap' | 'shopPlantData'>;

/** Shop bonuses of three units at the end of a round. */
export interface RoundBonuses {
  lucidumAddAttNum?: number;
  bwcAddHPNum?: number;
  mandelaAddAttNum?: number;
}
