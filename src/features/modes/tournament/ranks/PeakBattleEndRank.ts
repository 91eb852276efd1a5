import { setGrey } from '#src/framework/effects/looks';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { fillRewards } from '#src/ui/cells/fillRewards';
import { CustomList } from '#src/ui/widgets/CustomList';
import { PeakBattleRank } from './PeakBattleRank';
import { rewardsFor } from './rewards';

/** The ranking at the end of a tournament, with the player's reward. */
export class PeakBattleEndRank extends PeakBattleRank {
  static override readonly className: string = 'PeakBattleEndRank';
  protected override readonly panel = PanelConfigs.peakBattleEndRank;

  protected override async fill(): Promise<void> {
    this.$('_reward')!.active = false;
    await super.fill();
    if (this.isValid) this._drawReward();
  }

  private _drawReward(): void {
    const { getMyRankData, isAlreadyRankReceived, isCanRandEndReward } = this._mgr;
    const place = getMyRankData?.ranking ?? null;
    const rewards = place !== null || isCanRandEndReward ? rewardsFor(place === null ? null : place + 1) : [];
    this.$('_reward')!.active = isCanRandEndReward || rewards.length > 0;
    fillRewards(this.$('_rewards', CustomList), rewards);
    const button = this.$('_btReward')!;
    button.active = isCanRandEndReward;
    setGrey(button, isAlreadyRankReceived);
  }

  async _onBtReward(): Promise<void> {
    if (this._mgr.isAlreadyRankReceived) return;
    await this._mgr.claimRankReward();
    if (this.isValid) this._drawReward();
  }

  protected override leave(): void {
    super.leave();
    this._mgr.quitBattleHome();
  }
}
