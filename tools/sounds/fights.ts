import { glide, leaves, run } from './gestures';
import { bell, drum, flute, harp, kalimba, marimba, shaker, wood } from './instruments';
import { keyOf, type Layer } from './synth';

type Recipe = () => readonly Layer[];

/** The bond of a school reaches its units: a chord of its own. */
const bonds: readonly (readonly [school: number, notes: string])[] = [
  [0, 'C5 G5'],
  [1, 'C5 E5 A5'],
  [2, 'D5 F#5 B5'],
  [3, 'A4 C5 E5'],
  [4, 'G4 B4 E5'],
  [5, 'E4 G4 Bb4'],
  [99, 'C5 E5 G5 C6'],
];

/** Sounds of fights. Blows come all the time, so they are short and low. */
export const fights: Readonly<Record<string, Recipe>> = {
  /** The fight begins: both rows are called. */
  'game/fight': () => [
    [0, drum(), 1.1],
    [0.14, drum(), 0.8],
    [0.28, drum(), 1.3],
    ...run(marimba, 'E5 E5 B5', 0.14, { level: 0.7 }),
    ...run(flute, 'E5 B5', 0.22, { from: 0.28, level: 0.4 }),
  ],
  /** Two units hit each other, and one of them flies off. */
  'game/pingshou': () => [
    [0, drum(), 1.2],
    [0, wood(keyOf('D5')), 0.9],
    [0.03, shaker(), 0.8],
  ],
  'game/jifei': () => [[0, glide(0.42, 260, 1500), 0.6], ...run(bell, 'B6', 0.1, { from: 0.36, level: 0.5 })],
  /** A shell closes, and breaks. */
  'game/getDunEff': () => [
    [0, wood(keyOf('G4')), 0.8],
    [0.05, bell(keyOf('D6'), 0), 0.4],
  ],
  'game/loseDunEff': () => [0, 0.04, 0.09, 0.13].map((at, i): Layer => [at, wood(keyOf('E5') + 3 * i), 0.9 - 0.15 * i]),
  /** Poison is caught, and wears somebody down. */
  'game/addZhongDuEff': () => [0, 0.09, 0.17].map((at, i): Layer => [at, glide(0.1, 180 + 50 * i, 380 + 60 * i), 0.7]),
  'game/attedOnZhongDu': () => [
    [0, glide(0.4, 420, 150), 0.7],
    [0.1, glide(0.12, 200, 420), 0.5],
  ],
  'game1v1/lhlj': () => run(bell, 'E6 B5 E6', 0.08, { level: 0.7 }),

  // What units do

  /** A skill sends something out, which does good or harm where it lands. */
  'game/shotEff': () => [
    [0, glide(0.1, 380, 760), 0.5],
    [0, leaves(0.09, 1600, 3400), 0.7],
  ],
  'game/addBuff': () => run(kalimba, 'E5 B5', 0.05, { level: 0.8 }),
  'game/addedeff': () => [
    [0, drum(), 0.5],
    [0, wood(keyOf('E5')), 1.2],
  ],
  /** Lightning jumps on, and charges somebody. */
  'game/shotDian': () => [[0, leaves(0.08, 6000, 1200), 1.4]],
  'game/dianAniEff': () => run(bell, 'B5 E6', 0.05, { level: 0.7 }),
  'fruit/throw': () => [
    [0, glide(0.16, 320, 760), 0.5],
    [0.02, leaves(0.14, 1200, 3000), 0.9],
  ],
  'fruit/bite': () => [
    [0, wood(keyOf('A4')), 1],
    [0.07, wood(keyOf('E4')), 1],
    [0.07, shaker(), 0.9],
  ],
  'fruit/eat': () => [0, 0.1, 0.2].map((at, i): Layer => [at, wood(keyOf('C5') - 2 * i), 0.8]),
  'fruit/boom': () => [
    [0, drum(), 1.4],
    [0, leaves(0.4, 1400, 180), 2],
    [0.05, drum(), 1],
  ],
  'fruit/yingtao': () => [
    [0, glide(0.14, 900, 500), 0.4],
    [0.12, drum(), 1.4],
    [0.12, leaves(0.4, 1600, 200), 2],
  ],
  'fruit/burnfruits_aoe': () => [
    [0, leaves(0.7, 300, 1300), 2],
    [0.1, drum(), 0.8],
  ],
  'fruit/fall': () => [
    [0, glide(0.3, 1100, 240), 0.5],
    [0.28, drum(), 1.2],
  ],
  'fruit/knife': () => [
    [0, leaves(0.12, 2400, 6000), 1.4],
    [0.07, bell(keyOf('A6'), 0), 0.5],
  ],
  'fruit/extinguisher': () => [[0, leaves(0.6, 5200, 2600), 1.6]],
  'fruit/longjuanfeng': () => [
    [0, leaves(0.9, 400, 2200), 1.8],
    [0.35, leaves(0.6, 2200, 700), 1.4],
  ],
  'fruit/haojiao': () => [
    [0, flute(keyOf('G4'), 0.2), 0.8],
    [0.2, flute(keyOf('C5'), 0.4), 0.9],
  ],
  'fruit/laught': () => run(kalimba, 'E5 G5 E5 G5 E5', 0.08),
  'fruit/xishou': () => [[0, glide(0.45, 220, 700), 0.6], ...run(kalimba, 'G5 C6', 0.08, { from: 0.3 })],

  'fruit/baihe_attack': () => [[0, leaves(0.2, 1800, 4200), 1], ...run(kalimba, 'A5 E6', 0.06, { from: 0.05 })],
  'fruit/chestnut': () => [
    [0, glide(0.12, 300, 640), 0.4],
    [0.1, wood(keyOf('F4')), 1],
  ],
  'fruit/lbheff': () => run(flute, 'C5 E5 G5', 0.12, { level: 0.8 }),
  'fruit/longan': () => run(marimba, 'E5 B4', 0.07),
  'fruit/lutos': () => run(harp, 'D5 F#5 A5 D6', 0.07),
  'fruit/nut': () => [
    [0, wood(keyOf('C5')), 0.9],
    [0.06, marimba(keyOf('G5'), 0), 0.5],
  ],
  'fruit/pgy': () => [[0, leaves(0.4, 2600, 5200), 0.9], ...run(bell, 'E6 A6', 0.09, { from: 0.1, level: 0.4 })],
  'fruit/pineapple': () => [
    [0, leaves(0.16, 900, 2600), 1],
    [0.08, drum(), 0.7],
    [0.1, marimba(keyOf('C5'), 0), 0.6],
  ],
  'fruit/violet': () => run(harp, 'Bb4 F5 Bb5', 0.08),
  'fruit/yinghua': () => [[0, leaves(0.35, 3200, 1800), 0.8], ...run(kalimba, 'F#5 B5 D6', 0.08, { from: 0.06 })],

  ...Object.fromEntries(
    bonds.map(([school, notes]): [string, Recipe] => [
      `fruit/trammels_${school}`,
      () => [...run(kalimba, notes, 0.07), [0, leaves(0.3, 900, 2600), 0.5]],
    ]),
  ),

  // The endless mode, and the show for newcomers

  'game/enterForever': () => [
    [0, leaves(0.8, 300, 2400), 1],
    ...run(harp, 'D4 A4 D5 F#5 A5', 0.12),
    ...run(bell, 'D6 A6', 0.16, { from: 0.6, level: 0.5 }),
  ],
  /** The treasure of a floor. */
  'other/mjbzReward': () => [
    [0, wood(keyOf('D5')), 0.7],
    ...run(bell, 'G5 B5 D6 G6', 0.08, { from: 0.12 }),
    ...run(kalimba, 'G5 D6', 0.1, { from: 0.5 }),
  ],
  'game/enterGtg': () => [[0, drum(), 1], [0.2, drum(), 1], ...run(marimba, 'E4 G4 B4 E5', 0.12, { from: 0.3 })],
  'game/enterPitaya': () => [
    [0, glide(0.5, 200, 900), 0.5],
    [0.5, drum(), 1.4],
    ...run(flute, 'A4 E5 A5', 0.18, { from: 0.5, level: 0.7 }),
  ],
};
