import { Component, tween } from '#engine';
import { RoundResult } from '#src/enums/RoundResult';
import { BoxSwitch } from '#src/ui/cards/BoxSwitch';
import { setText } from '#src/ui/kit/fill';

/** Pixels from the mark of one fight to that of the next. */
export const STRIDE = 66;
/** The look of a result that is still a secret; the others go by `RoundResult`. */
const HIDDEN = 3;
/** Seconds in which a mark turns round to show its result, and in which the line then grows. */
const REVEAL = 0.4;
const DRAW = 0.3;

export const words: Readonly<Record<RoundResult, string>> = {
  [RoundResult.lost]: '负',
  [RoundResult.drawn]: '平',
  [RoundResult.won]: '胜',
};

/** The results of the player's fights in the preliminary, and the line that leads through them to the finals. */
export class PreliminaryMarks extends Component {
  static override readonly className: string = 'PreliminaryMarks';

  /** Number of the fights that have been shown. */
  seen = 0;
  private _results: readonly RoundResult[] = [];
  private _isSecret = false;

  /** `isSecret`: each result is only told after its fight. */
  take(results: readonly RoundResult[], isSecret: boolean): void {
    this._results = results;
    this._isSecret = isSecret;
    this.node.need('line').x = ((1 - results.length) * STRIDE) / 2;
    this._draw();
  }
  private _draw(): void {
    for (const [i, mark] of this.node.need('marks').children.entries()) {
      const result = this._results[i];
      mark.active = result !== undefined;
      if (result === undefined) continue;
      const isHidden = this._isSecret && i >= this.seen;
      mark.needComponent(BoxSwitch).index = isHidden ? HIDDEN : result;
      setText(mark, isHidden ? '?' : words[result]);
    }
  }

  /**
   * Reveals the next result, and draws the line on: to the next mark, or from the last one to the place in the finals, if
   * the player has won one. Returns the seconds that this takes.
   */
  reveal(isPromoted: boolean): number {
    const seen = ++this.seen;
    const isLast = seen === this._results.length;
    tween(this.node.need('marks').children[seen - 1]!)
      .to(0.05, { scale: 1.5 })
      .to(0.15, { scale: 0 })
      .call(() => this._draw())
      .to(0.15, { scale: 1.5 })
      .to(0.05, { scale: 1 })
      .ignoreSpeed()
      .start();
    if (isLast && !isPromoted) return REVEAL;
    const line = tween(this.node.need('line'))
      .delay(REVEAL)
      .to(DRAW, { width: seen * STRIDE });
    if (isLast) line.call(() => this._showPromotion());
    line.ignoreSpeed().start();
    return REVEAL + DRAW;
  }
  private _showPromotion(): void {
    const flag = this.node.need('promoted');
    // At the end of the line.
    flag.x = ((this._results.length + 1) * STRIDE + flag.width) / 2;
    flag.active = true;
    flag.scale = 0;
    tween(flag).to(0.2, { scale: 1.3 }).to(0.2, { scale: 1 }).ignoreSpeed().start();
  }
}
