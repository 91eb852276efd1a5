import { Component, stopTweens, tween } from '#engine';
import { gg } from '#src/framework/gg';
import { loadIconSprite } from '#src/framework/loading/pictures';
import type { EmojiClientRow } from '#src/tables/rows/player';
import { emojiPicture } from './EmojiBar';

const SECONDS = 1.5;

/** An emoji beside its player. Whatever the fight's speed is and becomes, it takes the same time. */
export class EmojiBubble extends Component {
  static override readonly className: string = 'EmojiBubble';

  private _end: (() => void) | null = null;

  /** Resolves when the emoji is gone, also when its screen is closed first. */
  show(row: EmojiClientRow): Promise<void> {
    this.clear();
    const { node } = this;
    const face = node.need('face');
    loadIconSprite(face, emojiPicture(row));
    gg.audioMgr?.playEffect(`emoji/${row.EmojiSound}`);
    // Its distance from the screen's edges is measured as it comes, so it has its full size then.
    Object.assign(node, { scale: 1, active: true });
    node.scale = 0;
    Object.assign(face, { angle: 0, scale: 1 });
    tween(face)
      .delay(0.2)
      .to(0.14, { angle: 14, scale: 1.16 }, 'sineOut')
      .to(0.18, { angle: -14 }, 'sineInOut')
      .to(0.18, { angle: 12 }, 'sineInOut')
      .to(0.16, { angle: 0, scale: 1 }, 'sineInOut')
      .ignoreSpeed()
      .start();
    return new Promise((resolve) => {
      this._end = resolve;
      tween(node)
        .to(0.25, { scale: 1 }, 'backOut')
        .delay(SECONDS)
        .to(0.16, { scale: 0 }, 'sineIn')
        .call(() => this.clear())
        .ignoreSpeed()
        .start();
    });
  }

  clear(): void {
    const end = this._end;
    this._end = null;
    if (this.isValid) {
      // The rest of an emoji that was cut short would end the next one early.
      stopTweens(this.node);
      stopTweens(this.node.need('face'));
      this.node.active = false;
    }
    end?.();
  }
  override onDestroy(): void {
    this.clear();
  }
}
