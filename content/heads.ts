import type { HeadRow } from '#src/tables/rows/index';
import { plants } from './plants';

const COUNT = 34;

/** Whose heads guests and robots wear, numbered from 0: the first spirits of the garden. */
export const headPlants = plants.slice(0, COUNT);

export const headSheet: readonly HeadRow[] = headPlants.map(({ name }, id) => ({ id, name }));
