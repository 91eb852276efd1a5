import { Label, ProgressBar, services } from '#engine';
import { eSceneType } from '#src/enums/GameConfigs';
import { FIRST_FIGHT_SEEN, GUIDETYPE } from '#src/enums/GUIDETYPE';
import { AudioMgr } from '#src/framework/audio/AudioMgr';
import type { PanelRecord } from '#src/framework/contracts';
import { EventMgr } from '#src/framework/events/EventMgr';
import { preloadToasts } from '#src/framework/feedback/toasts';
import { gg } from '#src/framework/gg';
import { AssetLoader } from '#src/framework/loading/AssetLoader';
import { ReportDef } from '#src/framework/logger/ReportDef';
import { BundleConfigs, BundleType } from '#src/framework/panels/BundleConfigs';
import type { HideRequest, ShowRequest } from '#src/framework/panels/PanelComponent';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { GameSettingModule } from '#src/framework/storage/GameSetting';
import { platform } from '#src/platform/records/current';
import { vq_adapter } from '#src/platform/vq_adapter';
import { vq_common } from '#src/platform/vq_common';
import { RuneMgr } from '#src/player/runes/RuneMgr';
import { setText } from '#src/ui/kit/fill';
import { upper } from '#src/upper/index';
import { ChatMgr } from '../chat/ChatMgr';
import { keepTrying } from '../keepTrying';
import { loadForSure, tellLoadFailure } from '../loadForSure';
import { LoginProcessMgr } from '../login/LoginProcessMgr';
import { showForSure } from '../login/showForSure';
import { ViewMgr } from '../navigation/ViewMgr';
import { clearOldDownloads } from '../packages/downloads';
import { SubPkgMgr } from '../packages/SubPkgMgr';
import { callHost } from '../update/callHost';
import { BootLogin } from './BootLogin';
import { BootProgress } from './BootProgress';
import { reportLoginTime } from './reportLoginTime';
import { showFristGame } from './showFristGame';

/** A picture of the lobby. Fetching it brings its whole sheet, with pictures that the first screens don't need. */
const LOBBY_PICTURE = 'resMainUI/textures/button/btnDispatch';

/** Small bundles, loaded early: at the end they would hold up the lobby's pictures. */
const { plantSkin, ResPlantBigSp, resIconBigPlant, ResUnCash17 } = BundleConfigs;
const neededLater = [plantSkin, ResPlantBigSp, resIconBigPlant, ResUnCash17];

/** Seconds until the player is told why nothing happens. */
const LONG_WAIT = 5;

/** What the boot panel opens at its end. */
interface Launcher {
  panel: PanelRecord;
  Bundle: string;
  BundleType: BundleType;
}

const lobby: Launcher = {
  panel: PanelConfigs.mainUiPanel,
  Bundle: BundleConfigs.MainUI,
  BundleType: BundleType.remote,
};
const firstFight: Launcher = {
  panel: PanelConfigs.pitayaAndGtgGet,
  Bundle: BundleConfigs.resFirstLoad,
  BundleType: BundleType.remote,
};

/** Loads what the game needs first, while the login runs beside it, and then opens the lobby or the first fight. */
export class BootPanelPrefab extends BootLogin {
  static override readonly className: string = 'BootPanelPrefab';

  isBegin = false;
  isEnter = false;
  loadOver = false;
  luncherData: Launcher = lobby;
  _startT = 0;
  private _progress!: BootProgress;

  override show({ onShowed }: ShowRequest): void {
    onShowed();
    this._initGame();
    this.schedule(this._sayThatItTakesLong, LONG_WAIT);
    reportLoginTime(this);
    vq_common.mpsdk.reportEventOnce(ReportDef.ver2_0_10Port1, platform.version);
  }

  override hide({ onHided }: HideRequest): void {
    this.unscheduleAll();
    onHided();
  }

  override start(): void {
    super.start();
    this._initShow();
    this._addEvent();
    gg.eventManager.on('BootAniOver', this.loadMainViewLtChatpter2, this);
  }

  override onDestroy(): void {
    super.onDestroy();
    EventMgr.Inst.offAllCaller(this);
  }

  private _initGame(): void {
    gg.audioMgr = AudioMgr.Inst;
    GameSettingModule.initSettingConfig();
    AudioMgr.Inst.initBgm();
    ChatMgr.inst.init();
    gg.userMgr.newUserReport(ReportDef.newUserReport1, platform.version);
    this._startT = services.wall.now();
    const { loadingPro } = this;
    this._progress = new BootProgress(
      loadingPro.need('progress').needComponent(ProgressBar),
      loadingPro.descendant('progressLabel')!.needComponent(Label),
    );
    this._progress.to(0.1);
    clearOldDownloads(() => this.onNext());
  }

  // Stages

  async onNext(): Promise<void> {
    this.luncherData = gg.storage.getItem(FIRST_FIGHT_SEEN) ? lobby : firstFight;
    this._progress.to(0.2);
    // The lobby is fetched now: nearly every player goes there, and the login leaves the network idle.
    gg.panelRouter.preload(PanelConfigs.mainUiPanel);
    void services.pictures.bring([LOBBY_PICTURE]);
    for (const name of neededLater) SubPkgMgr.Inst.preLoadSub(name);
    await this._loadBundle(BundleConfigs.ResComm);
    await this._loadBundle(BundleConfigs.ResPreLoad);
    this._progress.to(0.4);
    this._report(ReportDef.LoadStep1);
    await this._loadBundle(BundleConfigs.resFirstLoad, BundleType.wxsub);
    // The messages about a lost network are loaded now, since they couldn't be fetched without the network.
    preloadToasts();
    gg.panelRouter.preload(PanelConfigs.nomalTipWIndow);
    this._progress.to(0.5);
    this._report(ReportDef.LoadStep2);
    if (this.luncherData === lobby) await this._loadBundle(BundleConfigs.MainUI);
    if (!this.isValid) return;
    this._progress.to(0.55);
    if (LoginProcessMgr.Inst.loginServerOver) this.afterDataOver();
    else EventMgr.Inst.once('NET_DATAOK', this, this.afterDataOver);
  }

  private _sayThatItTakesLong(): void {
    // No message while a popup is open, which tells more, or on a login screen, which waits for the player.
    const isWaiting = gg.panelRouter.getShowPanel().length === 1 && this.loadingPro.active;
    if (isWaiting) this._write('网络不太通畅，正在努力连接服务器…');
  }

  private _write(caption: string): void {
    setText(this.loadingPro.child('caption'), caption);
  }

  private async _loadBundle(name: string, type = BundleType.remote): Promise<void> {
    await keepTrying(
      () => AssetLoader.loadBundle(name, type),
      (error) => tellLoadFailure(name, error),
    );
    SubPkgMgr.Inst.addLoaded(name);
  }

  afterDataOver(): void {
    this.unschedule(this._sayThatItTakesLong);
    this._write('花园就在眼前…');
    // Players with a record go to the lobby, also on a new device.
    gg.panelRouter.preload(gg.userMgr.isNew ? this.luncherData.panel : lobby.panel);
    this._report(ReportDef.LoadStep3);
    this._report(ReportDef.LoadStep4);
    this.onEnterGame();
  }

  onEnterGame(): void {
    if (this.isBegin) return;
    this.isBegin = true;
    void this.LoadMainView();
  }

  async LoadMainView(): Promise<void> {
    if (!gg.userMgr.isNew) {
      this._progress.to(0.75);
      this.luncherData = lobby;
      gg.storage.setItem(FIRST_FIGHT_SEEN, 'true');
    }
    await new Promise<void>((ready) => SubPkgMgr.Inst.checkSub(this.luncherData.Bundle, ready));
    if (!this.isValid) return;
    this._progress.to(0.95);
    this._report(ReportDef.LoadStep7);
    await this._checkProtocol();
    await this._checkResumeGame();
    this._loadMore();
  }

  private _loadMore(): void {
    const packages = SubPkgMgr.Inst;
    if (this.luncherData === firstFight) {
      this._loaded();
      packages.preFristView();
      packages.preLoadSub(BundleConfigs.resIconBigPlant);
      return;
    }
    for (const name of [BundleConfigs.ResUnCash10, BundleConfigs.ResUnCash11, BundleConfigs.ResUnCash17]) {
      void packages.loadSub(name);
    }
    packages.preLoadSub(BundleConfigs.resGameView, () => {
      if (gg.userMgr.hasGuide(GUIDETYPE.NEWUSER)) {
        packages.preLoadSub(BundleConfigs.plantSkin);
        packages.preLoadSub(BundleConfigs.ResPlantBigSp);
        packages.preLoadSub(BundleConfigs.resIconBigPlant);
      }
      this._loaded();
    });
  }

  private _loaded(): void {
    if (!this.isValid) return;
    this.loadOver = true;
    this._progress.to(1, () => this._enterGame());
  }

  // Gates

  /** Waits for the player's consent to the agreements, which QQ and Huawei want before the game. */
  private async _checkProtocol(): Promise<void> {
    const isAsked = vq_adapter.inst.onQQ() || vq_adapter.inst.onHuaWei();
    if (!isAsked || gg.storage.getItem('SHOW_PROTOCOL')) return;
    this._progress.to(0.99);
    await new Promise<void>((closed) => {
      void showForSure(PanelConfigs.ProtocolPanel, { isFirst: true }, undefined, closed);
    });
    gg.storage.setItem('SHOW_PROTOCOL', 'true');
  }

  /** After a logout the player is asked whether to enter the game again. */
  private async _checkResumeGame(): Promise<void> {
    if (!gg.storage.getItem('LOGOUT')) return;
    this._progress.to(0.99);
    gg.storage.removeItem('LOGOUT');
    const leave = (): void => vq_common.platform.exit();
    const text = { content: '是否进入游戏？', leftStr: '重新登录', rightStr: '退出游戏' };
    await new Promise<void>((resume) => {
      const data = { text, rightShow: true, fn: resume, fnNo: leave, fnClose: leave };
      // If the question can't be shown, the game goes on without an answer.
      const shown = (error?: Error): void => (error ? resume() : undefined);
      ViewMgr.Inst.showResViewWindow(PanelConfigs.nomalTipWIndow, shown, data);
    });
  }

  // Into the game

  private _enterGame(): void {
    if (!this.loadOver || this.isEnter) return;
    this.isBegin = false;
    gg.eventManager.emit('BootAniOver');
  }

  loadMainViewLtChatpter2(): void {
    if (this.isEnter) return;
    this.isEnter = true;
    const { cultivate, dispatch, recharge, tasks } = upper;
    const { cardProficientRewardStateMap, cardProficientMap } = gg.userMgr.getServerData();
    dispatch.getDispathNewConfig();
    dispatch.gethomePageData();
    cultivate.initCardProficientData(cardProficientRewardStateMap, cardProficientMap);
    recharge.requestRechargeData();
    RuneMgr.INST.initServerData(() => void this._enterMain());
    tasks.completeDailyLoginTask();
    gg.gameMgr.registTDReport();
    upper.optionalCompensation.getHomePage();
    if (vq_adapter.inst.onNativeIOS()) callHost('vq_jsbridge_initPayEnv');
  }

  private async _enterMain(): Promise<void> {
    const options = vq_common.platform.getLaunchOptionsSync();
    if (options?.query) gg.gameMgr.setLuncherParm(options);
    const fights = this.luncherData === firstFight && (await showFristGame(this._startT));
    if (!fights) {
      // The boot panel stays until the lobby can take its place.
      await loadForSure(PanelConfigs.mainUiPanel);
      ViewMgr.Inst.showMainUI({ sceneType: eSceneType.lobby });
    }
    gg.panelRouter.hide({ panel: PanelConfigs.bootPanel });
  }

  private _report(id: number): void {
    vq_common.mpsdk.reportEvent(id, String(services.wall.now() - this._startT));
  }
}
