import { glide, leaves, run } from './gestures';
import { bell, drum, flute, harp, kalimba, marimba, wood } from './instruments';
import { keyOf, type Layer } from './synth';

/** Sounds of matches against other players, from the mode's home page to the final rank. */
export const rooms: Readonly<Record<string, () => readonly Layer[]>> = {
  /** The shield of a division lands. */
  'pvp/enterPvpView': () => [[0, drum(), 0.9], ...run(harp, 'D5 A5 D6', 0.09, { from: 0.1, level: 0.7 })],
  /** Talents are spread out like cards, and one is taken. */
  'pvp/pvpTianfuenter': () => [
    ...[0, 0.09, 0.18, 0.27].map((at): Layer => [at, leaves(0.16, 1200, 3400), 0.9]),
    ...run(harp, 'E5 A5 B5 E6', 0.09, { from: 0.03, level: 0.6 }),
  ],
  'pvp/pvpPiPei': () => [[0, wood(keyOf('A4')), 0.8], ...run(bell, 'E6 A6', 0.08, { from: 0.05, level: 0.5 })],
  /** A seat is taken; then the whole room is. */
  'pvp/pvp_matchGou': () => [[0, wood(keyOf('E5')), 0.7], ...run(kalimba, 'B5 E6', 0.07, { from: 0.04 })],
  'pvp/pvp_matchok': () => [
    [0, drum(), 1],
    ...run(marimba, 'E5 G5 B5 E6', 0.09, { level: 0.8 }),
    ...run(bell, 'E6 B6', 0.12, { from: 0.32, level: 0.5 }),
  ],
  /** One of the last seconds. */
  'pvp/pvp_daojishi': () => [
    [0, wood(keyOf('A5')), 0.9],
    [0, bell(keyOf('A6'), 0), 0.25],
  ],
  /** Lives are lost. */
  'pvp/pvp_kouxue': () => [
    [0, drum(), 0.8],
    [0.04, glide(0.3, 520, 240), 0.6],
    ...run(kalimba, 'E5 C5', 0.13, { from: 0.1 }),
  ],
  /** The wave of a lost fight strikes the loser's lives. */
  'game1v1/chongjibo': () => [
    [0, glide(0.14, 210, 560), 0.4],
    [0.12, drum(), 1],
    [0.13, leaves(0.45, 3000, 600), 0.9],
    ...run(kalimba, 'E5 C5', 0.13, { from: 0.22 }),
  ],
  /** A match begins: its players take their seats. */
  'pvp/pvp_gamebeginAni': () => [
    [0, drum(), 1],
    [0.18, drum(), 0.8],
    [0.36, drum(), 1.1],
    ...run(marimba, 'C5 E5 G5', 0.12, { from: 0.1, level: 0.7 }),
    ...run(flute, 'G5 C6', 0.24, { from: 0.46, level: 0.5 }),
    ...run(bell, 'E6 G6 C7', 0.1, { from: 0.6, level: 0.4 }),
  ],
  /** Two players rush at each other, and their swords meet. */
  'pvp/pvp_beginChaJian': () => [
    [0, leaves(0.4, 700, 4200), 1.2],
    [0.4, drum(), 1.1],
    ...['B6', 'F7', 'A7'].map((note, i): Layer => [0.4 + i * 0.012, bell(keyOf(note), 0), 0.5 - i * 0.12]),
    [0.42, leaves(0.5, 5200, 1800), 0.6],
  ],
  /** The lives that a lost fight has cost are shown. */
  'pvp/pvp_endFaild': () => [
    [0, wood(keyOf('C5')), 0.9],
    [0.1, wood(keyOf('A4')), 0.9],
    [0.2, drum(), 1.1],
    [0.2, glide(0.35, 420, 190), 0.5],
    ...run(kalimba, 'C5 G4', 0.14, { from: 0.24 }),
  ],
  /** Two dice roll. */
  'pvp/touziRole': () =>
    [0, 0.09, 0.17, 0.28, 0.4, 0.55, 0.72].map((at, i): Layer => [at, wood(keyOf('D5') + (i % 3) * 2), 0.9 - i * 0.07]),
  /** The result of a match is shown: one sound for a victory, one for a defeat. */
  'pvp/pvp_result': () => [...run(harp, 'C5 E5 G5 C6', 0.1), ...run(flute, 'G5 C6', 0.26, { from: 0.35, level: 0.45 })],
  'pvp/pvpZhanDouShiBai': () => [[0, drum(), 0.7], ...run(flute, 'A4 F4 D4', 0.24, { level: 0.8 })],
  /** A mark falls into its place. */
  'pvp/playQiziDownAni': () => [
    [0, glide(0.12, 700, 320), 0.35],
    [0.12, wood(keyOf('G4')), 1],
  ],
  /** A series ends: one division higher, or not. */
  'pvp/pvpjjsuccess': () => [
    ...run(marimba, 'C5 E5 G5 C6 E6', 0.1),
    ...run(bell, 'G6 C7', 0.12, { from: 0.5, level: 0.5 }),
    [0.5, leaves(0.6, 900, 3200), 1],
  ],
  'pvp/pvpjjfail': () => [[0, drum(), 0.6], ...run(kalimba, 'E5 D5 B4 G4', 0.15, { level: 0.8 })],
};
