import { tween } from '#engine';
import { EAwardType } from '#src/enums/EAwardType';
import { ERewardTypes } from '#src/enums/rewards';
import { showRewards } from '#src/features/shop/buying/rewards';
import { watchOrPay } from '#src/features/shop/buying/watchVideo';
import type { ServerReward } from '#src/framework/data/rewards';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { SeriesState } from '#src/network/messages/rooms';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { awardOf } from '#src/ui/cells/awardOf';
import { MallAwardItem } from '#src/ui/cells/MallAwardItem';
import { setText } from '#src/ui/kit/fill';
import { PriceButton } from '#src/ui/widgets/PriceButton';
import { isSeriesLost, type MatchResult } from './MatchResult';
import { drawSeries } from './series';

/** Offers a video: for more rewards after a victory, or to undo a defeat. */
export class PVPTips2 extends PopupPanel<MatchResult> {
  static override readonly className: string = 'PVPTips2';
  protected override readonly panel = PanelConfigs.PVPTips2;

  private _result!: MatchResult;
  private _isBusy = false;

  protected override fill(result: MatchResult): void {
    this._result = result;
    const { bonus, bonusPlant, isWon, mode, results, score } = result;
    this.$('_won')!.active = isWon;
    this.$('_lost')!.active = !isWon;
    setText(this.$('_left'), `今日使用次数还剩：${mode.videos[isWon ? 'won' : 'lost']}次`);
    const video = mode.points[isWon ? 'won' : 'lost'];
    this.$('_btOk', PriceButton)!.show({ video }, isWon ? '领取' : '接受守护');
    if (isWon) {
      setText(this.$('_coins'), `今日剩余可获得竞技币:${mode.coinsLeft}`);
      const [reward] = bonus;
      this.$('_bonus')!.active = !!reward;
      if (reward) this.$('_bonus', MallAwardItem)!.init(awardOf(this._withinLimit(reward)));
      for (const [i, card] of this.$('_plants')!.children.entries()) card.active = i + 1 === bonusPlant;
      return;
    }
    setText(this.$('_points'), mode.series === SeriesState.none ? score : '');
    drawSeries(this.$('_series')!, mode.series, results);
    if (results.at(-1) === 0) this._point(results.length - 1);
  }

  /** The mark of the defeat that can be undone lands on its place. */
  private _point(match: number): void {
    const mark = this.$('_series')!.need('marks').children[match];
    if (!mark) return;
    mark.scale = 2.4;
    tween(mark).delay(0.4).to(0.3, { scale: 1 }, 'quadIn').start();
  }

  /** Lowers arena coins to what the player can still earn today: the daily limit also counts for videos. */
  private _withinLimit(reward: ServerReward): ServerReward {
    const { detailRewardType, rewardNum, rewardType } = reward;
    const isCoins = rewardType === ERewardTypes.props && detailRewardType === EAwardType.pvpGold;
    return isCoins ? { ...reward, rewardNum: Math.min(rewardNum, this._result.mode.coinsLeft) } : reward;
  }

  async _onBtOk(): Promise<void> {
    if (this._isBusy || this.isClosing) return;
    this._isBusy = true;
    const { isWon, mode } = this._result;
    mode.report('watching', this._result);
    await watchOrPay(mode.points[isWon ? 'won' : 'lost'], () => this._claim());
    this._isBusy = false;
  }

  private async _claim(): Promise<void> {
    const { mode } = this._result;
    const rewards: readonly ServerReward[] | null = await mode.takeVideo();
    if (!rewards) return;
    mode.report('taken', this._result);
    if (this.isValid) this.closeWindow();
    showRewards(rewards, { source: mode.source, closed: () => mode.leave() });
  }

  override _onBtClose(): void {
    if (this._isBusy || this.isClosing) return;
    const { mode } = this._result;
    mode.report('declined', this._result);
    this.closeWindow();
    if (isSeriesLost(this._result))
      ViewMgr.Inst.showResViewWindow(PanelConfigs.pvpTips3, (error) => error && mode.leave(), this._result);
    else mode.leave();
  }
}
