import type { ServerReward } from '#src/framework/data/rewards';
import type { OwnedRune } from '#src/tables/rows/runes';
import type { TowerTables } from '#src/tables/server/index';
import { boolean, list, map, number, object, optional, orEmpty, record, string } from '../fields';
import { ownRank, ranks } from '../ranks';
import type { Area } from './Area';

const rewards = orEmpty(list<ServerReward>());
const runeList = optional(list<OwnedRune>());

export const demonTower = {
  /** The player's progress in this season. */
  'demonTower/homePageV1': {
    reply: {
      /** When the season ends; 0 while the tower is closed. */
      resetTime: optional(number),
      startTime: optional(number),
      /** The boss that waits on each boss floor, by the id of the floor's table row. */
      bossMap: optional(map<number>()),
      /**
       * Ids of the floor rewards that were taken. The first two lists are equal and hold those for first victories; the
       * third holds those for videos.
       */
      getRewardIds: list<number | string>(),
      getFirstRewardIds: list<number | string>(),
      getVideoRewardIds: list<number | string>(),
      /** True once the gift of the day was taken. */
      getDayFree: orEmpty(boolean),
      buyGiftCountMap: optional(map<string>()),
      /** Floors won in the season before, and how far a sweep leads. */
      lastMaxLayers: orEmpty(number),
      sweepLayers: orEmpty(number),
      isSweep: orEmpty(boolean),
      /** Floors won in this season. */
      currentLayers: orEmpty(number),
      towerSize: orEmpty(number),
    },
  },
  'demonTower/getConfigV1': {
    reply: record<TowerTables>({ towerRobotConfig: list(), towerBossConfig: list(), towerBossSkillConfig: list() }),
  },
  'demonTower/startBattleV1': {},
  /** Reports that all floors up to `layers` are won. */
  'demonTower/victorySettlementV1': {
    once: true,
    body: { layers: number, plantIds: list<string>(), helpPlant: optional(string) },
    reply: { rewards, runeList },
  },
  'demonTower/getVideoRewardV1': { once: true, body: { id: number }, reply: { rewards } },
  'demonTower/showSweepRewardV1': { reply: { rewards } },
  'demonTower/sweepV1': { once: true, reply: { rewards } },
  'demonTower/runeShopBuyV1': {
    once: true,
    body: { shopId: number },
    reply: { reward: object<ServerReward>(), runeList },
  },

  // The pass
  'demonTower/passHomePageV1': {
    reply: {
      isBuyPass: orEmpty(boolean),
      passScore: orEmpty(number),
      passLevel: orEmpty(number),
      getFreeIds: orEmpty(list<string>()),
      getBuyIds: orEmpty(list<string>()),
      getTaskIds: orEmpty(list<string>()),
      passTaskProgressMap: orEmpty(map<number>()),
      freeChooseCardMap: orEmpty(map<number | string>()),
      payChooseCardMap: orEmpty(map<number | string>()),
    },
  },
  'demonTower/addTaskProgressV1': { once: true, body: { taskId: number, num: number } },
  /** Without rewards, those of the task's row. */
  'demonTower/getTaskRewardV1': {
    once: true,
    body: { taskId: number },
    reply: { rewards: optional(list<ServerReward>()) },
  },
  /** `collectionMethod` 1 takes all rewards that are open. */
  'demonTower/getPassRewardV1': {
    once: true,
    body: { collectionMethod: number, rewardId: number },
    reply: { rewards, runeList },
  },
  'demonTower/chooseCardV1': { once: true, body: { payState: number, id: number, cardId: number } },

  'demonTower/getRankingV1': {
    body: { type: optional(number) },
    reply: { layersRankList: ranks, userRankInfo: ownRank },
  },
} satisfies Area<'demonTower'>;

/** The `error` of `demonTower/victorySettlementV1` when the season of the floor is over. */
export const TOWER_RESET = 10;
