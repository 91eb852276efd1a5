import { VirtualList } from '#engine';
import type { ServerReward } from '#src/framework/data/rewards';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { fillRewards } from '#src/ui/cells/fillRewards';
import { fillList, setText } from '#src/ui/kit/fill';
import { CustomList } from '#src/ui/widgets/CustomList';

interface RewardStep {
  caption: string;
  rewards: readonly ServerReward[];
  isReached?: boolean;
}

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    rewardShow: readonly RewardStep[];
  }
}

/** Shows during a run what it can bring. */
export class RewardShow extends PopupPanel<readonly RewardStep[]> {
  static override readonly className: string = 'RewardShow';
  protected override readonly panel = PanelConfigs.rewardShow;

  protected override fill(steps: readonly RewardStep[] = []): void {
    const list = this.$('_list', VirtualList)!;
    fillList(list, steps, (cell, { caption, isReached = false, rewards }) => {
      setText(cell.$('_caption'), caption);
      cell.$('_reached')!.active = isReached;
      fillRewards(cell.$('_rewards', CustomList), rewards);
    });
    const reached = steps.findIndex(({ isReached }) => isReached);
    list.scrollToRow(Math.max(0, reached));
  }
}
