import type { DrawReward, ServerReward } from '#src/framework/data/rewards';
import type { PlantRecord } from '#src/player/record/ServerRecord';
import { list, map, number, object, optional, stateMap } from '../fields';
import type { Area } from './Area';

/** Draws left until a plant of the rarity is certain. */
export interface DrawFloors {
  rareFloorsRemainderNum: number;
  superFloorsRemainderNum: number;
}

export const card = {
  'card/getConfigV1': {},
  'card/getUserCardInfoV1': {},
  'card/cardUpgradeV1': { once: true, body: { cardId: number }, reply: { cardInfo: object<PlantRecord>() } },
  /** Reports that the player has won a fight with these plants. */
  'card/addCardProficientV1': {
    once: true,
    body: { cardIds: list<number>() },
    reply: { cardProficientMap: optional(stateMap) },
  },
  'card/getCardProficientRewardV1': {
    once: true,
    body: { cardId: number, id: number },
    reply: {
      rewardInfoBeans: optional(list<ServerReward>()),
      cardProficientMap: optional(stateMap),
      /** By plant, the JSON text of the steps whose rewards were taken. */
      cardProficientRewardStateMap: optional(map<string>()),
    },
  },
  'card/getNewPersonRewardV1': { once: true, body: { cardId: number } },
  /** Refused with 10 when the player can't pay. */
  'card/drawCardV1': {
    once: true,
    body: { cardPoolId: number, drawCardNum: number },
    reply: {
      drawCardResult: list<DrawReward>(),
      /** By draw pool, how many draws are left until a good plant is certain. */
      drawCardFloorsDataMap: optional(map<DrawFloors>()),
      dChooseGiftRewardStateMap: optional(stateMap),
      gChooseGiftRewardStateMap: optional(stateMap),
      chooseGiftProgressMap: optional(stateMap),
    },
  },
  'card/getChooseGiftRewardV1': {
    once: true,
    body: { id: number, cardPoolId: number, cardId: number },
    reply: { chooseGiftRewardStateMap: stateMap, chooseGiftProgressMap: stateMap },
  },
  /** Chooses the featured plant of a pool. */
  'card/syncUpCardIdV1': {
    once: true,
    body: { cardPoolId: number, cardId: number },
    reply: { drawCardUpCardIdMap: stateMap, drawCardUpDailySyncNumMap: stateMap },
  },
  /** Claims a reward for a set of plants: for how many of them the player has, or for their stars. */
  'card/getCardCollectionRewardV1': {
    once: true,
    body: { id: number, boxId: number },
    reply: { rewardInfoBeans: list<ServerReward>(), cardCollectionRewardMap: map<string>() },
  },
  'card/getCardCollectionStarRewardV1': {
    once: true,
    body: { id: number, starId: number },
    reply: { rewardInfoBeans: list<ServerReward>(), cardCollectionStarRewardMap: map<string>() },
  },
} satisfies Area<'card'>;

/** The `error` of `card/drawCardV1` when the player can't pay. */
export const CANT_PAY_DRAW = 10;
