import { EAwardType } from '#src/enums/EAwardType';
import { gg } from '#src/framework/gg';
import { LuckyBoard } from '../recharge/RechargeLuckyCom';

/** The lucky board, for tickets of its own. */
export class RuneBoard extends LuckyBoard {
  static override readonly className: string = 'RuneBoard';

  protected override get purse() {
    return { ticket: EAwardType.RuneLuckyScroll as const, held: gg.userMgr.getRuneLotteryNum() };
  }
}
