import type { PanelRecord } from '#src/framework/contracts';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { vq_common } from '#src/platform/vq_common';
import type { OnShown } from '#src/start/navigation/PanelOpener';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { upper } from '#src/upper/index';
import { BookType, type EShopMenuIndex, From, ShopType } from './menus';

export const isShown = (panel: PanelRecord): boolean => gg.panelRouter.isShow({ panel });

/** A run is left by its own door. */
export const isInRun = (): boolean => isShown(gg.gameMgr.getModeGameView());

/** Hides a panel that is shown. */
export function leave(panel: PanelRecord): void {
  if (isShown(panel)) gg.panelRouter.hide({ panel });
}

/*
 * Ways out of an information popup. Each answers whether it led somewhere, which closes the popup.
 */

/** Some screens are left by their own doors only. */
export function mayLeave(from = From.nomal): boolean {
  if (!vq_common.config.getUms_PayOpen()) return refuse('ios暂未开放');
  const { towerGameResult, towerRoundResult } = PanelConfigs;
  if ([towerRoundResult, towerGameResult].some(isShown) || from === From.gameResult) return refuse('结算界面不可跳转');
  if (isInRun()) return refuse('此界面不可跳转');
  return !isShown(PanelConfigs.GuideNew) || refuse('请先完成引导');
}

/** What is open already, below whatever the player sees, comes back on top. */
export function openOrFront<D>(panel: PanelRecord<D>, data?: NoInfer<D>, onShown?: OnShown): true {
  if (isShown(panel)) {
    gg.panelRouter.lift({ panel });
    onShown?.();
  } else ViewMgr.Inst.showResViewWindow(panel, onShown, data);
  return true;
}

export const goMall = (section: EShopMenuIndex, seconds?: number): true =>
  goShop({ entranceType: ShopType.ShopNormal, mallType: section }, null, seconds);

/** The one way into the shop: wherever the player is, he sees what he asked for. */
export function goShop(
  place: { entranceType: ShopType; mallType?: EShopMenuIndex; genreId?: number },
  onShown?: OnShown,
  seconds?: number,
): true {
  if (isShown(PanelConfigs.ShopEntrance)) upper.mall.turnTo(place, seconds);
  return openOrFront(PanelConfigs.ShopEntrance, place, onShown);
}

export function goPassBook(book = BookType.GatePass): true {
  // Below another page the hub may stand at any book.
  gg.panelRouter.clearCovered({ panel: PanelConfigs.ValuableBookEntrance });
  return openOrFront(PanelConfigs.ValuableBookEntrance, book);
}

export function goArena(): true {
  void upper.arenaHub.enterArena();
  return true;
}

export function refuse(why: string): false {
  gg.tzUtils.showToast(why);
  return false;
}
