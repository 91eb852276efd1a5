import { glide, leaves, run } from './gestures';
import { bell, drum, flute, harp, kalimba, marimba, shaker, wood } from './instruments';
import { keyOf, type Layer } from './synth';

const knocks = (apart: number, ...notes: string[]): Layer[] =>
  notes.map((note, i): Layer => [i * apart, wood(keyOf(note)), 0.8]);

/**
 * Sounds of skills with which plants help each other, and of foods. Several are often heard in a row, so all are short.
 */
export const growing: Readonly<Record<string, () => readonly Layer[]>> = {
  // Fruits
  'fruit/taozibajian': () => [[0, leaves(0.12, 2000, 5200), 1.2], ...run(marimba, 'D5 A5', 0.07, { from: 0.06 })],
  'fruit/blueberry_1': () => run(kalimba, 'E6 C6 G6', 0.05, { level: 0.8 }),
  'fruit/ganzhe': () => [[0, glide(0.2, 260, 520), 0.5], ...run(kalimba, 'D5 F#5 A5', 0.06, { from: 0.08 })],
  'fruit/grape': () => run(marimba, 'C5 E5 D5 G5', 0.05, { level: 0.8 }),
  'fruit/pear_buy': () => run(flute, 'G4 C5', 0.12, { level: 0.7 }),
  'fruit/pear_xishou': () => [[0, glide(0.5, 200, 760), 0.6], ...run(flute, 'C5 G5', 0.14, { from: 0.1, level: 0.5 })],
  'fruit/jingu': () => [[0, drum(), 0.9], ...run(bell, 'A5 E6', 0.06, { from: 0.05, level: 0.6 })],
  'fruit/rsg': () => run(harp, 'G5 C6 E6', 0.06, { level: 0.8 }),

  // Vegetables and their friends
  'fruit/potato': () => [[0, drum(), 0.7], ...knocks(0.09, 'C5', 'G4')],
  'fruit/baocaiBorn': () => [
    [0, leaves(0.3, 900, 3600), 1.2],
    [0.24, drum(), 0.7],
  ],
  'fruit/bailuobo': () => run(kalimba, 'G5 B5 D6', 0.07, { level: 0.8 }),
  'fruit/broccoli': () => [[0, leaves(0.25, 1600, 3200), 1], ...run(marimba, 'E5 G5 B5', 0.06, { from: 0.06 })],
  'fruit/dacong': () => [[0, glide(0.14, 500, 900), 0.5], ...run(wood, 'A5 E5', 0.07, { from: 0.08 })],
  'fruit/gtMachine': () => [...knocks(0.07, 'C5', 'C5', 'G5'), [0.2, bell(keyOf('C6'), 0), 0.5]],
  'fruit/okra': () => [[0, shaker(), 0.9], ...run(marimba, 'D5 G5 D6', 0.08, { from: 0.06 })],

  // Others
  'fruit/mandela': () => run(flute, 'E5 G5 Bb5', 0.13, { level: 0.6 }),
  'fruit/parasiticgrass': () => [
    [0, glide(0.4, 160, 420, 300), 0.6],
    [0.05, leaves(0.35, 600, 2200), 1.2],
  ],
  'fruit/sun': () => run(bell, 'E6 B6', 0.08, { level: 0.6 }),
  'fruit/superSunFlower': () => [
    ...run(harp, 'C5 E5 G5 C6', 0.05),
    ...run(bell, 'G6 C7', 0.08, { from: 0.2, level: 0.5 }),
  ],

  // Foods
  'tools/nitu': () => [0, 0.1, 0.18].map((at): Layer => [at, leaves(0.1, 500, 240), 1.4]),
  'tools/bee': () => [[0, glide(0.45, 480, 600, 460, 580), 0.6]],
  'tools/brush': () => [0, 0.14, 0.28].map((at): Layer => [at, leaves(0.12, 2600, 4200), 1.1]),
  'tools/huasa': () => [[0, leaves(0.5, 4800, 3000), 1.3], ...run(bell, 'E6 D6 E6', 0.09, { from: 0.08, level: 0.4 })],
  'tools/drug': () => [0, 0.1, 0.2].map((at): Layer => [at, shaker(), 0.9]),
  'tools/heshui': () => [0, 0.13, 0.26].map((at, i): Layer => [at, glide(0.09, 260 + 40 * i, 460 + 60 * i), 0.7]),
  'tools/hlly': () => run(harp, 'C5 G5 E6', 0.09),
  'tools/music': () => run(kalimba, 'G5 E5 C5 E5 G5', 0.09, { level: 0.8 }),
  'tools/pen': () => [0, 0.18].map((at): Layer => [at, leaves(0.16, 5600, 3400), 1.5]),
};
