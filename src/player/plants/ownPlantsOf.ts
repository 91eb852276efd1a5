import { gg } from '#src/framework/gg';
import type { PlantRecord } from '../record/ServerRecord';
import { plantRow } from './plantRows';

/** The player's plants of one quality. */
export const ownPlantsOf = (quality: number): PlantRecord[] =>
  Object.values(gg.userMgr.getAllMyPlants()).filter(
    (plant): plant is PlantRecord => !!plant && plant.level > 0 && plantRow(plant.id)?.quality === quality,
  );
