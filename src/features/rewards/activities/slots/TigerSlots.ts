import { ClipPlayer, once, Particles, tween } from '#engine';
import { Ecurrency } from '#src/enums/Ecurrency';
import { ActivityLimitId } from '#src/enums/limitActivities';
import { buy } from '#src/features/shop/buying/buy';
import type { ServerReward } from '#src/framework/data/rewards';
import { gg } from '#src/framework/gg';
import { setText } from '#src/ui/kit/fill';
import { EShopMenuIndex } from '#src/ui/popups/ways/menus';
import { offerMore } from '#src/ui/popups/ways/offerMore';
import { PriceButton } from '#src/ui/widgets/PriceButton';
import { ActivityPage } from '../ActivityPage';
import { playOut } from '../playOut';
import { TimeLimitActivityMgr } from '../TimeLimitActivityMgr';
import { SlotsWheel, SPIN_SECONDS } from './SlotsWheel';
import { TigerSlotsRequest } from './TigerSlotsRequest';

const ID = ActivityLimitId.TigerSlots;
/** Returns the four digits of a sum, thousands first. */
const digitsOf = (sum: number): number[] => [1000, 100, 10, 1].map((place) => Math.floor(sum / place) % 10);
/** Seconds for which the result can be read before the rewards cover it. */
const PAUSE = 2;
/** Seconds between two bursts of diamonds. */
const BURST_PAUSE = 0.4;
/** Length of the lever. */
export const STICK = 78;

/** Each purchase brings a draw: diamonds are staked, and more of them come back. */
export class TigerSlots extends ActivityPage {
  static override readonly className: string = 'TigerSlots';

  private _isSpinning = false;

  override onLoad(): void {
    super.onLoad();
    gg.eventManager.on('MoneyBuyChange', this._paid, this);
  }

  private _paid(): void {
    void this._onBtAgain();
  }

  protected override get mgr(): TigerSlotsRequest {
    return TigerSlotsRequest.getInstance();
  }

  private get _wheels(): SlotsWheel[] {
    return this.$('_wheels')!.children.map((wheel) => wheel.needComponent(SlotsWheel));
  }

  protected override draw(): void {
    const { home, isOver, row } = this.mgr;
    if (!home || !row || this._isSpinning) return;
    const { lastDrawNum = 0, remainingNum } = home;
    const digits = digitsOf(lastDrawNum);
    for (const [i, wheel] of this._wheels.entries()) wheel.rest(digits[i]!);
    setText(this.$('_left'), `剩余次数:${remainingNum}`);
    setText(this.$('_most'), Math.max(...row.rewardArray.map(([, , sum]) => sum)));
    setText(this.$('_hint'), remainingNum > 0 || isOver ? '' : '充值任意金额可获得宝藏次数');
    const price = { currency: Ecurrency.Jewel, num: row.spendItemNum };
    this.$('_btWheel', PriceButton)!.show(price, `立即投入 ${row.spendItemNum}`);
    this._drawRed();
  }

  /** Shows on the button and on the page's tab whether a draw is waiting. */
  private _drawRed(): void {
    const isDue = !this.mgr.isOver && (this.mgr.home?.remainingNum ?? 0) > 0;
    this.$('_btWheel')!.need('red').active = isDue;
    const limits = TimeLimitActivityMgr.Inst;
    if (limits.getActivityRedData(ID) !== isDue) limits.setActivityRedData(ID, isDue);
  }

  _onBtWheel(): Promise<void> | void {
    const { home, isOver, row } = this.mgr;
    if (!home || !row || this._isSpinning) return;
    if (isOver) gg.tzUtils.showToast('最大抽奖次数已用尽');
    else if (home.remainingNum <= 0) gg.tzUtils.showToast('充值任意金额可获得宝藏次数，最多可获得5次');
    else if (gg.userMgr.getServerData().diamonds < row.spendItemNum) void offerMore('钻石', EShopMenuIndex.pay);
    else
      return buy(
        {
          price: { currency: Ecurrency.Jewel, num: row.spendItemNum },
          reason: '喵喵点金',
          take: () => this.mgr.slotsDrawStart(),
          isSilent: true,
          bought: ({ reward }) => void this._spin(reward),
        },
        this,
      );
  }

  /** Spins to the sum that was won and pays it out, also when the page is left meanwhile. */
  private _spin(reward: ServerReward): Promise<void> {
    this._isSpinning = true;
    gg.audioMgr?.playEffect('limitActivity/miaomiaodianjin');
    if (this.isValid) {
      const digits = digitsOf(reward.rewardNum);
      for (const [i, wheel] of this._wheels.entries()) wheel.spin(digits[i]!, i);
      this._drawRed();
      this._pull();
      this._cat.play('cheerup');
      const win = (): void => {
        // After a while in the background, the rewards may have been seen before the wheels stop.
        if (this._isSpinning) this._cat.play('win');
      };
      this.scheduleOnce(win, SPIN_SECONDS);
      for (const [i, gems] of this.$('_bursts')!.getComponentsInChildren(Particles).entries())
        this.scheduleOnce(() => gems.restart(), SPIN_SECONDS + i * BURST_PAUSE);
    }
    // Until the rewards were seen, the button still names the stake of this draw.
    const closed = once(() => {
      this._isSpinning = false;
      this._cat.play('idle');
      this.draw();
    }, this);
    return playOut(SPIN_SECONDS + PAUSE, [reward], '喵喵点金', closed);
  }

  private get _cat(): ClipPlayer {
    return this.$('_cat', ClipPlayer)!;
  }

  private _pull(): void {
    tween(this.$('_ball')!).to(0.25, { y: -STICK }, 'quadIn').to(0.5, { y: STICK }, 'backOut').start();
    tween(this.$('_stick')!).to(0.25, { scaleY: -1 }, 'quadIn').to(0.5, { scaleY: 1 }, 'backOut').start();
  }
}
