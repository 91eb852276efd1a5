import { type Color, type Node, WHITE } from '#engine';
import { setGrey } from '#src/framework/effects/looks';

const DARK: Color = 0x787878;

/** Darkens a node, its children and theirs, or gives them their colours back; nodes further down keep theirs. */
function _colorToDark(node: Node | null | undefined, dark: boolean): void {
  if (!node?.isValid) return;
  for (const each of [node, ...node.children, ...node.children.flatMap((child) => child.children)])
    each.tint = dark ? DARK : WHITE;
}

export const nodeToDarkContainChilds = (node: Node | null | undefined): void => _colorToDark(node, true);
export const nodeToNomalContainChilds = (node: Node | null | undefined): void => _colorToDark(node, false);

export const spToGrayContainChilds = (node: Node | null | undefined): void => setGrey(node, true);
export const spToNomalContainChilds = (node: Node | null | undefined): void => setGrey(node, false);

/** Shows the mark of a reward: for `state` 0 that it can be claimed, for 1 that it was taken. */
export function showAward(node: Node, state: number): void {
  [2, 3].forEach((index, mark) => {
    const child = node.children[index];
    if (child) child.active = state === mark;
  });
}

/** Marks the point of a level, named in `lvid` as "chapter;point", and those before it. */
export function setPoint(node: Node, { lvid }: { lvid: string }): void {
  const point = Number.parseInt(lvid.split(';')[1] ?? '', 10);
  const current = node.child(`point${point}`)?.children[0];
  if (current) current.active = true;
  node.children.forEach((child, index) => {
    if (index < point - 1 && child.children[1]) child.children[1].active = true;
  });
}
