import { EActivityTaskType } from '#src/enums/activityTasks';
import { ProStuck } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { vq_common } from '#src/platform/vq_common';
import { isUnlocked } from '#src/start/navigation/isUnlocked';
import type { OnShown } from '#src/start/navigation/PanelOpener';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { arrive, goShop } from '#src/ui/popups/ways/jumps';
import { BookType, EShopMenuIndex, ShopType } from '#src/ui/popups/ways/menus';
import { upper } from '#src/upper/index';

type Way = (shown: OnShown) => void;

const { cultivateNew, dispatch, drawCard, prepareMain, pvpView, sevenGo, TeachMain, ValuableBookEntrance } =
  PanelConfigs;

const toAdventure: Way = (shown) => ViewMgr.Inst.goAdventure(shown);
const toCultivation: Way = (shown) => ViewMgr.Inst.showResViewWindow(cultivateNew, shown);
const toDraws: Way = (shown) => ViewMgr.Inst.showResViewWindow(drawCard, shown);
const toMissions: Way = (shown) => {
  if (isUnlocked(ProStuck.Dispatch)) ViewMgr.Inst.showResViewWindow(dispatch, shown);
};
const toArena: Way = (shown) => {
  if (isUnlocked(ProStuck.BattleSolo)) void arrive(prepareMain, upper.arenaHub.enterGame1v1(), shown);
};
const toRooms: Way = (shown) => {
  if (isUnlocked(ProStuck.PVP)) void arrive(pvpView, upper.pvp.enterPVP(true), shown);
};
const toBosses: Way = (shown) => ViewMgr.Inst.goBossChallenge(shown);
const toLessons: Way = (shown) => {
  if (isUnlocked(ProStuck.TeachLv)) ViewMgr.Inst.showResViewWindow(TeachMain, shown);
};
const toPasses: Way = (shown) => {
  if (isUnlocked(ProStuck.LuanDouBook)) ViewMgr.Inst.showResViewWindow(ValuableBookEntrance, shown, BookType.GatePass);
};
/** Also where payments are closed. */
const toShopAnyway: Way = (shown) =>
  void goShop({ entranceType: ShopType.ShopNormal, mallType: EShopMenuIndex.shop }, shown);
const toShop: Way = (shown) => {
  if (vq_common.config.getUms_PayOpen()) toShopAnyway(shown);
  else gg.tzUtils.showToast('IOS暂未开放');
};
/** Several modes count for the task, so a window asks which one to open. */
const ask: Way = (shown) => ViewMgr.Inst.showResViewWindow(sevenGo, null, { goCb: shown });

const ways: { readonly [Kind in EActivityTaskType]?: Way } = {
  [EActivityTaskType.melee1]: toAdventure,
  [EActivityTaskType.melee2]: toAdventure,
  [EActivityTaskType.melee3]: toAdventure,
  [EActivityTaskType.melee4]: toAdventure,
  [EActivityTaskType.meleeSyntheticSuperPlant]: toAdventure,
  [EActivityTaskType.meleeWinNum]: toAdventure,
  [EActivityTaskType.totalGetGold]: toAdventure,
  [EActivityTaskType.completeDispatch]: toMissions,
  [EActivityTaskType.userUpgrade]: ask,
  [EActivityTaskType.totalVideo]: ask,
  [EActivityTaskType.consumptionTl]: ask,
  [EActivityTaskType.totalConsumeDiamond]: toDraws,
  [EActivityTaskType.drawCard]: toDraws,
  [EActivityTaskType.upgradePlant]: toCultivation,
  [EActivityTaskType.game1v1Win]: toArena,
  [EActivityTaskType.arenaTopThree]: toRooms,
  [EActivityTaskType.bossSimple]: toBosses,
  [EActivityTaskType.bossDifficulty]: toBosses,
  [EActivityTaskType.bossHell]: toBosses,
  [EActivityTaskType.newPlayerTeach]: toLessons,
  [EActivityTaskType.meleeLookUpgrade]: toPasses,
  [EActivityTaskType.havePlant]: toShop,
  [EActivityTaskType.haveRarePlant]: toShop,
  [EActivityTaskType.collectSummonPlant]: toShop,
  [EActivityTaskType.collectFruitPlant]: toShop,
  [EActivityTaskType.collectCannedPlant]: toShop,
  [EActivityTaskType.getCannedPlant]: toShop,
  [EActivityTaskType.collectGenre]: toShopAnyway,
};

/** Returns what leads to where a task is done; null if no page does. */
export const activityWay = (kind: EActivityTaskType): Way | null => ways[kind] ?? null;
