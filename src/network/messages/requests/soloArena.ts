import type { ServerReward } from '#src/framework/data/rewards';
import type { RoundBonuses } from '#src/player/record/RunSave';
import type { PastSeason } from '../arena';
import { list, map, number, object, oneOf, optional, orEmpty } from '../fields';
import { type DivisionBand, type LastRankRecord, ownRank, ranks } from '../ranks';
import type { SentRow, SeriesState } from '../rooms';
import type { Area } from './Area';

/** The arena around its matches, which go over the socket. */
export const soloArena = {
  'soloArena/homePageV1': {
    reply: {
      score: number,
      sectionId: number,
      /** The lowest and the highest score of the player's division. */
      lowest: optional(number),
      highest: optional(number),
      seasonId: number,
      seasonCloseTime: number,
      state: oneOf<SeriesState>(),
      /** Results of the running series for promotion or relegation: 1 for a victory, else 0. */
      specialCompetitionState: orEmpty(list<number>()),
      /** Arena coins still to be earned today. */
      pvpDailyRemainderArenaCoinNum: number,
      /** How many videos the player has watched today after victories, and after defeats. */
      winDailyAdNum: orEmpty(number),
      failDailyAdNum: orEmpty(number),
      /** JSON text of the unlocked levels, by talent. */
      userSoloTalentMap: orEmpty(map<string>()),
      soloDailyCompletionNum: orEmpty(number),
      soloWeeklyCompletionNum: orEmpty(number),
      soloMaxSectionId: orEmpty(number),
    },
  },
  'soloArena/getConfigV1': { reply: { segmentConfig: map<DivisionBand>() } },

  /** JSON text of each row, by its place from 1; empty for none. */
  'soloArena/getTeamLineupV1': { reply: { lineupMap: map<string>() } },
  /** The row that was sent last counts. */
  'soloArena/syncTeamLineupV1': {
    again: true,
    body: { teamId: number, lineup: list<SentRow[number]>(), otherData: object<RoundBonuses>() },
  },

  /**
   * How a match has ended for the player, which the server booked at its end. Without an id: the player's last match.
   */
  'soloArena/settlementV1': {
    body: { battleId: optional(number) },
    reply: {
      addScore: number,
      score: number,
      /** 1 for a victory. */
      battleResult: number,
      rewards: orEmpty(list<ServerReward>()),
      /** When the rewards were given. */
      bookedAt: optional(number),
      /** The series in which it was played; older servers don't say. */
      state: optional(oneOf<SeriesState>()),
      /** Results of that series, this match included: 1 for a victory, else 0. */
      specialCompetitionStateList: orEmpty(list<number>()),
      winDailyAdNum: orEmpty(number),
      failDailyAdNum: orEmpty(number),
      /** What the video after a victory brings. */
      adAwards: orEmpty(list<ServerReward>()),
      /** For each quality, two numbers: if both are above 0, the day's first video may bring a plant of that quality. */
      firstAdCardProbabilityList: orEmpty(list<readonly number[]>()),
      /** The same for further videos. */
      adCardProbabilityList: orEmpty(list<readonly number[]>()),
      pvpDailyRemainderArenaCoinNum: number,
      soloWinNum: number,
    },
  },
  /** Claims more rewards, for a video after a victory. */
  'soloArena/getAdRewardV1': {
    once: true,
    body: { battleId: optional(number) },
    reply: { rewards: orEmpty(list<ServerReward>()), pvpDailyRemainderArenaCoinNum: number },
  },

  'soloArena/getRankV1': { reply: { rankList: ranks, userRankInfo: ownRank } },
  /** How the last season has ended; empty during the first one. */
  'soloArena/getLastSeasonRankV1': {
    reply: { rankList: optional(list<LastRankRecord>()), userRankInfo: optional(object<LastRankRecord>()) },
  },
  /** The first three of the last season. */
  'soloArena/getBeforeRankV1': { reply: { rankList: ranks } },
  /** The player's scores and divisions at the end of past seasons, by season. */
  'soloArena/getLastSeasonScoreV1': { reply: { lastSeasonMap: orEmpty(map<PastSeason>()) } },
} satisfies Area<'soloArena'>;
