import { bosses } from './bosses';
import { draws } from './draws';
import { emojis } from './emojis';
import { fights } from './fights';
import { glide, leaves, run } from './gestures';
import { growing } from './growing';
import { bell, drum, flute, kalimba, marimba, wood } from './instruments';
import { preparation } from './preparation';
import { rooms } from './rooms';
import { keyOf, type Layer } from './synth';

/** The effects by their names in the game. */
export const effects: Readonly<Record<string, () => readonly Layer[]>> = {
  ...preparation,
  ...fights,
  ...growing,
  ...bosses,
  ...draws,
  ...rooms,
  ...emojis,

  /** The airship comes down. */
  'main/feiTing': () => [
    [0, leaves(1.1, 300, 900), 0.8],
    ...[0, 0.14, 0.28, 0.42, 0.56].map((at): Layer => [at, drum(), 0.35]),
    ...run(flute, 'G4 C5 E5', 0.22, { from: 0.5, level: 0.5 }),
  ],
  /** A click, as on a wooden lid. */
  'main/mainBtn': () => [
    [0, marimba(keyOf('E5'), 0), 0.7],
    [0, wood(keyOf('B5')), 0.5],
  ],
  /** The player can't pay for something. */
  unenough_01: () => run(marimba, 'E5 C5', 0.13),
  /** Coins. */
  rwd_jb_01: () => [...run(bell, 'B5 E6 G6', 0.07), ...run(bell, 'E6 B6', 0.08, { from: 0.24, level: 0.7 })],
  /** Stamina. */
  rwd_tl_01: () => [[0, glide(0.22, 330, 660), 0.5], ...run(kalimba, 'G5 C6', 0.1, { from: 0.14 })],
  /** A bar fills up. */
  yuanbao: () => run(kalimba, 'C5 D5 E5 G5 A5 C6 D6 E6', 0.06, { level: 0.8 }),
  /** Points fly off to their counter, and arrive there. */
  'other/fly1': () => [[0, glide(0.14, 420, 880), 0.5]],
  'other/fly': () => run(bell, 'E6 B6', 0.06, { level: 0.7 }),
  /** Something squeezes and stretches. */
  'lv3/scale': () => [[0, glide(0.32, 300, 520, 390, 470)]],
  /** The player has run out of time or tries. */
  endFail: () => run(flute, 'G4 E4 C4', 0.2),
  'game/loveLose': () => [[0, glide(0.26, 620, 330), 0.6], ...run(kalimba, 'E5 C5', 0.14, { from: 0.06 })],
  'game/getPlantEff': () => [
    ...run(marimba, 'C5 E5 G5 C6', 0.08),
    ...run(bell, 'G6 C7', 0.1, { from: 0.34, level: 0.5 }),
  ],

  /** Help is offered. */
  'other/overRewardOpen': () => [
    ...run(marimba, 'G4 C5', 0.1, { level: 0.8 }),
    ...run(bell, 'E6 G6', 0.09, { from: 0.18, level: 0.5 }),
  ],

  /** The box shakes, then its lid flies up. */
  'main/openBox': () => [
    ...[0, 0.12, 0.24].map((at): Layer => [at, wood(keyOf('D5')), 0.6]),
    [0.34, leaves(0.35, 700, 3200), 1.4],
    ...run(kalimba, 'G5 B5 D6 G6', 0.06, { from: 0.42 }),
  ],
  /** A new spirit shows itself; the rarer, the prouder. */
  'main/switchPlant1': () => run(kalimba, 'E5 G5 C6', 0.1),
  'main/switchPlant2': () => [
    ...run(kalimba, 'C5 E5 G5 C6', 0.1),
    ...run(bell, 'E6 G6', 0.12, { from: 0.4, level: 0.6 }),
  ],
  'main/switchPlant3': () => [
    ...run(kalimba, 'G4 C5 E5 G5 C6', 0.09),
    ...run(flute, 'C5 E5', 0.4, { from: 0.45, level: 0.5 }),
    ...run(bell, 'G6 E6 G6 C7', 0.11, { from: 0.5, level: 0.6 }),
  ],
  /** The book of plants is opened, then one of its pages. */
  'main/main_fanye': () => [[0, leaves(0.4, 900, 2600), 0.9], ...run(wood, 'E5 B5', 0.09, { from: 0.1, level: 0.5 })],
  'other/show01': () => [...run(kalimba, 'G5 D6', 0.08, { level: 0.8 }), [0, glide(0.2, 400, 620), 0.4]],
  /** The player reaches a new level. */
  'other/levelup': () => [
    [0, glide(0.5, 260, 780), 0.4],
    ...run(marimba, 'C5 E5 G5 C6 E6 G6', 0.08, { from: 0.15 }),
    ...run(bell, 'C7 E7 G7', 0.1, { from: 0.65, level: 0.7 }),
  ],
  /** A plant reaches its next star, and what that brings is told. */
  'other/upgradeStar1': () => [
    [0, glide(0.7, 280, 840), 0.4],
    ...run(kalimba, 'C5 E5 G5 C6 E6 G6', 0.1, { from: 0.1 }),
    ...run(bell, 'C7 G6 C7', 0.12, { from: 0.75, level: 0.6 }),
  ],
  'other/starShow': () => [
    ...run(marimba, 'C5 G5 C6', 0.1),
    ...run(bell, 'E6 G6 C7', 0.11, { from: 0.28, level: 0.7 }),
  ],
  /** News of somebody's great deed. */
  'main/peakNoOne': () => [
    ...run(marimba, 'G4 G4 C5', 0.12),
    ...run(flute, 'E5 G5', 0.3, { from: 0.36, level: 0.7 }),
    ...run(bell, 'C6 E6 G6', 0.1, { from: 0.66, level: 0.6 }),
  ],

  /** The tutorial turns a page, and shows a small story. */
  'guid/guideStep': () => run(kalimba, 'G5 C6', 0.06, { level: 0.6 }),
  'guid/daoju': () => run(marimba, 'E5 G5 B5 E6', 0.12, { level: 0.6 }),

  /** The curtains between screens: leaves, leaves with drums before a fight, a longer sweep before a rival. */
  'common/loading': () => [[0, leaves(0.7, 600, 2600)], ...run(kalimba, 'D5 A5', 0.12, { from: 0.2, level: 0.25 })],
  'common/loading2': () => [
    [0, leaves(0.7, 2400, 600)],
    [0.1, drum()],
    [0.28, drum()],
    [0.46, drum(), 1.3],
  ],
  'common/loading5': () => [
    [0, leaves(1, 500, 3000)],
    [0.15, drum()],
    [0.5, drum(), 1.3],
    ...run(marimba, 'A4 E5 A5', 0.12, { from: 0.5, level: 0.5 }),
  ],
};

/**
 * Sounds that are heard all the time, or below another one, stay in the background. The numbers are factors for the usual
 * loudness.
 */
export const softer: Readonly<Record<string, number>> = {
  'drawCard/jinru': 0.35,
  'common/loading': 0.5,
  'game/pingshou': 0.75,
  'game/jifei': 0.7,
  'fruit/throw': 0.7,
  'game/shotEff': 0.5,
  'game/addBuff': 0.5,
  'game/addedeff': 0.6,
  'game/shotDian': 0.6,
  'game/dianAniEff': 0.5,
  'common/loading2': 0.7,
  'common/loading5': 0.7,
};
