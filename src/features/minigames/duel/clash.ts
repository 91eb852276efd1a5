import { type Node, tween } from '#engine';
import { gg } from '#src/framework/gg';
import { setText } from '#src/ui/kit/fill';
import type { Blow } from '../cards/Card';
import { played } from '../cards/cardNodes';
import type { FloatingWords } from '../FloatingWords';

interface Fighter {
  node: Node;
  att: number;
}

/** How far the cards run towards each other, as a part of the way. */
const REACH = 0.36;

/** Draws back, strikes with weight, and returns. */
async function strike(node: Node, other: Node, met?: () => void): Promise<void> {
  const { x } = node;
  const way = (other.x - x) * REACH;
  await played(
    tween(node)
      .to(0.38, { x: x - way / 4, scale: 1.08 }, 'quadOut')
      .to(0.12, { x: x + way, scale: 1 }, 'quadIn')
      .call(() => met?.())
      .to(0.2, { x }, 'quadOut'),
  );
}

/** Shows a fight on the table, blow by blow. What each card is about to lose stands there before they meet. */
export async function showClash(a: Fighter, b: Fighter, blows: readonly Blow[], words: FloatingWords): Promise<void> {
  for (const [hp, otherHp] of blows) {
    words.show(`-${b.att}`, 'strong', a.node.x, 30);
    words.show(`-${a.att}`, 'strong', b.node.x, 30);
    const met = (): void => {
      gg.audioMgr?.playEffect('game/pingshou');
      setText(a.node.need('health'), hp);
      setText(b.node.need('health'), otherHp);
    };
    await Promise.all([strike(a.node, b.node, met), strike(b.node, a.node)]);
  }
}
