import type { Recipe } from '#tools/pictures/recipe';

const grounds = ['#c9f0ff-#8fd8f8', '#ffe9b0-#ffc76b', '#d8f2b4-#a9e07a', '#ffdbe6-#f9a8c4', '#e6dcff-#bfa6f2'];

/** Scale of the head, which leaves room for the frame around it. */
const SIZE = 0.8;

/** A spirit's head as players wear it: before a ground that fills the picture. */
export function portrait({ layers, face, ...spirit }: Recipe, number: number): Recipe {
  return {
    ...spirit,
    layers: [
      { path: 'M0 0H32V32H0Z', fill: grounds[number % grounds.length] },
      ...layers.map((layer) => ({
        ...layer,
        x: (layer.x ?? 0) * SIZE,
        y: (layer.y ?? 0) * SIZE,
        scale: (layer.scale ?? 1) * SIZE,
      })),
    ],
    face: face && {
      x: 16 + (face.x - 16) * SIZE,
      y: 16 + (face.y - 16) * SIZE,
      gap: face.gap && face.gap * SIZE,
      size: (face.size ?? 1) * SIZE,
    },
  };
}
