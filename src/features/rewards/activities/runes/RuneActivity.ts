import { ERechargeActivityType } from '#src/enums/recharge';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { RechargeActivityMgr } from '../recharge/RechargeActivityMgr';
import { RechargeHub, type RechargeHubData, rechargeTab } from '../recharge/RechargeHub';

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    RuneActivity: RechargeHubData | undefined;
  }
}

const { discount, lucky, preview, task, total } = ERechargeActivityType;
const { RechargeDiscount, RechargeTotal, RuneLucky, RunePreview, RuneTask } = PanelConfigs;

const mgr = (): RechargeActivityMgr => RechargeActivityMgr.Inst;

/** The recharge activity around runes. Its board takes tickets of its own. */
export class RuneActivity extends RechargeHub<ERechargeActivityType> {
  static override readonly className: string = 'RuneActivity';

  protected override readonly panel = PanelConfigs.RuneActivity;
  protected override readonly pages = [
    rechargeTab(preview, preview, RunePreview, '符文预览', 'resIconPic/runeIcon/3'),
    {
      ...rechargeTab(lucky, lucky, RuneLucky, '符文抽奖', 'resIconPic/award_item/itemaward49'),
      red: () => gg.userMgr.getRuneLotteryNum() >= mgr().getCurrentCost().one,
    },
    rechargeTab(total, total, RechargeTotal, '累计充值', 'resComm/textures/currency/Jewel'),
    rechargeTab(discount, discount, RechargeDiscount, '特惠礼包', 'resComm/textures/scene/present'),
    {
      ...rechargeTab(task, task, RuneTask, '活动任务', 'resIconPic/award_item/itemaward26'),
      when: () => mgr().openTimeLimitTask,
    },
  ];

  protected override get end(): number {
    return mgr().getLotteryEndTime();
  }

  /** Opens the page of the packs, where more tickets are sold. */
  goToDisCount(): void {
    void this.choose(discount);
  }
}
