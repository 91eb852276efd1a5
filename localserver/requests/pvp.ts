import { mapShopConfig } from '#content/collection/maps';
import { pvpExchangeConfig } from '#content/modes/arenaShop';
import { ERewardTypes } from '#src/enums/rewards';
import { MAPTOWAY } from '#src/enums/states';
import { exchange, openBox } from '../accounts/arenaShop';
import { changeFormation, ownEmojis, ownTalents } from '../accounts/talents';
import { lastMoment, seasonAt, weekAt } from '../calendar';
import { read } from '../ladders/index';
import { recordsOf } from '../ladders/records';
import { lentSchoolOf } from '../rooms/guests';
import { visitOf } from '../rooms/reports';
import { lastSeason } from '../standings/lastSeason';
import { coinsLeft } from '../standings/matches';
import { divided, divisionAt } from '../standings/modes';
import { passOf } from '../standings/passes';
import { standingOf } from '../standings/Standing';
import { openSteps } from '../standings/steps';
import type { Call } from './Call';
import { type Requests, reads } from './Requests';

const MODE = 'rooms';
/** The ground that every player has. */
const FIRST_GROUND = 101;

/** The player's grounds for ranked rooms. All other grounds belong to adventures. */
const groundsOf = ({ account }: Call): number[] => {
  const ranked = mapShopConfig.filter(({ way }) => way === MAPTOWAY.PVP).map(({ mapSkinId }) => mapSkinId);
  return ranked.filter((id) => id === FIRST_GROUND || account.userMapSkin.map(Number).includes(id));
};

const exchangesOf = ({ account }: Call) => ({
  exchangeDailyNumMap: account.secrets.arenaShop.today,
  exchangeSeasonNumMap: account.secrets.arenaShop.thisSeason,
});

const boxesOf = (call: Call) => {
  const { boxes } = call.account.secrets.arenaShop;
  return {
    pvpChooseGiftProgress: standingOf(call, MODE).played,
    pvpChooseGiftRewardStateMap: Object.fromEntries(Object.keys(boxes).map((box) => [box, '1'])),
    pvpChooseGiftRewardCardMap: boxes,
  };
};

export const pvp: Requests = {
  'pvp/homePageV1': reads((call) => {
    const { account, now } = call;
    const standing = standingOf(call, MODE);
    const { played, results, score, series, today } = standing;
    const [season, week] = [seasonAt(now), weekAt(now)];
    const { ranking } = read(call, MODE, score).own;
    const { rankedTalents } = account.secrets;
    const school = lentSchoolOf(visitOf(call, 'ranked')?.seat.guest, now);
    return {
      ...divisionAt(MODE, score),
      pvpState: series,
      pvpScore: score,
      specialCompetitionState: results,
      seasonId: season.number,
      seasonCloseTime: lastMoment(season),
      seasonWeekCloseTime: week.end,
      seasonWeekNum: Math.round((week.end - season.begin) / (week.end - week.begin)),
      pvpWinDailyAdNum: today.wonVideos,
      pvpFailDailyAdNum: today.lostVideos,
      pvpDailyRemainderArenaCoinNum: coinsLeft(MODE, standing),
      pvpGamePassPayState: passOf(account, MODE).paid,
      emojiSet: ownEmojis(account).map(String),
      pvpScoreGetList: openSteps(MODE, standing),
      pvpMapList: groundsOf(call),
      pvpCardTrialType: school,
      pvpCardTrialEndTime: season.end,
      pvpSeasonMatchNum: played,
      userPvpRank: ranking === null ? 0 : ranking + 1,
      pvpDailyCompletionNum: account.pvpDailyCompletionNum,
      pvpWeeklyCompletionNum: account.pvpWeeklyCompletionNum,
      pvpTotalCompletionNum: account.pvpTotalCompletionNum,
      pvpTotalTopThreeNum: account.pvpTotalTopThreeNum,
      pvpHighestSectionId: account.pvpHighestSectionId,
      pvpTalentIds: ownTalents(account).map(String),
      arenaTalentList: rankedTalents.offer,
      arenaTalentRefreshCount: rankedTalents.rerolls,
    };
  }),

  'pvp/pvpShopHomePageV1': reads((call) => {
    const { account } = call;
    const { thisSeason } = account.secrets.arenaShop;
    const drawn = pvpExchangeConfig.filter(
      ({ rewardInfoBean }) => rewardInfoBean.rewardType === ERewardTypes.randomDrawCard,
    );
    return {
      ...exchangesOf(call),
      ...boxesOf(call),
      arenaCoin: account.arenaCoin,
      pvpDrawCardNum: drawn.reduce((sum, { id }) => sum + (thisSeason[id] ?? 0), 0),
    };
  }),

  'pvp/exchangeShopV1': (call, { cardId, id }) => {
    const rewards = exchange(call.account, id, cardId);
    return { ...exchangesOf(call), itemNum: call.account.arenaCoin, rewards };
  },

  'pvp/getPvpChooseGiftRewardV1': (call, { id }) => {
    openBox(call, id);
    return boxesOf(call);
  },

  'pvp/getPvpRankV1': reads((call) => {
    const { own, rows } = recordsOf(read(call, MODE, standingOf(call, MODE).score));
    const last = lastSeason(call, MODE);
    const asLast = ({ ranking, ...record }: typeof last.own) => ({ ...record, rankId: ranking });
    return {
      seasonData: { pvpSeasonRank: rows, userRankInfo: own },
      lastSeasonRankData: { pvpLastRank: last.rows.map(asLast), userRankInfo: asLast(last.own) },
      segmentData: divided[MODE].divisions,
    };
  }),

  'pvp/talentHomePageV1': reads(({ account }) => ({
    pvpTalentChooseInfo: account.secrets.rankedTalents.formation,
    pvpTalentIds: ownTalents(account).map(String),
  })),

  'pvp/updateUserChooseTalentV1': ({ account }, { chooseTalentIds }) => {
    changeFormation(account, chooseTalentIds.map(Number));
    return {};
  },
};
