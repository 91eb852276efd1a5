import { type ClickEvent, VirtualList } from '#engine';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { askLater } from '#src/network/requests/askServer';
import { askRoomRanks, askSoloRanks, ownRank, type Rank, type SeasonRanks } from '#src/network/requests/ranks';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { BaseClass } from '#src/ui/base/BaseClass';
import { PagePanel } from '#src/ui/base/PagePanel';
import { showTab } from '#src/ui/base/showTab';
import { awardOf } from '#src/ui/cells/awardOf';
import { byDivision } from '#src/ui/cells/byDivision';
import { type Board, LeaderboardItem } from '#src/ui/cells/LeaderboardItem';
import { MallAwardItem } from '#src/ui/cells/MallAwardItem';
import { RankPodium } from '#src/ui/cells/RankPodium';
import { fillList, setText } from '#src/ui/kit/fill';
import { WAITING } from '#src/ui/kit/hubs';
import { ETipID } from '#src/ui/popups/commonRuleTips/ETipID';
import { CustomList } from '#src/ui/widgets/CustomList';

interface Tab {
  caption: string;
  /** Fetches the rankings for both tabs of a mode. */
  ask: () => Promise<SeasonRanks | null>;
  isLast: boolean;
}

export enum RankTab {
  arena = 0,
  rooms = 2,
}

export interface SeasonRankData {
  /** The tab to begin with; that of the ranked rooms if it is missing. */
  showIndex?: RankTab;
}

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    soloRank: SeasonRankData | undefined;
  }
}

/** Two tabs for each mode: the running season and the last one. */
const tabs: readonly Tab[] = [
  { caption: '暴风天梯排行', ask: askSoloRanks, isLast: false },
  { caption: '暴风上赛季排行', ask: askSoloRanks, isLast: true },
  { caption: '战旗天梯排行', ask: askRoomRanks, isLast: false },
  { caption: '战旗上赛季排行', ask: askRoomRanks, isLast: true },
];

/** Shows the ladders of the running seasons, and those of the last ones with their rewards. */
export class SoloRank extends PagePanel<SeasonRankData | undefined> {
  static override readonly className: string = 'SoloRank';
  protected override readonly panel = PanelConfigs.soloRank;

  private readonly _loaded = new Map<Tab['ask'], SeasonRanks>();
  private readonly _asked = new Map<Tab['ask'], Promise<SeasonRanks | null>>();
  private _tab: Tab | null = null;

  protected override fill(data?: SeasonRankData): void {
    gg.eventManager.on('TransskyUpdate', this._renew, this);
    void this._choose(tabs[data?.showIndex ?? RankTab.rooms]!);
  }

  /** Fetches the rankings again: a season may end while the page is open. */
  private _renew(): void {
    this._loaded.clear();
    if (this._tab) void this._choose(this._tab);
  }

  _onBtTab({ target }: ClickEvent): void {
    const tab = this.getJs(target)?.getData<Tab>();
    if (tab && (tab !== this._tab || !this._loaded.has(tab.ask))) void this._choose(tab);
  }

  /** Opens a tab. While its ranking is being fetched, the list says so, and the page can still be used. */
  private async _choose(tab: Tab): Promise<void> {
    const before = this._tab;
    const asked = this._loaded.has(tab.ask) ? null : this._ask(tab.ask);
    this._turn(tab);
    if (tab !== before) this.$(tab.isLast ? '_lastList' : '_list', VirtualList)!.scroll.scrollToTop();
    await asked;
    if (!this.isValid) return;
    if (!this._loaded.has(tab.ask)) askLater(this._askAgain, this);
    if (this._tab !== tab) return;
    if (tab.isLast && this._loaded.get(tab.ask)?.last.length === 0) {
      gg.tzUtils.showToast('上赛季排行还未生成');
      if (before && before !== tab) this._turn(before);
    } else this._turn(tab);
  }

  private _askAgain(): void {
    if (this._tab && !this._loaded.has(this._tab.ask)) void this._choose(this._tab);
  }

  private _turn(tab: Tab): void {
    this._tab = tab;
    this.$('_tabs', CustomList)!.setList(tabs, (cell, one) =>
      showTab(cell!, { caption: one.caption, isChosen: one === tab }),
    );
    this._draw(tab, this._loaded.get(tab.ask) ?? null);
  }

  /** Fetches a ranking. After a failure, the next tap asks again, or the page does once the server is back. */
  private async _ask(ask: Tab['ask']): Promise<void> {
    const asked = this._asked.get(ask) ?? ask();
    this._asked.set(ask, asked);
    const ranks = await asked;
    this._asked.delete(ask);
    if (ranks) this._loaded.set(ask, ranks);
  }

  private _draw({ ask, isLast }: Tab, ranks: SeasonRanks | null): void {
    const { last = [], now, ownLast = null } = ranks ?? {};
    const bands = now?.bands ?? [];
    const look: Board = {
      ...byDivision(bands),
      unranked: '200+',
      rowTitle: '阵容',
    };
    const rows = isLast ? last : (now?.rows ?? []);
    const note = ranks ? '虚位以待' : this._asked.has(ask) ? WAITING : '再点一次，重新加载';
    setText(this.$('_note'), rows.length > 0 ? '' : note);
    this.$('_podium', RankPodium)!.init(rows, look);
    this.$('_list')!.active = !isLast;
    this.$('_lastList')!.active = isLast;
    if (isLast) fillList(this.$('_lastList', VirtualList), last, (cell, rank) => this._drawLast(cell, rank, look));
    else fillList(this.$('_list', VirtualList), rows, (cell, rank) => (cell as LeaderboardItem).init(rank, look));
    this.$('_own')!.active = !!ranks && !isLast;
    this.$('_ownLast')!.active = !!ranks && isLast;
    if (!ranks) return;
    if (isLast) this._drawLast(this.$('_ownLast', BaseClass)!, ownRank(ownLast), look, true);
    else this.$('_own', LeaderboardItem)!.init(ownRank(now!.own), look, { isOwn: true });
  }

  private _drawLast(cell: BaseClass, rank: Rank, look: Board, isOwn = false): void {
    cell.node.need('place').needComponent(LeaderboardItem).init(rank, look, { isOwn });
    cell.$('_rewards', CustomList)!.setList(rank.rewards ?? [], (_cell, reward, _i, row) => {
      const item = row.needComponent(MallAwardItem);
      item.init(awardOf(reward));
      // The row has no room for names; a tap tells them.
      item.write('_labName', '');
    });
  }

  _onBtRule(): void {
    ViewMgr.Inst.showResViewWindow(PanelConfigs.commonRuleTips, null, { tipId: ETipID.rank });
  }
}
