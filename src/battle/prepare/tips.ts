import { instantiate, type Node, tween } from '#engine';
import { badge } from '#src/ui/kit/meters';

const TIP = 'lvupTipTxts';

/** A word above a card or a unit; nothing takes it away. */
export function drawTip(cell: Node, word: string | undefined, y: number): void {
  const old = cell.child(TIP);
  if (old?.data === word) return;
  old?.destroy();
  if (!word) return;
  const node = cell.addChild(instantiate(badge(TIP, word, { at: [0, y], color: 0x4f9d2f, font: 19 })));
  node.data = word;
  node.scale = 0;
  tween(node).to(0.2, { scale: 1 }, 'backOut').start();
}
