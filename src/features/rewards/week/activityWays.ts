import { EActivityTaskType } from '#src/enums/activityTasks';
import { ProStuck } from '#src/enums/run';
import type { PanelRecord } from '#src/framework/contracts';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { vq_common } from '#src/platform/vq_common';
import { isUnlocked } from '#src/start/navigation/isUnlocked';
import type { OnShown } from '#src/start/navigation/PanelOpener';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { goShop } from '#src/ui/popups/ways/jumps';
import { BookType, EShopMenuIndex, ShopType } from '#src/ui/popups/ways/menus';
import { upper } from '#src/upper/index';

type Way = (shown: OnShown) => void;

const { adventure, cultivateNew, dispatch, drawCard, gageTask1, prepareMain, sevenGo, ShopEntrance } = PanelConfigs;
const { pvpView, TeachMain, ValuableBookEntrance } = PanelConfigs;

const toAdventure: Way = (shown) => ViewMgr.Inst.goAdventure(shown);
const toCultivation: Way = (shown) => ViewMgr.Inst.showResViewWindow(cultivateNew, shown);
const toDraws: Way = (shown) => ViewMgr.Inst.showResViewWindow(drawCard, shown);
const toMissions: Way = (shown) => {
  if (isUnlocked(ProStuck.Dispatch)) ViewMgr.Inst.showResViewWindow(dispatch, shown);
};
const toArena: Way = (shown) => {
  if (isUnlocked(ProStuck.BattleSolo)) void upper.arenaHub.enterGame1v1().then(() => shown?.());
};
const toRooms: Way = (shown) => {
  if (!isUnlocked(ProStuck.PVP)) return;
  upper.pvp.enterPVP(true);
  shown?.();
};
const toBosses: Way = (shown) => ViewMgr.Inst.goBossChallenge(shown);
const toLessons: Way = (shown) => {
  if (isUnlocked(ProStuck.TeachLv)) ViewMgr.Inst.showResViewWindow(TeachMain, shown);
};
const toPasses: Way = (shown) => {
  if (isUnlocked(ProStuck.LuanDouBook)) ViewMgr.Inst.showResViewWindow(ValuableBookEntrance, shown, BookType.GatePass);
};
const toShop: Way = (shown) => {
  const shop = { entranceType: ShopType.ShopNormal, mallType: EShopMenuIndex.shop };
  if (vq_common.config.getUms_PayOpen()) goShop(shop, shown);
  else gg.tzUtils.showToast('IOS暂未开放');
};
/** Several modes bring it; nobody is asked while there is only one. */
const ask: Way = (shown) => {
  if (gg.panelRouter.has(dispatch)) ViewMgr.Inst.showResViewWindow(sevenGo, null, { goCb: shown });
  else toAdventure(shown);
};

const ways: { readonly [Kind in EActivityTaskType]?: readonly [panel: PanelRecord, way: Way] } = {
  [EActivityTaskType.melee1]: [adventure, toAdventure],
  [EActivityTaskType.melee2]: [adventure, toAdventure],
  [EActivityTaskType.melee3]: [adventure, toAdventure],
  [EActivityTaskType.melee4]: [adventure, toAdventure],
  [EActivityTaskType.meleeSyntheticSuperPlant]: [adventure, toAdventure],
  [EActivityTaskType.meleeWinNum]: [adventure, toAdventure],
  [EActivityTaskType.totalGetGold]: [adventure, toAdventure],
  [EActivityTaskType.completeDispatch]: [dispatch, toMissions],
  [EActivityTaskType.userUpgrade]: [sevenGo, ask],
  [EActivityTaskType.totalVideo]: [sevenGo, ask],
  [EActivityTaskType.consumptionTl]: [sevenGo, ask],
  [EActivityTaskType.totalConsumeDiamond]: [drawCard, toDraws],
  [EActivityTaskType.drawCard]: [drawCard, toDraws],
  [EActivityTaskType.upgradePlant]: [cultivateNew, toCultivation],
  [EActivityTaskType.game1v1Win]: [prepareMain, toArena],
  [EActivityTaskType.arenaTopThree]: [pvpView, toRooms],
  [EActivityTaskType.bossSimple]: [gageTask1, toBosses],
  [EActivityTaskType.bossDifficulty]: [gageTask1, toBosses],
  [EActivityTaskType.bossHell]: [gageTask1, toBosses],
  [EActivityTaskType.newPlayerTeach]: [TeachMain, toLessons],
  [EActivityTaskType.meleeLookUpgrade]: [ValuableBookEntrance, toPasses],
  [EActivityTaskType.havePlant]: [ShopEntrance, toShop],
  [EActivityTaskType.haveRarePlant]: [ShopEntrance, toShop],
  [EActivityTaskType.collectSummonPlant]: [ShopEntrance, toShop],
  [EActivityTaskType.collectFruitPlant]: [ShopEntrance, toShop],
  [EActivityTaskType.collectCannedPlant]: [ShopEntrance, toShop],
  [EActivityTaskType.getCannedPlant]: [ShopEntrance, toShop],
  [EActivityTaskType.collectGenre]: [ShopEntrance, toShop],
};

/** Null where nothing leads to it, or to a place that isn't there yet. */
export function activityWay(kind: EActivityTaskType): Way | null {
  const way = ways[kind];
  return way && gg.panelRouter.has(way[0]) ? way[1] : null;
}
