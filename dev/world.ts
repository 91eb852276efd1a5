import { serverTables as tables } from '#content/serverTables';
import { sheets } from '#content/sheets';
import type { Node } from '#engine';
import { makeBattle } from '#src/battle/run/makeBattle';
import { buildRun } from '#src/battle/run/root';
import { plugManagers } from '#src/features/managers';
import { gg } from '#src/framework/gg';
import { buildPlatform } from '#src/platform/root';
import { buildPlayer } from '#src/player/root';
import { buildNavigation } from '#src/start/navigation/root';
import { buildTables } from '#src/tables/root';
import { serverTables } from '#src/tables/server/index';
import type { SheetName } from '#src/tables/sheets';

/** The stages that have a game already. */
const built = new WeakSet<Node>();

/** A game behind the pieces of the gallery: its tables, a player who owns something, and panels that open on the stage. */
export function buildWorld(stage: Node): void {
  if (built.has(stage)) return;
  built.add(stage);
  buildPlatform();
  buildTables(() => gg.userMgr);
  buildRun();
  buildPlayer();
  buildNavigation();
  serverTables.allConfigData = tables;
  for (const [name, table] of Object.entries(gg.tbMgr.jsonCfgMap)) {
    (table as { InitDataWith(rows: readonly object[]): void }).InitDataWith(sheets[name as SheetName]);
  }
  plugManagers();
  gg.gameMgr.useBattles(makeBattle);
  gg.userMgr.initServerData({
    userCardMap: plants({ 1: 4, 2: 1, 3: 16, 5: 2, 8: 7 }),
    goldCoin: 124_000,
    diamonds: 980,
    userCupNum: 252,
    userMaxCupNum: 320,
    seasonId: 3,
    // the passes on sale, season by season
    monthlyCardState: {
      goldPassShopId: [301, 301, 301],
      luxuryGoldPassShopId: [302, 302, 302],
      upgradeLuxuryGoldPassShopId: [303, 303, 303],
    },
    physicalStrengthData: {
      userPhysicalStrength: 28,
      maxPhysicalStrength: 30,
      physicalStrengthLastRecoveryTime: Date.now(),
      physicalStrengthRecoveryNeedTime: 300_000,
      physicalStrengthBuyDailyNum: { 1: 1 },
      physicalStrengthAdBuyDailyMaxNum: 5,
      physicalStrengthDiamondsBuyDailyMaxNum: 5,
      physicalStrengthAdRecoveryNum: 10,
      physicalStrengthDiamondsRecoveryNum: 10,
      physicalStrengthDiamondsBuySpendNum: 50,
    },
  });
  gg.panelRouter.init(stage, false);
}

const plants = (levels: Record<number, number>): Record<string, string> =>
  Object.fromEntries(
    Object.entries(levels).map(([id, level]) => [id, JSON.stringify({ id: Number(id), level, excessCardsNum: 3 })]),
  );
