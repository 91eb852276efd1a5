import { ERechargeActivityType } from '#src/enums/recharge';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { RechargePage } from '../recharge/RechargePage';

/** What runes are good for. */
export class RunePreview extends RechargePage {
  static override readonly className: string = 'RunePreview';

  protected override get end(): number {
    return this.mgr.getLotteryEndTime();
  }

  protected override draw(): void {}

  _onBtGo(): void {
    gg.eventManager.emit('RechargeActivityToToggleIndex', ERechargeActivityType.total);
  }

  _onBtWatch(): void {
    ViewMgr.Inst.showResViewWindow(PanelConfigs.gbaVideo, null, { teachUrl: 'teachLuoShi' });
  }
}
