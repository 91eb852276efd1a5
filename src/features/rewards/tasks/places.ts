import { ProStuck } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { vq_common } from '#src/platform/vq_common';
import { isUnlocked } from '#src/start/navigation/isUnlocked';
import type { OnShown } from '#src/start/navigation/PanelOpener';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { arrive, goShop } from '#src/ui/popups/ways/jumps';
import { EShopMenuIndex, ShopType } from '#src/ui/popups/ways/menus';
import { upper } from '#src/upper/index';

/** Leads the player to where a task is done, or tells them why that is still closed. */
export type Way = (shown?: OnShown) => void;

const { cultivateNew, dispatch, drawCard, prepareMain, pvpView } = PanelConfigs;

export const toAdventure: Way = (shown) => ViewMgr.Inst.goAdventure(shown);
export const toBosses: Way = (shown) => ViewMgr.Inst.goBossChallenge(shown);
export const toCultivation: Way = (shown) => ViewMgr.Inst.showResViewWindow(cultivateNew, shown);
export const toDraws: Way = (shown) => ViewMgr.Inst.showResViewWindow(drawCard, shown);
export const toMissions: Way = (shown) => {
  if (isUnlocked(ProStuck.Dispatch)) ViewMgr.Inst.showResViewWindow(dispatch, shown);
};
export const toArena: Way = (shown) => {
  if (isUnlocked(ProStuck.BattleSolo)) void arrive(prepareMain, upper.arenaHub.enterGame1v1(), shown);
};
export const toRooms: Way = (shown) => {
  if (isUnlocked(ProStuck.PVP)) void arrive(pvpView, upper.pvp.enterPVP(true), shown);
};
/** Also where payments are closed. */
export const toShopAnyway: Way = (shown) =>
  void goShop({ entranceType: ShopType.ShopNormal, mallType: EShopMenuIndex.shop }, shown);
export const toShop: Way = (shown) => {
  if (vq_common.config.getUms_PayOpen()) toShopAnyway(shown);
  else gg.tzUtils.showToast('IOS暂未开放');
};
