import { RechargeTaskCom } from '../recharge/RechargeTaskCom';

/** The tasks in the activity around runes: their score only brings the free rewards. */
export class RuneTaskCom extends RechargeTaskCom {
  static override readonly className: string = 'RuneTaskCom';

  protected override readonly tracks = ['Free'] as const;
  protected override readonly complete = '#4fb32b';
  protected override readonly tellsLocked = false;
}
