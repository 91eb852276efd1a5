import { ActionPlant } from '#src/enums/ActionPlant';
import { gg } from '#src/framework/gg';
import { RechargeTotalCom } from '../recharge/RechargeTotalCom';
import { ETotalUpActivityType } from './pages';

/**
 * Rewards for the sum, in the cumulative top-up: three fixed plants stand beside the list, and the buttons lead to the
 * packs.
 */
export class TotalTopUpTotalCom extends RechargeTotalCom {
  static override readonly className: string = 'TotalTopUpTotalCom';

  protected override readonly slidesIn = false;

  protected override get heroes(): readonly number[] {
    return [ActionPlant.youlan, ActionPlant.Wluobo, ActionPlant.piphyllum];
  }

  protected override nameHero(): void {}

  protected override goOn(): void {
    gg.eventManager.emit('RechargeActivityToToggleIndex', ETotalUpActivityType.discount);
  }

  override _onBtTopUp(): void {
    this.goOn();
  }
}
