import { number, optional } from '../fields';
import { ownRank, ranks } from '../ranks';
import type { Area } from './Area';

export const demonTower = {
  'demonTower/startBattleV1': {},
  'demonTower/getRankingV1': {
    body: { type: optional(number) },
    reply: { layersRankList: ranks, userRankInfo: ownRank },
  },
} satisfies Area<'demonTower'>;
