import { type ClickEvent, ProgressBar, VirtualList } from '#engine';
import { GoodsId } from '#src/enums/GoodsId';
import { ERewardState } from '#src/enums/states';
import { buy } from '#src/features/shop/buying/buy';
import { priceOf } from '#src/features/shop/buying/goods';
import { goodsSale } from '#src/features/shop/buying/goodsSale';
import { gg } from '#src/framework/gg';
import type { RechargeScoreRow, RechargeTaskRow } from '#src/network/messages/requests/activity';
import { leavesChoice } from '#src/tables/rows/plantChoice';
import type { BaseClass } from '#src/ui/base/BaseClass';
import { fillRewards } from '#src/ui/cells/fillRewards';
import { fillList, setText } from '#src/ui/kit/fill';
import { chooseReward } from '#src/ui/popups/CommonChosePlantPopup/openChoice';
import { CustomList } from '#src/ui/widgets/CustomList';
import { PriceButton } from '#src/ui/widgets/PriceButton';
import { ChosenPlants } from '../../choices/chosenPlants';
import { fillStep } from '../step';
import { RechargePage } from './RechargePage';
import { scoreBar } from './scoreBar';
import { isFinished, isStageDue, stageOf } from './stages';
import { goToTask } from './taskWay';

const { alreadyGet, canGet, unmet } = ERewardState;
/** Colour of what was done for a task: the game's red. */
const COUNT = '#e8492f';

type Track = 'Free' | 'Paid';

/** Tasks whose stages open day by day, and what their score brings on two tracks. */
export class RechargeTaskCom extends RechargePage {
  static override readonly className: string = 'RechargeTaskCom';

  /** The rewards that the score brings. */
  protected readonly tracks: readonly Track[] = ['Free', 'Paid'];
  /** Colour of what was done once that is enough. */
  protected readonly complete: string = COUNT;
  /** Whether a stage that opens later has a button that says so. */
  protected readonly tellsLocked: boolean = true;

  private readonly _plants = { Free: new ChosenPlants(), Paid: new ChosenPlants() };

  protected override draw(): void {
    this._drawScores();
    this._drawTasks();
  }

  // The score

  private _drawScores(): void {
    const { isBuy = false, score = 0 } = this.mgr.rechargeTaskActivityData ?? {};
    const rows = this.mgr.rechargeTaskIntegralConfig;
    const levels = rows.map(({ level }) => level);
    setText(this.$('_score'), score);
    if (this.tracks.includes('Paid')) this._drawOffer(isBuy);
    fillList(this.$('_scores', VirtualList), rows, (cell, row, i) => {
      const { level } = row;
      setText(cell.$('_level'), level);
      cell.$('_bar', ProgressBar)!.progress = scoreBar(levels, i, score);
      const isReached = level <= score;
      cell.$('_reached')!.active = isReached;
      for (const track of this.tracks) this._drawPrize(cell, track, row, isReached && (track === 'Free' || isBuy));
    });
  }

  private _drawOffer(isBought: boolean): void {
    const price = priceOf(GoodsId.rechargeTrack);
    this.$('_btBuyBook')!.active = !isBought && price > 0;
    this.$('_btBuyBook', PriceButton)!.offer = { yuan: price };
  }

  private _drawPrize(cell: BaseClass, track: Track, row: RechargeScoreRow, isOpen: boolean): void {
    const choice = this._plants[track].choiceOf(row.rewardId);
    fillRewards(cell.$(`_${track.toLowerCase()}`, CustomList), rewardsOf(row, track), choice);
    const isDue = this.mgr.isScoreDue(row, track === 'Paid');
    cell.$(`_bt${track}`)!.active = isDue;
    cell.$(`_lock${track}`)!.active = !isOpen;
    cell.$(`_taken${track}`)!.active = isOpen && !isDue;
  }

  _onBtFree({ target }: ClickEvent): Promise<void> | void {
    return this._takeScore(target, 'Free');
  }

  _onBtPaid({ target }: ClickEvent): Promise<void> | void {
    return this._takeScore(target, 'Paid');
  }

  /** Takes a reward for the score. If it leaves a choice, the player is asked for that first. */
  private async _takeScore(target: ClickEvent['target'], track: Track): Promise<void> {
    const row = this.getJs(target, 2)?.getData<RechargeScoreRow>();
    const isBuy = track === 'Paid';
    if (!row || !this.mgr.isScoreDue(row, isBuy)) return;
    const open = rewardsOf(row, track).find(leavesChoice);
    const choice = open && (this._plants[track].of(row.rewardId) ?? (await chooseReward(open)));
    if (choice === null || !this.isValid) return;
    const take = () => this.mgr.getTaskScoreReward(row.rewardId, isBuy, choice);
    await buy({ price: 'free', take, source: '运营活动任务积分奖励' }, this);
  }

  _onBtBuyBook(): Promise<void> {
    const bought = (): void => {
      this.mgr.openPaidTrack();
      if (this.isValid) gg.tzUtils.showToast('购买成功');
    };
    return buy({ ...goodsSale({ goodsId: GoodsId.rechargeTrack }), bought }, this);
  }

  // The tasks

  private _drawTasks(): void {
    const today = this.mgr.rechargeTaskOpenDay();
    const rows = this.mgr.rechargeTaskConfig.toSorted((a, b) => a.sort - b.sort);
    fillList(this.$('_list', VirtualList), rows, (cell, row) => {
      const record = this.mgr.getRechargeTaskActivityData(row.taskId);
      const stage = stageOf(row, record);
      const of = row.taskCondition[stage]!;
      const isOver = isFinished(row, record);
      const isDue = isStageDue(row, record);
      const days = row.taskOpen[stage]! - today;
      const isLocked = !isOver && !isDue && days > 0;
      const done = isOver ? of : this.mgr.getRechargeTaskActivityNum(row.taskId);
      const count = `(<color=${done >= of ? this.complete : COUNT}>${done}</color>/${of})`;
      const wait = isLocked ? `<color=#c9561a>（${days}天后开启）</color>` : '';
      const text = `<b>${row.taskType.replace('n', String(of))}${count}</b>${wait}`;
      const state = isOver ? alreadyGet : isDue ? canGet : unmet;
      fillStep(cell, { text, done, of, rewards: row.rewards[stage]!, state });
      // The text has the count already.
      setText(cell.$('_bar'), '');
      if (state === unmet) cell.$('_btGet', PriceButton)!.offer = isLocked ? { locked: '未解锁' } : 'go';
      cell.$('_btGet')!.active = !isLocked || this.tellsLocked;
    });
  }

  _onBtGet({ target }: ClickEvent): Promise<void> | void {
    const row = this.getJs(target)?.getData<RechargeTaskRow>();
    if (!row) return;
    const record = this.mgr.getRechargeTaskActivityData(row.taskId);
    if (isStageDue(row, record)) {
      const take = () => this.mgr.getTaskReward(row.taskId);
      return buy({ price: 'free', take, source: '运营活动领取任务奖励' }, this);
    }
    const isOpen = row.taskOpen[stageOf(row, record)]! <= this.mgr.rechargeTaskOpenDay();
    if (!isFinished(row, record) && isOpen) goToTask(row.type);
  }
}

const rewardsOf = ({ levelReward1, levelReward2 }: RechargeScoreRow, track: Track) =>
  track === 'Paid' ? levelReward2 : levelReward1;
