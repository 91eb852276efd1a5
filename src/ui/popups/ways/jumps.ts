import { LAST } from '#engine';
import type { PanelRecord } from '#src/framework/contracts';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { upper } from '#src/upper/index';
import { BookType, type EShopMenuIndex, ShopType } from './menus';

export const isShown = (panel: PanelRecord): boolean => gg.panelRouter.isShow({ panel });

/** Hides a panel that is shown. */
export function leave(panel: PanelRecord): void {
  if (isShown(panel)) gg.panelRouter.hide({ panel });
}

/** Above the other panels of its layer. */
function bringToFront(panel: PanelRecord): void {
  const node = gg.panelRouter.getPanel(panel);
  if (node) node.siblingIndex = LAST;
}

/*
 * Ways out of an information popup. Each answers whether it led somewhere, which closes the popup.
 */

export function openOrFront(panel: PanelRecord): true {
  if (isShown(panel)) bringToFront(panel);
  else ViewMgr.Inst.showResViewWindow(panel);
  return true;
}

export function goMall(section: EShopMenuIndex, seconds?: number): true {
  if (!scrollMall(section, seconds)) openMall(section);
  return true;
}

/** The mall may be a panel of its own or a page of the shop entrance. False when it isn't open. */
export function scrollMall(section: EShopMenuIndex, seconds?: number): boolean {
  const mall = upper.mall.instance;
  const open = [PanelConfigs.mall, PanelConfigs.ShopEntrance].filter(isShown);
  if (!mall || open.length === 0) return false;
  mall.scrollToIndex(section, seconds);
  open.forEach(bringToFront);
  return true;
}

export function openMall(mallType: EShopMenuIndex): void {
  ViewMgr.Inst.showResViewWindow(PanelConfigs.ShopEntrance, null, { entranceType: ShopType.ShopNormal, mallType });
}

export function goPassBook(): true {
  ViewMgr.Inst.showResViewWindow(PanelConfigs.ValuableBookEntrance, null, BookType.GatePass);
  return true;
}

export function goArena(): true {
  void upper.arenaHub.enterArena();
  return true;
}

export function refuse(why: string): false {
  gg.tzUtils.showToast(why);
  return false;
}
