import type { Counts, PlantRecord } from '#src/player/record/ServerRecord';

interface Raising {
  onDone?: (plant: PlantRecord) => void;
  onFail?: () => void;
}

/** What `CultivateMgr` keeps. Members with an underscore belong to one topic. */
export class CultivateState {
  /**
   * The tier that the arrows of a plant's page have led to, which the list behind it then shows; -1: the list stays as
   * it is.
   */
  cardInfoSelRank = -1;

  // battleItems
  _fightItemIds: number[] = [];

  // upgrades
  /** Callers that wait for the server to raise a plant, by the plant's id. */
  _raising = new Map<number, Raising[]>();

  // newPlants
  /** Plants marked as new. Marks from earlier starts of the game return when the next plant is gained or changed. */
  _marked: Record<string, number> = {};

  // proficiency
  _points: Counts = {};
  /** Proficiency steps whose rewards were taken, by the plant's id. */
  _taken: Record<string, readonly number[]> = {};
}
