import { bossLevelSheet } from '#content/battle/bosses/index';
import { pveScoreConfig } from '#content/rewards/trophies';
import { seasonAt, weekAt } from '../calendar';
import type { Ladder } from './Ladder';

const parts = pveScoreConfig.filter(({ whether }) => whether === 1).map(({ levelAward }) => levelAward);

const bosses: Ladder = { starts: [0], top: 34, stride: 2, apart: 0.4, pace: 1.2 };

/** All ladders, with their numbers. A new one gets its entry here. */
export const ladders = {
  /** Trophies. Each part of the trophy road has its own group. */
  cups: { span: weekAt, starts: parts as [number], top: 5000, stride: 40, apart: 6, pace: 25 },
  /** Levels of the boss challenge. */
  easyBosses: bosses,
  normalBosses: bosses,
  hardBosses: bosses,
  bossStars: { starts: [0], top: bossLevelSheet.length, stride: 6, apart: 1.2, pace: 4 },
  /** Points of the ranked rooms and of the arena. */
  rooms: { span: seasonAt, starts: [0], top: 2500, stride: 40, apart: 10, pace: 28 },
  arena: { span: seasonAt, starts: [0], top: 2500, stride: 40, apart: 10, pace: 28 },
  /** Floors of the tower. */
  tower: { span: weekAt, isRace: true, starts: [0], top: 100, stride: 10, apart: 1.2, pace: 8 },
} satisfies Record<string, Ladder>;

export type LadderName = keyof typeof ladders;
