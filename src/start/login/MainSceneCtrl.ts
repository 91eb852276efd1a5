import { Component, Label, type Node } from '#engine';
import { EventMgr } from '#src/framework/events/EventMgr';
import { gg } from '#src/framework/gg';
import { readJson } from '#src/platform/adapters/native/entries';
import { platform } from '#src/platform/records/current';
import { vq_adapter } from '#src/platform/vq_adapter';
import { vq_common } from '#src/platform/vq_common';
import { callHost } from '../update/callHost';
import { LoginProcessMgr } from './LoginProcessMgr';

interface HostParameters {
  gameid: string;
  gamepath: string;
  videoId: string;
  isAudit: boolean;
}

/** Begins the login once the main scene stands. */
export class MainSceneCtrl extends Component {
  static override readonly className: string = 'MainSceneCtrl';
  static override readonly settings: readonly string[] = ['rootLayerNode'];

  /** The node to which the layers of the panels are added. */
  rootLayerNode!: Node;

  override onLoad(): void {
    const timer = this.node.child('timerUpdate');
    if (timer) timer.active = false;
    gg.logger.init({ enableLog: false });
    if (vq_adapter.inst.onWx()) this._setAdUnits();
    gg.panelRouter.init(this.rootLayerNode, true);
    EventMgr.Inst.once('RES_LOADINGOVER', this, () => this.node.child('title')?.destroy());
    this._showVersion(false);
    this._initHostParam();
  }

  private _setAdUnits(): void {
    const { config } = vq_common;
    const unit = (code: string) => [{ code, channel: 'wxgame' }];
    config.setDefaultRewardVideoIdList(unit(platform.videoId));
    config.setDefaultBannerIdList(unit(platform.bannerId));
    config.setDefaultInterstitialIdList(unit(platform.interstitialAdId));
  }

  /** Begins the login. Native builds first ask the app around them for some settings of `platform`. */
  private _initHostParam(): void {
    if (!vq_adapter.inst.onNative() || platform.isWhiteApk) {
      if (platform.debug) console.log('从本地 _initHostParam');
      this._begin(null);
      return;
    }
    callHost('vq_jsbridge_getparam', 'vq_jsbridge_getparamback', (json) =>
      this._begin((readJson(json) as HostParameters | undefined) ?? null),
    );
  }

  private _begin(parameters: HostParameters | null): void {
    if (parameters) {
      const { gameid, gamepath, videoId, isAudit } = parameters;
      Object.assign(platform, { gameid, gamepath, videoId, isAudit });
    }
    LoginProcessMgr.Inst.Start();
    vq_common.mpsdk.reportEvent(1000);
    this._showVersion(true);
    // In the game the version would cover the buttons in the corner.
    gg.eventManager.onOnce('BootAniOver', () => this._showVersion(false), this);
  }

  private _showVersion(isShown: boolean): void {
    const version = this.node.child('version');
    if (!version) return;
    version.active = isShown;
    const label = version.getComponent(Label);
    if (label) label.text = platform.version;
  }
}
