import { type ClickEvent, stopTweens, tween, VirtualList } from '#engine';
import { slideUp } from '#src/framework/effects/listEntrance';
import { gg } from '#src/framework/gg';
import { ReportDef } from '#src/framework/logger/ReportDef';
import type { ShowRequest } from '#src/framework/panels/PanelComponent';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { RankType } from '#src/network/messages/RankType';
import { askLater } from '#src/network/requests/askServer';
import { askRanks, ownRank, type Ranks } from '#src/network/requests/ranks';
import { vq_common } from '#src/platform/vq_common';
import { BaseClass } from '#src/ui/base/BaseClass';
import { showTab } from '#src/ui/base/showTab';
import { BoxSwitch } from '#src/ui/cards/BoxSwitch';
import { byDivision } from '#src/ui/cells/byDivision';
import { type Board, LeaderboardItem } from '#src/ui/cells/LeaderboardItem';
import { RankPodium } from '#src/ui/cells/RankPodium';
import { fillList, setText } from '#src/ui/kit/fill';
import { WAITING } from '#src/ui/kit/hubs';
import { CustomList } from '#src/ui/widgets/CustomList';
import { type RankedMode, rankedModes, type ShownBoard } from './boards';

export interface LeaderboardsData {
  rankType?: RankType;
  /** For the tower's board, which tower; for the adventure's, any number but 0 opens the board of all time. */
  data?: number;
}

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    leaderboards: LeaderboardsData | undefined;
  }
}

const MAIN_TOWER = 6;
const SLIDE_SECONDS = 0.3;

const report = (id: number, ...more: string[]): void =>
  vq_common.mpsdk.reportEvent(id, String(gg.userMgr.getPlayerData().userRating), ...more);

/** The leaderboards of all modes. Each board is asked for once as long as the panel is open. */
export class Leaderboards extends BaseClass<LeaderboardsData | undefined> {
  static override readonly className: string = 'Leaderboards';

  private readonly _loaded = new Map<RankType, Ranks>();
  private readonly _asked = new Set<RankType>();
  private _modes: readonly RankedMode[] = [];
  private _mode: RankedMode = rankedModes[0]!;
  private _board: ShownBoard = this._mode.boards[0];
  private _towerType = MAIN_TOWER;

  override show({ data, onShowed }: ShowRequest<LeaderboardsData | undefined>): void {
    const plants = gg.userMgr.getAllMyPlants().length;
    report(ReportDef.P20201, `${plants}_${gg.userMgr.totalMyPlantsLevel}`);
    onShowed();
    if (!this.isValid) return;
    const { node } = this;
    Object.assign(node, { x: -node.width, opacity: 0 });
    void this._slide(0, 255);
    gg.eventManager.on('TransskyUpdate', this._renew, this);
    this._modes = rankedModes.filter(({ when }) => when?.() ?? true);
    const { rankType = RankType.LD_Self, data: which } = data ?? {};
    if (rankType === RankType.TOWER && which) this._towerType = which;
    const kind = rankType === RankType.LD_Self && which ? RankType.LD_WINNUM : rankType;
    const mode = this._modes.find(({ boards }) => boards.some((board) => board.kind === kind));
    const board = mode?.boards.find((one) => one.kind === kind);
    if (mode && board && !mode.refuse?.()) this._choose(mode, board);
    else this._choose(this._mode, this._board);
  }

  /** Asks for the new day's board. Yesterday's stays on the screen until it has come. */
  private _renew(): void {
    this._loaded.clear();
    void this._ask(this._board.kind);
  }

  _onBtTab({ target }: ClickEvent): void {
    const mode = this.getJs(target)?.getData<RankedMode>();
    if (!mode || isRefused(mode)) return;
    if (mode === rankedModes[0]) report(ReportDef.P20202);
    this._choose(mode, mode.boards[0]);
  }

  _onBtBoard({ target }: ClickEvent): void {
    const board = this.getJs(target, 0)?.getData<ShownBoard>();
    if (!board || isRefused(board)) return;
    if (board.reports) report(board.reports[0]);
    this._choose(this._mode, board);
  }

  private _choose(mode: RankedMode, board: ShownBoard): void {
    this._mode = mode;
    this._board = board;
    this.$('_tabs', CustomList)!.setList(this._modes, (cell, one) =>
      showTab(cell!, { caption: one.caption, isChosen: one === mode }),
    );
    this.$('_boards', CustomList)!.setList(mode.boards, (cell, one) => {
      cell!.getComponent(BoxSwitch)!.index = one === board ? 1 : 0;
      for (const name of ['_plain', '_chosen']) {
        cell!.$(name)!.active = (name === '_chosen') === (one === board);
        setText(cell!.$(name), one.caption);
      }
    });
    void this._ask(board.kind);
    this.$('_list', VirtualList)!.scroll.scrollToTop();
    this._draw();
  }

  /** A board that couldn't be loaded is asked for again by the next tap, or once the server is back. */
  private async _ask(kind: RankType): Promise<void> {
    if (this._loaded.has(kind) || this._asked.has(kind)) return;
    this._asked.add(kind);
    const ranks = await askRanks(kind, kind === RankType.TOWER ? this._towerType : undefined);
    this._asked.delete(kind);
    if (!this.isValid) return;
    if (ranks) this._loaded.set(kind, ranks);
    // The player may look at another board by now.
    if (kind === this._board.kind) this._draw();
    if (!ranks) askLater(this._askAgain, this);
  }

  private _askAgain(): void {
    const { kind } = this._board;
    if (this._loaded.has(kind)) return;
    void this._ask(kind);
    this._draw();
  }

  private _draw(): void {
    const { kind } = this._board;
    const ranks = this._loaded.get(kind);
    const { rows = [] } = ranks ?? {};
    const look = this._look();
    const note = ranks ? '虚位以待' : this._asked.has(kind) ? WAITING : '再点一次，重新加载';
    setText(this.$('_note'), rows.length > 0 ? '' : note);
    this.$('_podium', RankPodium)!.init(rows, look);
    const list = this.$('_list', VirtualList)!;
    fillList(list, rows, (cell, rank) => (cell as LeaderboardItem).init(rank, look));
    slideUp(list);
    this.$('_own')!.active = !!ranks;
    if (ranks) this.$('_own', LeaderboardItem)!.init(ownRank(ranks.own, gg.userMgr.getScore()), look, { isOwn: true });
  }

  private _look(): Board {
    const { kind, look, reports } = this._board;
    const { bands = [] } = this._loaded.get(kind) ?? {};
    return {
      // The division's shield stands before the score.
      ...(bands.length > 0 && { mark: byDivision(bands).mark }),
      ...look,
      unranked: '1000+',
      onPlant: () => reports && report(reports[1]),
    };
  }

  /** The page comes in from the left edge of the screen, and goes back there. */
  private _slide(x: number, opacity: number): Promise<void> {
    gg.audioMgr?.playEffect('main/main_fanye');
    stopTweens(this.node);
    return new Promise((there) => {
      tween(this.node).to(SLIDE_SECONDS, { x, opacity }, 'sineInOut').call(there).start();
    });
  }

  async _onBtClose(): Promise<void> {
    await this._slide(-this.node.width, 0);
    gg.panelRouter.hide({ panel: PanelConfigs.leaderboards });
  }
}

/** Whether the player may not see a mode or a board yet; tells the player why. */
function isRefused({ refuse }: RankedMode | ShownBoard): boolean {
  const refusal = refuse?.();
  if (refusal) gg.tzUtils.showToast(refusal);
  return !!refusal;
}
