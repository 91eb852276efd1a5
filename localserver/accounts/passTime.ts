import { potionMail } from '#content/rewards/mails';
import { VIDEOS_FOR_DIAMONDS, watchVideoSevenDayActivityConfig } from '#content/rewards/videoGifts';
import { TimeUtils } from '#src/framework/data/TimeUtils';
import { passActivities } from '../activities/index';
import { CORRECTION } from '../calendar';
import type { Visitor } from '../ladders/index';
import { endRentingDay, passRenting } from '../market/Renting';
import { beginDay, passStandings } from '../standings/passing';
import type { Account } from './Account';
import { endCards, openCards } from './cards';
import { offerDraws } from './draws';
import { sendLetter } from './mailbox';
import { endMarketDay } from './market';
import { endShopDay } from './randomShop';
import { passSeason } from './season';
import { passSignIn } from './signIn';
import { recover } from './stamina';
import { passWorldBoss } from './worldBoss';

/** Brings the record up to the present: recovered stamina, what draws cost, what weeks and seasons have brought, a new day's limits. */
export function passTime(visitor: Visitor): void {
  const { account, now } = visitor;
  recover(account.physicalStrengthData, now);
  // what is left in passes and on roads depends on what the season still knows
  passStandings(visitor);
  passSeason(visitor);
  passRenting(visitor);
  passWorldBoss(visitor);
  const { dailyTime } = account.secrets;
  // A day that has begun goes on when the clock is put right: all that it brings would come again.
  const time = dailyTime - now < CORRECTION ? Math.max(dailyTime, now) : now;
  passActivities({ account, now: time });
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
  passSignIn(account);
  account.drawCardUpDailySyncNumMap = {};
  const { tasks } = account.secrets;
  Object.assign(tasks, { daily: {}, liveness: 0, isBoxTaken: false });
  if (TimeUtils.isSameWeek(tasks.weekTime, now)) return;
  account.pvpWeeklyCompletionNum = 0;
  account.soloWeeklyCompletionNum = 0;
  tasks.weekly = {};
  tasks.weekTime = now;
}

/** Whenever there are some: an older letter may still bring more. */
function takePotionsBack(visitor: Visitor): void {
  const { account, now } = visitor;
  if (account.userMedicalBox <= 0) return;
  sendLetter(visitor, potionMail(now, account.userMedicalBox));
  account.userMedicalBox = 0;
}

/** Who has taken all seven gifts begins anew. */
function endVideoWeek(account: Account): void {
  const taken = Object.keys(account.watchVideoSevenDayRewardMap).length;
  if (taken >= watchVideoSevenDayActivityConfig.length) account.watchVideoSevenDayRewardMap = {};
}
