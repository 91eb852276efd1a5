import type { ServerReward } from '#src/framework/data/rewards';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { fillRewards } from '#src/ui/cells/fillRewards';
import { RewardPanel } from '#src/ui/popups/commonGotTips/RewardPanel';
import { CustomList } from '#src/ui/widgets/CustomList';

interface RoundData {
  rewards: readonly ServerReward[];
  source?: string;
  /** Goes on with the climb. */
  onClose?: () => void;
}

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    towerRoundResult: RoundData;
  }
}

/** What a floor has brought, on the way to the next one. */
export class TowerRoundResult extends RewardPanel<RoundData> {
  static override readonly className: string = 'TowerRoundResult';
  protected override readonly panel = PanelConfigs.towerRoundResult;

  private _data!: RoundData;

  protected override fill(data: RoundData): void {
    this._data = data;
    fillRewards(this.$('_rewards', CustomList), data.rewards);
    this.updatePlayerItemNum(data.rewards, '魔塔通关小层奖励');
    gg.audioMgr?.playEffect('game/getPlantEff');
  }

  /** While the window grows, a tap is still meant for the fight. */
  override _onBtClose(): void {
    if (!this.isGrowing) super._onBtClose();
  }

  override onDestroy(): void {
    super.onDestroy();
    this._data?.onClose?.();
  }
}
