import type { Counts, PlantRecord } from '#src/player/record/ServerRecord';

interface Raising {
  onDone?: (plant: PlantRecord) => void;
  onFail?: () => void;
}

/** What `CultivateMgr` keeps. Members with an underscore belong to one topic. */
export class CultivateState {
  /** The tier that the page of a plant has led to, for the list behind it; -1 while that stays where it is. */
  cardInfoSelRank = -1;

  // battleItems
  _fightItemIds: number[] = [];

  // upgrades
  /** Whoever waits for the server to raise a plant, by its id. */
  _raising = new Map<number, Raising[]>();

  // newPlants
  _marked: Record<string, number> | null = null;

  // proficiency
  _points: Counts = {};
  /** Steps whose rewards were taken, by plant. */
  _taken: Record<string, readonly number[]> = {};
}
