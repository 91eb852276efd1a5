import { assets, director, instantiate, type Node, once, type Prefab, reportError, TouchBlocker, use } from '#engine';
import { GAMEMODE } from '#src/enums/run';
import { upper } from '#src/upper/index';
import type { PanelRecord } from '../contracts';
import { gg } from '../gg';
import { needBundle } from '../loading/loadByPath';
import { getPanelBundleName } from '../loading/resourcePath';
import { PanelView } from './BundleConfigs';
import { releaseBundleOf } from './bundleRelease';
import { PanelComponent } from './PanelComponent';
import { PanelConfigs } from './PanelConfigs';
import { PanelLayerEnum } from './PanelLayerEnum';
import { PanelLayers } from './PanelLayers';
import { isNotice, PanelStack } from './PanelStack';
import { PanelStateEnum as State } from './PanelState';
import { pageModes } from './pageModes';
import { destroyVerdicts, hideVerdicts, showVerdicts, type Verdict } from './verdicts';

export interface PanelShow<D = unknown> {
  panel: PanelRecord<D>;
  data?: D;
  onShowed?: (error?: Error) => void;
}

export interface PanelHide {
  panel: PanelRecord;
  data?: unknown;
  onHided?: (error?: Error) => void;
}

/** Data with which a panel can be hidden without the router emitting "backMain". */
export interface MuteBackMain {
  muteEmitBackMain?: boolean;
}

interface Cached {
  readonly panel: PanelRecord;
  node: Node | null;
  prefab: Prefab | null;
  state: State;
  /** Callbacks of `show` and `hide` that may still be due. If the node is destroyed first, `settle` calls them. */
  owed: (() => void)[];
}

/** Hiding one of these never counts as coming back to the lobby. */
const noReturn = [PanelConfigs.GuideNew, PanelConfigs.levelUp, PanelConfigs.mainUiPanel].map((one) => one.prefabPath);

// The names of the router's operations in the log.
const LOAD = '尝试加载面板';
const SHOW = '尝试展示面板';
const HIDE = '尝试隐藏面板';
const DESTROY = '尝试销毁面板';

/** Loads panels, puts them on their layer, covers and uncovers them, and frees what nobody needs any more. */
export class PanelRouter {
  static readonly Tag = 'PanelRouter';

  /** Resolves when the panels above the newest scene panel are closed. */
  sceneIsClear: Promise<void> = Promise.resolve();

  private _enabledLog = true;
  private _layers: PanelLayers | null = null;
  private readonly _cache = new Map<string, Cached>();
  private readonly _stack = new PanelStack();
  private readonly _windowCloseCb = new Map<string, () => void>();
  private _showingPanelList: PanelRecord[] = [];
  /** Panels that `preload` couldn't load. */
  private readonly _missed = new Set<string>();

  /** `rootNode` is the parent of all panel layers. */
  init(rootNode: Node, enableLog: boolean): void {
    this._layers = new PanelLayers(rootNode);
    this._enabledLog = enableLog;
    this._cache.clear();
  }

  init2(rootNode: Node, enableLog: boolean): void {
    this.init(rootNode, enableLog);
  }

  /**
   * Loads a panel that will open soon. False when that has just failed. Later calls don't try again but leave it to
   * `load`: Safari would only remember the failure.
   */
  async preload(record: PanelRecord): Promise<boolean> {
    const path = record.prefabPath;
    if (this._missed.has(path)) return true;
    try {
      await this._fetch(record);
      return true;
    } catch {
      this._missed.add(path);
      return false;
    }
  }

  /** Loads a panel's prefab, again if that failed before; one that is loading or loaded isn't loaded twice. */
  load(record: PanelRecord, done: (error: Error | null) => void): void {
    const known = this._cache.get(record.prefabPath);
    if (known && known.state !== State.LoadFailure) {
      this._log(record.prefabPath, LOAD, '面板已加载成功');
      done(null);
      return;
    }
    this._loadAnew(record).then(
      () => done(null),
      (error) => done(error instanceof Error ? error : new Error(String(error))),
    );
  }

  loadAsync(record: PanelRecord): Promise<void> {
    return new Promise((resolve, reject) => {
      this.load(record, (error) => (error ? reject(error) : resolve()));
    });
  }

  /** Shows a panel that has been loaded. `onClosed` runs once, when it has been hidden again. */
  show<D>(request: PanelShow<D>, onClosed?: () => void): void {
    const { panel } = request;
    const path = panel.prefabPath;
    console.debug('showpanel', path);
    if (onClosed) this._windowCloseCb.set(path, onClosed);
    else this._windowCloseCb.delete(path);
    this._showingPanelList.push(panel);
    upper.chat.checkShowNotice();
    const cached = this._cache.get(path);
    const verdict = showVerdicts[cached?.state ?? 'none'];
    this._judge(path, SHOW, verdict);
    if (verdict.isRefused || !cached) {
      // Nobody will close a panel that isn't there: it must not keep the notice bar hidden.
      if (!cached || cached.state === State.LoadFailure) this._unlist(path);
      request.onShowed?.(new Error('show error'));
      return;
    }
    this._putOn(cached, request);
  }

  showAsync<D>(request: Omit<PanelShow<D>, 'onShowed'>, onClosed?: () => void): Promise<void> {
    return new Promise((resolve, reject) => {
      this.show({ ...request, onShowed: (error) => (error ? reject(error) : resolve()) }, onClosed);
    });
  }

  /** Whether there is a prefab for the panel. */
  has(record: PanelRecord): boolean {
    const { bundle, panel } = getPanelBundleName(record);
    return assets.hasPrefab(`${bundle}/${panel}`);
  }

  isShow({ panel }: { panel: PanelRecord }): boolean {
    return isOpen(this._cache.get(panel.prefabPath));
  }

  /** Whether the panel is open and no page covers it. */
  isSeen({ panel }: { panel: PanelRecord }): boolean {
    return this.isShow({ panel }) && !!this.getPanel(panel)?.activeInTree;
  }

  /** Whether a window lies over the panel that holds the node, but below the tutorial. */
  isUnderWindow(node: Node): boolean {
    return this._stack.isUnderWindow(node);
  }

  /**
   * Closes a page or a popup that another page covers: as it counts as open, it would swallow every later request to
   * show it.
   */
  clearCovered({ panel }: { panel: PanelRecord }): void {
    if (PanelStack.isScene(panel.layerZIndex) || !this.isShow({ panel }) || this.isSeen({ panel })) return;
    const onClosed = this._windowCloseCb.get(panel.prefabPath);
    this._windowCloseCb.delete(panel.prefabPath);
    this.destroy({ panel });
    // `onClosed` waits for the next frame, so that it comes after the panel that needs the place.
    if (onClosed) director.nextFrame(onClosed);
  }

  /** Brings an open panel, which others may cover, back to the top. */
  lift({ panel }: { panel: PanelRecord }): void {
    this._stack.lift(panel);
    gg.eventManager.emit('PanelOnTop');
  }

  /** Keeps touches from all that lies below the panel's place, without a sign. Returns a function that ends this. */
  blockBelow({ layerZIndex }: PanelRecord): () => void {
    const blocker = instantiate({ name: 'blocker', size: [4000, 4000], components: [use(TouchBlocker)] });
    this._layers?.get(layerZIndex).addChild(blocker);
    return () => blocker.destroy();
  }

  hide(request: PanelHide): void {
    const path = request.panel.prefabPath;
    this._unlist(path);
    const cached = this._cache.get(path);
    const verdict = hideVerdicts[cached?.state ?? 'none'];
    this._judge(path, HIDE, verdict);
    if (verdict.isRefused || !cached) {
      request.onHided?.(new Error('hide error'));
      return;
    }
    this._takeOff(cached, request);
  }

  /** Hides those of the panels that are open. */
  hideOpen(...panels: readonly PanelRecord[]): void {
    for (const panel of panels) if (this.isShow({ panel })) this.hide({ panel });
  }

  hideAsync(request: Omit<PanelHide, 'onHided'>): Promise<void> {
    return new Promise((resolve, reject) => {
      this.hide({ ...request, onHided: (error) => (error ? reject(error) : resolve()) });
    });
  }

  /** Ends the panel in whatever state it is and forgets it. */
  destroy({ panel }: { panel: PanelRecord }): void {
    const path = panel.prefabPath;
    const cached = this._cache.get(path);
    this._judge(path, DESTROY, destroyVerdicts[cached?.state ?? 'none']);
    if (!cached) return;
    if (isOpen(cached)) this._stack.uncover(path);
    this._unlist(path);
    this._destroyNode(cached);
    if (cached.prefab && !upper.platform.isNative()) hold(cached.panel, false);
    cached.prefab = null;
    this._cache.delete(path);
    this._log(path, DESTROY, '面板销毁成功');
    settle(cached);
  }

  getPanelState(record: PanelRecord): State | null {
    return this._cache.get(record.prefabPath)?.state ?? null;
  }

  /** The panel's root node. */
  getPanel(record: PanelRecord): Node | null {
    return this._cache.get(record.prefabPath)?.node ?? null;
  }

  getPrefab(record: PanelRecord): Prefab | null {
    return this._cache.get(record.prefabPath)?.prefab ?? null;
  }

  /** Prefab paths of the panels that are shown, oldest record first. */
  getShowPanel(): string[] {
    return [...this._cache.values()].filter((c) => c.state === State.Showed).map((c) => c.panel.prefabPath);
  }

  get showingPanelList(): readonly PanelRecord[] {
    return this._showingPanelList;
  }

  /** The mode of the open pages. */
  get mode(): GAMEMODE {
    return this._stack.mode;
  }

  /**
   * Closes what lies above a new scene panel, one panel a frame, newest first. The tutorial stays, and so does the
   * loading picture, which hides the closing.
   */
  enterSceneCloseAllPanel(keepPath: string): void {
    // What the new scene opens itself meanwhile stays.
    const before = [...this._cache.values()].filter((cached) => isOpen(cached) || cached.state === State.Loading);
    this.sceneIsClear = new Promise((clear) => this._closeForScene(keepPath, before, clear));
  }

  private _closeForScene(keepPath: string, before: readonly Cached[], clear: () => void): void {
    const open = before.findLast((cached) => {
      const path = cached.panel.prefabPath;
      return (
        isOpen(cached) &&
        cached.node?.parent &&
        cached.panel.layerZIndex >= PanelLayerEnum.UILayer &&
        path !== keepPath &&
        path !== PanelConfigs.GuideNew.prefabPath &&
        path !== PanelConfigs.gameLoad.prefabPath
      );
    });
    if (!open) {
      clear();
      return;
    }
    console.debug('EnterScenehidePanel', open.panel.prefabPath);
    this.hide({
      panel: open.panel,
      data: { muteEmitBackMain: true } satisfies MuteBackMain,
      onHided: () => director.nextFrame(() => this._closeForScene(keepPath, before, clear)),
    });
  }

  checkBundleRealse(prefabPath: string): void {
    releaseBundleOf(prefabPath, () => this._cache.keys());
  }

  /** Hides every panel on a higher layer than the given one's. */
  hideAfterZy(node: Node): void {
    const layer = node.parent?.zIndex ?? 0;
    for (const cached of [...this._cache.values()]) {
      if (!isOpen(cached) || (cached.node?.parent?.zIndex ?? 0) <= layer) continue;
      gg.logger.log(PanelRouter.Tag, cached.panel.prefabPath, '指引尝试隐藏面板', '面板已经展示完成');
      this.hide({ panel: cached.panel });
    }
  }

  hasPopPanel(): boolean {
    return this._layers?.hasActive([400, 401, 402, 403]) ?? false;
  }

  private async _loadAnew(record: PanelRecord): Promise<void> {
    const path = record.prefabPath;
    this._log(path, LOAD, '面板还不存在，将开始加载面板');
    const cached: Cached = { panel: record, node: null, prefab: null, state: State.Loading, owed: [] };
    this._cache.set(path, cached);
    const isCurrent = (): boolean => this._cache.get(path) === cached;
    let prefab: Prefab;
    try {
      prefab = await this._fetch(record);
    } catch (error) {
      this._log(path, LOAD, '加载面板失败', error);
      if (isCurrent()) {
        cached.state = State.LoadFailure;
        // Requests to show the panel were refused meanwhile.
        this._unlist(path);
      }
      throw error;
    }
    this._log(path, LOAD, '加载面板成功');
    if (isCurrent()) {
      cached.prefab = prefab;
      cached.state = State.LoadSuccess;
      hold(record, true);
    } else if (this._enabledLog) {
      gg.logger.warn(
        PanelRouter.Tag,
        path,
        LOAD,
        '当前已经找不到面板记录，可能面板加载过程中触发销毁，导致加载结束后找不到对应面板记录',
      );
    }
  }

  private async _fetch(record: PanelRecord): Promise<Prefab> {
    const { bundle, panel } = getPanelBundleName(record);
    return (await needBundle(bundle)).load(panel, 'prefab');
  }

  private _putOn<D>(cached: Cached, request: PanelShow<D>): void {
    const { panel } = request;
    if (!cached.node?.isValid) {
      if (!this._layers || !cached.prefab) throw new Error(`${panel.prefabPath} can't be shown yet`);
      cached.node = cached.prefab.instantiate();
      cached.node.setPosition(0, 0);
      cached.node.active = false;
      this._layers.get(panel.layerZIndex).addChild(cached.node);
    }
    const node = cached.node;
    cached.state = State.Showing;
    node.active = true;
    const answer = once(() => {
      if (cached.state === State.Showing && cached.node === node) {
        cached.state = State.Showed;
        this._log(panel.prefabPath, SHOW, '面板已经展示完成');
        // Before the answer, since that may open further panels, which belong on top.
        this._stack.push(panel, node);
        if (pageModes.has(panel.prefabPath)) gg.gameMgr.setGameMode(this.mode);
        request.onShowed?.();
        if (cached.state !== State.Showed) return;
        if (PanelStack.isScene(panel.layerZIndex)) this.enterSceneCloseAllPanel(panel.prefabPath);
        this._stack.cover(panel);
        gg.eventManager.emit('PanelOnTop');
      } else request.onShowed?.();
    });
    const component = node.getComponent(PanelComponent);
    if (component) {
      const showing: unknown = component.show({ data: request.data, onShowed: answer });
      // A panel that breaks before it has answered closes: its callers may have blocked the screen until it shows.
      const broken = (error: unknown): void => {
        reportError(error, `${panel.prefabPath} is shown`);
        if (cached.state === State.Showing && cached.node === node) this.hide({ panel });
      };
      if (showing instanceof Promise) showing.catch(broken);
    } else answer();
    // A panel may have closed itself inside `show`.
    if (cached.node === node) cached.owed.push(answer);
    else answer();
  }

  private _takeOff(cached: Cached, request: PanelHide): void {
    const path = request.panel.prefabPath;
    const node = cached.node;
    // The result of a run may already lie above the page that closes, and keeps the mode of the run.
    const leadsBack = pageModes.has(path) && !this.isShow({ panel: PanelConfigs.gameOver });
    this._stack.uncover(path);
    if (cached.state === State.Hided) {
      request.onHided?.();
      return;
    }
    cached.state = State.Hiding;
    const answer = once(() => {
      if (cached.state === State.Hiding && cached.node === node) this._hidden(cached, node, request, leadsBack);
      else request.onHided?.();
    });
    // Without a node there is nobody to ask.
    const panel = node?.isValid && node.getComponent(PanelComponent);
    cached.owed.push(answer);
    if (panel) panel.hide({ data: request.data, onHided: answer });
    else answer();
  }

  private _hidden(cached: Cached, node: Node | null, request: PanelHide, leadsBack: boolean): void {
    const path = request.panel.prefabPath;
    console.debug(PanelRouter.Tag, path, HIDE, '面板隐藏成功');
    // Taken now, since the panel may be opened again, with a callback of its own, from inside the next call.
    const onClosed = this._windowCloseCb.get(path);
    this._windowCloseCb.delete(path);
    cached.state = State.Hided;
    if (node?.isValid) node.active = false;
    request.onHided?.();
    if (cached.state === State.Hided && this._cache.get(path) === cached) {
      if (this._isKept(request.panel)) {
        this._destroyNode(cached);
        settle(cached);
      } else {
        this.destroy({ panel: request.panel });
        this.checkBundleRealse(path);
      }
    }
    if (request.panel.isNeedOrder) gg.eventManager.emit('OrderWinHide');
    if (leadsBack) gg.gameMgr.setGameMode(this.mode);
    this._checkBackMain(path, request.data as MuteBackMain | undefined);
    onClosed?.();
  }

  private _isKept(panel: PanelRecord): boolean {
    if (!panel.prefabPath.includes(PanelView.CachView) && !panel.isCach) return false;
    const always = [PanelConfigs.adventure.prefabPath, PanelConfigs.drawCard.prefabPath];
    return !upper.platform.isWeakDevice() || always.includes(panel.prefabPath);
  }

  private _checkBackMain(hiddenPath: string, data: MuteBackMain | undefined): void {
    const open = [...this._cache.values()].filter(
      ({ panel, state }) => (state === State.Showed || state === State.Loading) && !isNotice(panel.prefabPath),
    );
    const onlyLobby = open.length === 1 && open[0]!.panel.prefabPath === PanelConfigs.mainUiPanel.prefabPath;
    if (!onlyLobby || isNotice(hiddenPath) || noReturn.includes(hiddenPath)) return;
    gg.gameMgr.setGameMode(GAMEMODE.main);
    if (!data?.muteEmitBackMain) gg.eventManager.emit('backMain');
  }

  private _destroyNode(cached: Cached): void {
    const node = cached.node;
    cached.node = null;
    if (!node?.isValid) return;
    for (const target of [node.getComponent(PanelComponent), node]) {
      if (!target) continue;
      gg.eventManager.offTarget(target);
      upper.platform.offPlatformEvents(target);
    }
    node.destroy();
  }

  private _unlist(path: string): void {
    const left = this._showingPanelList.filter((record) => record.prefabPath !== path);
    if (left.length === this._showingPanelList.length) return;
    this._showingPanelList = left;
    upper.chat.checkShowNotice();
  }

  private _log(path: string, operation: string, ...message: unknown[]): void {
    if (this._enabledLog) gg.logger.log(PanelRouter.Tag, path, operation, ...message);
  }

  private _judge(path: string, operation: string, { level, text }: Verdict): void {
    if (this._enabledLog) gg.logger[level](PanelRouter.Tag, path, operation, text);
  }
}

const isOpen = (cached: Cached | undefined): boolean =>
  cached?.state === State.Showing || cached?.state === State.Showed;

/** Calls the callbacks that a closed panel may still owe, in the next frame, when the closing is through. */
function settle(cached: Cached): void {
  for (const answer of cached.owed.splice(0)) director.nextFrame(answer);
}

/** Holds a panel's prefab or lets go of it. A held prefab stays when the other assets of its bundle are freed. */
function hold(record: PanelRecord, keep: boolean): void {
  const { bundle, panel } = getPanelBundleName(record);
  if (keep) assets.bundle(bundle)?.hold(panel, 'prefab');
  else assets.bundle(bundle)?.letGo(panel, 'prefab');
}
