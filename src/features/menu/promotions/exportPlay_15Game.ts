import { Sprite, services } from '#engine';
import { gg } from '#src/framework/gg';
import { loadRemotePic } from '#src/framework/loading/remotePictures';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import type { SdkEvents } from '#src/platform/events/vq_common_event';
import type { SdkProperties } from '#src/platform/sdk/Mpsdk';
import { vq_common } from '#src/platform/vq_common';
import { LoginProcessMgr } from '#src/start/login/LoginProcessMgr';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { setText } from '#src/ui/kit/fill';

export interface PlayOffer {
  shareinfo?: SdkEvents['VIDEO_LOAD_ERR'][0];
}

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    videoExport: PlayOffer;
  }
}

const TRIAL_MS = 15_000;
const LONGEST_NAME = 5;

/** Shown in place of a video: a player who tries another game for a while is rewarded on coming back. */
export class exportPlay_15Game extends PopupPanel<PlayOffer> {
  static override readonly className: string = 'exportPlay_15Game';

  protected override readonly panel = PanelConfigs.videoExport;
  private _game: SdkProperties | null = null;
  private _offer: PlayOffer['shareinfo'];
  private _isSettled = false;
  /** Runs when the player comes back from the other game. */
  private _check: (() => void) | null = null;

  protected override async fill(data: PlayOffer | undefined): Promise<void> {
    gg.tzUtils.hideBlock();
    this._offer = data?.shareinfo;
    const games = await gg.customAdMgr.getExcitationList().catch(() => null);
    if (!this.isValid || this.isClosing) return;
    const game = games?.[Math.floor(services.random() * games.length)];
    if (game) this._present(game);
    else this.onShare();
  }

  private _present(game: SdkProperties): void {
    this._game = game;
    setText(this.$('_oneName'), titleOf(game).slice(0, LONGEST_NAME));
    loadRemotePic(String(game.icon ?? ''), (picture) => {
      const icon = this.$('_oneIcon', Sprite);
      if (icon) icon.picture = picture;
    });
  }

  /** Without a game to try, sharing brings the reward instead. */
  private onShare(): void {
    this._isSettled = true;
    if (this._offer) vq_common.rule_shareorvideo.shareGet(this._offer, false);
    this.closeWhenDone();
  }

  _onBtGameOne(): void {
    const game = this._game;
    if (!game || this.isClosing) return;
    const startTime = services.wall.now();
    gg.customAdMgr.onRecommendClic(game, () => {
      if (this.isValid && !this.isClosing) this.clickJump(game, startTime);
    });
  }

  private clickJump(game: SdkProperties, startTime: number): void {
    this._check = () => {
      this._check = null;
      if (services.wall.now() - startTime < TRIAL_MS) {
        const content = `你在[${titleOf(game)}]中体验未满15秒，继续即可领取奖励`;
        vq_common.platform.showModal({ content, confirmText: '确定', showCancel: false });
        return;
      }
      this._isSettled = true;
      this._offer?.success?.();
      gg.userMgr.setSDKGamePlayOver(String(game.appid), vq_common.servertime.now);
      this.closeWhenDone();
    };
    LoginProcessMgr.Inst.TryPlayCallBack = this._check;
  }

  /** A player who closes the offer gets nothing, even on coming back from the other game later. */
  protected override closeWindow(): void {
    if (!this.isClosing) {
      const login = LoginProcessMgr.Inst;
      if (this._check && login.TryPlayCallBack === this._check) login.TryPlayCallBack = null;
      if (!this._isSettled) this._offer?.closed?.();
    }
    super.closeWindow();
  }
}

const titleOf = ({ title }: SdkProperties) => String(title ?? '');
