import type { Node } from '#engine';
import { pictureSizes } from '#tools/pictures/build';

const drawn = pictureSizes();

/** Pictures below a node that nobody has drawn, whatever their paths are made of. */
export const undrawn = (root: Node): string[] =>
  [...root.walk()]
    .flatMap(({ components }) => components.map((one) => (one as { picture?: { path: string } }).picture?.path))
    .filter((path) => path !== undefined && !drawn.has(path)) as string[];
