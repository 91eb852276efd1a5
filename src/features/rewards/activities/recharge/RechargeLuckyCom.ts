import { EAwardType } from '#src/enums/EAwardType';
import { ERewardTypes } from '#src/enums/rewards';
import { gg } from '#src/framework/gg';
import { leavesChoice } from '#src/tables/rows/plantChoice';
import { type Drawing, PrizeDraw } from '../PrizeDraw';
import { RechargeActivityMgr } from './RechargeActivityMgr';
import { RechargePage } from './RechargePage';

const { optionalLimitedCard, runeChoose } = ERewardTypes;
/** Rewards whose cells keep their own colours on the board. */
const ownColours: readonly ERewardTypes[] = [optionalLimitedCard, runeChoose];
const mgr = (): RechargeActivityMgr => RechargeActivityMgr.Inst;

/** A board of prizes that are drawn for tickets. */
export class LuckyBoard extends PrizeDraw {
  static override readonly className: string = 'LuckyBoard';

  protected override readonly tooFew = '抽奖券不足';

  /** The item that pays, and how many the player has. */
  protected get purse(): { ticket: EAwardType.Lottery | EAwardType.RuneLuckyScroll; held: number } {
    return { ticket: EAwardType.Lottery, held: gg.userMgr.getLotteryNum() };
  }

  protected override get drawing(): Drawing {
    const { getIds = [], selectPlantMap: picks = {} } = mgr().lotteryHomeData ?? {};
    return {
      prizes: mgr().luckyDrawConfig.map(({ id, item: reward, quality }) => {
        // The plant of a prize that was drawn can be changed again when the board is full.
        const isClosed = getIds.includes(String(id)) && leavesChoice(reward) && reward.rewardType !== runeChoose;
        const rarity = ownColours.includes(reward.rewardType) ? undefined : quality;
        return { id, reward, quality, rarity, isClosed };
      }),
      drawn: getIds.map(Number),
      picks,
      cost: mgr().getCurrentCost(),
      ...this.purse,
    };
  }

  protected override choose(id: number, choice: number) {
    return mgr().selectLotteryPlant(id, choice);
  }

  protected override take(isAll: boolean) {
    // The answer may take a while.
    if (isAll) this.lightLeft();
    return mgr().serverLottery(isAll, this.purse.ticket);
  }

  protected override sourceOf(): string {
    return '运营活动抽奖';
  }
}

/** The page of the lucky board, which has nine prizes: nine draws bring them all. */
export class RechargeLuckyCom extends RechargePage {
  static override readonly className: string = 'RechargeLuckyCom';

  protected override get end(): number {
    return this.mgr.getLotteryEndTime();
  }

  protected override draw(): void {
    this.$('_draw', PrizeDraw)!.draw();
  }
}
