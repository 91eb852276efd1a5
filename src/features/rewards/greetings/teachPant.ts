import { films, reportFilm } from '#src/features/collection/strategyBook/filmReports';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { vq_adapter } from '#src/platform/vq_adapter';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { showLiving } from '#src/ui/cells/livingPlants';

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    teachPant: { videoUrl: string };
  }
}

/** Offers a film about a plant, after an opponent has shown what it can do. */
export class teachPant extends PopupPanel<{ videoUrl: string }> {
  static override readonly className: string = 'teachPant';
  protected override readonly panel = PanelConfigs.teachPant;

  private _showPlantId = 0;
  private _videoPlantUrl = '';

  protected override fill(data?: { videoUrl: string }): void {
    this._videoPlantUrl = data?.videoUrl ?? '';
    const star = gg.gameMgr.battle
      .getAllPlants(false)
      .find((unit) => unit && !unit.isClone() && unit.getActionPlant() in films);
    this._showPlantId = star?.getActionPlant() ?? 0;
    gg.audioMgr?.playEffect('main/mainBtn');
    if (!star) return;
    reportFilm(this._showPlantId, 'shown');
    showLiving({ cardId: this._showPlantId }, this.$('_spirit')!);
  }

  _onBtVideo(): void {
    if (vq_adapter.inst.onNative()) {
      gg.tzUtils.showToast('暂无视频');
      return;
    }
    reportFilm(this._showPlantId, 'watched');
    const film = { teachUrl: this._videoPlantUrl, teachPlant: this._showPlantId };
    // The fight waits until this window has closed.
    ViewMgr.Inst.showResViewWindow(PanelConfigs.gbaVideo, null, film, false, () => this.closeWhenDone());
  }
}
