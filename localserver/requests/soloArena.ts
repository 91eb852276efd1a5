import { toServerReward } from '#src/framework/data/rewards';
import { SeriesState } from '#src/network/messages/rooms';
import { talentMap } from '../accounts/arena';
import { keepLineup, lineupTexts } from '../arena/lineups';
import { lastMoment, seasonAt } from '../calendar';
import { read } from '../ladders/index';
import { recordsOf } from '../ladders/records';
import { lastSeason } from '../standings/lastSeason';
import { coinsLeft, useVideo } from '../standings/matches';
import { divided, divisionAt } from '../standings/modes';
import { standingOf } from '../standings/Standing';
import type { Call } from './Call';
import { notNow } from './Refusal';
import { type Requests, reads } from './Requests';

const MODE = 'arena';
const PODIUM = 3;

/** For each quality, the percent chance that a video brings a plant of it, and how many. */
const byQuality = ([, ...chances]: readonly number[]): [number, number][] => chances.map((chance) => [chance, 1]);

/** The match that is asked for; the player's last one where none is named. */
function lastMatch(call: Call, battleId?: number) {
  const { last } = standingOf(call, MODE);
  return last && (!battleId || last.id === String(battleId)) ? last : notNow();
}

export const soloArena: Requests = {
  'soloArena/homePageV1': reads((call) => {
    const { account, now } = call;
    const standing = standingOf(call, MODE);
    const { results, score, series, today } = standing;
    const season = seasonAt(now);
    return {
      ...divisionAt(MODE, score),
      score,
      state: series,
      specialCompetitionState: results,
      seasonId: season.number,
      seasonCloseTime: lastMoment(season),
      pvpDailyRemainderArenaCoinNum: coinsLeft(MODE, standing),
      winDailyAdNum: today.wonVideos,
      failDailyAdNum: today.lostVideos,
      userSoloTalentMap: talentMap(account),
      soloDailyCompletionNum: account.soloDailyCompletionNum,
      soloWeeklyCompletionNum: account.soloWeeklyCompletionNum,
      soloMaxSectionId: account.soloMaxSectionId,
    };
  }),

  'soloArena/getConfigV1': reads(() => ({
    segmentConfig: Object.fromEntries(divided[MODE].divisions.map((band) => [band.id, band])),
  })),

  'soloArena/getTeamLineupV1': reads((call) => ({ lineupMap: lineupTexts(call) })),

  'soloArena/syncTeamLineupV1': (call, { lineup, otherData, teamId }) => {
    keepLineup(call, teamId, lineup, otherData);
    return {};
  },

  'soloArena/settlementV1': reads((call, { battleId }) => {
    const standing = standingOf(call, MODE);
    const { at, before, isWon, points, rewards } = lastMatch(call, battleId);
    const { bonus, firstPlant, plant } = divided[MODE];
    const isSeries = before.series !== SeriesState.none;
    return {
      state: before.series,
      addScore: points,
      score: standing.score,
      battleResult: Number(isWon),
      rewards,
      bookedAt: at,
      specialCompetitionStateList: isSeries ? [...before.results, Number(isWon)] : [],
      winDailyAdNum: standing.today.wonVideos,
      failDailyAdNum: standing.today.lostVideos,
      adAwards: [toServerReward(bonus)],
      firstAdCardProbabilityList: byQuality(firstPlant),
      adCardProbabilityList: byQuality(plant),
      pvpDailyRemainderArenaCoinNum: coinsLeft(MODE, standing),
      soloWinNum: call.account.soloWinNum,
    };
  }),

  'soloArena/getAdRewardV1': (call, { battleId }) => ({
    rewards: useVideo(call, MODE, lastMatch(call, battleId).id),
    pvpDailyRemainderArenaCoinNum: coinsLeft(MODE, standingOf(call, MODE)),
  }),

  'soloArena/getRankV1': reads((call) => {
    const { own, rows } = recordsOf(read(call, MODE, standingOf(call, MODE).score));
    return { rankList: rows, userRankInfo: own };
  }),

  'soloArena/getLastSeasonRankV1': reads((call) => {
    const { own, rows } = lastSeason(call, MODE);
    return { rankList: rows, userRankInfo: own };
  }),

  'soloArena/getBeforeRankV1': reads((call) => ({ rankList: lastSeason(call, MODE).rows.slice(0, PODIUM) })),

  'soloArena/getLastSeasonScoreV1': reads(({ account }) => ({
    lastSeasonMap: account.secrets.arena.pastSeasons,
  })),
};
