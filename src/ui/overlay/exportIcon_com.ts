import { Component } from '#engine';
import { gg } from '#src/framework/gg';
import type { ECustomSceneId, ExportData } from '#src/platform/promotions/ExportData';

/** Shows a template ad of WeChat with its panel: that of its scene, or else of the first one that is announced. */
export class exportIcon_com extends Component {
  static override readonly className: string = 'exportIcon_com';

  static override readonly settings: readonly string[] = ['flag'];

  flag: ECustomSceneId | -1 = -1;
  private curExportData: ExportData | null = null;

  override onLoad(): void {
    gg.eventManager.on('CustomAdViewShow', (request) => this._ask(true, request), this);
    gg.eventManager.on('CustomAdViewHide', (request) => this._ask(false, request), this);
    gg.eventManager.on('CustomAdOk', this._onShown, this);
  }

  override onDestroy(): void {
    gg.eventManager.offTarget(this);
    if (this.curExportData) this._ask(false, this.curExportData);
  }

  private _ask(show: boolean, request: ExportData): void {
    if (this.flag === -1) this.flag = request.eventType;
    if (this.flag !== request.eventType) return;
    if (show) this.curExportData = request;
    void gg.customAdMgr.showCustomAd(show, request);
  }

  /** The panel may have gone while the ad was on its way. */
  private _onShown(scene: number): void {
    const { panelConfigs: panel } = this.curExportData ?? {};
    if (scene === this.flag && panel && !gg.panelRouter.isShow({ panel })) this._ask(false, this.curExportData!);
  }
}
