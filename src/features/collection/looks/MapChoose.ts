import { type ClickEvent, VirtualList } from '#engine';
import { GAMEMODE } from '#src/enums/run';
import { MAPGETWAY, MAPTOWAY } from '#src/enums/states';
import { gg } from '#src/framework/gg';
import { ReportDef } from '#src/framework/logger/ReportDef';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { vq_common } from '#src/platform/vq_common';
import type { MapSkinRow } from '#src/tables/server/index';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { BoxSwitch } from '#src/ui/cards/BoxSwitch';
import { fillList, setText } from '#src/ui/kit/fill';
import { isShown, openOrFront } from '#src/ui/popups/ways/jumps';
import { upper } from '#src/upper/index';

/** After a tap, seconds in which further ones do nothing. */
const PAUSE = 0.5;
const adventures: readonly GAMEMODE[] = [GAMEMODE.nomal, GAMEMODE.forever, GAMEMODE.main];

/** Lets the player choose the ground on which the fights of a mode take place. */
export class MapChoose extends PopupPanel {
  static override readonly className: string = 'MapChoose';
  protected override readonly panel = PanelConfigs.mapChoose;

  private _isPausing = false;

  protected override fill(): void {
    this._draw();
  }

  /** Ranked rooms have grounds of their own. */
  private get _isRanked(): boolean {
    return gg.gameMgr.getGameMode() === GAMEMODE.pvp;
  }
  private get _used(): number {
    return this._isRanked ? gg.userMgr.getPvpCurrUsedMap() : gg.userMgr.getCurrUsedMap();
  }

  private _rows(): MapSkinRow[] {
    const isAdventure = adventures.includes(gg.gameMgr.getGameMode());
    const maps = gg.gameMgr.allConfigData.mapShopConfig;
    return maps.filter(({ seasonId, way }) =>
      this._isRanked ? way === MAPTOWAY.PVP && seasonId > 0 : isAdventure && way === MAPTOWAY.LUANDOU,
    );
  }

  private _isOwn({ mapSkinId }: MapSkinRow): boolean {
    const owned = this._isRanked ? upper.pvp.maps : gg.userMgr.getPlayerMap();
    return owned.includes(mapSkinId);
  }

  private _draw(): void {
    const used = this._used;
    fillList(this.$('_maps', VirtualList), this._rows(), (cell, row) => {
      const isUsed = row.mapSkinId === used;
      cell.getComponent(BoxSwitch)!.index = isUsed ? 1 : 0;
      for (const view of cell.$('_view')!.children) view.active = view.name === String(row.mapSkinId);
      setText(cell.$('_name'), row.mapSkinName);
      setText(cell.$('_state'), isUsed ? '使用中' : this._isOwn(row) ? '可切换' : '未获得');
      cell.$('_locked')!.active = !isUsed && !this._isOwn(row);
    });
  }

  _onBtMap({ target }: ClickEvent): void {
    const row = this.getJs(target, 0)?.getData<MapSkinRow>();
    const { tzUtils, userMgr } = gg;
    if (!row || this._isPausing) return;
    this._isPausing = true;
    this.scheduleOnce(this._endPause, PAUSE, { ignoreSpeed: true });
    this._onBtSound();
    if (row.mapSkinId === this._used) tzUtils.showToast('使用中');
    else if (!this._isOwn(row)) this._tellWay(row);
    else {
      if (this._isRanked) userMgr.setPvpCurrUsedMap(row.mapSkinId);
      else userMgr.setCurrUsedMap(row.mapSkinId);
      userMgr.saveData();
      tzUtils.showToast('使用成功');
      vq_common.mpsdk.reportEvent(ReportDef.P2202, String(row.goodsId));
      this._draw();
    }
  }

  private _endPause(): void {
    this._isPausing = false;
  }

  /** Leads to the page that brings the ground. It covers the window, which therefore needs no closing animation. */
  private _tellWay({ getWay, goodsId }: MapSkinRow): void {
    const arrived = (error?: Error): void => {
      if (!error) gg.panelRouter.hideOpen(this.panel);
    };
    if (getWay === MAPGETWAY.PVPSEASION) {
      const band = gg.gameMgr.allConfigData.pvpScoreConfigMap.find(({ mapId }) => mapId === goodsId);
      if (!band) gg.tzUtils.showToast('未找到地图配置!');
      else openOrFront(PanelConfigs.pvpLevelAward, { level: band.level }, arrived);
      return;
    }
    if (getWay === MAPGETWAY.PVESCORE) {
      openOrFront(PanelConfigs.trophyReward, undefined, (error) => {
        arrived(error);
        if (!error) leaveAdventure();
      });
    } else gg.tzUtils.showToast(getWay === MAPGETWAY.ACTIVE ? '限时活动中获取!' : '暂无获取渠道!');
  }

  override _onBtClose(): void {
    if (!this.isClosing) vq_common.mpsdk.reportEvent(ReportDef.P2207);
    super._onBtClose();
  }
}

/** From the road of trophies, players come back to the lobby. */
function leaveAdventure(): void {
  const { adventure, mainUiPanel } = PanelConfigs;
  if (!isShown(adventure) || !isShown(mainUiPanel)) return;
  gg.panelRouter.hideOpen(adventure);
  gg.audioMgr?.playBgm('main/BJBGMMAIN');
}
