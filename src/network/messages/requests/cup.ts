import type { ServerReward } from '#src/framework/data/rewards';
import type { OwnedRune } from '#src/tables/rows/runes';
import { boolean, list, map, number, oneOf, optional, orEmpty, string } from '../fields';
import { ownRank, ranks } from '../ranks';
import type { Area } from './Area';

/** Results of a fight, as the server numbers them. */
export enum BattleResult {
  win = 1,
  draw = 2,
  loss = 3,
}

export enum SettlementType {
  finished = 0,
  abandoned = 1,
}

/** Trophies: the road of rewards for them, and the trophies that runs bring. */
export const cup = {
  'cup/homePageV1': {
    reply: {
      score: number,
      /** The most trophies that the player ever had. */
      maxScore: number,
      /** 1: the advanced guide is bought. */
      pveScorePayState: number,
      /** By step: JSON text of the ways in which its rewards were taken. */
      pveScoreRewardStateMap: map<string>(),
      /** End of the season. */
      resetTime: number,
    },
  },
  'cup/getCupFreeRewardV2': {
    once: true,
    body: { id: number, rewardId: number, plantId: optional(number) },
    reply: {
      pveScoreRewardStateMap: map<string>(),
      cupFreeRewardsNotReceived: boolean,
      rewards: list<ServerReward>(),
      runeList: optional(list<OwnedRune>()),
    },
  },
  'cup/cupRewardHomPageV1': {},
  'cup/getCupFreeRewardV1': { once: true, body: { rewardId: number } },
  'cup/getCupNumRankV1': { reply: { cupRankInfo: ranks, userRankInfo: ownRank } },
  'cup/getCupNumSectionRankV1': {},
  'cup/roundSettlementV1': {
    body: {
      /** The opponent; "" for none. */
      robotId: string,
      endless: boolean,
      battleResult: oneOf<BattleResult>(),
      /** For each plant of the player's row, the JSON text of its id, skin and level. */
      plantIds: list<string>(),
    },
  },
  'cup/settlementV1': {
    body: { type: oneOf<SettlementType>() },
    reply: {
      /** Trophies won; negative for trophies lost. */
      cupNum: orEmpty(number),
      baseTrophy: optional(number),
      winningStreak: optional(number),
      maxStreak: optional(number),
    },
  },
} satisfies Area<'cup'>;
