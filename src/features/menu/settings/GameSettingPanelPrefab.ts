import { Slider, Toggle } from '#engine';
import { gg } from '#src/framework/gg';
import { ReportDef } from '#src/framework/logger/ReportDef';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { type GameSettingModel, GameSettingModule } from '#src/framework/storage/GameSetting';
import { platform } from '#src/platform/records/current';
import { vq_adapter } from '#src/platform/vq_adapter';
import { vq_common } from '#src/platform/vq_common';
import { ChatMgr } from '#src/start/chat/ChatMgr';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { setText } from '#src/ui/kit/fill';

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    gameSettingPanel: undefined;
  }
}

/** Sound, notices, and who plays. */
export class GameSettingPanelPrefab extends PopupPanel<undefined> {
  static override readonly className: string = 'GameSettingPanelPrefab';
  protected override readonly panel = PanelConfigs.gameSettingPanel;

  override onLoad(): void {
    this.$('_tabs')!.on('checked', this._onTab, this);
    this.$('_music')!.on('checked', this._onMusic, this);
    this.$('_sound')!.on('checked', this._onSound, this);
    this.$('_notice')!.on('checked', this._onNotice, this);
    this.$('_musicVolume')!.on('slid', this._onMusicVolumeChanged, this);
    this.$('_soundVolume')!.on('slid', this._onSoundVolumeChanged, this);
  }

  protected override fill(): void {
    vq_common.mpsdk.reportEvent(ReportDef.P20903);
    this.$('_tabs')!.need('miniGames').active = !vq_adapter.inst.onHuaWei();
    const { musicSwitch = true, soundSwitch = true, musicVolume = 1, soundVolume = 1 } = GameSettingModule.data ?? {};
    this.$('_music', Toggle)!.setSilently(musicSwitch);
    this.$('_sound', Toggle)!.setSilently(soundSwitch);
    this.$('_notice', Toggle)!.setSilently(ChatMgr.inst.isNoticeOpen);
    this.$('_musicVolume', Slider)!.progress = musicVolume;
    this.$('_soundVolume', Slider)!.progress = soundVolume;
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
    if (checked) gg.audioMgr?.playBgm();
    else gg.audioMgr?.stopBgm();
    this._onBtSound();
  }

  private _onSound({ checked }: Toggle): void {
    this._keep({ soundSwitch: checked });
    if (!checked) gg.audioMgr?.stopEffect();
    this._onBtSound();
  }

  private _onNotice({ checked }: Toggle): void {
    this._onBtSound();
    ChatMgr.inst.isNoticeOpen = checked;
    ChatMgr.inst.checkShowNotice();
  }

  private _onMusicVolumeChanged(musicVolume: number): void {
    this._keep({ musicVolume });
    vq_common.sound.setMusicVolume(musicVolume);
  }

  private _onSoundVolumeChanged(soundVolume: number): void {
    this._keep({ soundVolume });
    vq_common.sound.setSoundVolume(soundVolume);
  }

  /** At once: the page may be closed with the window still open. */
  private _keep(change: Partial<GameSettingModel>): void {
    Object.assign(GameSettingModule.data ?? {}, change);
    GameSettingModule.saveSettingConfig();
  }

  _onBtCopy(): void {
    const copied = (): void => gg.tzUtils.showToast('已复制到粘贴板！');
    const failed = (): void => gg.tzUtils.showToast('复制失败');
    vq_common.platform.setClipboardData(vq_common.mpsdk.openid ?? '', copied, failed);
  }

  /** The window goes once the game is there. */
  _onBtClimbingTower(): void {
    ViewMgr.Inst.showResViewWindow(PanelConfigs.ClimbingTower, () => gg.panelRouter.hide({ panel: this.panel }));
  }

  _onBtProtocol(_: unknown, page: string): void {
    ViewMgr.Inst.openProtocolPanel(Number(page));
  }
}
