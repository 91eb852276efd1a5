import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { upper } from '#src/upper/index';
import { isAtLeast } from '../adapters/mini/isAtLeast';
import type { MiniGameRuntime, RuntimeCustomAd } from '../adapters/mini/Runtime';
import type { SdkEvents } from '../events/vq_common_event';
import { host } from '../host';
import { type CustomAdUnits, deployment } from '../records/deployment';
import { mpsdk } from '../sdk/current';
import type { SdkProperties } from '../sdk/Mpsdk';
import { vq_adapter } from '../vq_adapter';
import { vq_common } from '../vq_common';
import { ECustomSceneId, type ExportData } from './ExportData';

const OLDEST_RUNTIME = '2.11.1';
/** Width of a template ad, in points of the runtime's screen. */
const AD_WIDTH = 70;
const MORE_GAMES = { top: 5, width: 550 };

const units: { [Scene in ECustomSceneId]?: keyof CustomAdUnits } = {
  [ECustomSceneId.Nomal_window_Fail_R]: 'CustomAd_Right_3',
  [ECustomSceneId.Nomal_Main_L]: 'CustomAd_Left_3',
  [ECustomSceneId.Nomal_Main_R]: 'CustomAd_Right_3',
  [ECustomSceneId.MoreGame]: 'CustomAd_More_5x4',
  [ECustomSceneId.Nomal_Single]: 'CustomAd_Single',
};

/** Ads that WeChat draws above the game, and other games that the player may try. */
export class CustomAdMgr {
  private readonly _custom_obj = new Map<ECustomSceneId, RuntimeCustomAd>();
  /** Places whose ad is wanted now. An ad that the runtime shows too late is hidden again. */
  private readonly _custom_is_show = new Set<ECustomSceneId>();

  constructor() {
    vq_common.event.on('VIDEO_LOAD_ERR', this, this.onVideoLoadFail);
  }

  static getAduintByType(scene: ECustomSceneId): string {
    return deployment.miniGames.customAds[units[scene] ?? 'CustomAd_Over'];
  }

  // Template ads

  async showCustomAd(show: boolean, request: ExportData): Promise<void> {
    const { eventType: scene } = request;
    const { wx } = host;
    const unit = CustomAdMgr.getAduintByType(scene);
    if (!vq_adapter.inst.onWx() || !wx || !unit) {
      if (show) gg.eventManager.emit('CustomAdFail', scene);
      return;
    }
    if (!wx.createCustomAd || !isAtLeast(wx, OLDEST_RUNTIME)) return;
    if (show) this._custom_is_show.add(scene);
    else this._custom_is_show.delete(scene);
    const place = placeOf(request, wx);
    const ad = this._custom_obj.get(scene) ?? (show ? this._getCustomAd(wx, unit, request, place) : null);
    if (!ad || ad.isDestroy?.()) return;
    if (!show) {
      if (ad.isShow()) ad.hide();
      return;
    }
    if (ad.isShow()) return;
    if (ad.style) Object.assign(ad.style, place);
    try {
      await ad.show();
    } catch {
      gg.eventManager.emit('CustomAdFail', scene, vq_common.servertime.now);
      return;
    }
    if (!this._custom_is_show.has(scene)) ad.hide();
    request.sucFunc?.();
    gg.eventManager.emit('CustomAdOk', scene);
  }

  private _getCustomAd(wx: MiniGameRuntime, adUnitId: string, request: ExportData, place: object): RuntimeCustomAd {
    const { eventType: scene, refreshTime: adIntervals = 30 } = request;
    const scale = (wx.getSystemInfoSync?.().screenWidth ?? 0) / vq_adapter.inst.stageWidth() || 1;
    const wide = { ...place, top: MORE_GAMES.top, width: MORE_GAMES.width * scale };
    const style = scene === ECustomSceneId.MoreGame ? wide : place;
    const ad = wx.createCustomAd!({ adUnitId, adIntervals, style });
    // an ad may load again while it is hidden, and then shows by itself
    const loaded = () => {
      if (!this._custom_is_show.has(scene)) ad.hide();
    };
    const hidden = () => gg.eventManager.emit('CustomAdHide', scene);
    const drop = () => {
      ad.offLoad(loaded);
      ad.offError(failed);
      ad.offClose(closed);
      ad.offHide(hidden);
      ad.destroy();
      if (this._custom_obj.get(scene) === ad) this._custom_obj.delete(scene);
    };
    const failed = (error?: unknown) => {
      console.error('CustomAdMgr::_getCustomAd->', scene, error);
      drop();
      gg.eventManager.emit('CustomAdFail', scene, vq_common.servertime.now);
    };
    const closed = () => {
      drop();
      gg.eventManager.emit('CustomAdClose', scene);
    };
    ad.onLoad(loaded);
    ad.onError(failed);
    ad.onClose(closed);
    ad.onHide(hidden);
    this._custom_obj.set(scene, ad);
    return ad;
  }

  // Other games

  /** Offers other games to try, when these are due in place of a video. */
  onVideoLoadFail(shareinfo: SdkEvents['VIDEO_LOAD_ERR'][0]): void {
    const shown = (error?: Error) => error && shareinfo.fail?.();
    upper.navigation.showResViewWindow(PanelConfigs.videoExport, shown, { shareinfo });
  }

  /** Returns the other games that the player may try; rejects when the platform names none. */
  async getExcitationList(): Promise<readonly SdkProperties[]> {
    try {
      return await mpsdk.Ad.getExcitationList(true);
    } catch (error) {
      if (vq_adapter.inst.onPC()) return deployment.miniGames.ownGames;
      throw error;
    }
  }

  /** Opens the game; `done` when the platform agrees. */
  onRecommendClic(game: SdkProperties, done: () => void): void {
    mpsdk.Ad.clickSync(game, 1, (isAccepted) => {
      if (isAccepted) done();
    });
  }
}

/** Returns the place of a template ad's top left corner, in points of the runtime's screen. */
function placeOf({ eventType, pos, isRightUI, isCenterAnchor }: ExportData, wx: MiniGameRuntime) {
  const { screenWidth = 0, screenHeight = 0 } = wx.getSystemInfoSync?.() ?? {};
  const scale = screenHeight / vq_adapter.inst.stageHeight() || 1;
  const top = eventType === ECustomSceneId.MoreGame ? pos.y : pos.y * scale;
  return {
    left: isRightUI ? screenWidth - pos.x - AD_WIDTH : pos.x,
    top: isCenterAnchor ? screenHeight / 2 - top : top,
  };
}
