export type LoopKind = 'share' | 'video' | 'promotion';

const kinds: Readonly<Record<string, LoopKind>> = { 1: 'share', 2: 'video', 3: 'promotion' };

interface Element {
  /** The first digit of an element, such as 1 for shares. */
  kind: string;
  left: number;
}

const read = (text: string): Element[] =>
  text.split('|').map((element) => ({ kind: element[0] ?? '', left: Number(element.slice(1)) || 0 }));

const write = (elements: Element[]): string =>
  elements.map(({ kind, left }) => kind + String(left).padStart(2, '0')).join('|');

const isSameLoop = (a: Element[], b: Element[]) =>
  a.length === b.length && a.every((one, i) => one.kind === b[i]!.kind);

/**
 * What is due in a loop such as 102|201 (two shares, then one video), and the progress to store. The loop starts over
 * when it is used up or was changed. Null when nothing in it can be due.
 */
export function nextInLoop(loop: string, progress: string): { kind: LoopKind; progress: string } | null {
  const fresh = read(loop);
  const stored = read(progress);
  const isUsable = ({ kind, left }: Element) => left > 0 && kind in kinds;
  const elements = isSameLoop(stored, fresh) && stored.some(isUsable) ? stored : fresh;
  const turn = elements.find(isUsable);
  if (!turn) return null;
  turn.left--;
  return { kind: kinds[turn.kind]!, progress: write(elements) };
}
