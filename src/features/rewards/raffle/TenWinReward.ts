import { Button, type ClickEvent, VirtualList } from '#engine';
import { GoodsId } from '#src/enums/GoodsId';
import { isAdventure, ProStuck } from '#src/enums/run';
import { ERewardState } from '#src/enums/states';
import { buy } from '#src/features/shop/buying/buy';
import { priceOf } from '#src/features/shop/buying/goods';
import { goodsSale } from '#src/features/shop/buying/goodsSale';
import { rewardCell } from '#src/framework/data/rewards';
import { growIn } from '#src/framework/effects/listEntrance';
import { gg } from '#src/framework/gg';
import type { ShowRequest } from '#src/framework/panels/PanelComponent';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { isUnlocked } from '#src/start/navigation/isUnlocked';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import type { RaffleRow } from '#src/tables/server/index';
import { BaseClass } from '#src/ui/base/BaseClass';
import { offerAgain } from '#src/ui/base/offerAgain';
import { fillList, setText } from '#src/ui/kit/fill';
import { PriceButton } from '#src/ui/widgets/PriceButton';
import { leaveCentre } from '../welfare/leaveCentre';
import { shareOf } from '../welfare/shareOf';
import { WelfareCenterMgr } from '../welfare/WelfareCenterMgr';

const SOURCE = '福利中心十胜活动';

/** Height of the bar that leads from reward to reward. */
export const BAR = 16;
/** Where the bar lies above the middle of the rewards. */
const WAY_AT = 134;
const GROWTH = { after: 0.15, step: 0.02, each: 0.15 };
/** Seconds between the last reward of the first track and the first look at the second one. */
const TURN = 0.5;

/** What victories bring, step by step. A page of the welfare centre. */
export class TenWinReward extends BaseClass {
  static override readonly className: string = 'TenWinReward';

  /** The track that is drawn; 0 before the server has told of any. */
  private _track = 0;
  /** Whether the rewards have grown in. Before that the ways out do nothing. */
  private _isReady = false;

  private get _raffle(): WelfareCenterMgr {
    return WelfareCenterMgr.Inst;
  }

  private get _steps(): VirtualList {
    return this.$('_steps', VirtualList)!;
  }

  override onLoad(): void {
    gg.eventManager.on('CloseCommonGotTips', this._goOn, this);
    gg.eventManager.on('TransskyUpdate', this._ask, this);
  }

  /** The tutorial, and another track, wait until the reward popup has closed. */
  private _goOn(): void {
    ViewMgr.Inst.showNextGUide();
    if (this._isNewTrack) this.scheduleOnce(this._enter, TURN);
  }

  private get _isNewTrack(): boolean {
    return this._track > 0 && this._track !== this._raffle.getTenWinActivityType();
  }

  /** Only the first visit asks the server. */
  override show({ onShowed }: ShowRequest): void {
    onShowed();
    if (this._track > 0) this._enter();
    else void this._ask();
  }

  private async _ask(): Promise<void> {
    const isThere = await this._raffle.getFlRaffleTicketHomePage();
    if (!this.isValid) return;
    offerAgain(this, !isThere);
    if (!isThere) {
      // Rewards that are shown already stay, until the server is back.
      this.$('_btAgain')!.active = this._track === 0;
      return;
    }
    this.$('_tenWin')!.active = this._raffle.getWinRewardExist();
    const wasReady = this._isReady;
    const seconds = this._enter();
    if (!wasReady) this.scheduleOnce(this._ready, seconds);
  }

  /** The tutorial has waited for the rewards. */
  private _ready(): void {
    this._isReady = true;
    ViewMgr.Inst.showNextGUide();
  }

  _onBtAgain(): Promise<void> {
    return this._ask();
  }

  /** Draws the current track, whose rewards grow in. Returns how many seconds that takes. */
  private _enter(): number {
    this._draw();
    const rows = this._raffle.getWinRewardConfig();
    const next = rows.findIndex((row) => this._raffle.getTenRewardState(row) !== ERewardState.alreadyGet);
    this._steps.scrollToRow(Math.max(0, next));
    growIn(this._steps, GROWTH);
    return GROWTH.after + GROWTH.step * rows.length + GROWTH.each;
  }

  /** Draws what has changed. Another track comes once the reward popup has closed. */
  private _redraw(): void {
    if (!this._isNewTrack) this._draw();
  }

  private _draw(): void {
    const raffle = this._raffle;
    this._track = raffle.getTenWinActivityType();
    const isLocked = raffle.isRaffleLocked;
    const isInRun = isAdventure(gg.gameMgr.getGameMode());
    setText(this.$('_title'), this._track === 1 ? '十胜奖励' : '十胜进阶奖励');
    setText(this.$('_wins'), `胜${raffle.getTenWinProgress()}`);
    this.$('_hint')!.active = isLocked && !isInRun;
    fillList(this._steps, raffle.getWinRewardConfig(), (cell, row) => this._drawStep(cell, row));
    this._drawWay();
    for (const name of ['_btGoto', '_btDraw']) this.$(name)!.active = !isLocked && !isInRun;
    this.$('_btBuy')!.active = isLocked;
    const yuan = priceOf(GoodsId.raffleTrack);
    this.$('_btBuy', PriceButton)!.show({ yuan }, `￥${yuan}元`);
  }

  private _drawStep(cell: BaseClass, row: RaffleRow): void {
    const state = this._raffle.getTenRewardState(row);
    const isMet = state !== ERewardState.unmet;
    setText(cell.$('_need'), `x${row.num}`);
    cell.$('_cup')!.opacity = isMet ? 255 : 110;
    const reward = { ...rewardCell(row.rewardInfoBean), isPlantShowNum: true };
    const count = reward.num > 1 ? undefined : '';
    gg.gameMgr.initRewadItem({ ...reward, count }, cell.$('_reward')!.need('rewardItemNew'));
    cell.$('_got')!.active = state === ERewardState.alreadyGet;
    cell.$('_btMore')!.active = this._raffle.isAgainOffered(row);
    const button = cell.$('_btGet')!;
    button.active = state !== ERewardState.alreadyGet;
    button.needComponent(Button).interactable = isMet;
    button.needComponent(PriceButton).show(isMet ? 'claim' : { locked: '领！' }, '领！');
    if (this._raffle.isRaffleLocked) button.need('red').active = false;
  }

  /** Draws the bar that leads from reward to reward, above them. */
  private _drawWay(): void {
    const needs = this._raffle.getWinRewardConfig().map(({ num }) => num);
    const [way, { content }] = [this.$('_way')!, this._steps.scroll];
    way.active = needs.length > 0;
    if (way.parent !== content) content.addChild(way);
    const [first, second] = [this._steps.positionOf(0), this._steps.positionOf(1)];
    const each = second.x - first.x;
    way.setPosition(first.x - each / 2, first.y + WAY_AT);
    way.need('trough').width = each * needs.length;
    way.need('done').width = each * needs.length * shareOf(this._raffle.getTenWinProgress(), needs);
  }

  async _onBtGet({ target }: ClickEvent): Promise<void> {
    const row = this.getJs(target)?.getData<RaffleRow>();
    if (!row || this._raffle.getTenRewardState(row) !== ERewardState.canGet) return;
    if (this._raffle.isRaffleLocked) {
      gg.tzUtils.showToast('该奖励需要进阶付费后才能领取');
      return;
    }
    const take = async () => {
      const reward = await this._raffle.getTenWinReward(row.id);
      return reward && { rewards: [reward] };
    };
    // The tutorial has pointed at this button, which goes with the claim.
    ViewMgr.Inst.hideGuideNode();
    const failed = (): void => ViewMgr.Inst.showNextGUide();
    await buy({ price: 'free', take, source: SOURCE, failed, redraw: () => this._redraw() }, this);
  }

  _onBtMore({ target }: ClickEvent): void {
    const config = this.getJs(target)?.getData<RaffleRow>();
    if (!config) return;
    const cb = (): void => {
      this._raffle.setTenWinAgainAward(config.id);
      if (this.isValid) void this._ask();
    };
    ViewMgr.Inst.showResViewWindow(PanelConfigs.AgainTenAward, null, { config, cb });
  }

  _onBtBuy(): Promise<void> {
    const bought = (): void => this._raffle.setTenWinPayState(true);
    return buy({ ...goodsSale({ goodsId: GoodsId.raffleTrack }), bought, redraw: () => this._draw() }, this);
  }

  _onBtGoto(): void {
    if (!this._isReady) return;
    ViewMgr.Inst.showNextGUide();
    ViewMgr.Inst.goAdventure(leaveCentre);
  }

  _onBtDraw(): void {
    if (!this._isReady || !isUnlocked(ProStuck.MainLottery)) return;
    ViewMgr.Inst.hideGuideNode();
    ViewMgr.Inst.showResViewWindow(PanelConfigs.drawCard, leaveCentre);
  }
}
