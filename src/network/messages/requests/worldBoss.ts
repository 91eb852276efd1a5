import { list, number, orEmpty } from '../fields';
import { ownRank, ranks } from '../ranks';
import type { Area } from './Area';

/** How long after a window's end the last fights can still be reported, in milliseconds. */
export const LAST_REPORTS = 3 * 60_000;

export const worldBoss = {
  'worldBoss/homePageV1': {
    reply: {
      /** Begin and end of the open window, or else of the next one. */
      activityStartTime: number,
      activityEndTime: number,
      /** Health that the boss has left after the fights of all players. */
      worldBossHp: orEmpty(number),
      worldBossTotalHp: number,
      userTotalDamage: orEmpty(number),
    },
  },
  'worldBoss/getWorldBossRankV1': { reply: { worldBossRankInfo: ranks, userRankInfo: ownRank } },
  'worldBoss/syncRecordV1': {
    once: true,
    body: {
      /** Damage done in one fight. */
      attacksNum: number,
      /** For each plant of the player's row, the JSON text of its id, skin and level. */
      plantIds: list<string>(),
    },
  },
} satisfies Area<'worldBoss'>;
