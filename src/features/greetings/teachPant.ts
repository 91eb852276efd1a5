import { ActionPlant } from '#src/enums/ActionPlant';
import { gg } from '#src/framework/gg';
import { ReportDef } from '#src/framework/logger/ReportDef';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { vq_adapter } from '#src/platform/vq_adapter';
import { vq_common } from '#src/platform/vq_common';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { CultivateMgr } from '../cultivate/CultivateMgr';

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    teachPant: { videoUrl: string };
  }
}

/** Plants about which there are films, with their reports. */
const films: Readonly<Record<number, { shown: number; watched: number }>> = {
  [ActionPlant.bale]: { shown: ReportDef.baleShow, watched: ReportDef.baleClick },
  [ActionPlant.pear]: { shown: ReportDef.pearShow, watched: ReportDef.pearClick },
  [ActionPlant.pitaya]: { shown: ReportDef.pitayaShow, watched: ReportDef.pitayaClick },
};

/** The opponent has shown what a plant can do: a film tells how. */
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
    this._report(films[this._showPlantId].shown);
    CultivateMgr.Inst.loadPlantDragonBones({ cardId: this._showPlantId }, this.$('_spirit')!, (living) =>
      living?.play('idle', 0),
    );
  }

  private _report(id: number): void {
    const { userMgr, gameMgr } = gg;
    const progress = `${userMgr.getPlayerData().userRating}_${userMgr.getCup()}`;
    vq_common.mpsdk.reportEvent(id, progress, `${userMgr.getAllRoundNum()}_${gameMgr.getRound()}`);
  }

  _onBtVideo(): void {
    if (vq_adapter.inst.onNative()) {
      gg.tzUtils.showToast('暂无视频');
      return;
    }
    if (this._showPlantId) this._report(films[this._showPlantId].watched);
    const film = { teachUrl: this._videoPlantUrl, teachPlant: this._showPlantId };
    // The fight waits until this window has closed.
    ViewMgr.Inst.showResViewWindow(PanelConfigs.gbaVideo, null, film, false, () => this.closeWindow());
  }
}
