import { VirtualList } from '#engine';
import { TimeUtils } from '#src/framework/data/TimeUtils';
import { gg } from '#src/framework/gg';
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
    // In a new week, the first request only drops the old season and emits `towerReset`: then ask again.
    for (const event of ['TransskyUpdate', 'towerReset'] as const) gg.eventManager.on(event, this._draw, this);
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
