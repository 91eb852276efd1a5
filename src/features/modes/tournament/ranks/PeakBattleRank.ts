import { Label, type Node, VirtualList } from '#engine';
import type { PanelRecord } from '#src/framework/contracts';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { askLater } from '#src/network/requests/askServer';
import { ownRank, type Rank } from '#src/network/requests/ranks';
import { HeadIcon } from '#src/ui/badges/HeadIcon';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { fillList, setText } from '#src/ui/kit/fill';
import { PeakBattleMgr } from '../PeakBattleMgr';
import { getPowerhouseRank } from '../rounds';
import { shortName } from '../shortName';

/** So many players stand on the podium. */
const PODIUM = 4;
const ABSENT = '未参赛';

/** How the last tournament has ended. */
export class PeakBattleRank extends PopupPanel {
  static override readonly className: string = 'PeakBattleRank';
  protected override readonly panel: PanelRecord = PanelConfigs.peakBattleRank;
  protected override readonly exit = 'none';

  protected _mgr = PeakBattleMgr.Inst;

  protected override async fill(): Promise<void> {
    const ranks = await this._mgr.getPeakBattleRankData();
    if (!this.isValid) return;
    if (!ranks) askLater(this.fill, this);
    setText(this.$('_note'), ranks?.length ? '' : ranks ? '虚位以待' : '网络错误');
    for (let i = 0; i < PODIUM; i++) {
      const winner = this.$(`_winner${i}`)!;
      const rank = ranks?.[i];
      winner.active = !!rank;
      if (rank) drawPlayer(winner, rank);
    }
    fillList(this.$('_list', VirtualList), (ranks ?? []).slice(PODIUM), ({ node }, rank) => this._drawRow(node, rank));
    this.$('_own')!.active = !!ranks;
    if (ranks) this._drawRow(this.$('_own')!, ownRank(this._mgr.getMyRankData));
  }

  private _drawRow(row: Node, rank: Rank): void {
    drawPlayer(row, rank);
    const { ranking } = rank;
    const unranked = this._mgr.isCanRandEndReward ? '64+' : ABSENT;
    const title = ranking === null ? unranked : getPowerhouseRank(ranking + 1);
    const place = row.need('place').needComponent(Label);
    place.text = title;
    place.size = title === ABSENT ? 22 : 26;
  }
}

function drawPlayer(node: Node, { avatar, name }: Rank): void {
  void node.need('head').needComponent(HeadIcon).setData(avatar, 0);
  setText(node.need('name'), shortName(name));
}
