import { type ClickEvent, VirtualList } from '#engine';
import { GoodsId } from '#src/enums/GoodsId';
import { isAdventure, ProStuck } from '#src/enums/run';
import { ERewardState } from '#src/enums/states';
import { buy } from '#src/features/shop/buying/buy';
import { priceOf } from '#src/features/shop/buying/goods';
import { goodsSale } from '#src/features/shop/buying/goodsSale';
import { rewardCell } from '#src/framework/data/rewards';
import { gg } from '#src/framework/gg';
import type { ShowRequest } from '#src/framework/panels/PanelComponent';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { isUnlocked } from '#src/start/navigation/isUnlocked';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import type { RaffleRow } from '#src/tables/server/index';
import { BaseClass } from '#src/ui/base/BaseClass';
import { offerAgain } from '#src/ui/base/offerAgain';
import { fillList, setProgress, setText } from '#src/ui/kit/fill';
import { PriceButton } from '#src/ui/widgets/PriceButton';
import { leaveCentre } from '../welfare/leaveCentre';
import { WelfareCenterMgr } from '../welfare/WelfareCenterMgr';

const SOURCE = '福利中心十胜活动';

/** What victories bring, step by step. A page of the welfare centre. */
export class TenWinReward extends BaseClass {
  static override readonly className: string = 'TenWinReward';

  private get _raffle(): WelfareCenterMgr {
    return WelfareCenterMgr.Inst;
  }

  override onLoad(): void {
    gg.eventManager.on('CloseCommonGotTips', this._teachOn, this);
  }

  /** Goes on with the tutorial, which waits until the reward popup has closed. */
  private _teachOn(): void {
    ViewMgr.Inst.showNextGUide();
  }

  override show({ onShowed }: ShowRequest): void {
    onShowed();
    void this._ask(true);
  }

  private async _ask(isFirst = false): Promise<void> {
    const isThere = await this._raffle.getFlRaffleTicketHomePage();
    if (!this.isValid) return;
    this.$('_tenWin')!.active = isThere;
    offerAgain(this, !isThere);
    if (!isThere) return;
    this._draw();
    const next = this._raffle.getWinRewardConfig().findIndex((row) => this._isOpen(row));
    if (!isFirst) return;
    this.$('_steps', VirtualList)!.scrollToRow(Math.max(0, next));
    // Goes on with the tutorial, which has waited for the list.
    ViewMgr.Inst.showNextGUide();
  }

  _onBtAgain(): Promise<void> {
    return this._ask(true);
  }

  private _isOpen(row: RaffleRow): boolean {
    return this._raffle.getTenRewardState(row) !== ERewardState.alreadyGet;
  }

  private _draw(): void {
    const raffle = this._raffle;
    const wins = raffle.getTenWinProgress();
    const isLocked = raffle.isRaffleLocked;
    const isInRun = isAdventure(gg.gameMgr.getGameMode());
    setText(this.$('_title'), raffle.getTenWinActivityType() === 1 ? '十胜奖励' : '十胜进阶奖励');
    setText(this.$('_hint'), isLocked ? '解锁进阶奖励后即可领取' : `从第4局起，乱斗模式已累计获得${wins}胜`);
    fillList(this.$('_steps', VirtualList), raffle.getWinRewardConfig(), (cell, row) => {
      const state = raffle.getTenRewardState(row);
      setText(cell.$('_wins'), row.num);
      setProgress(cell.$('_bar'), Math.min(wins, row.num), row.num);
      gg.gameMgr.initRewadItem(rewardCell(row.rewardInfoBean), cell.$('_reward')!.need('rewardItemNew'));
      cell.$('_bar')!.active = state === ERewardState.unmet;
      const isMore = raffle.isAgainOffered(row);
      cell.$('_btMore')!.active = isMore;
      cell.$('_btGet')!.active = state !== ERewardState.unmet && !isMore;
      const waiting = isLocked ? { locked: '领取' } : 'claim';
      cell.$('_btGet', PriceButton)!.offer = state === ERewardState.alreadyGet ? 'taken' : waiting;
    });
    for (const name of ['_btGoto', '_btDraw']) this.$(name)!.active = !isLocked && !isInRun;
    this.$('_btBuy')!.active = isLocked;
    const yuan = priceOf(GoodsId.raffleTrack);
    this.$('_btBuy', PriceButton)!.show({ yuan }, `￥${yuan}元解锁`);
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
    await buy({ price: 'free', take, source: SOURCE, redraw: () => this._draw() }, this);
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
    ViewMgr.Inst.showNextGUide();
    ViewMgr.Inst.goAdventure(leaveCentre);
  }

  _onBtDraw(): void {
    if (!isUnlocked(ProStuck.MainLottery)) return;
    ViewMgr.Inst.hideGuideNode();
    ViewMgr.Inst.showResViewWindow(PanelConfigs.drawCard, leaveCentre);
  }
}
