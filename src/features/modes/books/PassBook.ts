import { Button, ProgressBar } from '#engine';
import { ERewardTypes } from '#src/enums/rewards';
import { bookOffer } from '#src/features/shop/buying/bookGoods';
import { buy } from '#src/features/shop/buying/buy';
import type { DeliveryReply } from '#src/features/shop/buying/deliver';
import { goodsSale } from '#src/features/shop/buying/goodsSale';
import type { ServerReward } from '#src/framework/data/rewards';
import { TimeUtils } from '#src/framework/data/TimeUtils';
import { gg } from '#src/framework/gg';
import { loadIconSprite } from '#src/framework/loading/pictures';
import { PassState } from '#src/network/messages/passes';
import { vq_common } from '#src/platform/vq_common';
import type { PassStep } from '#src/tables/server/index';
import { BoxSwitch } from '#src/ui/cards/BoxSwitch';
import { setText } from '#src/ui/kit/fill';
import { PriceButton } from '#src/ui/widgets/PriceButton';
import type { PrizeLooks } from '../seasons/PrizeCell';
import type { Pass, StepReward } from '../seasons/pass/Pass';
import { PassView } from '../seasons/pass/PassView';
import type { BookMode } from './BookMode';

const phases: readonly { title: string; sign?: string }[] = [
  { title: '新人宝典', sign: 'medal3' },
  { title: '精英宝典', sign: 'medal2' },
  { title: '大师宝典', sign: 'medal1' },
  { title: '乱斗宝典' },
];

/** Seconds that a page may stay empty before the player is told to wait. */
const PATIENCE = 2;

/** A pass that is a book of its own. It is sold on its page, and levels are earned bit by bit. */
export abstract class PassBook extends PassView {
  static override readonly className: string = 'PassBook';

  protected abstract override readonly mode: BookMode;
  protected override readonly choosesFreely = true;
  /** Stands before the time that is left. */
  protected readonly timeCaption: string = '本期剩余时间：';
  /** End of the last season that was found to be over. */
  private _ended = 0;
  /** Whether the loading overlay is shown because of this page. */
  private _isTelling = false;

  override onLoad(): void {
    // The shop sells a book, too, and may lie over its page.
    gg.eventManager.on('OnPayBook', this.initDataPre, this);
  }

  override async initDataPre(): Promise<void> {
    this.scheduleOnce(this._tellWait, PATIENCE);
    try {
      await super.initDataPre();
    } finally {
      this._endWait();
    }
  }

  /** Tells a player who has nothing to look at yet that the page is still loading. */
  private _tellWait(): void {
    if (this.pass || !this.node.activeInTree) return;
    this._isTelling = true;
    gg.tzUtils.showWindowLoading();
  }

  private _endWait(): void {
    this.unschedule(this._tellWait);
    if (this._isTelling) gg.tzUtils.hideWindowLoading();
    this._isTelling = false;
  }

  /** The message goes with the page, which may close before the answer comes. */
  override onDisable(): void {
    this._endWait();
  }

  /** The main reward: the last plant of the paid track, or else its last item. */
  protected override get gift(): ServerReward | null {
    const rewards = this.pass?.steps.flatMap(({ payRewardInfo }) => payRewardInfo ?? []) ?? [];
    const lastOf = (kind: ERewardTypes) => rewards.findLast(({ rewardType }) => rewardType === kind);
    return lastOf(ERewardTypes.card) ?? lastOf(ERewardTypes.props) ?? null;
  }

  protected override draw(pass: Pass): void {
    super.draw(pass);
    const { state, today, toNext, todayMost } = pass.home;
    const [points, need] = toNext ?? [0, 0];
    this.$('_progress', ProgressBar)!.progress = need ? Math.min(1, points / need) : 1;
    setText(this.$('_progress'), need ? `${points}/${need}` : this.mode.full);
    setText(this.$('_labGetProgress'), todayMost ? `每日可获得经验 ${today}/${todayMost}` : '');
    if (this.mode.phase) this._drawPhase(this.mode.phase);
    this._drawPrice(state !== PassState.none);
    this.countTime();
  }

  /** A book also marks the step at which the player stands. */
  protected override medalOf(step: PassStep, level: number): number {
    return step.level === level ? 2 : super.medalOf(step, level);
  }

  /** In a book, only paid rewards shine. */
  protected override looksOf({ ground, isPaid }: StepReward): PrizeLooks {
    if (this.mode.isPlain) return {};
    return { isDarkAhead: true, isLarge: ground > 1, shines: isPaid && ground > 1 };
  }

  private _drawPhase(phase: number): void {
    const { sign, title } = phases[Math.min(phase, phases.length) - 1]!;
    setText(this.$('_title'), title);
    // The last phase has an animated sign.
    const isStill = phase < phases.length;
    this.$('_sign')!.active = isStill;
    this.$('_liveSign')!.active = !isStill;
    if (sign) void loadIconSprite(this.$('_sign'), `resComm/textures/symbol/${sign}`);
  }

  /** A bought book has a golden card. */
  private _drawPrice(isBought: boolean): void {
    const { bought, offer = '进阶' } = this.mode;
    const { fullPrice, payNum: price } = bookOffer(this.mode);
    this.$('_card', BoxSwitch)!.index = isBought ? 1 : 0;
    const button = this.$('_btPayBook', PriceButton)!;
    button.node.active = !isBought || bought !== undefined;
    button.node.needComponent(Button).interactable = !isBought;
    if (isBought && bought) button.show('taken', bought);
    else button.show({ yuan: price }, `￥${price} ${offer}`);
    const isCheaper = !!fullPrice && !isBought;
    this.$('_discount')!.active = isCheaper;
    setText(this.$('_fullPrice'), isCheaper ? `原价${fullPrice}元` : '');
  }

  protected override countTime(): void {
    const end = Number(this.mode.table.seasonEndTime);
    const left = end - vq_common.servertime.now;
    this.$('_clock')!.active = end > 0;
    if (end > 0 && left < 0) this._renew(end);
    else setText(this.$('_labLeftTime'), `${this.timeCaption}${TimeUtils.getDHM(left)}`);
  }

  /** Called when the season is over: loads the next one. Works once for each season. */
  private _renew(end: number): void {
    if (this._ended === end) return;
    this._ended = end;
    if (this.mode.ended) gg.tzUtils.showToast(this.mode.ended);
    void this.initDataPre();
  }

  _onBtPayBook(): Promise<void> | void {
    if (!this.pass || this.pass.home.state !== PassState.none) return;
    // The next season's book is sold once the player sees it.
    if (this.pass.isOver) return this.initDataPre();
    const { sold } = this.mode;
    const { goodsId } = bookOffer(this.mode);
    const bought = (reply: DeliveryReply): void => {
      gg.eventManager.emit('OnUpdateRedPot', { meleeRankRed: true });
      gg.eventManager.emit('OnPayBook', reply);
      sold?.(true);
    };
    return buy({ ...goodsSale({ goodsId }), bought, failed: (refusal) => sold?.(false, refusal) }, this);
  }
}
