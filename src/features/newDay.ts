import { gg } from '#src/framework/gg';
import { askLater, lookUp } from '#src/network/requests/askServer';
import { LuanDouBookRequest } from '#src/network/requests/passBook';
import { PVPMallRequest } from '#src/network/requests/pvp';
import { MarketMgr } from './collection/market/MarketMgr';
import { BossBookMgr } from './modes/bosses/book/BossBookMgr';
import { DispatchMgr } from './modes/missions/DispatchMgr';
import { TaskMgr } from './rewards/tasks/TaskMgr';

/**
 * On a new day the records that managers hold are out of date: those that have been loaded are asked for again. Open
 * pages, the lobby and activities renew theirs by themselves.
 */
export function renewRecords(): void {
  const [book, market, missions] = [BossBookMgr.Inst, MarketMgr.Inst, DispatchMgr.Inst];
  if (missions.dispatchHomeData) void missions.gethomePageData();
  if (book.challengeBossBookHomeData) void book.load();
  LuanDouBookRequest.getInstance().forgetLimit();
  void renewShop();
  void renewTries();
  // Not asked for again here: that request begins the lease of a plant that was won, though the player may be away.
  market.forget();
  if (!gg.userMgr.isLoggedIn) return;
  // A player who is still there has logged in today, too. At the start of the game this is counted on entering.
  TaskMgr.Inst.completeDailyLoginTask();
  void TaskMgr.Inst.getTaskRecode();
}

async function renewShop(): Promise<void> {
  const shop = PVPMallRequest.getInstance();
  if (!shop.pvpShopHomeData) return;
  if (await shop.renew()) gg.eventManager.emit('OnUpdateRedPot', {});
  else askLater(renewShop, shop);
}

/**
 * An adventure that ends after midnight finds the new day's tries in the endless mode. Only what changes with the day
 * or the season is taken over; the rest of the record belongs to the run.
 */
async function renewTries(): Promise<void> {
  const { gameMgr } = gg;
  if (!gameMgr.getPveHomeData()) return;
  const reply = await lookUp('pve/homePageV1', {});
  const home = gameMgr.getPveHomeData();
  if (!reply) askLater(renewTries, gameMgr);
  else if (home) {
    const { challengeNum, pveEndlessDailyNum, seasonResetTime } = reply;
    gameMgr.setPveHomeData({ ...home, challengeNum, pveEndlessDailyNum, seasonResetTime });
  }
}
