import { VirtualList } from '#engine';
import { TimeUtils } from '#src/framework/data/TimeUtils';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { askLater } from '#src/network/requests/askServer';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { fillRewards } from '#src/ui/cells/fillRewards';
import { fillList, setText } from '#src/ui/kit/fill';
import { drawPlaces } from '#src/ui/kit/rewardRow';
import { CustomList } from '#src/ui/widgets/CustomList';
import { TowerGameMgr } from '../TowerGameMgr';

/** Shows the rewards for the places of a season's ranking. */
export class TowerRankTip extends PopupPanel {
  static override readonly className: string = 'TowerRankTip';
  protected override readonly panel = PanelConfigs.towerRankTip;

  protected override fill(): void {
    void this._draw();
  }

  private async _draw(): Promise<void> {
    const tower = TowerGameMgr.INST;
    const isThere = await tower.requestHomePage();
    if (!this.isValid) return;
    if (!isThere) {
      askLater(this._draw, this);
      return;
    }
    setText(this.$('_time'), `结算时间：${TimeUtils.getYYMMDD(tower.getMotaResetTime(), '-')}`);
    fillList(this.$('_list', VirtualList), tower.rankRewardConfigs, (cell, { freward, rank }) => {
      drawPlaces(cell, rank);
      fillRewards(cell.$('_rewards', CustomList), freward);
    });
  }
}
