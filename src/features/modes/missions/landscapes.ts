import type { Landscape } from '#src/network/messages/requests/dispatchNew';

/** Where the feet of a plant or boss stand, from the middle of the picture, and its scale. */
export type Stand = readonly [x: number, y: number, scale: number];

interface Places {
  /** In the order of the line-up, those at the back first. */
  plants: readonly Stand[];
  boss: Stand;
}

/** Size of the pictures. */
export const SCENE = [328, 262] as const;

/** Where the plants and the boss stand in each landscape. */
export const landscapes: Readonly<Record<Landscape, Places>> = {
  wq: {
    plants: [
      [-104, -40, 0.46],
      [106, -42, 0.46],
      [-126, -89, 0.52],
      [-40, -86, 0.52],
      [52, -88, 0.54],
    ],
    boss: [0, -28, 0.78],
  },
  wk: {
    plants: [
      [-88, -42, 0.46],
      [92, -42, 0.46],
      [-128, -92, 0.52],
      [-72, -97, 0.54],
      [112, -96, 0.54],
    ],
    boss: [0, -36, 0.74],
  },
  hx: {
    plants: [
      [-66, -62, 0.46],
      [-10, -66, 0.46],
      [-124, -92, 0.52],
      [-56, -96, 0.54],
      [16, -97, 0.54],
    ],
    boss: [98, -82, 0.84],
  },
  tz: {
    plants: [
      [-90, -58, 0.46],
      [94, -58, 0.46],
      [-116, -95, 0.52],
      [-4, -97, 0.54],
      [112, -95, 0.52],
    ],
    boss: [0, -46, 0.76],
  },
  yjxb: {
    plants: [
      [-12, -74, 0.48],
      [-22, -96, 0.52],
      [-76, -58, 0.46],
      [-92, -92, 0.52],
      [-134, -74, 0.48],
    ],
    boss: [96, -82, 0.84],
  },
  xue: {
    plants: [
      [-116, -48, 0.46],
      [-52, -44, 0.46],
      [-126, -93, 0.52],
      [-62, -95, 0.54],
      [20, -93, 0.52],
    ],
    boss: [92, -74, 0.9],
  },
  sszs: {
    plants: [
      [-100, -74, 0.48],
      [126, -72, 0.46],
      [-126, -96, 0.5],
      [-24, -92, 0.52],
      [70, -90, 0.52],
    ],
    boss: [4, -44, 0.74],
  },
  ghwh: {
    plants: [
      [-92, -62, 0.46],
      [92, -62, 0.46],
      [-84, -96, 0.54],
      [0, -98, 0.54],
      [80, -96, 0.54],
    ],
    boss: [0, -50, 0.78],
  },
};
