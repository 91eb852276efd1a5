import { Component } from '#engine';
import { gg } from '#src/framework/gg';
import type { ECustomSceneId, ExportData } from '#src/platform/promotions/ExportData';

/**
 * Shows a template ad of WeChat while its panel is open: the ad of the scene `flag`, or with -1 the first one
 * requested.
 */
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

  /** Hides the ad again if its panel was closed while the ad was loading. */
  private _onShown(scene: number): void {
    const { panelConfigs: panel } = this.curExportData ?? {};
    if (scene === this.flag && panel && !gg.panelRouter.isShow({ panel })) this._ask(false, this.curExportData!);
  }
}
