import type { AwardItem } from '#src/enums/EAwardType';
import { changeRewardType, type ServerReward } from '#src/framework/data/rewards';
import { gg } from '#src/framework/gg';
import { PopupPanel } from '#src/ui/base/PopupPanel';

/** The base of panels that credit what they show. */
export abstract class RewardPanel<Data = unknown> extends PopupPanel<Data> {
  static override readonly className: string = 'RewardPanel';

  changeRewardType(rewards: readonly ServerReward[]): AwardItem[] {
    return changeRewardType(rewards);
  }

  updatePlayerItemNum(rewards: readonly ServerReward[], source?: string): void {
    gg.userMgr.batchUpdateCurrency(this.changeRewardType(rewards), source);
  }
}
