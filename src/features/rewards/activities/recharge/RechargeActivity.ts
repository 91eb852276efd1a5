import type { Label } from '#engine';
import { ERechargeActivityType } from '#src/enums/recharge';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { plantRow } from '#src/player/plants/plantRows';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { getPlantIconPath } from '#src/ui/cells/picturePaths';
import { setTitle } from '#src/ui/kit/windows';
import { ETipID } from '#src/ui/popups/commonRuleTips/ETipID';
import { RechargeActivityMgr } from './RechargeActivityMgr';
import { RechargeHub, type RechargeHubData, rechargeTab } from './RechargeHub';

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    rechargeActivity: RechargeHubData | undefined;
  }
}

const { discount, lucky, preview, task, total } = ERechargeActivityType;
const { RechargeDiscount, RechargeLucky, RechargePreview, RechargeTask, RechargeTotal } = PanelConfigs;

/** The panel of the recharge activity in rounds that are about a plant. */
export class RechargeActivity extends RechargeHub<ERechargeActivityType> {
  static override readonly className: string = 'RechargeActivity';
  static override readonly settings: readonly string[] = ['titleName'];

  titleName!: Label;

  protected override readonly panel = PanelConfigs.rechargeActivity;
  protected override readonly pages = [
    {
      ...rechargeTab(preview, preview, RechargePreview, '精灵预览'),
      get icon() {
        const { Inst } = RechargeActivityMgr;
        const plant = Inst.home && Inst.getActivityOnePlant();
        return plant ? getPlantIconPath(plant) : 'resComm/textures/scene/sun';
      },
    },
    rechargeTab(lucky, lucky, RechargeLucky, '幸运抽奖', 'resIconPic/award_item/itemaward25'),
    rechargeTab(total, total, RechargeTotal, '累计充值', 'resComm/textures/currency/Jewel'),
    rechargeTab(discount, discount, RechargeDiscount, '特惠礼包', 'resComm/textures/scene/present'),
    {
      ...rechargeTab(task, task, RechargeTask, '活动任务', 'resIconPic/award_item/itemaward26'),
      when: () => RechargeActivityMgr.Inst.openTimeLimitTask,
    },
  ];

  /** Called when a page opens: notes that the player has seen this round. */
  protected override turned(): void {
    const mgr = RechargeActivityMgr.Inst;
    if (!mgr.home) return;
    mgr.setOpenActivityWinMark();
    setTitle(this.titleName, plantRow(mgr.getActivityOnePlant() ?? 0)?.name ?? '限定精灵');
  }

  _onBtRule(): void {
    ViewMgr.Inst.showResViewWindow(PanelConfigs.commonRuleTips, null, { tipId: ETipID.recharge });
  }
}
