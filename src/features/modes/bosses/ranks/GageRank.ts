import { VirtualList } from '#engine';
import { formartPlayerName } from '#src/features/collection/market/sorts';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { RankType } from '#src/network/messages/RankType';
import { askRanks, type Rank } from '#src/network/requests/ranks';
import { offerAgain } from '#src/ui/base/offerAgain';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { type Board, LeaderboardItem } from '#src/ui/cells/LeaderboardItem';
import { RankPodium } from '#src/ui/cells/RankPodium';
import { fillList, setText } from '#src/ui/kit/fill';
import { placeName } from '../levels';

const board: Board = {
  name: ({ name }) => formartPlayerName(name),
  mark: () => 'resComm/textures/symbol/starFull',
  more: ({ levelId }) => placeName(levelId),
  marksNext: true,
};
/** Places that stand on the podium, not in the list. */
const PODIUM = 3;

/** The players with the most stars from the boss challenge. */
export class GageRank extends PopupPanel {
  static override readonly className: string = 'GageRank';
  protected override readonly panel = PanelConfigs.GageRank;

  protected override fill(): void {
    gg.eventManager.on('TransskyUpdate', this._onBtAgain, this);
    void this._onBtAgain();
  }

  async _onBtAgain(): Promise<void> {
    offerAgain(this, false);
    const ranks = await askRanks(RankType.BOSS_STAR);
    if (!this.isValid) return;
    offerAgain(this, !ranks);
    const { own = null, rows = [] } = ranks ?? {};
    this.$('_own')!.active = !!own;
    if (!ranks) return;
    this.$('_podium', RankPodium)!.init(rows, board);
    for (let i = 0; i < PODIUM; i++) setText(this.$(`_progress${i + 1}`), placeName(rows[i]?.levelId ?? 0));
    const others = rows.slice(PODIUM);
    setText(this.$('_note'), others.length > 0 ? '' : '虚位以待');
    fillList(this.$('_list', VirtualList), others, (cell, rank: Rank) => (cell as LeaderboardItem).init(rank, board));
    if (own) this.$('_own', LeaderboardItem)!.init(own, board, { isOwn: true });
  }
}
