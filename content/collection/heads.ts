import type { HeadRow } from '#src/tables/rows/index';
import { plants } from '../battle/plants';

const COUNT = 34;

/** The heads of guests and robots, numbered from 0: the first spirits of the garden. */
export const headSheet: readonly HeadRow[] = plants.slice(0, COUNT).map(({ name }, id) => ({ id, name }));
