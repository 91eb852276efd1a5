import { ProStuck } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { isUnlocked } from '#src/start/navigation/isUnlocked';
import type { OnShown } from '#src/start/navigation/PanelOpener';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { PopupPanel } from '#src/ui/base/PopupPanel';

interface GoData {
  /** Called when the player has arrived in the chosen mode. */
  goCb?: OnShown;
}

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    sevenGo: GoData;
  }
}

/** Asks which mode to go to when several bring what a task asks for. */
export class SevenGo extends PopupPanel<GoData> {
  static override readonly className: string = 'SevenGo';
  protected override readonly panel = PanelConfigs.sevenGo;

  private _there: OnShown | undefined;

  protected override fill(data?: GoData): void {
    this._there = data?.goCb;
  }

  _onBtLuanDou(): void {
    if (!isUnlocked(ProStuck.LuanDouGame)) return;
    gg.panelRouter.hide({ panel: this.panel });
    ViewMgr.Inst.goAdventure(this._there);
  }

  _onBtDispatch(): void {
    if (!isUnlocked(ProStuck.Dispatch)) return;
    gg.panelRouter.hide({ panel: this.panel });
    ViewMgr.Inst.showResViewWindow(PanelConfigs.dispatch, this._there);
  }
}
