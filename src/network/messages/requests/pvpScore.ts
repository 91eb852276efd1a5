import type { ServerReward } from '#src/framework/data/rewards';
import { list, map, number, optional, orEmpty } from '../fields';
import type { Area } from './Area';

/** How far a player has come on a road of scores. */
export const roadHome = {
  score: number,
  /** The player's best score of the season. */
  maxScore: number,
  /** Levels of the bands that were claimed. */
  getRewards: orEmpty(list<string>()),
  /** The plant that was chosen, by level. */
  selectCard: orEmpty(map<number>()),
  arenaCoin: number,
};
export const roadClaim = {
  body: { id: number, cardId: optional(number) },
  reply: { arenaCoin: number, rewards: orEmpty(list<ServerReward>()), mapId: optional(number) },
};

export const pvpScore = {
  'pvpScore/homepageV1': { reply: roadHome },
  'pvpScore/getRewardV1': {
    once: true,
    body: roadClaim.body,
    /** Levels of the bands that still wait. */
    reply: { pvpScoreGetList: orEmpty(list<number>()), ...roadClaim.reply },
  },
} satisfies Area<'pvpScore'>;
