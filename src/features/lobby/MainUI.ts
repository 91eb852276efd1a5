import { Label, ProgressBar, Toggle, tween } from '#engine';
import type { eSceneType } from '#src/enums/GameConfigs';
import { ProStuck } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import type { ShowRequest } from '#src/framework/panels/PanelComponent';
import { type GameSettingModel, GameSettingModule } from '#src/framework/storage/GameSetting';
import { getUnit } from '#src/framework/text/numbers';
import { NetMgr } from '#src/network/socket/NetMgr';
import { vq_common } from '#src/platform/vq_common';
import { AccMgr } from '#src/start/account/AccMgr';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { BaseClass } from '#src/ui/base/BaseClass';

interface LobbyData {
  sceneType?: eSceneType;
  isGameOver?: boolean;
  muteEmitBackMain?: boolean;
}

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    mainUiPanel: LobbyData;
  }
}

/** The garden in which the player arrives. */
export class MainUI extends BaseClass<LobbyData> {
  static override readonly className: string = 'MainUI';

  override onLoad(): void {
    const { eventManager } = gg;
    eventManager.on('OnUserCoinChange', this._showCurrencies, this);
    eventManager.on('diamonds', this._showCurrencies, this);
    eventManager.on('OnUserTLChange', this._showCurrencies, this);
    eventManager.on('UserExpChange', this._showPlayer, this);
    eventManager.on('updateTlTime', (left) => this._write('_staminaTime', left), this);
    this.$('_music')!.on('checked', this._onMusic, this);
    this.$('_sound')!.on('checked', this._onSound, this);
  }

  override show({ onShowed }: ShowRequest<LobbyData>): void {
    onShowed();
    this._showPlayer();
    this._showCurrencies();
    gg.userMgr.updateTlTime();
    gg.audioMgr?.playBgm('main/BJBGMMAIN');
    connect();
  }

  private _showPlayer(): void {
    const { userRating, userExp, needExp } = gg.userMgr.getPlayerData();
    this._write('_name', vq_common.mpsdk.userinfo?.nickName ?? '');
    this._write('_level', `Lv.${userRating}`);
    this._write('_expText', needExp > 0 ? `${userExp}/${needExp}` : '已满级');
    this.$('_exp', ProgressBar)!.progress = needExp > 0 ? userExp / needExp : 1;
    this._write('_trophies', `奖杯 ${gg.userMgr.getCup()}`);
    this._write('_cost', String(gg.gameMgr.checkProUnlock(ProStuck.LuanDouGame).costTl));
  }

  private _showCurrencies(): void {
    const { userMgr } = gg;
    this._write('_gold', getUnit(userMgr.JB));
    this._write('_diamonds', getUnit(userMgr.getServerData().diamonds));
    this._write('_stamina', `${userMgr.TL}/${userMgr.getTLServerData().maxPhysicalStrength}`);
  }

  private _write(name: string, text: string): void {
    const label = this.$(name)?.getComponentInChildren(Label);
    if (label) label.text = text;
  }

  _onBtAdventure(): void {
    ViewMgr.Inst.goAdventure();
  }

  // Settings

  _onBtSettings(): void {
    const settings = GameSettingModule.data;
    this.$('_music', Toggle)!.setSilently(settings?.musicSwitch ?? true);
    this.$('_sound', Toggle)!.setSilently(settings?.soundSwitch ?? true);
    const panel = this.$('_settings')!;
    panel.active = true;
    const content = panel.need('content');
    content.scale = 0.8;
    tween(content).to(0.2, { scale: 1 }, 'backOut').start();
  }

  _onBtCloseSettings(): void {
    this.$('_settings')!.active = false;
  }

  private _onMusic({ checked }: Toggle): void {
    this._keep({ musicSwitch: checked });
    if (checked) gg.audioMgr?.playBgm();
    else gg.audioMgr?.stopBgm();
  }

  private _onSound({ checked }: Toggle): void {
    this._keep({ soundSwitch: checked });
  }

  private _keep(change: Partial<GameSettingModel>): void {
    Object.assign(GameSettingModule.data ?? {}, change);
    GameSettingModule.saveSettingConfig();
    this._onBtSound();
  }
}

/** Every lobby does so; what is connected already stays as it is. */
function connect(): void {
  AccMgr.instance.init();
  NetMgr.instance.addNet();
  NetMgr.instance.connect();
}
