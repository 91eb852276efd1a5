import { ProStuck } from '#src/enums/run';
import type { PanelRecord } from '#src/framework/contracts';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { PanelLayerEnum } from '#src/framework/panels/PanelLayerEnum';
import { vq_common } from '#src/platform/vq_common';
import { isUnlocked } from '#src/start/navigation/isUnlocked';
import type { OnShown } from '#src/start/navigation/PanelOpener';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { upper } from '#src/upper/index';
import { BookType, type EShopMenuIndex, From, ShopType } from './menus';

export const isShown = (panel: PanelRecord): boolean => gg.panelRouter.isShow({ panel });

/** Whether a run is on the screen. Players leave it only by its own exit. */
export const isInRun = (): boolean => isShown(gg.gameMgr.getModeGameView());

/**
 * Tells `onShown` of a page that only opens once the server has answered. Without an answer the page isn't there, and
 * the player stays where they are.
 */
export async function arrive(panel: PanelRecord, entering: Promise<void>, onShown?: OnShown): Promise<void> {
  await entering;
  if (isShown(panel)) onShown?.();
}

const RESULT = '结算界面不可跳转';
const fromScreens: Readonly<Partial<Record<From, string>>> = {
  [From.teamEditor]: '编队页面不可跳转',
  [From.drawCardBox]: '此页面不可跳转',
  [From.gameResult]: RESULT,
};

/**
 * Whether an information popup may lead away from the present screen. If not, the player is told why. `leadsOn` is false
 * for a way that only closes the popup.
 */
export function mayLeave(from = From.nomal, leadsOn = true): boolean {
  if (!vq_common.config.getUms_PayOpen()) return refuse('ios暂未开放');
  if (fromScreens[from]) return refuse(fromScreens[from]);
  const { GenrePackage, GuideNew, gameOver, OnePricePack } = PanelConfigs;
  const { towerGameResult, towerRoundResult, worldBossGameOver } = PanelConfigs;
  // After a run, only the result's own way out brings the lobby back.
  if ([towerRoundResult, towerGameResult, gameOver, worldBossGameOver].some(isShown)) return refuse(RESULT);
  if (isShown(GuideNew)) return refuse('请先完成引导');
  const isHeld = leadsOn && (isInRun() || [OnePricePack, GenrePackage].some(isShown));
  return !isHeld || refuse('此界面不可跳转');
}

/**
 * Returns what closes the windows between a panel and the information popup that leads there, since they would cover
 * it. Those below a page stay, and come back with its end. Those that open while the panel loads stay, too: a battle may
 * wait for them.
 */
export function clearWay(panel: PanelRecord): () => void {
  const { CommonChosePlantPopup, commonPlantInfo } = PanelConfigs;
  const { showingPanelList: shown } = gg.panelRouter;
  // A panel that is on the screen already is lifted above its own windows, which would then outlast it.
  const isThere = gg.panelRouter.isSeen({ panel });
  const place = isThere ? shown.lastIndexOf(panel) : shown.length;
  const isAbove = ({ layerZIndex: layer }: PanelRecord, i: number): boolean =>
    layer === panel.layerZIndex ? i > place : layer > panel.layerZIndex;
  const isBetween = (window: PanelRecord, i: number): boolean =>
    window === CommonChosePlantPopup || (isAbove(window, i) && window.layerZIndex < commonPlantInfo.layerZIndex);
  const isInWay = panel.layerZIndex > PanelLayerEnum.UILayer || isThere;
  const windows = isInWay ? shown.filter(isBetween) : [];
  return () => {
    for (const panel of windows) if (gg.panelRouter.isSeen({ panel })) gg.panelRouter.hide({ panel });
  };
}

// Ways out of an information popup. They return true if they led somewhere; the popup then closes.

/** Opens a panel, or brings it back on top if it is open already below others. */
export function openOrFront<D>(panel: PanelRecord<D>, data?: NoInfer<D>, onShown?: OnShown): true {
  const clear = clearWay(panel);
  const shown: OnShown = (error) => {
    if (!error) clear();
    onShown?.(error);
  };
  if (isShown(panel)) {
    clear();
    // Rewards, and plants that are still being revealed, stay above the page that is seen behind them.
    const isPage = panel.layerZIndex <= PanelLayerEnum.UILayer;
    if (!isPage || !gg.panelRouter.isSeen({ panel })) gg.panelRouter.lift({ panel });
    onShown?.();
  } else ViewMgr.Inst.showResViewWindow(panel, shown, data);
  return true;
}

export const goMall = (section: EShopMenuIndex, seconds?: number): true =>
  goShop({ entranceType: ShopType.ShopNormal, mallType: section }, null, seconds);

/** Opens the shop at the requested section, also if the shop is open already. */
export function goShop(
  place: { entranceType: ShopType; mallType?: EShopMenuIndex },
  onShown?: OnShown,
  seconds?: number,
): true {
  if (isShown(PanelConfigs.ShopEntrance)) upper.mall.turnTo(place, seconds);
  return openOrFront(PanelConfigs.ShopEntrance, place, onShown);
}

export function goPassBook(book = BookType.GatePass): true {
  // A hub that lies below another page may show any book, so it is opened again.
  gg.panelRouter.clearCovered({ panel: PanelConfigs.ValuableBookEntrance });
  return openOrFront(PanelConfigs.ValuableBookEntrance, book);
}

export function goRankedRooms(): boolean {
  if (!isUnlocked(ProStuck.PVP)) return false;
  void upper.pvp.enterPVP(true);
  return true;
}

export function refuse(why: string): false {
  gg.tzUtils.showToast(why);
  return false;
}
