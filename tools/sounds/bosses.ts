import { glide, leaves, run } from './gestures';
import { bell, drum, flute, harp, kalimba, marimba, shaker, wood } from './instruments';
import { keyOf, type Layer } from './synth';

const thuds = (...times: number[]): Layer[] => times.map((at): Layer => [at, drum(), 1.5]);

/** Sounds of bosses before they strike: low, heavy, and each with a voice of its own. */
export const bosses: Readonly<Record<string, () => readonly Layer[]>> = {
  /** Something huge lands. */
  'fruit/heavy': () => [...thuds(0, 0.03, 0.16), [0, leaves(0.5, 900, 120), 2]],
  /** The giant radish leaps. */
  'fruit/luoboout': () => [[0, glide(0.4, 160, 620), 0.7], ...thuds(0.38)],
  'fruit/tun': () => [
    [0, glide(0.35, 640, 120), 0.8],
    [0.32, wood(keyOf('D4')), 1.1],
    [0.4, glide(0.1, 120, 220), 0.6],
  ],
  'game/baleskill': () => [[0, leaves(0.9, 200, 1600), 2], ...thuds(0.1, 0.3, 0.5, 0.55)],

  /** A dragon comes, and breathes fire. */
  'fruit/hlgBorn': () => [[0, leaves(0.5, 500, 1500), 1.2], ...run(flute, 'A4 E5 C5', 0.16, { level: 0.8 })],
  'game/fire': () => [
    [0, leaves(1.1, 260, 1500), 2.2],
    [0.15, leaves(0.7, 2600, 500), 1],
    [0.1, drum(), 0.9],
  ],
  /** Lightning. */
  'fruit/shandiancaoBorn': () => [[0, leaves(0.08, 6000, 1200), 1.6], ...run(bell, 'E6 B5 E6', 0.07, { from: 0.08 })],
  'fruit/shandian': () => [
    [0, leaves(0.07, 7000, 1400), 2],
    [0.05, leaves(0.35, 1400, 160), 1.6],
    [0.05, drum(), 1.2],
  ],

  'fruit/totem_lighting': () => [
    [0, wood(keyOf('G3')), 1],
    ...run(bell, 'G5 D6 G6', 0.06, { from: 0.08, level: 0.7 }),
    ...thuds(0),
  ],

  /** A web flies and sticks; something bursts; the beast of the new year pounces. */
  'fruit/spider': () => [
    [0, glide(0.3, 900, 1700, 500), 0.6],
    [0.28, leaves(0.15, 2600, 700), 1.4],
    [0.3, wood(keyOf('A3')), 0.8],
  ],
  'fruit/boom2': () => [[0, leaves(0.4, 1800, 140), 2.2], ...thuds(0, 0.05)],
  'game/ns_skill3': () => [
    [0, glide(1.1, 90, 130, 80), 1.2],
    [1.1, glide(0.9, 110, 190, 90), 1.3],
    [1.1, leaves(1, 300, 900), 1],
    [2.25, leaves(0.25, 3200, 700), 1.8],
    ...thuds(2.3, 2.4, 2.5),
  ],

  /** A machine starts. */
  'fruit/machineLJ': () => [
    ...[0, 0.12, 0.22, 0.3, 0.37].map((at, i): Layer => [at, wood(keyOf('G3') + i), 1]),
    [0.42, bell(keyOf('C5'), 0), 0.6],
  ],
  /** Dark magic, a flute in the fog, silence. */
  'fruit/magic': () => [...run(harp, 'E4 Bb4 E5 Bb5', 0.09), [0.1, leaves(0.6, 700, 2600), 0.8]],
  'fruit/dizi': () => run(flute, 'A5 C6 A5 G5 E5', 0.13, { level: 0.9 }),
  'fruit/silence': () => [[0, leaves(0.25, 3000, 600), 1.2], ...run(marimba, 'E4 B3', 0.14, { from: 0.1 })],
  'fruit/ship': () => [
    [0, flute(keyOf('C4'), 0.45), 0.9],
    [0.05, flute(keyOf('G4'), 0.45), 0.6],
    [0.3, drum(), 1],
  ],
  /** Anger. */
  'fruit/rage': () => [[0, glide(0.35, 200, 140, 260), 0.9], ...thuds(0.1, 0.25)],
  'fruit/nepenthe': () => [0, 0.08, 0.15, 0.24].map((at, i): Layer => [at, glide(0.12, 260 - 30 * i, 520), 0.7]),
  /** The judge counts, and sentences. */
  'fruit/bossyt00': () => run(kalimba, 'C5 D5 E5 F#5 G#5 A#5 C6 D6 E6', 0.09, { level: 0.7 }),
  'fruit/bossyt01': () => [...thuds(0, 0.22), ...run(marimba, 'E4 Bb3', 0.22, { level: 0.9 })],
  'fruit/boss_superSunFlower': () => [
    [0, shaker(), 0.9],
    [0, leaves(0.8, 600, 4200), 1.6],
    ...run(bell, 'C6 E6 G6 C7', 0.09, { from: 0.2, level: 0.6 }),
  ],
};
