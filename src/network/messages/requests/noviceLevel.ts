import type { ServerReward } from '#src/framework/data/rewards';
import { list, map, number } from '../fields';
import type { Area } from './Area';

export const noviceLevel = {
  /** The reward of a lesson that was learned. */
  'noviceLevel/getNoviceLevelRewardV1': {
    once: true,
    gameIdIsNumber: true,
    body: { id: number },
    reply: { noviceLevelRewardStateMap: map<number>(), rewards: list<ServerReward>() },
  },
} satisfies Area<'noviceLevel'>;
