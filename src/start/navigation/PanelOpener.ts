import { guarded, once, services } from '#engine';
import type { PanelRecord } from '#src/framework/contracts';
import { bringToFront } from '#src/framework/feedback/bringToFront';
import { gg } from '#src/framework/gg';
import { getPanelBundleName } from '#src/framework/loading/resourcePath';
import { ReportDef } from '#src/framework/logger/ReportDef';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { PanelLayerEnum } from '#src/framework/panels/PanelLayerEnum';
import { isNotice } from '#src/framework/panels/PanelStack';
import { PanelStateEnum } from '#src/framework/panels/PanelState';
import { pageModes } from '#src/framework/panels/pageModes';
import { vq_common } from '#src/platform/vq_common';
import { loadForSure, tellLoadFailure } from '../loadForSure';
import { rememberContent } from '../packages/downloads';
import { SubPkgMgr } from '../packages/SubPkgMgr';
import { type Order, PopupQueue } from './PopupQueue';
import { SlowOpenings } from './SlowOpenings';

/** Called when a panel shows. Gets an error if the panel couldn't be opened, or if it was already open. */
export type OnShown = ((error?: Error) => void) | null;

const upStates: readonly unknown[] = [PanelStateEnum.Loading, PanelStateEnum.Showing, PanelStateEnum.Showed];

/** Opens panels: loads what they need, keeps the player informed, and lets popups wait for each other. */
export abstract class PanelOpener {
  private readonly _openings = new Map<string, number>();
  private readonly _slow = new SlowOpenings();
  private readonly _queue = new PopupQueue(
    (order) => this._showPanel(order),
    (panel) => this._isUp(panel) || gg.panelRouter.getPanelState(panel) === PanelStateEnum.Hiding,
  );
  private readonly _panelViewsCache: string[] = [];

  constructor() {
    gg.eventManager.on('OrderWinHide', () => this._queue.checkOrderPop(), this);
    gg.eventManager.on('PanelOnTop', () => this._bringRewards(), this);
  }

  /**
   * Opens a panel. `onShown` runs once, even if loading fails. Popups with `isNeedOrder` wait their turn unless
   * `useOrder` is off.
   */
  showResViewWindow<D>(
    panel: PanelRecord<D>,
    onShown?: OnShown,
    data?: NoInfer<D>,
    useOrder = true,
    onClosed?: (() => void) | null,
  ): void {
    // Covered rewards aren't closed, but come back on top: only the player may close them and so run their `onClosed`.
    if (!isRewards(panel)) gg.panelRouter.clearCovered({ panel });
    const order: Order = { panel, onShowEd: onShown, data, onCloseCb: onClosed };
    if (this._mustWait(panel, useOrder)) this.pushToOrderList(order);
    else this._showPanel(order);
    this.onPanelAsked();
  }

  /** Prefab paths of panels that have been asked for and aren't there yet. */
  get opening(): string[] {
    return [...this._openings.keys()];
  }

  /** Prefab paths of the panels that are open or asked for, but for notices, which come and go by themselves. */
  get present(): string[] {
    return [...gg.panelRouter.getShowPanel(), ...this.opening].filter((path) => !isNotice(path));
  }

  /** Prefab paths of panels whose bundles have to stay. */
  get panelViewsCache(): readonly string[] {
    return this._panelViewsCache;
  }

  addCachePanel(prefabPath: string): void {
    if (!this._panelViewsCache.includes(prefabPath)) this._panelViewsCache.push(prefabPath);
  }

  removeCachePanel(prefabPath: string): void {
    const at = this._panelViewsCache.indexOf(prefabPath);
    if (at < 0) return;
    this._panelViewsCache.splice(at, 1);
    gg.panelRouter.checkBundleRealse(prefabPath);
  }

  /** Called for every panel that is asked for: the lobby's idle hints go then. */
  protected abstract onPanelAsked(): void;

  private _mustWait(panel: PanelRecord, useOrder: boolean): boolean {
    if (!panel.isNeedOrder) return false;
    // Rewards are credited when their popup shows, so a second one has to wait for the first in any case.
    return useOrder || (isRewards(panel) && (this._isUp(panel) || this._queue.has(panel)));
  }

  private pushToOrderList(order: Order): void {
    const isThere = this._queue.has(order.panel) || this._isUp(order.panel);
    if (!isThere || isRewards(order.panel)) this._queue.push(order);
    this._bringRewards();
  }

  /**
   * Shows waiting rewards if the popup for which they wait is covered by a page, since they are only credited when
   * their own popup shows: earlier rewards come back on top, and any other covered popup is overtaken.
   */
  private _bringRewards(): void {
    const panel = PanelConfigs.commonGotTips;
    if (!this._queue.has(panel)) return;
    const { current } = this._queue;
    if (isCovered(panel)) gg.panelRouter.lift({ panel });
    else if (current && isCovered(current)) this._queue.checkOrderPop();
  }

  private _isUp(panel: PanelRecord): boolean {
    return this._openings.has(panel.prefabPath) || upStates.includes(gg.panelRouter.getPanelState(panel));
  }

  /** If the panel can't be loaded, or fails as it opens, its callbacks run all the same and the queue goes on. */
  private _showPanel({ panel, data, onShowEd, onCloseCb }: Order): void {
    const path = panel.prefabPath;
    const begin = services.wall.now();
    vq_common.platform.reportEvent(ReportDef.start_open_panel, path, String(vq_common.servertime.loginPass));
    this._count(path, 1);
    const isHelp = path === PanelConfigs.nomalTipWIndow.prefabPath;
    const endWatch = this._slow.watch(panel, isHelp ? null : (...help) => this._offerReset(...help));
    // Until the rewards are there, the page below still offers what they were paid for.
    const unblock = isRewards(panel) ? gg.panelRouter.blockBelow(panel) : null;
    const end = once((error?: Error) => {
      unblock?.();
      this._count(path, -1);
      const isThere = gg.panelRouter.isShow({ panel });
      guarded(`${path} is shown`, () => onShowEd?.(error));
      endWatch();
      const spent = String(services.wall.now() - begin);
      vq_common.platform.reportEvent(ReportDef.end_open_panel, path, spent);
      if (!isThere) this._queue.goOn();
    });
    const drop = (error: Error): void => {
      end(error);
      guarded(`${path} is closed`, () => onCloseCb?.());
    };
    const fail = (error: unknown): void => {
      if (gg.panelRouter.has(panel)) tellLoadFailure(path, error);
      else gg.tzUtils.showToast('敬请期待');
      drop(error instanceof Error ? error : new Error(String(error)));
    };
    const isFromLobby = isLobbyOpen();
    SubPkgMgr.Inst.checkSub(getPanelBundleName(panel).bundle, async () => {
      try {
        // Rewards are lost unless their popup shows.
        await (isRewards(panel) ? loadForSure(panel) : gg.panelRouter.loadAsync(panel));
      } catch (error) {
        fail(error);
        return;
      }
      if (disturbs(panel) && ((isFromLobby && !isLobbyOpen()) || isInMatch())) {
        drop(new Error(`${path} comes too late`));
        return;
      }
      try {
        gg.panelRouter.show({ panel, data, onShowed: end }, onCloseCb ?? undefined);
      } catch (error) {
        // A panel that has failed while opening would only be in the way.
        gg.panelRouter.destroy({ panel });
        fail(error);
        this._queue.goOn();
      }
    });
  }

  private _count(path: string, by: number): void {
    const count = (this._openings.get(path) ?? 0) + by;
    if (count > 0) this._openings.set(path, count);
    else this._openings.delete(path);
  }

  private _offerReset(goOn: () => void, until: Promise<void>): void {
    const { nomalTipWIndow } = PanelConfigs;
    if (this._isUp(nomalTipWIndow)) {
      goOn();
      return;
    }
    const text = { content: '网络差或资源加载失败,是否清理缓存并重新进入游戏?', rightStr: '清理' };
    const data = { text, leftShow: false, fnNo: resetDownloads, fnClose: goOn, until };
    this.showResViewWindow(nomalTipWIndow, () => bringToFront(nomalTipWIndow), data);
  }
}

/** Pages above the lobby leave it open, battles don't. */
const isLobbyOpen = (): boolean => gg.panelRouter.isShow({ panel: PanelConfigs.mainUiPanel });

const searches = [PanelConfigs.MateGame1v1, PanelConfigs.pvpMatch].map(({ prefabPath }) => prefabPath);

/** Whether the panel would hide a battle over which it opens, change its mode, or find a match that replaces it. */
const disturbs = ({ layerZIndex, prefabPath }: PanelRecord): boolean =>
  layerZIndex === PanelLayerEnum.UILayer || pageModes.has(prefabPath) || searches.includes(prefabPath);

/**
 * Whether the player is in a match, or on the way into it. Matches begin by themselves, so pages for which the player
 * has asked may still be loading.
 */
function isInMatch(): boolean {
  const { isComputed, isPaidBefore, panel } = gg.gameMgr.rules();
  return !!isComputed && !!isPaidBefore && (gg.gameMgr.isEntering || gg.panelRouter.isShow({ panel }));
}

const isCovered = (panel: PanelRecord): boolean =>
  gg.panelRouter.isShow({ panel }) && !gg.panelRouter.isSeen({ panel });

const isRewards = (panel: PanelRecord): boolean => panel.prefabPath === PanelConfigs.commonGotTips.prefabPath;

/** Deletes everything downloaded and leaves the game. */
function resetDownloads(): void {
  vq_common.platform.delHistoryRes(() => {
    rememberContent();
    vq_common.platform.exit();
  });
}
