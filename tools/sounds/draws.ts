import { glide, leaves, run } from './gestures';
import { bell, drum, flute, harp, kalimba, marimba, shaker, wood } from './instruments';
import { keyOf, type Layer } from './synth';

/** Sounds at the summoning tree, and wherever else chance decides. */
export const draws: Readonly<Record<string, () => readonly Layer[]>> = {
  /** The leaves of the summoning tree rustle as the player comes, and the tree greets them. */
  'drawCard/jinru': () => [[0, leaves(0.9, 500, 2400), 0.9]],
  'drawCard/jinru1': () => [
    ...run(harp, 'D5 F#5 A5 D6 F#6', 0.11, { from: 0.15, level: 0.8 }),
    ...run(bell, 'A6 D7', 0.14, { from: 0.7, level: 0.35 }),
  ],
  /** The tree is shaken awake, and something ripens: the notes climb without coming to rest. */
  'drawCard/chouka': () => [
    ...[0, 0.12, 0.24, 0.36].map((at): Layer => [at, leaves(0.16, 1400, 3800), 1.2]),
    [0, drum(), 0.7],
    ...run(harp, 'A4 D5 E5 A5 D6 E6 A6', 0.13, { from: 0.55, level: 0.7 }),
    [0.6, glide(1.3, 220, 330, 660), 0.35],
    ...[0.8, 1.1, 1.35, 1.55, 1.7].map((at): Layer => [at, shaker(), 0.6]),
  ],
  /** A seed trembles. */
  'drawCard/seed': () => [
    ...[0, 0.07, 0.13, 0.19].map((at): Layer => [at, wood(keyOf('G5')), 0.45]),
    [0, glide(0.28, 300, 620), 0.35],
  ],
  /** A plant appears that the player has never had. */
  'drawCard/newPlant': () => [
    ...run(marimba, 'G5 C6 E6 G6', 0.09, { from: 0.25, level: 0.6 }),
    ...run(flute, 'E5 G5', 0.24, { from: 0.6, level: 0.4 }),
  ],
  /** Ten cards fly in. */
  'drawCard/shilianchouPage': () => [
    ...[0, 0.1, 0.2, 0.3, 0.4].map((at): Layer => [at + 0.05, leaves(0.3, 900, 3000), 0.7]),
    ...run(kalimba, 'C5 D5 E5 G5 A5', 0.1, { from: 0.45, level: 0.7 }),
  ],
  /** A light jumps from prize to prize. */
  'main/lotteryItem': () => [
    [0, wood(keyOf('B5')), 0.6],
    [0, bell(keyOf('B6'), 0), 0.12],
  ],
};
