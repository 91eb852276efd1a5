import { Slider, services, Toggle } from '#engine';
import { setGrey } from '#src/framework/effects/looks';
import { playWindowDrop, playWindowRise } from '#src/framework/effects/popups';
import { gg } from '#src/framework/gg';
import { ReportDef } from '#src/framework/logger/ReportDef';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { type GameSettingModel, GameSettingModule } from '#src/framework/storage/GameSetting';
import { host } from '#src/platform/host';
import { platform } from '#src/platform/records/current';
import { vq_adapter } from '#src/platform/vq_adapter';
import { vq_common } from '#src/platform/vq_common';
import { ChatMgr } from '#src/start/chat/ChatMgr';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { setText } from '#src/ui/kit/fill';
import { agrees } from '#src/ui/popups/nomalTipWIndow/agrees';

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    gameSettingPanel: undefined;
  }
}

const SOON = '功能开发中，敬请期待！';

/** Settings for sound and notices, and the player's account. */
export class GameSettingPanelPrefab extends PopupPanel<undefined> {
  static override readonly className: string = 'GameSettingPanelPrefab';
  protected override readonly panel = PanelConfigs.gameSettingPanel;

  override onLoad(): void {
    this.$('_tabs')!.on('checked', this._onTab, this);
    this.$('_music')!.on('checked', this._onMusic, this);
    this.$('_sound')!.on('checked', this._onSound, this);
    this.$('_notice')!.on('checked', this._onNotice, this);
    this._follow('_musicVolume', this._onMusicVolumeChanged);
    this._follow('_soundVolume', this._onSoundVolumeChanged);
  }

  protected override appear(): void {
    // The runtime's button doesn't move with the window.
    playWindowDrop(this.content, () => this._offerFeedback(true));
  }

  protected override leave(): void {
    this._offerFeedback(false);
    vq_common.mpsdk.reportEvent(ReportDef.P20906);
    playWindowRise(this.content, () => gg.panelRouter.hide({ panel: this.panel }));
  }

  private _offerFeedback(isOffered: boolean): void {
    if (this.isValid) this.$('_feedback')!.active = isOffered;
  }

  protected override fill(): void {
    vq_common.mpsdk.reportEvent(ReportDef.P20903);
    const isHuawei = vq_adapter.inst.onHuaWei();
    this.$('_tabs')!.need('miniGames').active = !isHuawei;
    this.$('_idLine')!.active = !isHuawei;
    this.$('_btLogout')!.active = isHuawei;
    this.$('_btGiftCode')!.active = !(vq_adapter.inst.onNativeIOS() && platform.isAudit);
    const { musicSwitch = true, soundSwitch = true, musicVolume = 1, soundVolume = 1 } = GameSettingModule.data ?? {};
    this.$('_music', Toggle)!.setSilently(musicSwitch);
    this.$('_sound', Toggle)!.setSilently(soundSwitch);
    this.$('_notice', Toggle)!.setSilently(ChatMgr.inst.isNoticeOpen);
    this.$('_musicVolume', Slider)!.progress = musicVolume;
    this.$('_soundVolume', Slider)!.progress = soundVolume;
    setGrey(this.$('_musicVolume'), !musicSwitch);
    setGrey(this.$('_soundVolume'), !soundSwitch);
    setText(this.$('_id'), vq_common.mpsdk.openid ?? '');
    setText(this.$('_version'), `版本号:${platform.version}`);
  }

  private _onTab({ node }: Toggle): void {
    this._onBtSound();
    this._showTab(node.name);
  }

  private _showTab(tab: string): void {
    this.$('_setting')!.active = tab === 'setting';
    this.$('_miniGames')!.active = tab === 'miniGames';
  }

  private _onMusic({ checked }: Toggle): void {
    this._keep({ musicSwitch: checked });
    setGrey(this.$('_musicVolume'), !checked);
    if (checked) gg.audioMgr?.playBgm();
    else gg.audioMgr?.stopBgm();
    this._onBtSound();
  }

  private _onSound({ checked }: Toggle): void {
    // First, so that sound doesn't come back with a click.
    this._onBtSound();
    this._keep({ soundSwitch: checked });
    setGrey(this.$('_soundVolume'), !checked);
    if (!checked) gg.audioMgr?.stopEffect();
  }

  private _onNotice({ checked }: Toggle): void {
    this._onBtSound();
    ChatMgr.inst.isNoticeOpen = checked;
    ChatMgr.inst.checkShowNotice();
  }

  /** Calls `changed` whenever a slider moves, and once more when the finger is lifted. */
  private _follow(name: string, changed: (volume: number) => void): void {
    const slider = this.$(name, Slider)!;
    slider.node.on('slid', changed, this);
    slider.node.on('touchEnd', () => changed.call(this, slider.progress), this);
  }

  private _onMusicVolumeChanged(musicVolume: number): void {
    this._keep({ musicVolume });
    vq_common.sound.setMusicVolume(musicVolume);
    vq_common.mpsdk.reportEvent(ReportDef.P20904);
  }

  private _onSoundVolumeChanged(soundVolume: number): void {
    this._keep({ soundVolume });
    vq_common.sound.setSoundVolume(soundVolume);
    vq_common.mpsdk.reportEvent(ReportDef.P20905);
  }

  /** Changes settings and stores them at once: the browser's page may be closed while this window is still open. */
  private _keep(change: Partial<GameSettingModel>): void {
    Object.assign(GameSettingModule.data ?? {}, change);
    GameSettingModule.saveSettingConfig();
  }

  /** Copies the player's id. QQ requires that the player is asked first. */
  async _onBtCopy(): Promise<void> {
    const answers = { yes: '同意', no: '拒绝' };
    if (!vq_adapter.inst.onQQ() || (await agrees('是否允许《Sorvane》访问剪贴板权限！', answers))) copyId();
  }

  _onBtGiftCode(): void {
    if (vq_common.config.giftCodeOpen !== 1) {
      gg.tzUtils.showToast(SOON);
      return;
    }
    this._offerFeedback(false);
    ViewMgr.Inst.showResViewWindow(PanelConfigs.GiftCode, null, undefined, true, () => this._offerFeedback(true));
  }

  _onBtExit(): void {
    vq_common.platform.exit();
  }

  /** Restarts the game without the old account in memory, once that account's progress has been uploaded. */
  async _onBtSwitch(): Promise<void> {
    if (!vq_adapter.inst.onNative()) {
      gg.tzUtils.showToast(SOON);
      return;
    }
    if (!(await gg.userMgr.uploadNow())) {
      gg.tzUtils.showToast('网络异常!');
      return;
    }
    services.store.clear();
    host.reload();
  }

  async _onBtLogout(): Promise<void> {
    if (!(await agrees('是否注销账号', { yes: '注销', no: '返回', loss: 'left' }))) return;
    gg.storage.setItem('LOGOUT', 'true');
    host.reload();
  }

  /** Opens the mini game. This window closes once the game shows. */
  _onBtClimbingTower(): void {
    ViewMgr.Inst.showResViewWindow(PanelConfigs.ClimbingTower, (error) => !error && this.closeWindow());
  }

  _onBtProtocol(_: unknown, page: string): void {
    this._offerFeedback(false);
    ViewMgr.Inst.openProtocolPanel(Number(page), () => this._offerFeedback(true));
  }
}

function copyId(): void {
  const copied = (): void => gg.tzUtils.showToast('已复制到粘贴板！');
  const failed = (): void => gg.tzUtils.showToast('复制失败');
  vq_common.platform.setClipboardData(vq_common.mpsdk.openid ?? '', copied, failed);
}
