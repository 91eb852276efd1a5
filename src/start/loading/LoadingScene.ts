import { assets, Component, instantiate, type Node, type Prefab, services } from '#engine';
import { type PrefabPath, prefabs } from '#src/framework/loading/prefabs';
import { splitAtBundle } from '#src/framework/loading/resourcePath';
import type { ServerEntry } from '#src/network/messages/requests/userInfo';
import { host } from '#src/platform/host';
import { platform, setPlatform } from '#src/platform/records/current';
import { ttFix, wxFix } from '#src/platform/records/editions';
import type { Platform } from '#src/platform/records/Platform';
import { mpsdk } from '#src/platform/sdk/current';
import type { SdkAccount } from '#src/platform/sdk/Mpsdk';
import { vq_adapter } from '#src/platform/vq_adapter';
import { keepTrying } from '../keepTrying';
import { fillServers, writeServer } from '../servers/serverWindow';
import { callHost } from '../update/callHost';
import { UpdateKind } from '../update/UpdateTips';
import { UpdateResult } from '../update/updateEvents';

/** Where this device stores the server that the player chose last. */
const CHOICE_KEY = 'lastChooseServer';
const NEWER_SERVER = 201;
const RESTART_MS = 500;

/** The first scene: finds out on which server the player plays, loads the game's code and updates native apps. */
export class LoadingScene extends Component {
  static override readonly className: string = 'LoadingScene';
  static override readonly settings: readonly string[] = [
    'enterNode',
    'chooseNode',
    'failNode',
    'loadingNode',
    'openMainScene',
  ];

  /** Shows the chosen server and the button that enters the game. */
  enterNode!: Node;
  /** The list of servers. */
  chooseNode!: Node;
  /** Says that there is no connection; a tap tries again. */
  failNode!: Node;
  loadingNode!: Node;
  openMainScene!: () => void;

  _subPackageNames: readonly string[] = ['scriptBundle', 'mainbundle'];
  _loadindIndex = 0;
  _isUpdateOk = false;
  _serverConfig: readonly ServerEntry[] = [];
  _tempOpenId = '';
  /** Settings of the newer servers, by runtime and server id. */
  _serverPackNames: Readonly<Record<string, Readonly<Record<number, Platform>>>> = {};

  override onLoad(): void {
    this._serverPackNames = { wx: { [NEWER_SERVER]: wxFix }, tt: { [NEWER_SERVER]: ttFix } };
    const buttons = { btnChoose: this.onChoose, btnClose: this.closeChoose, btn_enter: this.onEnter };
    for (const [name, clicked] of Object.entries(buttons)) this.node.descendant(name)?.on('click', clicked, this);
    if (platform.isWeb || vq_adapter.inst.onNative()) this._loadGame();
    else this._startSdk();
  }

  // The server

  /** The settings of the newer servers; undefined on a runtime that has none. */
  private get _edition(): Platform | undefined {
    const runtime = vq_adapter.inst.onWx() ? 'wx' : vq_adapter.inst.onTt() ? 'tt' : '';
    return this._serverPackNames[runtime]?.[NEWER_SERVER];
  }

  private _isNew(id: number | null): boolean {
    return !!this._edition && (id ?? 0) > 1;
  }

  async _startSdk(): Promise<void> {
    this.failNode.active = false;
    const isWx = vq_adapter.inst.onWx();
    const launchOptions = isWx ? (host.wx?.getLaunchOptionsSync?.() ?? null) : null;
    mpsdk.Report.reportEvent(1020, JSON.stringify(launchOptions));
    mpsdk.TDReport.useCustomInit(true);
    const { gameid, gamepath, cpId, cpKey, appId } = platform;
    let started: SdkAccount;
    try {
      started = await (isWx
        ? mpsdk.initForToken(gameid, gamepath, cpId, cpKey, appId, null, launchOptions)
        : mpsdk.init(gameid, gamepath, null));
    } catch (error) {
      mpsdk.Report.reportEvent(1022, error instanceof Error ? String(error) : JSON.stringify(error));
      this.failNode.active = true;
      this.failNode.once('touchEnd', () => this._startSdk(), this);
      return;
    }
    mpsdk.Report.reportEvent(1021);
    const account = mpsdk.Account.getAccount() ?? started;
    mpsdk.Report.reportEvent(1041);
    this._tempOpenId = started.openid;
    this._serverKnown(await this._findServer(account));
  }

  private async _findServer(account: SdkAccount): Promise<number | null> {
    const edition = this._edition;
    if (!edition) return null;
    // Browsers never come here, and their first picture shouldn't wait for the catalogue of all requests.
    const { findServer } = await keepTrying(() => import('./findServer'));
    const { id, servers } = await findServer(account, edition);
    this._serverConfig = servers;
    return id;
  }

  private _serverKnown(id: number | null): void {
    if (this._isNew(id)) setPlatform(this._edition!);
    platform.oldServer = !this._isNew(id);
    platform.chooseServer = id;
    if (this._edition) this.showEnter();
    else this._serverSettled(id);
  }

  private get _chosen(): number | null {
    const stored = services.store.getItem(CHOICE_KEY);
    return stored ? Number(stored) : platform.chooseServer;
  }

  showEnter(): void {
    this.enterNode.active = true;
    this.loadingNode.active = false;
    writeServer(this.enterNode, this._serverConfig, this._chosen);
  }

  onChoose(): void {
    const entries = this._serverConfig.filter(({ realName }) => platform.oldServer || this._isNew(realName));
    fillServers(this.chooseNode, entries, this._chosen, (id) => {
      services.store.setItem(CHOICE_KEY, String(id));
      platform.chooseServer = id;
      this.closeChoose();
    });
  }

  closeChoose(): void {
    this.chooseNode.active = false;
    this.showEnter();
  }

  onEnter(): void {
    this.enterNode.active = false;
    this.loadingNode.active = true;
    const id = this._chosen;
    if (this._isNew(id) && platform !== this._edition) {
      const { oldServer } = platform;
      setPlatform(this._edition!);
      platform.oldServer = oldServer;
    }
    platform.chooseServer = id;
    this._serverSettled(id);
  }

  private _serverSettled(id: number | null): void {
    this._loadGame();
    mpsdk.Report.reportEvent(1042);
    mpsdk.TDReport.cpCoutomInitAfterMpsdkInited(id ? `${this._tempOpenId}_${id}` : this._tempOpenId);
  }

  // The game

  private _loadGame(): void {
    this._loadBundle();
    this._loadUpdateBundle();
  }

  async _loadBundle(): Promise<void> {
    const names = this._subPackageNames;
    while (this._loadindIndex < names.length) {
      const address = this._addressOf(names[this._loadindIndex]!);
      await keepTrying(
        () => assets.loadBundle(address),
        (error) => mpsdk.Report.reportEvent(1024, JSON.stringify(String(error))),
      );
      this._loadindIndex++;
      mpsdk.Report.reportEvent(1023, String(this._loadindIndex), names[this._loadindIndex]);
    }
    this._gotoMainScene();
  }

  private _addressOf(name: string): string {
    if (vq_adapter.inst.onNative()) return `${name}Halvex`;
    const suffix = platform.isWeb || this._isNew(platform.chooseServer) ? 'Halvex' : '';
    return `${host.wx?.env?.USER_DATA_PATH ?? ''}/subpackages/${name}${suffix}`;
  }

  _loadUpdateBundle(): void {
    if (vq_adapter.inst.onNative()) this._askForUpdate();
    else this._updateOver();
  }

  private async _askForUpdate(): Promise<void> {
    try {
      await assets.loadBundle('hotUpdate');
    } catch {
      this._updateOver();
      return;
    }
    callHost('vq_jsbridge_clientready', 'vq_jsbridge_checkupdate', (answer) => {
      if (answer === 'true') this._showFullUpdate();
      else this._showHotUpdate();
    });
  }

  /** Tells the player that the whole app has to be downloaded again, which the host does. */
  private async _showFullUpdate(): Promise<void> {
    const prefab = await loadUpdatePrefab(prefabs.updateTips);
    if (!prefab) {
      this._updateOver();
      return;
    }
    const tips = instantiate(prefab);
    tips.data = { type: UpdateKind.full };
    this.node.addChild(tips);
  }

  private async _showHotUpdate(): Promise<void> {
    const prefab = await loadUpdatePrefab(prefabs.hotUpdateNode);
    if (!prefab) {
      this._updateOver();
      return;
    }
    const update = instantiate(prefab);
    update.once('EVT_HOTUPDATE_OVER', this._onHotUpdate, this);
    this.node.addChild(update);
  }

  private _onHotUpdate(result: UpdateResult): void {
    if (result !== UpdateResult.Success) {
      this._updateOver();
      return;
    }
    services.wall.setTimeout(() => {
      services.audio.stopMusic();
      services.audio.stopEffects();
      host.reload();
    }, RESTART_MS);
  }

  private _updateOver(): void {
    this._isUpdateOk = true;
    this._gotoMainScene();
  }

  _gotoMainScene(): void {
    if (this._isUpdateOk && this._loadindIndex === this._subPackageNames.length && this.isValid) this.openMainScene();
  }
}

async function loadUpdatePrefab(path: PrefabPath): Promise<Prefab | null> {
  const { bundle, panel } = splitAtBundle(path);
  try {
    return (await assets.bundle(bundle)?.load(panel, 'prefab')) ?? null;
  } catch (error) {
    console.error(path, error);
    return null;
  }
}
