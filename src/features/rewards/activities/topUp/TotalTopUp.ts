import { ERechargeActivityType } from '#src/enums/recharge';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { RechargeHub, type RechargeHubData, rechargeTab } from '../recharge/RechargeHub';
import { ETotalUpActivityType } from './pages';

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    totalTopUp: RechargeHubData | undefined;
  }
}

const { discount, lucky, total } = ERechargeActivityType;

/** The panel of the recharge activity in rounds that are about the sum that was paid. */
export class TotalTopUp extends RechargeHub<ETotalUpActivityType> {
  static override readonly className: string = 'TotalTopUp';

  protected override readonly panel = PanelConfigs.totalTopUp;
  protected override readonly pages = [
    rechargeTab(
      ETotalUpActivityType.lucky,
      lucky,
      PanelConfigs.RechargeLucky,
      '幸运抽奖',
      'resIconPic/award_item/itemaward25',
    ),
    rechargeTab(
      ETotalUpActivityType.total,
      total,
      PanelConfigs.TotalTopUpTotalCom,
      '累计充值',
      'resComm/textures/currency/Jewel',
    ),
    rechargeTab(
      ETotalUpActivityType.discount,
      discount,
      PanelConfigs.RechargeDiscount,
      '特惠礼包',
      'resComm/textures/scene/present',
    ),
  ];

  /** The page of the draw tells the player's tickets beside their price; on the others, the panel does. */
  protected override turned(page: ETotalUpActivityType): void {
    this.$('_tickets')!.active = page !== ETotalUpActivityType.lucky;
  }

  /** When its round ends, this panel closes without a sound. */
  protected override closeWhenDone(): void {
    this.closeWindow();
  }
}
