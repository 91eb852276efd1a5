import { convertPoint, instantiate, type Node, tween } from '#engine';
import { loadIconSprite } from '#src/framework/loading/pictures';
import type { EmojiClientRow } from '#src/tables/rows/player';
import { icon } from '#src/ui/kit/basic';
import { emojiPicture } from './EmojiBar';

const thrown = icon('thrown', '', { size: [60, 60], opacity: 0 });

/** An emoji flies from a bubble to the other player's head, which flinches. */
export function throwEmoji(row: EmojiClientRow, bubble: Node, head: Node): void {
  const layer = bubble.parent!;
  const flying = layer.addChild(instantiate(thrown));
  flying.setPosition(bubble.x, bubble.y);
  loadIconSprite(flying, emojiPicture(row));
  const { x, y } = convertPoint(head, layer);
  tween(flying)
    .delay(0.6)
    .to(0, { opacity: 255 })
    .to(0.25, { x: (bubble.x + x) / 2, y: Math.max(bubble.y, y) + 40, angle: 300 }, 'sineOut')
    .to(0.25, { x, y, angle: 600 }, 'sineIn')
    .call(() => {
      flying.destroy();
      tween(head)
        .to(0.06, { angle: -8 }, 'sineOut')
        .to(0.12, { angle: 6 }, 'sineInOut')
        .to(0.1, { angle: 0 }, 'sineInOut')
        .ignoreSpeed()
        .start();
    })
    .ignoreSpeed()
    .start();
}
