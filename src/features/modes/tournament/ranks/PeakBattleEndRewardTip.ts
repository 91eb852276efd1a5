import { playAnimalWindowOpen } from '#src/framework/effects/popups';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { fillRewards } from '#src/ui/cells/fillRewards';
import { CustomList } from '#src/ui/widgets/CustomList';
import { rewardsFor } from './rewards';

/** Shows the reward for everybody who has taken part. */
export class PeakBattleEndRewardTip extends PopupPanel {
  static override readonly className: string = 'PeakBattleEndRewardTip';
  protected override readonly panel = PanelConfigs.peakBattleEndRewardTip;

  /** What the window tells appears once it stands. */
  protected override appear(): void {
    playAnimalWindowOpen(this.content, () => {
      this.$('_told')!.active = true;
    });
  }

  protected override fill(): void {
    fillRewards(this.$('_rewards', CustomList), rewardsFor(null));
  }
}
