import { ProStuck } from '#src/enums/run';
import { MarketMgr } from '#src/features/collection/market/MarketMgr';
import type { ServerReward } from '#src/framework/data/rewards';
import { gg } from '#src/framework/gg';
import type { ChallengeBossMarketHomeData } from '#src/network/messages/requests/bossChallengeLease';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { isOpen } from './stamina';

/** Lends the player's best plant, and takes what that has brought. */
export async function market(): Promise<void> {
  const { Inst: all } = MarketMgr;
  if (!isOpen(ProStuck.ChallengeBoss)) return;
  const home = await new Promise<ChallengeBossMarketHomeData | null>((done) =>
    all.getCBMarketHomeData(done, () => done(null)),
  );
  if (home && home.lastIncome >= 1) {
    const income = await new Promise<readonly ServerReward[]>((done) => all.getCBMarketIncom(done, () => done([])));
    if (income.length > 0) ViewMgr.Inst.getRewardWin(income, 'market');
  }
  if (!home || home.rentalCardInfo) return;
  const levelOf = (id: number): number => gg.userMgr.getMyPlant(id)?.level ?? 0;
  const [best] = gg.userMgr.getTeamData(1).toSorted((a, b) => levelOf(b) - levelOf(a));
  if (best) await new Promise<unknown>((done) => all.listingPlant(best, true, done, () => done(null)));
}
