import { type Node, services, stopTweens, Toggle, tween } from '#engine';
import { StrogeDef } from '#src/framework/storage/StrogeDef';
import type { ServerEntry } from '#src/network/messages/requests/userInfo';
import { ETrackType } from '#src/platform/adapters/vq_platform_interface';
import { platform } from '#src/platform/records/current';
import { vq_adapter } from '#src/platform/vq_adapter';
import { vq_common } from '#src/platform/vq_common';
import { BaseClass } from '#src/ui/base/BaseClass';
import { LoginProcessMgr } from '../login/LoginProcessMgr';
import { ViewMgr } from '../navigation/ViewMgr';
import { fetchServerList } from '../servers/serverList';
import { fillServers, writeServer } from '../servers/serverWindow';

/** Seconds after a tap on the login button in which further taps don't count. */
const CLICK_GUARD = 5;
/** Seconds between two checks whether the login has told who plays. */
const LOGIN_CHECK = 0.5;
const USER_AGREEMENT = 0;
const PRIVACY = 1;

/** The boot panel as a login screen: native apps wait for the player, and Huawei asks for a tap after a failure. */
export abstract class BootLogin extends BaseClass {
  static override readonly className: string = 'BootLogin';
  static override readonly settings: readonly string[] = ['loadingPro', 'loginTips'];

  /** The progress bar with its texts. */
  loadingPro!: Node;
  /** Says that the login failed. */
  loginTips!: Node;
  _curLoginBtn: Node | null = null;
  _showTimes = 0;
  _isClick = false;
  _serverConfig: readonly ServerEntry[] = [];

  protected _initShow(): void {
    const isNative = vq_adapter.inst.onNative();
    this.loginTips.active = false;
    this.loadingPro.active = !isNative;
    this.$('_nativeNode')!.active = isNative;
    if (isNative) this._initNative();
    this._onUmsData();
  }

  protected _addEvent(): void {
    const { event } = vq_common;
    this.node.on('touchEnd', this._onClickPanel, this);
    this.node.descendant('btnChoose')!.on('click', this.onChooseClick, this);
    this.node.descendant('btnClose')!.on('click', this.closeChoose, this);
    event.on('EVT_LOGIN_FAIL', this, this._loginFail);
    event.on('EVT_LOGIN_SUCCESS', this, this._loginSuccess);
    event.on('EVT_MPSDK_UMSCONFIG_OK', this, this._onUmsData);
  }

  private _initNative(): void {
    const toggle = this._toggle;
    if (this._mustAskPermissions) {
      ViewMgr.Inst.openProtocolPanel(PRIVACY);
      this._drawAttention();
      toggle.checked = false;
    } else {
      void vq_common.platform.openPermissions();
      vq_common.platform.trackDevice('', ETrackType.ACTIVATE, 0);
      toggle.checked = true;
    }
    toggle.node.on('checked', this.onSwitchToggle, this);
    for (const name of ['_btLogin', '_btTzLogin']) this.$(name)!.active = false;
    void this.getUserServerIdNative();
  }

  /**
   * Once the operations configuration is there, shows the login button in native apps. Elsewhere, tells the player if
   * the servers are closed.
   */
  private _onUmsData(): void {
    if (!vq_common.config.___UMSConfig) return;
    if (vq_adapter.inst.onNative()) {
      this._curLoginBtn = this.$(platform.isAudit ? '_btTzLogin' : '_btLogin');
      for (const name of ['_btLogin', '_btTzLogin']) {
        const button = this.$(name)!;
        button.active = button === this._curLoginBtn;
      }
    } else if (this._showTimes === 0) {
      // Testers get in even while the servers are closed, and only the login tells who plays.
      if (!vq_common.mpsdk.openid) {
        this.scheduleOnce(() => this._onUmsData(), LOGIN_CHECK);
        return;
      }
      ViewMgr.Inst.showStopServerTipWin();
    }
    this._showTimes = 1;
  }

  // The login buttons

  _onBtLogin(): void {
    this._login();
  }

  _onBtTzLogin(): void {
    this._login();
  }

  private _login(): void {
    if (this._isClick) return;
    if (this._getChooseServer() <= 0) this.onChooseClick();
    else if (!this._toggle.checked) vq_common.platform.showToast('请勾选同意协议');
    else {
      this._isClick = true;
      this.scheduleOnce(() => {
        this._isClick = false;
      }, CLICK_GUARD);
      LoginProcessMgr.Inst.Login();
    }
  }

  private _loginSuccess(): void {
    if (!vq_adapter.inst.onNative()) return;
    this.$('_nativeNode')!.active = false;
    this.loadingPro.active = true;
  }

  private _loginFail(): void {
    if (!vq_adapter.inst.onHuaWei()) return;
    this.loadingPro.active = false;
    this.loginTips.active = true;
  }

  private _onClickPanel(): void {
    if (!this.loginTips.active) return;
    this.loginTips.active = false;
    this.loadingPro.active = true;
    LoginProcessMgr.Inst.Login();
  }

  // The agreements

  private get _toggle(): Toggle {
    return this.$('_checkToggle', Toggle)!;
  }

  /** Whether permissions wait for the player's consent: the store's reviewers want to see the agreement first. */
  private get _mustAskPermissions(): boolean {
    return platform.isAudit && !services.store.getItem(StrogeDef.isOpenPermissions);
  }

  onSwitchToggle(toggle: Toggle): void {
    if (!toggle.checked) return;
    this._calmDown();
    if (!this._mustAskPermissions) return;
    if (hasAgreed()) {
      void this._openPermissions();
      return;
    }
    ViewMgr.Inst.openProtocolPanel(USER_AGREEMENT, () => {
      if (!this.isValid) return;
      toggle.setSilently(hasAgreed());
      if (hasAgreed()) void this._openPermissions();
    });
  }

  private async _openPermissions(): Promise<void> {
    await vq_common.platform.openPermissions();
    services.store.setItem(StrogeDef.isOpenPermissions, 'true');
  }

  private _drawAttention(): void {
    const { node } = this._toggle;
    tween(node)
      .forever(tween(node).to(0.3, { scale: 1.2 }).to(0.3, { scale: 1 }))
      .start();
  }

  private _calmDown(): void {
    const { node } = this._toggle;
    stopTweens(node);
    node.scale = 1;
  }

  _onBtUserAgreement(): void {
    ViewMgr.Inst.openProtocolPanel(USER_AGREEMENT);
  }

  _onBtPrivacy(): void {
    ViewMgr.Inst.openProtocolPanel(PRIVACY);
  }

  // The server

  async getUserServerIdNative(): Promise<void> {
    const entries = await fetchServerList(vq_common.config.gameid);
    if (!this.isValid) return;
    this._serverConfig = entries.filter(({ realName }) => realName > 1);
    this.showEnterChooseNode();
  }

  /** Id of the chosen server; 0 or less if none is chosen. */
  _getChooseServer(): number {
    const stored = services.store.getItem(vq_common.config.chosenServerKey);
    if (stored) platform.chooseServer = Number(stored);
    return platform.chooseServer ?? -1;
  }

  showEnterChooseNode(): void {
    const line = this.$('_chooseOver')!;
    line.active = true;
    writeServer(line, this._serverConfig, this._getChooseServer());
  }

  onChooseClick(): void {
    fillServers(this.$('_chooseNode')!, this._serverConfig, this._getChooseServer(), (id) => {
      services.store.setItem(vq_common.config.chosenServerKey, String(id));
      platform.chooseServer = id;
      this.closeChoose();
    });
  }

  closeChoose(): void {
    this.$('_chooseNode')!.active = false;
    this.showEnterChooseNode();
  }
}

// Consent is stored for the device, whatever server it plays on.
const hasAgreed = (): boolean => !!services.store.getItem(StrogeDef.isAgrreProtocol);
