import { type ClickEvent, stopTweens, tween, VirtualList, WHITE } from '#engine';
import { buy } from '#src/features/shop/buying/buy';
import { type ServerReward, toGoods } from '#src/framework/data/rewards';
import { gg } from '#src/framework/gg';
import { loadIconSprite } from '#src/framework/loading/pictures';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { DIVISION_BANDS } from '#src/network/messages/ranks';
import { askLater } from '#src/network/requests/askServer';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { leavesChoice } from '#src/tables/rows/plantChoice';
import { type ScoreBandRow, serverTables } from '#src/tables/server/index';
import type { BaseClass } from '#src/ui/base/BaseClass';
import { offerAgain } from '#src/ui/base/offerAgain';
import { PagePanel } from '#src/ui/base/PagePanel';
import { BoxSwitch } from '#src/ui/cards/BoxSwitch';
import { fillList, setText } from '#src/ui/kit/fill';
import { CustomList } from '#src/ui/widgets/CustomList';
import { tellCoins } from '../arenaCoins';
import { divisionNames, divisionPicture } from '../divisions';
import { fillWay } from '../fillWay';
import { DARK, PrizeCell, PrizeState } from '../PrizeCell';
import type { RoadMode, ScoreHome } from './RoadMode';

export interface ScoreRoadData {
  /** Level of the band to begin with, in place of the player's. */
  level?: number;
}

interface BandPrize {
  band: ScoreBandRow;
  reward: ServerReward;
}

export const GAP = 16;
const CELL = 140;
const MAP = 214;
const MARGIN = 56;
/** Where shields and rewards stand, above the road and below it. */
const SIDES = [139, -153] as const;
const JUMP_SECONDS = 0.5;

const widthOf = ({ mapId, rewards }: ScoreBandRow): number =>
  Math.max(CELL, rewards.length * CELL) + (mapId ? MAP : 0) + MARGIN;

/** A band that the player scrolls to grows to its size; at the beginning of a division, its shield follows. */
function appear(row: BaseClass, { whether }: ScoreBandRow): void {
  const { node } = row;
  node.scale = 0.6;
  node.opacity = 0;
  tween(node).to(0.2, { scale: 1, opacity: 255 }, 'quadOut').start();
  if (!whether) return;
  const shield = row.$('_division')!;
  shield.scale = 0;
  tween(shield).delay(0.15).to(0.3, { scale: 1 }, 'backOut').start();
}

/** What the score of a mode brings, division by division. */
export abstract class ScoreRoad extends PagePanel<ScoreRoadData | undefined> {
  static override readonly className: string = 'ScoreRoad';

  protected abstract readonly mode: RoadMode;
  private _home: ScoreHome | null = null;
  /** Level of the band that is looked for. */
  private _wanted: number | undefined;
  /** The plants that the player has picked, by level of the band; kept as long as the page is open. */
  private _picked = new Map<number, number>();

  protected override get panel(): RoadMode['panel'] {
    return this.mode.panel;
  }

  protected override fill(data?: ScoreRoadData): void {
    this._wanted = data?.level;
    gg.eventManager.on('TransskyUpdate', this._onBtAgain, this);
    void this._onBtAgain();
  }

  /** Fetches the page's data again. Without an answer, the page stays as it was until the server is back. */
  async _onBtAgain(): Promise<void> {
    offerAgain(this, false);
    const home = await this.mode.ask();
    if (!this.isValid) return;
    const isFirst = !this._home;
    this._home = home ?? this._home;
    offerAgain(this, !this._home);
    if (home) this._draw(isFirst);
    else if (this._home) askLater(this._onBtAgain, this);
  }

  private _lookFor(wanted: number | undefined): void {
    const index = this._bands.findIndex(({ level }) => level === wanted);
    this._list.scrollToRow(index < 0 ? this._next - 1 : index);
  }

  private get _list(): VirtualList {
    return this.$('_scrollView', VirtualList)!;
  }
  private get _bands(): readonly ScoreBandRow[] {
    return this.mode.bands;
  }

  /** Index of the next band that the player can reach. */
  private get _next(): number {
    const next = this._bands.findIndex(({ levelaward }) => levelaward > this._home!.score);
    return next < 0 ? this._bands.length - 1 : next;
  }

  private _stateOf({ level, levelaward }: ScoreBandRow): PrizeState {
    const { maxScore, score, taken } = this._home!;
    if (taken.includes(String(level))) return PrizeState.taken;
    return Math.max(score, maxScore) >= levelaward ? PrizeState.ready : PrizeState.ahead;
  }

  private _draw(isFirst = false): void {
    setText(this.$('_labBarLevel'), this._home!.score);
    this._list.sizeOf = (i) => widthOf(this._bands[i]!);
    let isThere = true;
    fillList(this._list, this._bands, (row, band, i) => {
      // Rewards lie below and above the road in turn, each across from its division's shield.
      row.$('_stand')!.y = SIDES[i % 2]!;
      row.$('_award')!.y = SIDES[(i + 1) % 2]!;
      this._drawBand(row, band);
      if (!isThere) appear(row, band);
    });
    if (isFirst) this._lookFor(this._wanted);
    isThere = false;
  }

  private _drawBand(row: BaseClass, band: ScoreBandRow): void {
    const { level, levelaward, mapId, rewards, scoreReward, whether } = band;
    const state = this._stateOf(band);
    const width = widthOf(band);
    const card = row.$('_card')!;
    card.width = width;
    card.getComponent(BoxSwitch)!.index = scoreReward - 1;
    loadIconSprite(row.$('_division')!, divisionPicture(scoreReward));
    stopTweens(row.$('_division')!);
    row.$('_division')!.scale = whether ? 1 : 0.66;
    row.$('_division')!.tint = whether && state === PrizeState.ahead ? DARK : WHITE;
    setText(
      row.$('_name'),
      whether ? divisionNames[scoreReward - 1]! : `${divisionNames[scoreReward - 1]} ${level % DIVISION_BANDS}`,
    );
    setText(row.$('_mark'), levelaward);
    row.$('_mark', BoxSwitch)!.index = state === PrizeState.ahead ? 0 : 1;
    const prizes = rewards.map((reward): BandPrize => ({ band, reward }));
    const cells = row.$('_prizes')!;
    cells.x = mapId ? -MAP / 2 : 0;
    cells.needComponent(CustomList).setList(prizes, (_cell, prize, _i, node) => {
      const chosen = leavesChoice(prize.reward) ? this._plantOf(band) : 0;
      node.needComponent(PrizeCell).draw({ ...prize, chosen, state, isTakenByTap: true, isDarkAhead: true });
    });
    this._drawMap(row, band, state, (width - MAP - MARGIN / 2) / 2);
  }

  /** The plant that the player has picked, or taken, where the band leaves the choice; 0 for none. */
  private _plantOf(band: ScoreBandRow): number {
    const isTaken = this._stateOf(band) === PrizeState.taken;
    return isTaken ? Number(this._home!.chosen[band.level] ?? 0) : (this._picked.get(band.level) ?? 0);
  }

  private _drawMap(row: BaseClass, { mapId }: ScoreBandRow, state: PrizeState, x: number): void {
    const map = serverTables.allConfigData.mapShopConfig.find(({ goodsId }) => mapId > 0 && goodsId === mapId);
    const view = row.$('_map')!;
    view.active = !!map;
    if (!map) return;
    view.x = x;
    for (const ground of row.$('_grounds')!.children) ground.active = ground.name === String(map.mapSkinId);
    setText(row.$('_mapName'), map.mapSkinName);
    const isAhead = state === PrizeState.ahead;
    row.$('_mapMask')!.active = isAhead;
    row.$('_mapLock')!.active = isAhead && !this.mode.hasMap?.(map.mapSkinId);
    row.$('_mapLing')!.active = state === PrizeState.ready;
    row.$('_mapGetOver')!.active = state === PrizeState.taken;
  }

  // The way

  private _wayTo(index: number): number {
    return this._bands.slice(0, Math.max(0, index)).reduce((way, band) => way + widthOf(band) + GAP, 0);
  }
  private _markOf(index: number): number {
    return this._wayTo(index) + widthOf(this._bands[index]!) / 2;
  }

  /** Pixels from the first band's left end to the player. */
  private get _walked(): number {
    const next = this._next;
    const [from, to] = [this._bands[next - 1], this._bands[next]];
    if (!from || !to) return 0;
    const part = (Math.min(this._home!.score, to.levelaward) - from.levelaward) / (to.levelaward - from.levelaward);
    return this._markOf(next - 1) + part * (this._markOf(next) - this._markOf(next - 1));
  }

  /** Redraws how far the player has come: the list scrolls, and the screen may change its size. */
  override update(): void {
    if (this._home) this.$('_spLevel')!.x = fillWay(this.$('_bar')!, this._list.scroll, this._walked);
  }

  _onBtJump(): void {
    if (this._home) this._list.scrollToRow(this._next - 1, JUMP_SECONDS);
  }

  _onBtCoins(): void {
    tellCoins();
  }

  // Rewards

  /**
   * Claims the rewards of the tapped band, all at once. A plant among them is picked first, which players can also do
   * before they reach the band.
   */
  _onBtCell({ target }: ClickEvent): Promise<void> | void {
    const tapped = target.parent?.data as BandPrize | undefined;
    if (!tapped || !this._home) return;
    const { band, reward } = tapped;
    const state = this._stateOf(band);
    if (state === PrizeState.ready) return this._claim(band);
    if (leavesChoice(reward) && state === PrizeState.ahead) {
      this._pick(band, reward);
      return;
    }
    const cardId = leavesChoice(reward) ? this._plantOf(band) : reward.detailRewardType;
    if (cardId) ViewMgr.Inst.showResViewWindow(PanelConfigs.commonPlantInfo, null, { cardId });
  }
  /** A band may bring nothing but a map. */
  _onBtMap({ target }: ClickEvent): Promise<void> | void {
    const band = this.getJs(target, 3)?.getData<ScoreBandRow>();
    if (band && this._home && this._stateOf(band) === PrizeState.ready) return this._claim(band);
  }

  private _claim(band: ScoreBandRow): Promise<void> | void {
    const choice = band.rewards.find(leavesChoice);
    const plantId = this._picked.get(band.level);
    if (!choice || plantId) return this._take(band, plantId);
    this._pick(band, choice);
  }

  private _pick({ level }: ScoreBandRow, choice: ServerReward): void {
    ViewMgr.Inst.showResViewWindow(PanelConfigs.pvpGatePassChoosePopup, null, {
      itemData: toGoods(choice),
      callback: (plantId: number) => {
        this._picked.set(level, plantId);
        if (this.isValid) this._draw();
      },
    });
  }

  private _take(band: ScoreBandRow, plantId?: number): Promise<void> {
    const bought = (): void => {
      const home = this._home!;
      home.taken = [...home.taken, String(band.level)];
      home.chosen = { ...home.chosen, [band.level]: plantId ?? 0 };
    };
    const redraw = (): void => {
      // Drawn at once: the server's answer may come late or be lost.
      this._draw();
      void this._onBtAgain();
    };
    const sale = { take: () => this.mode.claim(band, plantId), source: this.mode.source, redraw };
    return buy({ price: 'free', ...sale, bought }, this);
  }
}
