import { VirtualList } from '#engine';
import type { PanelRecord } from '#src/framework/contracts';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { askLater } from '#src/network/requests/askServer';
import { ownRank } from '#src/network/requests/ranks';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { type Board, LeaderboardItem } from '#src/ui/cells/LeaderboardItem';
import { RankPodium } from '#src/ui/cells/RankPodium';
import { fillList, setText } from '#src/ui/kit/fill';
import { PeakBattleMgr } from '../PeakBattleMgr';
import { getPowerhouseRank } from '../rounds';

const PODIUM = 3;

/** How the last tournament has ended. */
export class PeakBattleRank extends PopupPanel {
  static override readonly className: string = 'PeakBattleRank';
  protected override readonly panel: PanelRecord = PanelConfigs.peakBattleRank;

  protected _mgr = PeakBattleMgr.Inst;

  protected override async fill(): Promise<void> {
    const ranks = await this._mgr.getPeakBattleRankData();
    if (!this.isValid) return;
    if (!ranks) askLater(this.fill, this);
    const board: Board = {
      mark: () => 'bundle29/textures/peak/trophy',
      score: ({ ranking }) => (ranking === null ? '' : getPowerhouseRank(ranking + 1)),
      unranked: this._mgr.isCanRandEndReward ? '64+' : '未参赛',
    };
    setText(this.$('_note'), ranks?.length ? '' : ranks ? '虚位以待' : '网络错误');
    this.$('_podium', RankPodium)!.init(ranks ?? [], board);
    fillList(this.$('_list', VirtualList), (ranks ?? []).slice(PODIUM), (cell, rank) =>
      (cell as LeaderboardItem).init(rank, board),
    );
    this.$('_own')!.active = !!ranks;
    if (ranks) this.$('_own', LeaderboardItem)!.init(ownRank(this._mgr.getMyRankData), board, { isOwn: true });
  }
}
