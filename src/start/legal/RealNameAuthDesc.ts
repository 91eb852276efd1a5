import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { BaseClass } from '#src/ui/base/BaseClass';
import { showForSure } from '../login/showForSure';

/** Tells why the real name is needed; every way out leads back to the form. */
export class RealNameAuthDesc extends BaseClass {
  static override readonly className: string = 'RealNameAuthDesc';

  _onBtAuth(): void {
    this._back();
  }

  _onBtClose(): void {
    this._back();
  }

  private _back(): void {
    gg.panelRouter.hide({ panel: PanelConfigs.RealNameAuthDesc });
    void showForSure(PanelConfigs.RealNameAuth);
  }
}
