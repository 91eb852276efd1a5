import { gg } from '#src/framework/gg';
import { askLater, lookUp } from '#src/network/requests/askServer';
import { LuanDouBookRequest } from '#src/network/requests/passBook';
import { PVPMallRequest } from '#src/network/requests/pvp';
import { MarketMgr } from './collection/market/MarketMgr';
import { BossBookMgr } from './modes/bosses/book/BossBookMgr';
import { DispatchMgr } from './modes/missions/DispatchMgr';
import { TaskMgr } from './rewards/tasks/TaskMgr';

/**
 * The records that managers hold are of yesterday: they ask anew, unless nobody has needed them yet. Open pages and the
 * lobby ask for their own, and activities do so by themselves.
 */
export function renewRecords(): void {
  const [book, market, missions] = [BossBookMgr.Inst, MarketMgr.Inst, DispatchMgr.Inst];
  if (missions.dispatchHomeData) void missions.gethomePageData();
  if (book.challengeBossBookHomeData) void book.load();
  LuanDouBookRequest.getInstance().forgetLimit();
  void renewShop();
  void renewTries();
  // Its question begins a lease that was won, though nobody may be there.
  market.forget();
  // Who is still there has come today, too. At the start this is counted when he enters.
  if (gg.userMgr.isLoggedIn) TaskMgr.Inst.completeDailyLoginTask();
}

async function renewShop(): Promise<void> {
  const shop = PVPMallRequest.getInstance();
  if (!shop.pvpShopHomeData) return;
  if (await shop.renew()) gg.eventManager.emit('OnUpdateRedPot', {});
  else askLater(renewShop, shop);
}

/** Whose adventure ends after midnight has new tries in the endless mode. How that stands is the run's own affair. */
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
