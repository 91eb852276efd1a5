import { glide, leaves, run } from './gestures';
import { bell, drum, flute, kalimba, marimba, wood } from './instruments';
import { keyOf, type Layer } from './synth';

/** Sounds of buying, growing and selling between two fights. They are heard again and again, so they are short. */
export const preparation: Readonly<Record<string, () => readonly Layer[]>> = {
  /** Something is chosen. */
  'game/clicliPlant': () => [
    [0, wood(keyOf('D6')), 0.4],
    [0.01, kalimba(keyOf('A5'), 0), 0.5],
  ],
  /** A spirit comes to the board: it lands on the ground and is glad. */
  'game/newDownPlant': () => [
    [0, drum(), 0.7],
    [0.02, glide(0.14, 320, 520), 0.5],
    ...run(marimba, 'G5 C6', 0.07, { from: 0.06 }),
  ],
  'game/downPlant': () => [
    [0, drum(), 0.6],
    [0.02, marimba(keyOf('C5'), 0), 0.5],
  ],
  /** A seed falls into the soil, and sprouts. */
  'game/bbseedDownPlant': () => [
    [0, wood(keyOf('A4')), 0.5],
    [0.06, leaves(0.18, 700, 2400), 0.8],
    [0.18, glide(0.22, 260, 620), 0.4],
    ...run(kalimba, 'C6 G6', 0.08, { from: 0.34, level: 0.7 }),
  ],
  'game/sellPlant': () => [[0, glide(0.2, 560, 260), 0.4], ...run(bell, 'E6 B6', 0.07, { from: 0.08 })],
  /** Cards turn over. */
  'game/onRefresh': () => [
    [0, leaves(0.28, 900, 3400), 1.1],
    ...[0.05, 0.1, 0.15, 0.2].map((at, i): Layer => [at, wood(keyOf('G5') + 2 * i), 0.4]),
  ],
  'game/ygNotEnu': () => run(marimba, 'E5 C5', 0.1),
  /** Ice grows, and melts. */
  'game/dongjieEff': () => run(bell, 'C7 G6 E7 B6', 0.045, { level: 0.7 }),
  'game/jiedongEff': () => [...run(bell, 'B6 E6', 0.06, { level: 0.6 }), [0.08, glide(0.18, 700, 380), 0.3]],
  /** Two presents land, and are opened; others take their place; one is taken. */
  'main/buffCardShow': () => [
    [0.45, drum(), 0.6],
    [0.6, drum(), 0.6],
    ...run(kalimba, 'G5 C6 E6', 0.07, { from: 0.85 }),
    ...run(bell, 'G6 C7 E7', 0.09, { from: 1.05, level: 0.6 }),
  ],
  'main/buffCardRefresh': () => [[0, leaves(0.26, 900, 3400), 1], ...run(kalimba, 'E5 A5 D6', 0.07, { from: 0.1 })],
  'main/buffCardSelect': () => [
    ...run(marimba, 'C5 E5 G5 C6', 0.08),
    ...run(bell, 'E6 G6 C7 E7', 0.1, { from: 0.3, level: 0.7 }),
    [0.9, glide(0.3, 400, 900), 0.4],
  ],
  /** A spirit takes in another one of its kind, and becomes super. */
  'game/plantlevelup': () => [[0, glide(0.18, 300, 620), 0.5], ...run(kalimba, 'E5 G5 C6', 0.06, { from: 0.08 })],
  'game/superplant': () => [
    [0, glide(0.45, 220, 880), 0.5],
    ...run(marimba, 'C5 E5 G5 C6 E6', 0.07, { from: 0.2 }),
    ...run(bell, 'G6 C7', 0.09, { from: 0.55, level: 0.6 }),
  ],
  /** A unit that was called appears in a cloud. */
  'game/zhaoHuanY': () => [[0, leaves(0.35, 2400, 500), 1.2], ...run(kalimba, 'A5 D6', 0.07, { from: 0.16 })],
  /** New strength, and a can that is opened. */
  'fruit/gain': () => run(kalimba, 'C6 E6 G6', 0.05, { level: 0.8 }),
  'tools/openGT': () => [
    [0, wood(keyOf('C5')), 0.7],
    [0.04, leaves(0.16, 3800, 1800), 1],
  ],

  /** The result is shown: a victory, a draw or a defeat. */
  'game/sucess_eff': () => [
    ...run(marimba, 'C5 E5 G5', 0.11),
    ...run(flute, 'C6 E6', 0.3, { from: 0.33, level: 0.6 }),
    ...run(bell, 'G6 E6 C7', 0.12, { from: 0.4, level: 0.6 }),
  ],
  'game/p_result_eff': () => run(marimba, 'G4 C5 G4', 0.16),
  'game/fail_eff': () => [...run(flute, 'E5 D5 C5', 0.24, { level: 0.7 }), ...run(marimba, 'C5 A4 F4', 0.24)],
};
