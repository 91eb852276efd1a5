import { ProStuck } from '#src/enums/run';
import { TaskType } from '#src/enums/TaskType';
import type { PanelRecord } from '#src/framework/contracts';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { vq_common } from '#src/platform/vq_common';
import { arenaUnlock, isArenaUnlocked, isUnlocked } from '#src/start/navigation/isUnlocked';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { goMall } from '#src/ui/popups/ways/jumps';
import { EShopMenuIndex } from '#src/ui/popups/ways/menus';
import { upper } from '#src/upper/index';

interface Way {
  /** Without it nobody is sent there. */
  panel: PanelRecord;
  go(): void;
}

const open = (panel: PanelRecord): Way => ({ panel, go: () => ViewMgr.Inst.showResViewWindow(panel) });

const adventure: Way = { panel: PanelConfigs.adventure, go: () => ViewMgr.Inst.goAdventure() };
const draw = open(PanelConfigs.drawCard);
const arena: Way = {
  panel: PanelConfigs.arenaMain,
  go: () => {
    if (isArenaUnlocked()) void upper.arenaHub.enterArena();
  },
};
/** A place in the ranking is only to be had there. */
const rooms: Way = {
  panel: PanelConfigs.pvpView,
  go: () => {
    if (isUnlocked(ProStuck.PVP)) upper.pvp.enterPVP(true);
  },
};
const dispatch: Way = {
  panel: PanelConfigs.dispatch,
  go: () => {
    if (isUnlocked(ProStuck.Dispatch)) ViewMgr.Inst.showResViewWindow(PanelConfigs.dispatch);
  },
};
const shop: Way = {
  panel: PanelConfigs.ShopEntrance,
  go: () => {
    if (vq_common.config.getUms_PayOpen()) goMall(EShopMenuIndex.shop);
    else gg.tzUtils.showToast('IOS暂未开放');
  },
};

const ways: { readonly [Key in TaskType]?: Way } = {
  [TaskType.meleeWin]: adventure,
  [TaskType.meleeGetSilverMedal]: adventure,
  [TaskType.meleeWinTenTimes]: adventure,
  [TaskType.meleeSellPlant]: adventure,
  [TaskType.meleeUseProps]: adventure,
  [TaskType.meleeSyntheticSuperPlant]: adventure,
  [TaskType.meleeInsistRound]: adventure,
  [TaskType.treasureTrove]: adventure,
  [TaskType.participationTreasureTrove]: adventure,
  [TaskType.drawCard]: draw,
  [TaskType.diamondDrawCardOne]: draw,
  [TaskType.diamondDrawCardTen]: draw,
  [TaskType.seedDrawCardOne]: draw,
  [TaskType.seedDrawCardTen]: draw,
  [TaskType.plantUpgrade]: open(PanelConfigs.cultivateNew),
  [TaskType.bossChallenge]: { panel: PanelConfigs.gageTask1, go: () => ViewMgr.Inst.goBossChallenge() },
  [TaskType.arenaGame]: arena,
  [TaskType.arenaGame1]: rooms,
  [TaskType.arenaGame2]: rooms,
  [TaskType.arenaGame3]: rooms,
  [TaskType.arenaGame4]: rooms,
  [TaskType.arenaGame5]: rooms,
  [TaskType.arenaGame6]: rooms,
  [TaskType.arenaDan]: arena,
  [TaskType.completeDispatch]: dispatch,
  [TaskType.randomShopBuy]: shop,
};

/** Null where a task is done by itself, or in a place that isn't there yet. */
export function wayOf(key: string): (() => void) | null {
  const way = ways[key as TaskType];
  return way && gg.panelRouter.has(way.panel) ? way.go : null;
}

/** Can the task be done at all? What counts by itself needs no place, and matches wait until the arena is open. */
export function isReachable(key: string): boolean {
  if (key === TaskType.arenaGame && !arenaUnlock().unLock) return false;
  return !ways[key as TaskType] || wayOf(key) !== null;
}
