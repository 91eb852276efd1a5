import { type ClickEvent, instantiate, type Node, type Prefab } from '#engine';
import type { PanelRecord } from '#src/framework/contracts';
import { changeOpacity } from '#src/framework/effects/moves';
import { gg } from '#src/framework/gg';
import { loadBundleConfig } from '#src/framework/loading/loadByPath';
import { type HideRequest, PanelComponent, type ShowRequest } from '#src/framework/panels/PanelComponent';
import { tellLoadFailure } from '#src/start/loadForSure';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { CustomList } from '../widgets/CustomList';
import { PopupPanel } from './PopupPanel';
import { showTab } from './showTab';

/** Seconds that a page may load before the player is told to wait. */
const PATIENCE = 0.6;

/** A page of the hub, with its tab. */
export interface HubPage<Id> {
  id: Id;
  /** The panel whose prefab is the page. The hub shows it inside itself. */
  panel: PanelRecord;
  caption: string;
  /** False: there is no tab, and the page is only reached by its id. */
  hasTab?: false;
  /** A picture on the tab. */
  icon?: string;
  /** Marks the tab of a page that is there for some days only, among pages that stay. */
  isLimited?: boolean;
  /** Whether there is a tab; asked when the tabs are built. */
  when?: () => boolean;
  /** Why the page is still locked, or nothing. Its tab is there all the same. */
  refuse?: () => string | undefined;
  red?: () => boolean;
  /** Returns the data that the page's panel is shown with. */
  data?: () => unknown;
}

/**
 * A panel with tabs, which `pages` lists. The prefab has `hubTabs` and `hubPages` from the kit. `fill` calls `openTabs`.
 * Pages are loaded at their first visit and live until the panel closes. A full-screen hub fades in and out: it has no
 * "content" that could grow.
 */
export abstract class PageHub<Id extends string | number, Data = unknown> extends PopupPanel<Data> {
  static override readonly className: string = 'PageHub';

  /** All pages of the hub, in the order of their tabs. */
  protected abstract readonly pages: readonly HubPage<Id>[];
  /** Whether a page that is visited again is shown anew, or just as it was left. */
  protected readonly refreshes: boolean = true;

  private _tabs: readonly HubPage<Id>[] = [];
  private readonly _nodes = new Map<Id, Node>();
  /** The tab that was chosen last; its page may still be on its way. */
  private _chosen: Id | null = null;
  private _current: Id | null = null;

  /** The page that is seen. */
  get current(): Id | null {
    return this._current;
  }

  override show(request: ShowRequest<Data>): void {
    gg.eventManager.on('OnUpdateRedPot', this.drawTabs, this);
    super.show(request);
  }

  private get _listed(): HubPage<Id>[] {
    return this.pages.filter(({ when }) => when?.() ?? true);
  }

  /**
   * Builds the tabs anew and goes to the page `first`, or to the first tab when there is no such page. Without `first`,
   * players stay on the page that they have chosen.
   */
  protected async openTabs(first: Id | null = this._chosen): Promise<void> {
    this._tabs = this._listed;
    for (const id of [...this._nodes.keys()]) if (!this._tabs.some((tab) => tab.id === id)) this.drop(id);
    const wanted = this._tabs.find(({ id }) => id === first) ?? this._tabs.find(hasTab);
    this._chosen = null;
    // The caller has already checked that the page isn't locked.
    if (wanted) await this._goTo(wanted);
    else this.drawTabs();
  }

  /**
   * Builds the tabs anew if other pages are listed once `loading` is done. Players who were led to the page `wish` go
   * there if it has come, unless they have chosen another meanwhile. False when the panel has closed meanwhile.
   */
  protected async renewTabs(loading: Promise<unknown>, wish?: Id): Promise<boolean> {
    const shown = this._chosen;
    await loading;
    if (!this.isValid || this.isClosing) return false;
    const known = this._tabs.map(({ id }) => id);
    const listed = this._listed.map(({ id }) => id);
    // Nothing is chosen if the page that was to come first couldn't be loaded.
    const isElsewhere = this._chosen !== null && this._chosen !== shown;
    const come = isElsewhere ? undefined : listed.find((id) => id === wish && !known.includes(id));
    if (listed.join() !== known.join()) void this.openTabs(come);
    return true;
  }

  /** Called when a page has come to the front, to update titles, countdowns and lessons that go with it. */
  protected turned(_id: Id): void {}

  async _onBtTab({ target }: ClickEvent): Promise<void> {
    const page = this.getJs(target)?.getData<HubPage<Id>>();
    if (!page || page.id === this._chosen) return;
    const refusal = page.refuse?.();
    if (refusal) gg.tzUtils.showToast(refusal);
    else await this._goTo(page);
  }

  /** Resolves when the page is shown or couldn't be loaded. The caller has already checked that it isn't locked. */
  protected async choose(id: Id): Promise<void> {
    const page = this._tabs.find((one) => one.id === id);
    if (page && id !== this._chosen) await this._goTo(page);
  }

  private async _goTo(page: HubPage<Id>): Promise<void> {
    const { id } = page;
    this._chosen = id;
    this.drawTabs();
    let failure: unknown;
    const lost = (error: unknown): void => {
      failure = error;
    };
    const prefab = this._nodes.has(id) ? null : await this._load(page.panel, lost);
    // What arrives late is dropped: the panel has closed, or another tab was chosen meanwhile.
    if (!this.isValid || this.isClosing || this._chosen !== id) return;
    this._endWait();
    if (prefab && !this._nodes.has(id)) this._nodes.set(id, pageOf(page.panel, prefab));
    if (this._nodes.has(id)) this._turn(page);
    else {
      // The tab no longer counts as chosen, so that the next tap on it tries again.
      this._chosen = this._current;
      const last = this._current !== null && this._nodes.get(this._current);
      if (last) last.active = true;
      this.drawTabs();
      tellLoadFailure(page.panel.prefabPath, failure);
    }
  }

  private async _load({ prefabPath }: PanelRecord, lost: (error: unknown) => void): Promise<Prefab | null> {
    // As long as the hub is open, its pages' pictures stay.
    ViewMgr.Inst.addCachePanel(prefabPath);
    this.scheduleOnce(this._tellWait, PATIENCE);
    return this.loadPage(prefabPath, lost);
  }

  /** Says that the page is still loading. Meanwhile the hub can be closed, and other tabs chosen. */
  private _tellWait(): void {
    for (const page of this._nodes.values()) page.active = false;
    this.$('_waiting')!.active = true;
  }

  private _endWait(): void {
    this.unschedule(this._tellWait);
    this.$('_waiting')!.active = false;
  }

  /** Loads a page's prefab. Null when that fails; `lost` gets the error. */
  protected loadPage(prefabPath: string, lost: (error: unknown) => void): Promise<Prefab | null> {
    return loadBundleConfig(prefabPath, 'prefab', lost);
  }

  private _turn({ data, id }: HubPage<Id>): void {
    const node = this._nodes.get(id)!;
    const isNew = !node.parent;
    this._current = id;
    for (const other of this._nodes.values()) other.active = other === node;
    if (isNew) this.$('_pages')!.addChild(node);
    if (isNew || this.refreshes) node.getComponent(PanelComponent)?.show({ data: data?.() ?? null, onShowed() {} });
    changeOpacity(node);
    this.turned(id);
  }

  /** Shows which tab is chosen, and a red point on those behind which something waits. */
  protected drawTabs(): void {
    this.$('_tabs', CustomList)!.setList(this._tabs.filter(hasTab), (cell, page) => {
      const { caption, icon, id, isLimited, red, refuse } = page;
      showTab(cell!, { caption, icon, isLimited, isChosen: id === this._chosen, isRed: !refuse?.() && red?.() });
    });
  }

  /** Forgets a page; its next visit loads it again. */
  protected drop(id: Id): void {
    this._nodes.get(id)?.destroy();
    this._nodes.delete(id);
    if (this._current === id) this._current = null;
  }

  override hide(request: HideRequest): void {
    gg.eventManager.off('OnUpdateRedPot', this.drawTabs, this);
    this._clear();
    super.hide(request);
  }

  override onDestroy(): void {
    this._clear();
    super.onDestroy();
  }

  private _clear(): void {
    for (const id of [...this._nodes.keys()]) this.drop(id);
    for (const { panel } of this.pages) ViewMgr.Inst.removeCachePanel(panel.prefabPath);
    this._tabs = [];
    this._chosen = null;
  }
}

/** The page's node, named after its prefab. */
function pageOf({ prefabPath }: PanelRecord, prefab: Prefab): Node {
  const node = instantiate(prefab);
  node.name = prefabPath.split('/').at(-1)!;
  return node;
}

const hasTab = (page: HubPage<unknown>): boolean => page.hasTab !== false;
