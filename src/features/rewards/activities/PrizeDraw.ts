import { type ClickEvent, once, wait } from '#engine';
import type { EAwardType } from '#src/enums/EAwardType';
import { ERewardTypes } from '#src/enums/rewards';
import { buy } from '#src/features/shop/buying/buy';
import { rewardCell, type ServerReward } from '#src/framework/data/rewards';
import { gg } from '#src/framework/gg';
import { leavesChoice } from '#src/tables/rows/plantChoice';
import { BaseClass } from '#src/ui/base/BaseClass';
import { chooseReward } from '#src/ui/popups/CommonChosePlantPopup/openChoice';
import { PriceButton } from '#src/ui/widgets/PriceButton';
import { describePrize } from './describePrize';
import { FLASH_SECONDS, LIGHT_SECONDS, PrizeBoard, type Refill } from './PrizeBoard';
import { playOut } from './playOut';

export interface Prize {
  id: number;
  reward: ServerReward;
  /** From 1; prizes above 1 shine. */
  quality: number;
  /** The rarity by which its cell is coloured, in place of the reward's own. */
  rarity?: number;
  /** The picture of a plant that doesn't stand there itself. */
  picture?: string;
  /** Whether a tap on it does nothing. */
  isClosed?: boolean;
}

/** The current state of a board. */
export interface Drawing {
  /** The prizes, in the order of the board's places. */
  prizes: readonly Prize[];
  /** Ids of the prizes that were drawn. */
  drawn: readonly number[];
  /** Plants and runes that the player has chosen, by prize. */
  picks: Readonly<Record<string, number>>;
  /** What the next draw costs, and what all that are left cost together. */
  cost: { one: number; all: number };
  /** The item that pays for draws, and how many of them the player has. */
  ticket: EAwardType;
  held: number;
}

interface Won {
  rewardIds: readonly number[];
  rewards: readonly ServerReward[];
}

/** Seconds for which all prizes are lit before they flash together. */
const LIT_SECONDS = 1.1;

/**
 * Prizes that are drawn one after the other, or all at once, until the board is empty and filled again. Its section has
 * a `PrizeBoard` of `prizeCells` called `_board`, and the buttons `_btOne$` and `_btAll$`.
 */
export abstract class PrizeDraw extends BaseClass {
  static override readonly className: string = 'PrizeDraw';

  private _isRunning = false;
  /** All prizes were drawn, and the player hasn't seen yet what was won. */
  private _isEmpty = false;

  protected abstract get drawing(): Drawing;
  protected abstract readonly tooFew: string;
  /**
   * Whether a draw asks for all plants and runes that are still open, and then goes on by itself. If not, it asks for
   * the first one only, and the player presses the button again.
   */
  protected readonly goesOn: boolean = true;
  /** Whether the light walks from prize to prize, and stays where it has stopped. If not, it leaps about. */
  protected readonly isWalking: boolean = true;
  /** Whether one hears that an emptied board is filled again. */
  protected readonly soundsFull: boolean = true;
  protected readonly refill: Refill = { back: 0.27, seconds: 0.7 };
  /** Stores the plant or rune that the player has chosen for a prize; null when the server refuses, as in `take`. */
  protected abstract choose(id: number, choice: number): Promise<object | null>;
  protected abstract take(isAll: boolean): Promise<Won | null>;
  /** Names the source of the rewards in their report. */
  protected abstract sourceOf(isAll: boolean): string;

  draw(): void {
    if (this._isRunning) return;
    const { cost, drawn, picks, prizes, ticket } = this.drawing;
    const board = this.$('_board', PrizeBoard)!;
    if (this.isWalking) board.stay();
    else board.rest([]);
    for (const [i, cell] of board.node.children.entries()) {
      const prize = prizes[i];
      cell.active = !!prize;
      if (!prize) continue;
      const { id, isClosed, picture, quality, rarity, reward } = prize;
      void gg.gameMgr.initRewadItem(
        {
          ...rewardCell(reward),
          picture,
          rarity,
          isPlantShowNum: true,
          // The last prize is the great one, whatever its count.
          count: i === prizes.length - 1 ? '' : `x${reward.rewardNum}`,
          scale: 0.9,
          isClick: !isClosed,
          chosen: picks[id],
          chooseCardCallback: (choice) => void this._choose(id, choice),
        },
        cell.need('rewardItemNew'),
      );
      describePrize(cell, reward, !picture);
      const isGone = this._isEmpty || drawn.includes(id);
      cell.need('gone').active = isGone;
      cell.need('shine').active = quality > 1 && !isGone;
    }
    this.$('_btOne', PriceButton)!.offer = { item: ticket, num: cost.one };
    this.$('_btAll', PriceButton)!.offer = { item: ticket, num: cost.all };
  }

  /** Tells the server what the player has chosen; false when it refuses. */
  private async _choose(id: number, choice: number): Promise<boolean> {
    const reply = await this.choose(id, choice);
    if (this.isValid) this.draw();
    return reply !== null;
  }

  /**
   * Asks for one choice after the other, until the player closes a popup without choosing. True if the draw can go on.
   */
  private async _chooseAll(open: readonly Prize[]): Promise<boolean> {
    const what = open[0]!.reward.rewardType === ERewardTypes.runeChoose ? '符文' : '精灵';
    gg.tzUtils.showToast(`请先选择自选${what}${this.goesOn ? '!' : ''}`);
    for (const { id, reward } of this.goesOn ? open : open.slice(0, 1)) {
      const choice = await chooseReward(reward);
      if (!choice || !this.isValid || !(await this._choose(id, choice))) return false;
    }
    return this.isValid && this.goesOn;
  }

  /** Places of the prizes that weren't drawn yet. */
  private get _left(): number[] {
    const { drawn, prizes } = this.drawing;
    return prizes.flatMap(({ id }, place) => (drawn.includes(id) ? [] : [place]));
  }

  protected lightLeft(): void {
    this.$('_board', PrizeBoard)!.rest(this._left);
  }

  _onBtOne(_event: ClickEvent): Promise<void> | void {
    return this._draw(false);
  }

  _onBtAll(_event: ClickEvent): Promise<void> | void {
    return this._draw(true);
  }

  private async _draw(isAll: boolean): Promise<void> {
    if (this._isRunning) return;
    const { cost, held, picks, prizes } = this.drawing;
    if (held < (isAll ? cost.all : cost.one)) {
      gg.tzUtils.showToast(this.tooFew);
      return;
    }
    const open = prizes.filter(({ id, reward }) => leavesChoice(reward) && !picks[id]);
    if (open.length > 0 && !(await this._chooseAll(open))) return;
    const left = this._left;
    // Prizes that are drawn now don't show as gone before the light has found them.
    this._isRunning = true;
    let won: Won | null = null;
    const bought = (reply: Won): void => {
      won = reply;
      void this._show(reply, prizes, left, isAll);
    };
    await buy({ price: 'free', take: () => this.take(isAll), isSilent: true, bought }, this);
    if (won) return;
    this._isRunning = false;
    if (this.isValid) this.draw();
  }

  private async _show({ rewardIds, rewards }: Won, prizes: readonly Prize[], left: readonly number[], isAll: boolean) {
    const board = this.isValid ? this.$('_board', PrizeBoard) : null;
    this._isEmpty = isAll || left.length === 1;
    // The last prize is known, so no light has to look for it.
    let seconds = 0;
    const found = isAll ? left : [prizes.findIndex(({ id }) => id === rewardIds[0])];
    if (isAll) {
      seconds = LIT_SECONDS;
      gg.audioMgr?.playEffect('main/lotteryGetAll');
      board?.rest(left);
    } else if (!this._isEmpty) {
      seconds = LIGHT_SECONDS;
      if (this.isWalking) board?.walk(found[0]!, left);
      else board?.leap(found[0]!, left);
    }
    if (seconds > 0) {
      if (board) this.scheduleOnce(() => board.flash(found), seconds);
      seconds += FLASH_SECONDS;
    }
    const closed = this._isEmpty ? once(() => this._refill(), this) : undefined;
    await playOut(seconds, rewards, this.sourceOf(isAll), closed);
    this._isRunning = false;
    if (this.isValid) this.draw();
  }

  private async _refill(): Promise<void> {
    const { back, seconds } = this.refill;
    this.$('_board', PrizeBoard)!.refill(this.refill);
    gg.eventManager.emit('limitActivityBlockAll', true);
    await wait(back * 1000);
    this._isEmpty = false;
    if (this.isValid) {
      if (this.soundsFull) gg.audioMgr?.playEffect('main/lotteryRefresh');
      this.draw();
    }
    await wait((seconds - back) * 1000);
    gg.eventManager.emit('limitActivityBlockAll', false);
  }
}
