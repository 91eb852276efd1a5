import { potionMail } from '#content/rewards/mails';
import { VIDEOS_FOR_DIAMONDS, watchVideoSevenDayActivityConfig } from '#content/rewards/videoGifts';
import { TimeUtils } from '#src/framework/data/TimeUtils';
import { catchUpActivities } from '../activities/index';
import { CORRECTION } from '../calendar';
import type { Visitor } from '../ladders/index';
import { catchUpRenting, endRentingDay } from '../market/Renting';
import { beginDay, catchUpStandings } from '../standings/catchUp';
import type { Account } from './Account';
import { endCards, openCards } from './cards';
import { offerDraws } from './draws';
import { sendLetter } from './mailbox';
import { endMarketDay } from './market';
import { endShopDay } from './randomShop';
import { catchUpSeason } from './season';
import { catchUpSignIn } from './signIn';
import { recover } from './stamina';
import { catchUpWorldBoss } from './worldBoss';

/** Brings the record up to the present: recovered stamina, what draws cost, what weeks and seasons have brought, a new day's limits. */
export function catchUp(visitor: Visitor): void {
  const { account, now } = visitor;
  recover(account.physicalStrengthData, now);
  // before `catchUpSeason`: what is left in passes and on roads depends on values that it changes
  catchUpStandings(visitor);
  catchUpSeason(visitor);
  catchUpRenting(visitor);
  catchUpWorldBoss(visitor);
  const { dailyTime } = account.secrets;
  // When the clock is put back by a correction, the day that has begun goes on. Otherwise all that it brings would come
  // again.
  const time = dailyTime - now < CORRECTION ? Math.max(dailyTime, now) : now;
  catchUpActivities({ account, now: time });
  offerDraws(account);
  endCards(account, now);
  takePotionsBack(visitor);
  if (TimeUtils.IsSameDay(dailyTime, time)) return;
  account.secrets.dailyTime = now;
  account.physicalStrengthData.physicalStrengthBuyDailyNum = {};
  account.userDailyVideoNum = 0;
  account.adBuyDiamondsRemainderNum = VIDEOS_FOR_DIAMONDS;
  openCards(account);
  endMarketDay(account.secrets.market);
  endShopDay(account.secrets.randomShop);
  endVideoWeek(account);
  account.pvpDailyCompletionNum = 0;
  account.soloDailyCompletionNum = 0;
  beginDay(visitor);
  account.secrets.endlessRuns = 0;
  account.secrets.wonToday = 0;
  account.secrets.missions.quick = 0;
  endRentingDay(account.secrets.renting);
  account.secrets.boughtToday = {};
  account.secrets.hasDayPack = false;
  catchUpSignIn(account);
  account.drawCardUpDailySyncNumMap = {};
  const { tasks } = account.secrets;
  Object.assign(tasks, { daily: {}, liveness: 0, isBoxTaken: false });
  if (TimeUtils.isSameWeek(tasks.weekTime, now)) return;
  account.pvpWeeklyCompletionNum = 0;
  account.soloWeeklyCompletionNum = 0;
  tasks.weekly = {};
  tasks.weekTime = now;
}

/** Replaces healing potions, which have no use any more, with diamonds. Older letters may still bring some. */
function takePotionsBack(visitor: Visitor): void {
  const { account, now } = visitor;
  if (account.userMedicalBox <= 0) return;
  sendLetter(visitor, potionMail(now, account.userMedicalBox));
  account.userMedicalBox = 0;
}

/** After all seven gifts, the player starts again with the first. */
function endVideoWeek(account: Account): void {
  const taken = Object.keys(account.watchVideoSevenDayRewardMap).length;
  if (taken >= watchVideoSevenDayActivityConfig.length) account.watchVideoSevenDayRewardMap = {};
}
