import type { ServerReward } from '#src/framework/data/rewards';
import { list, map, number, numeric, object, oneOf, optional, orEmpty } from '../fields';
import type { PassState } from '../passes';
import type { DivisionBand, LastRankRecord, RankRecord } from '../ranks';
import type { SeriesState } from '../rooms';
import type { Area } from './Area';
import { talentOffer } from './room';

/** How often the player has bought each item of the ranked shop, today and in this season. */
const exchanges = { exchangeDailyNumMap: map<number>(), exchangeSeasonNumMap: map<number>() };

/** The two boxes with plants of the season. */
const seasonBoxes = {
  /** Points toward both boxes. */
  pvpChooseGiftProgress: number,
  /** "1" by box, once it was opened, and the plant that was chosen. */
  pvpChooseGiftRewardStateMap: map<string>(),
  pvpChooseGiftRewardCardMap: map<number>(),
};

export const pvp = {
  'pvp/homePageV1': {
    reply: {
      pvpState: oneOf<SeriesState>(),
      pvpScore: number,
      /** The lowest and the highest score of the player's division. */
      lowest: optional(number),
      highest: optional(number),
      sectionId: number,
      seasonId: number,
      seasonCloseTime: number,
      seasonWeekNum: optional(number),
      seasonWeekCloseTime: optional(number),
      /**
       * Results of the running series for promotion or relegation: 1 for a room that the player ended among the first
       * three, else 0.
       */
      specialCompetitionState: orEmpty(list<number>()),
      /** How many videos the player has watched today after victories, and after defeats. */
      pvpWinDailyAdNum: orEmpty(number),
      pvpFailDailyAdNum: orEmpty(number),
      /** Arena coins still to be earned today. */
      pvpDailyRemainderArenaCoinNum: orEmpty(number),
      pvpGamePassPayState: orEmpty(oneOf<PassState>()),
      emojiSet: orEmpty(list<string>()),
      /** Levels of the bands whose rewards wait. */
      pvpScoreGetList: orEmpty(list<number>()),
      /** Grounds for ranked rooms that the player owns. */
      pvpMapList: optional(numeric(list<number>())),
      /** The school whose plants are lent to the players this season. */
      pvpCardTrialType: orEmpty(number),
      pvpCardTrialEndTime: orEmpty(number),
      /** How many rooms the player has played this season, and their place on its ladder, from 1; 0 without one. */
      pvpSeasonMatchNum: orEmpty(number),
      userPvpRank: orEmpty(number),
      pvpDailyCompletionNum: orEmpty(number),
      pvpWeeklyCompletionNum: orEmpty(number),
      pvpTotalCompletionNum: orEmpty(number),
      pvpTotalTopThreeNum: orEmpty(number),
      pvpHighestSectionId: orEmpty(number),
      pvpTalentIds: orEmpty(list<string>()),
      arenaTalentRefreshCount: talentOffer.arenaTalentRefreshCount,
      arenaTalentList: orEmpty(talentOffer.arenaTalentList),
    },
  },
  'pvp/pvpShopHomePageV1': {
    reply: { ...exchanges, ...seasonBoxes, arenaCoin: number, pvpDrawCardNum: orEmpty(number) },
  },
  'pvp/exchangeShopV1': {
    once: true,
    body: { id: number, cardId: optional(number) },
    reply: {
      ...exchanges,
      /** Arena coins left; unknown for what costs none. */
      itemNum: optional(number),
      rewards: list<ServerReward>(),
    },
  },
  'pvp/getPvpChooseGiftRewardV1': { once: true, body: { id: number }, reply: seasonBoxes },
  'pvp/getPvpRankV1': {
    reply: {
      seasonData: optional(object<{ pvpSeasonRank?: readonly RankRecord[]; userRankInfo?: RankRecord }>()),
      lastSeasonRankData: optional(
        object<{ pvpLastRank?: readonly LastRankRecord[]; userRankInfo?: LastRankRecord }>(),
      ),
      segmentData: optional(list<DivisionBand>()),
    },
  },
  /** The talents that may be offered before a room, and all that the player owns. */
  'pvp/talentHomePageV1': { reply: { pvpTalentChooseInfo: orEmpty(list<number>()), pvpTalentIds: list<string>() } },
  'pvp/updateUserChooseTalentV1': { body: { chooseTalentIds: list<number>() } },
} satisfies Area<'pvp'>;
