import { type Node, Sprite, VirtualList } from '#engine';
import { ERewardTypes } from '#src/enums/rewards';
import type { ServerReward } from '#src/framework/data/rewards';
import { setHeadFrame } from '#src/framework/loading/heads';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { fillRewards } from '#src/ui/cells/fillRewards';
import { fillList, setText } from '#src/ui/kit/fill';
import { CustomList } from '#src/ui/widgets/CustomList';
import { placesName, rewardRows } from './rewards';

const STEPS = 3;

/** What each place of the tournament brings. */
export class PeakBattleRewardShow extends PopupPanel {
  static override readonly className: string = 'PeakBattleRewardShow';
  protected override readonly panel = PanelConfigs.peakBattleRewardShow;
  protected override readonly exit = 'none';

  protected override fill(): void {
    const table = rewardRows();
    const frame = table.flatMap(({ reward }) => reward).find(({ rewardType }) => rewardType === ERewardTypes.headBox);
    this.$('_frameNode')!.active = !!frame;
    if (frame) void setHeadFrame(frame.detailRewardType, this.$('_frame')!.needComponent(Sprite));
    for (let step = 0; step < STEPS; step++) this._show(this.$(`_step${step}`)!, table[step]?.reward ?? []);
    fillList(this.$('_list', VirtualList), table.slice(STEPS), (cell, row) => {
      setText(cell.$('_place'), placesName(row));
      this._show(cell.$('_rewards')!, row.reward);
    });
  }

  /** Shows the rewards without the head frame, which has a place of its own. */
  private _show(place: Node, rewards: readonly ServerReward[]): void {
    const others = rewards.filter(({ rewardType }) => rewardType !== ERewardTypes.headBox);
    fillRewards(place.needComponent(CustomList), others);
  }
}
