import { VirtualList } from '#engine';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { offerAgain } from '#src/ui/base/offerAgain';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { fillRewards } from '#src/ui/cells/fillRewards';
import { fillList } from '#src/ui/kit/fill';
import { drawPlaces } from '#src/ui/kit/rewardRow';
import { CustomList } from '#src/ui/widgets/CustomList';
import { MeleeRankActivityMgr } from './MeleeRankActivityMgr';

/** What the places of a ranked week bring. */
export class MeleeRankRewardTip extends PopupPanel {
  static override readonly className: string = 'MeleeRankRewardTip';
  protected override readonly panel = PanelConfigs.MeleeRankRewardTip;

  protected override fill(): void {
    void this._onBtAgain();
  }

  async _onBtAgain(): Promise<void> {
    const tables = await MeleeRankActivityMgr.INST.getTables();
    if (!this.isValid) return;
    offerAgain(this, !tables);
    fillList(this.$('_list', VirtualList), tables?.ldRankConfig ?? [], (cell, { rank, reward }) => {
      drawPlaces(cell, rank);
      fillRewards(cell.$('_rewards', CustomList), reward);
    });
  }
}
