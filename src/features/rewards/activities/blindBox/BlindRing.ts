import { tween } from '#engine';
import { gg } from '#src/framework/gg';
import { PrizeBoard } from '../PrizeBoard';

/** Boxes that hop when the light comes to them. */
export class BlindRing extends PrizeBoard {
  static override readonly className: string = 'BlindRing';

  /** Each box sounds, and cuts off the sound of the one before. */
  protected override readonly soundPause = 0;
  private _lit = -1;

  protected override tick(): void {
    gg.audioMgr?.playEffect('blindBox/boxScale', true);
  }

  override light(slots: readonly number[]): void {
    super.light(slots);
    const [lit = -1] = slots;
    if (lit === this._lit) return;
    this._lit = lit;
    const box = this.node.children[lit];
    if (box) tween(box).to(0.05, { scale: 1.2 }).to(0.05, { scale: 1 }).start();
  }
}
