import { type ClickEvent, type Node, VirtualList, wait } from '#engine';
import { CHALLENGEMODE } from '#src/enums/run';
import { CultivateMgr } from '#src/features/collection/cultivate/CultivateMgr';
import { MarketMgr } from '#src/features/collection/market/MarketMgr';
import { formartPlayerName } from '#src/features/collection/market/sorts';
import type { RedPoints } from '#src/framework/events/RedPoints';
import { gg } from '#src/framework/gg';
import { loadIconSprite } from '#src/framework/loading/pictures';
import type { ShowRequest } from '#src/framework/panels/PanelComponent';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { formatSeconds } from '#src/framework/text/numbers';
import { RankType } from '#src/network/messages/RankType';
import { askLater } from '#src/network/requests/askServer';
import { askRanks, type Rank } from '#src/network/requests/ranks';
import { succeeds } from '#src/network/requests/succeeds';
import { vq_common } from '#src/platform/vq_common';
import { open, ViewMgr } from '#src/start/navigation/ViewMgr';
import type { LevelRobotRow } from '#src/tables/rows/index';
import { HeadIcon } from '#src/ui/badges/HeadIcon';
import { BaseClass } from '#src/ui/base/BaseClass';
import { fadeAway } from '#src/ui/base/fadeAway';
import { showTab } from '#src/ui/base/showTab';
import { fillList, setText } from '#src/ui/kit/fill';
import { ETipID } from '#src/ui/popups/commonRuleTips/ETipID';
import { BookType } from '#src/ui/popups/ways/menus';
import { CustomList } from '#src/ui/widgets/CustomList';
import { BossBookMgr } from '../book/BossBookMgr';
import { ChallengeBossMgr } from '../ChallengeBossMgr';
import { difficulties, levelOf, mainLevels } from '../levels';
import { drawPlace } from './placeCell';

interface RoadData {
  /** The level from which the player comes. */
  configId: number;
}

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    gageTask1: RoadData | undefined;
  }
}

/** Number of passed places that stay in sight when the road scrolls to the next boss. */
const BEFORE = 3;
/** For so long after the page has opened, taps on places wait for the market: long enough for a second try. */
const PATIENCE_MS = 6000;

/** The road along which the bosses wait, in three difficulties. */
export class GageTask extends BaseClass<RoadData | undefined> {
  static override readonly className: string = 'GageTask';

  private _mode = CHALLENGEMODE.easy;
  private _rentedTold: Promise<unknown> = Promise.resolve();

  override async show({ data, onShowed }: ShowRequest<RoadData | undefined>): Promise<void> {
    onShowed();
    if (!this.isValid) return;
    const { audioMgr, eventManager } = gg;
    audioMgr?.playEffect('other/show01');
    audioMgr?.playBgm('main/challengeBGM');
    eventManager.on('ChallengeBossGetReward', this._draw, this);
    eventManager.on('ChallengeBossBorrowPlant', this._drawRented, this);
    eventManager.on('OnUpdateRedPot', this._drawBook, this);
    eventManager.on('TransskyUpdate', this._askRanks, this);
    this._choose(((data && levelOf(data.configId)?.challenge) || 1) - 1);
    ChallengeBossMgr.Inst.tellLeft();
    this._rentedTold = Promise.race([this._askRented(false), wait(PATIENCE_MS)]);
    this._drawRented();
    this.schedule(this._drawRented, 1);
    void this._askRanks();
    void BossBookMgr.Inst.load();
    // After a fight, the fight's curtain opens on the road.
    if (!data) await gg.tzUtils.playCommonOpenPageAni(this);
    if (this.isValid) ViewMgr.Inst.showNextGUide();
  }

  override onDestroy(): void {
    gg.gameMgr.setChallengeMode(CHALLENGEMODE.easy);
    super.onDestroy();
  }

  // The road

  private _choose(mode: CHALLENGEMODE): void {
    this._mode = mode;
    gg.gameMgr.setChallengeMode(mode);
    this._draw();
    this.$('_road', VirtualList)!.scrollToRow(Math.max(0, gg.userMgr.getChanllengeLv(mode) - BEFORE));
  }

  _onBtTab({ target }: ClickEvent): void {
    const tab = this.getJs(target)?.getData<(typeof difficulties)[number]>();
    if (!tab || tab.mode === this._mode) return;
    const { easy } = CHALLENGEMODE;
    if (tab.mode !== easy && !gg.userMgr.challengeBossModeIsOver(easy))
      gg.tzUtils.showToast('请通关当前地图所有主线关卡!');
    else this._choose(tab.mode);
  }

  private _draw(): void {
    const { userMgr } = gg;
    const levels = mainLevels(this._mode);
    const reached = userMgr.getChanllengeLv(this._mode);
    this.$('_tabs', CustomList)!.setList(difficulties, (cell, { caption, mode }) =>
      showTab(cell!, {
        caption,
        isChosen: mode === this._mode,
        isRed: userMgr.getChallengeHardLevelRed(mode + 1),
      }),
    );
    fillList(this.$('_road', VirtualList), levels, (cell, level, i) =>
      drawPlace(cell, level, reached, i + 1 === levels.length),
    );
  }

  async _onBtPlace({ target }: ClickEvent): Promise<void> {
    const config = this.getJs(target, 2)?.getData<LevelRobotRow>();
    if (!config) return;
    if (config.belong > gg.userMgr.getChanllengeLv(this._mode) + 2) {
      gg.tzUtils.showToast('请通关上一关主线关卡');
      return;
    }
    // The rented plant joins the team that the window puts together.
    await gg.tzUtils.blockForAnswer(() => this._rentedTold);
    if (this.isValid) open(PanelConfigs.GageTaskBossInfo, null, { config });
  }

  // Beside the road: the book, the rented plant and the ranking

  private _drawBook(changed?: RedPoints): void {
    if (changed?.ChallengeBossBookRed !== undefined)
      this.node.descendant('btnBook')!.need('red').active = BossBookMgr.Inst.bookRewardsNotReceived;
  }

  /** `unasked`: the page repeats the request by itself, after an earlier one has failed. */
  private async _askRented(unasked: boolean): Promise<void> {
    const isTold = await succeeds((done, fail) => MarketMgr.Inst.getCBMarketHomeData(done, fail, { unasked }));
    if (!this.isValid) return;
    if (isTold) this._drawRented();
    else askLater(() => this._askRented(true), this);
  }

  private _drawRented(): void {
    const [rented] = Object.values(MarketMgr.Inst.getUserLeaseCardMap()).slice(-1);
    const left = (rented?.leaseExpirationTime ?? 0) - vq_common.servertime.now;
    const plate = this.$('_rented')!;
    plate.active = left > 0;
    if (!rented || left <= 0) return;
    loadIconSprite(plate.need('icon'), CultivateMgr.Inst.getPlantOrSkinIcon(rented.id));
    setText(plate.need('time'), formatSeconds(Math.ceil(left / 1000)));
  }

  private async _askRanks(): Promise<void> {
    const ranks = await askRanks(RankType.BOSS_STAR);
    if (!this.isValid) return;
    if (!ranks) {
      askLater(this._askRanks, this);
      return;
    }
    for (const [i, row] of this.$('_ranks')!.children.entries()) this._drawRank(row, ranks.rows[i]);
  }

  private _drawRank(row: Node, rank: Rank | undefined): void {
    row.active = !!rank;
    if (!rank) return;
    setText(row.need('name'), formartPlayerName(rank.name));
    void row.need('head').needComponent(HeadIcon).setData(rank.avatar, rank.headBox);
  }

  // Buttons that open other pages

  _onBtMarket(): void {
    ViewMgr.Inst.showNextGUide();
    open(PanelConfigs.GageMarket);
  }
  _onBtBook(): void {
    open(PanelConfigs.ValuableBookEntrance, null, BookType.ChallengeBossBook);
  }
  _onBtRank(): void {
    open(PanelConfigs.GageRank);
  }
  _onBtRule(): void {
    open(PanelConfigs.commonRuleTips, null, { tipId: ETipID.boss });
  }

  _onBtClose(): Promise<void> {
    return fadeAway(PanelConfigs.gageTask1, () => ViewMgr.Inst.backMain());
  }
}
