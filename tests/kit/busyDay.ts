import { serverTables } from '#content/serverTables';
import type { Account } from '#localserver/accounts/Account';
import { newAccount } from '#localserver/accounts/newAccount';
import { keepPlant } from '#localserver/accounts/plants';
import { newTower } from '#localserver/accounts/tower';
import { dayAt, seasonAt, weekAt } from '#localserver/calendar';
import { newPass } from '#localserver/standings/passes';
import { newStanding } from '#localserver/standings/Standing';
import { GoodsId } from '#src/enums/GoodsId';
import { DAY } from '#src/framework/data/TimeUtils';
import { gg } from '#src/framework/gg';
import { newPlant } from '#src/player/record/ServerRecord';
import { regular } from '#tools/regular';
import { claims } from '#tools/runs/month/claims';
import { market } from '#tools/runs/month/modes/market';
import { missions } from '#tools/runs/month/modes/missions';
import { tower } from '#tools/runs/month/modes/tower';
import type { Page } from '#tools/runs/month/Page';
import type { KnownPlayer } from '#tools/runs/PlayedGame';

/** Somebody for whom everything is open, and who has already played in this season, this week and today. */
export function grownPlayer(now: number): KnownPlayer {
  const account: Account = newAccount(now);
  const { monthlyCardState, physicalStrengthData, secrets, userExpInfo } = account;
  const [season, week] = [seasonAt(now).number, weekAt(now).number];
  Object.assign(account, {
    registerTime: now - 27 * DAY,
    userCupNum: 2500,
    userMaxCupNum: 2500,
    diamonds: 9000,
    goldCoin: 90_000,
    arenaCoin: 900,
    adBuyDiamondsRemainderNum: 1,
  });
  userExpInfo.userRating = 30;
  for (const { id } of serverTables.cardConfig) if (id > 0) keepPlant(account, newPlant(id, 9));
  monthlyCardState.normalMCState = 1;
  secrets.cardTimes = { [GoodsId.normalCard]: now - 3 * DAY };
  physicalStrengthData.physicalStrengthBuyDailyNum = { 1: 2, 2: 3 };
  const today = { coins: 40, victories: 1, wonVideos: 1, lostVideos: 1 };
  secrets.standings = {
    arena: { ...newStanding(season, 40), played: 12, today },
    rooms: { ...newStanding(season, 900), played: 12, today },
  };
  secrets.tower = { ...newTower(week), giftDay: dayAt(now).number };
  secrets.arenaShop.today = { 1: 1 };
  const walked = { level: 7, points: 20, today: 3 };
  secrets.passes = {
    adventure: { ...newPass(season), ...walked },
    arena: { ...newPass(season), ...walked },
    rooms: { ...newPass(season), ...walked },
    tower: { ...newPass(week), ...walked },
  };
  return { account, save: { ...regular, roundAllNum: 100 } };
}

/** Plays what a Sunday evening offers, and takes all that it brings except for the letters. */
export async function spendDay(page: Page): Promise<void> {
  await page.until(tower(1));
  await page.until(missions());
  await page.until(market());
  const { mail: _mail, ...others } = claims;
  for (const claim of Object.values(others)) await page.until(claim());
  await page.until(gg.userMgr.uploadNow());
}
