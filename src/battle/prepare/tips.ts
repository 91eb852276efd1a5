import { instantiate, type Node, tween } from '#engine';
import { arrow } from '#src/ui/kit/arrow';
import { hand } from '#src/ui/kit/hand';
import { badge } from '#src/ui/kit/meters';

const TIP = 'lvupTipTxts';
const ARROW = 'choiceArrow';

/** Shows a word above a card or a unit; undefined removes it. Returns the node when it is new. */
export function drawTip(cell: Node, word: string | undefined, y: number): Node | null {
  const old = cell.child(TIP);
  if (old?.data === word) return null;
  old?.destroy();
  if (!word) return null;
  const node = cell.addChild(instantiate(badge(TIP, word, { at: [0, y], color: 0x4f9d2f, font: 19 })));
  node.data = word;
  node.scale = 0;
  tween(node).to(0.2, { scale: 1 }, 'backOut').start();
  return node;
}

/** Removes the words above the cards and units of these rows. */
export function hideTips(...rows: readonly Node[]): void {
  for (const cell of rows.flatMap(({ children }) => children)) cell.child(TIP)?.destroy();
}

/** Points at a unit that another one of its kind could join. */
export function drawMergeTip(cell: Node, canMerge: boolean): void {
  drawTip(cell, canMerge ? '可以合成' : undefined, 150)?.addChild(
    instantiate(hand('hand', { active: true, at: [40, 0], scale: 0.7 })),
  );
}

/** Points at a unit that the player may choose. */
export function drawArrow(cell: Node, canChoose: boolean): void {
  cell.child(ARROW)?.destroy();
  if (canChoose) cell.addChild(instantiate(arrow(ARROW, { active: true, at: [0, 188] })));
}
