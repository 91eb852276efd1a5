import { VirtualList } from '#engine';
import type { PanelRecord } from '#src/framework/contracts';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { RankType } from '#src/network/messages/RankType';
import { askRanks, type Ranks } from '#src/network/requests/ranks';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { AskingPage } from '#src/ui/base/AskingPage';
import { byDivision } from '#src/ui/cells/byDivision';
import { type Board, LeaderboardItem } from '#src/ui/cells/LeaderboardItem';
import { RankPodium } from '#src/ui/cells/RankPodium';
import { fillList } from '#src/ui/kit/fill';
import { byFloor } from '../ranks/boards';

const divided = ({ bands }: Ranks): Board => byDivision(bands);

interface ShownRanks {
  /** The panel that tells what the places bring. */
  rewards: PanelRecord;
  look?: (ranks: Ranks) => Board;
}

const boards: { readonly [kind in RankType]?: ShownRanks } = {
  [RankType.LD_WINNUM]: { rewards: PanelConfigs.MeleeRankRewardTip },
  [RankType.TOWER]: { rewards: PanelConfigs.towerRankTip, look: () => byFloor },
  [RankType.SOLO]: { rewards: PanelConfigs.SoloAward, look: divided },
  [RankType.TIANTI]: { rewards: PanelConfigs.pvpAward, look: divided },
};

/** A leaderboard as a page of a hub: the first three on their podium, the others in a list, and the player below. */
export class RankPage extends AskingPage {
  static override readonly className: string = 'RankPage';
  static override readonly settings: readonly string[] = ['kind', 'rewards'];

  kind = RankType.LD_WINNUM;
  /** Whether a button tells what the places bring. */
  rewards = true;

  private get _shown(): ShownRanks {
    return boards[this.kind]!;
  }

  protected override async ask(): Promise<(() => void) | null> {
    this.$('_btReward')!.active = this.rewards;
    const ranks = await askRanks(this.kind);
    if (!ranks) return null;
    const look: Board = { nobody: '匿名用户', marksNext: true, ...this._shown.look?.(ranks) };
    return () => this._draw(ranks, look);
  }

  private _draw({ own, rows }: Ranks, look: Board): void {
    this.$('_podium', RankPodium)!.init(rows, look);
    fillList(this.$('_list', VirtualList), rows.slice(3), (cell, rank) => (cell as LeaderboardItem).init(rank, look));
    this.$('_own')!.active = own !== null;
    if (own) this.$('_own', LeaderboardItem)!.init(own, look, { isOwn: true });
  }

  _onBtReward(): void {
    ViewMgr.Inst.showResViewWindow(this._shown.rewards);
  }
}
