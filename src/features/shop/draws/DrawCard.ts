import { type ClickEvent, RichText, Sprite, tween } from '#engine';
import { Ecurrency } from '#src/enums/Ecurrency';
import { GUIDETYPE } from '#src/enums/GUIDETYPE';
import { ProStuck } from '#src/enums/run';
import { SeasonBoxes, seasonPlants } from '#src/features/collection/season/SeasonBoxes';
import { featurePlant } from '#src/features/shop/buying/featurePlant';
import type { DrawReward } from '#src/framework/data/rewards';
import { gg } from '#src/framework/gg';
import { loadIconSprite } from '#src/framework/loading/pictures';
import { ReportDef } from '#src/framework/logger/ReportDef';
import type { HideRequest, ShowRequest } from '#src/framework/panels/PanelComponent';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import type { ServerReply } from '#src/network/messages/http';
import { CANT_PAY_DRAW } from '#src/network/messages/requests/card';
import { vq_common } from '#src/platform/vq_common';
import { plantRow, plantRows } from '#src/player/plants/plantRows';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { PlantRareType } from '#src/tables/rows/rarities';
import { fadeAway } from '#src/ui/base/fadeAway';
import { restFirst } from '#src/ui/base/restFirst';
import { ToggleManager } from '#src/ui/base/ToggleManager';
import { setText } from '#src/ui/kit/fill';
import { ESource } from '#src/ui/popups/CommonCardDetails/ESource';
import { ETipID } from '#src/ui/popups/commonRuleTips/ETipID';
import { goMall } from '#src/ui/popups/ways/jumps';
import { EShopMenuIndex, From } from '#src/ui/popups/ways/menus';
import { offerMore } from '#src/ui/popups/ways/offerMore';
import { upper } from '#src/upper/index';
import { DrawCardBox } from './DrawCardBox';
import { type Cost, costOf, Draws, type Outcome, TEN } from './Draws';
import { luckyWord } from './luck';
import { DrawCardPoolType } from './pools';
import type { SummonTree } from './SummonTree';
import { hasWaitingBox } from './summonPoints';

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    drawCard: undefined;
  }
}

const { Diamond, Seed } = DrawCardPoolType;
const { superRare } = PlantRareType;
const MUSIC = 'drawCard/daiji';
/** The tab with the boxes of the ranked rooms' season. */
const SEASON = 2;
/** The tree's number among the ways to a plant. */
const TREE = 1;
const { CommonCardDetails, drawCard, drawCardPoolPreview, drawCardResult } = PanelConfigs;

/** Seconds until a draw without an answer lets the player go on with other things. */
const PATIENCE = 5;
const ENTRANCE = 0.9;
/** The newcomers' task that follows the first draws. The three before it have lessons of their own. */
const NEXT_TASK = 3;

const offers = [Diamond, Seed].flatMap((pool) => [1, TEN].map((count) => ({ pool, count })));

/** The summoning tree. */
export class DrawCard extends ToggleManager<undefined> {
  static override readonly className: string = 'DrawCard';
  static override readonly settings: readonly string[] = ['tree'];
  static instance: DrawCard | null = null;

  tree!: SummonTree;
  /** From the click until the plants are revealed, or refused. */
  isStarting = false;
  private _tab = 0;
  private _initDataOver = false;
  /** The drawn plants while they ripen on the tree, until they are revealed. */
  private _drawn: readonly DrawReward[] | null = null;

  override onLoad(): void {
    super.onLoad();
    DrawCard.instance = this;
    this.list[SEASON]!.toggle.node.active = !vq_common.platform.isHwOrQQServer();
    for (const { pool, count } of offers) restFirst(this.$(`_btDraw#${pool}|${count}`)!);
  }
  override onDestroy(): void {
    if (DrawCard.instance === this) DrawCard.instance = null;
  }

  /** Also draws seeds and prices anew: seeds and tickets may have come while the shop covered the tree. */
  override onEnable(): void {
    const { eventManager } = gg;
    eventManager.on('OnUserGoldSeed', this._showSeeds, this);
    eventManager.on('UpdateDrawCardBoxShow', this._onRevealed, this);
    eventManager.on('DiamondDrawTicket', this._updateBtn, this);
    eventManager.on('TransskyUpdate', this._renewSeason, this);
    eventManager.on('OnUpdateRedPot', this._markTabs, this);
    this._showSeeds();
    this._updateBtn();
  }
  override onDisable(): void {
    gg.eventManager.offTarget(this);
  }

  override async show({ onShowed }: ShowRequest<undefined>): Promise<void> {
    this._showFloors();
    this._markTabs();
    this.showIndex(0);
    // A panel that opened now would cover what the lesson points at.
    this.isCanClick = !isTaught();
    await gg.tzUtils.playCommonOpenPageAni(this);
    onShowed();
    if (!this.isValid) return;
    gg.audioMgr?.stopBgm();
    gg.audioMgr?.playEffect('drawCard/jinru');
    gg.audioMgr?.playEffect('drawCard/jinru1');
    vq_common.mpsdk.reportEvent(ReportDef.P4001, ReportDef.getUserLevelPlantDes());
    this.tree.greet();
    this.scheduleOnce(() => this._begin(), ENTRANCE);
  }

  private _begin(): void {
    this._initDataOver = true;
    this.isCanClick = true;
    gg.audioMgr?.playBgm(MUSIC);
    ViewMgr.Inst.showNextGUide();
    // The player may have left a draw of an earlier visit before its answer came.
    const running = Draws.Inst.resume();
    if (running) void this._follow(running, true);
  }

  override hide({ onHided }: HideRequest): void {
    gg.audioMgr?.playBgm('main/BJBGMMAIN');
    onHided();
  }

  // Drawing the page

  get pool(): DrawCardPoolType {
    return this.index === 1 ? Seed : Diamond;
  }

  override showIndex(tab: number): void {
    if (tab === SEASON && !gg.gameMgr.checkProUnlock(ProStuck.PVP).unLock) {
      gg.tzUtils.showToast('竞技场开启后开放');
      this.list[this._tab]!.toggle.checked = true;
      return;
    }
    this._tab = tab;
    super.showIndex(tab);
    const ofDraws = ['_drawCardBox', '_btFeature', '_seed', '_diamond'];
    for (const part of ofDraws) this.$(part)!.active = tab !== SEASON;
    this.$('_arenaCoins')!.active = tab === SEASON;
    if (tab === SEASON) {
      this._renewSeason();
      return;
    }
    const bar = this.$('_drawCardBox', DrawCardBox)!;
    bar.pool = tab === 1 ? Seed : Diamond;
    bar.initData(false);
  }

  /** Marks the pools in which a box of summon points waits. */
  private _markTabs(): void {
    for (const [tab, pool] of [Diamond, Seed].entries())
      this.list[tab]!.toggle.node.need('red').active = hasWaitingBox(pool);
  }

  private _renewSeason(): void {
    if (this._tab === SEASON) this.$('_season', SeasonBoxes)!.refresh();
  }

  private _showSeeds(): void {
    setText(this.$('_seed'), gg.userMgr.getServerData().userGoldSeed);
  }

  private _updateBtn(): void {
    for (const { pool, count } of offers) {
      const button = this.$(`_btDraw#${pool}|${count}`)!;
      const { type, num } = costOf(pool, count);
      const isTicket = type !== Ecurrency.Jewel && type !== Ecurrency.Seed;
      // A draw takes one ticket: the button tells how many there are.
      setText(button.need('price'), isTicket ? gg.userMgr.holding(type) : num);
      loadIconSprite(button.need('price/icon').needComponent(Sprite), `resComm/textures/currency/${Ecurrency[type]}`);
      const factor = gg.userMgr.getServerData().drawCardDiscount[pool - 1] ?? 1;
      const discount = button.child('discount');
      if (!discount) continue;
      discount.active = factor < 1 && !isTicket;
      setText(discount, `${Number((factor * 10).toFixed(1))}折`);
    }
  }

  private _showFloors(): void {
    const floors = gg.userMgr.getServerData().drawCardFloorsDataMap[Diamond];
    const { rareFloorsRemainderNum: rare = 1, superFloorsRemainderNum: best = 1 } = floors ?? {};
    const line = this.$('_floors')!;
    line.active = rare !== 1 || best !== 1;
    line
      .need('text')
      .needComponent(
        RichText,
      ).text = `<b><color=#d9b3ff>${rare}</c>次内必得稀有　<color=#ffd76a>${best}</c>次内必得超稀有</b>`;
  }

  /** Whether the panel takes touches. */
  private set isCanClick(canClick: boolean) {
    this.$('_spBlockInput')!.active = !canClick;
  }

  // A draw

  _onBtDraw(_event: ClickEvent, choice: string): void {
    if (!this._initDataOver) {
      gg.tzUtils.showToast('请稍后');
      return;
    }
    ViewMgr.Inst.hideGuideNode();
    this._onBtSound();
    const draws = Draws.Inst;
    if (this.isStarting || draws.running) {
      gg.tzUtils.showToast('操作频繁');
      return;
    }
    const [pool, count] = choice.split('|').map(Number) as [DrawCardPoolType, number];
    void this._follow(draws.start({ pool, count, cost: costOf(pool, count) }));
  }

  /** `isEarlier`: the draw was begun on an earlier visit. */
  private async _follow(draw: Promise<Outcome>, isEarlier = false): Promise<void> {
    this.isStarting = true;
    this.isCanClick = false;
    this.tree.stir();
    const letGo = (): void => {
      this.isCanClick = true;
    };
    this.scheduleOnce(letGo, PATIENCE);
    const { cost, refusal, reply } = await draw;
    if (!this.isValid) return;
    this.unschedule(letGo);
    if (!reply) {
      this._refuse(refusal, cost);
      // A lesson that has come again still waits for its draw.
      if (!isEarlier) ViewMgr.Inst.showNextGUide();
      return;
    }
    // The lesson counts as done from here on: if it were cut short and came again, the player would have to pay for a
    // second draw.
    if (isTaught()) gg.userMgr.addGuide(GUIDETYPE.LOTTERYCARD);
    this._play(reply.drawCardResult);
  }

  private _refuse({ error }: ServerReply, { type }: Cost): void {
    this._rest();
    if (error === CANT_PAY_DRAW) this._tellPoverty(type === Ecurrency.Seed);
  }

  private _tellPoverty(isSeed: boolean): void {
    const what = isSeed ? '种子' : '钻石';
    // Below a lesson no question can be answered.
    if (isTaught()) gg.tzUtils.showToast(`${what}不足`);
    else if (vq_common.config.getUms_PayOpen()) void offerMore(what, isSeed ? EShopMenuIndex.day : EShopMenuIndex.pay);
  }

  private _play(drawn: readonly DrawReward[]): void {
    this.isCanClick = false;
    // After a reload, the lesson has asked for this draw once more.
    ViewMgr.Inst.hideGuideNode();
    this._drawn = drawn;
    gg.audioMgr?.stopBgm();
    gg.audioMgr?.playEffect('drawCard/chouka');
    void gg.panelRouter.preload(CommonCardDetails);
    const qualities = drawn.map(({ rewardDetailType }) => plantRow(rewardDetailType)?.quality ?? 0);
    this.tree.ripen(qualities, luckyWord(qualities), () => this._reveal(false));
    const skip = this.$('_btJump')!;
    // The button to skip takes the place of the one for the rules.
    this.$('_btRule')!.active = false;
    skip.active = true;
    skip.opacity = 0;
    tween(skip).delay(0.4).to(0.2, { opacity: 255 }).start();
  }

  _onBtJump(): void {
    if (this.$('_btJump')!.opacity === 255) this._reveal(true);
  }

  /** Shows the drawn plants, once for each draw. If the player skips a draw of ten, all ten are shown at once. */
  private _reveal(isSkipped: boolean): void {
    const cardData = this._drawn;
    if (!cardData) return;
    this._drawn = null;
    Draws.Inst.running = null;
    this.$('_btJump')!.active = false;
    this.$('_btRule')!.active = true;
    if (isSkipped) gg.audioMgr?.stopAllEffect();
    // Also called when the panel can't be loaded: the plants are the player's already.
    const opened = (): void => {
      if (this.isValid) this._rest();
    };
    const source = ESource.drawCard;
    if (isSkipped && cardData.length >= TEN)
      ViewMgr.Inst.showResViewWindow(drawCardResult, opened, { data: cardData, source });
    else ViewMgr.Inst.showResViewWindow(CommonCardDetails, opened, { cardData, needBoxAni: false, source });
  }

  private _rest(): void {
    this.tree.rest();
    this.isStarting = false;
    this.isCanClick = true;
    this._showFloors();
    gg.audioMgr?.playBgm(MUSIC);
  }

  private _onRevealed(): void {
    this.$('_drawCardBox', DrawCardBox)!.initData();
    this._markTabs();
    ViewMgr.Inst.showNextGUide();
  }

  // The other buttons

  _onBtRule(): void {
    ViewMgr.Inst.showResViewWindow(PanelConfigs.commonRuleTips, null, { tipId: ETipID.drawCard });
  }

  _onBtAddGold(): void {
    if (vq_common.config.getUms_PayOpen()) goMall(EShopMenuIndex.day);
    else gg.tzUtils.showToast('ios暂未开放');
  }

  /** Shows the plants of the tab, the best first. */
  _onBtPreview(): void {
    const isSeason = this._tab === SEASON;
    const data = isSeason ? { cards: seasonPlants(), from: From.drawCardBox } : { cards: drawable(this.pool) };
    ViewMgr.Inst.showResViewWindow(drawCardPoolPreview, null, data);
  }

  _onBtFeature(): void {
    featurePlant(this.pool);
  }

  _onBtClose(): void | Promise<void> {
    if (!this._initDataOver) return;
    this._onBtSound();
    return fadeAway(drawCard, leave);
  }
}

/** The plants that a pool's list shows, the best first. That of the seeds names only the super-rare ones. */
const drawable = (pool: DrawCardPoolType): number[] =>
  plantRows()
    .filter(
      ({ id, quality, wayArray }) => id > 0 && wayArray.includes(TREE) && (pool !== Seed || quality === superRare),
    )
    .toSorted((a, b) => b.quality - a.quality)
    .map(({ id }) => id);

const isTaught = (): boolean => upper.guide.getGuideType() === GUIDETYPE.LOTTERYCARD;

/** After the first draws, newcomers go on with their tasks. */
function leave(): void {
  if (isTaught() && upper.newPlayerTasks.isShowNewPlayerBtn())
    ViewMgr.Inst.showResViewWindow(PanelConfigs.newPlayerTaskNew, null, { toIndex: NEXT_TASK });
  ViewMgr.Inst.showNextGUide();
}
