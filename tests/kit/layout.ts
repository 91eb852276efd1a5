import {
  Box,
  Button,
  boundingRect,
  boxAround,
  contentRect,
  EditBox,
  invert,
  Label,
  Mask,
  multiply,
  type Node,
  type Rect,
  RichText,
  rectContains,
  ScrollView,
  Slider,
  Sprite,
  services,
  Toggle,
  worldMatrix,
} from '#engine';
import { takersAt } from '#src/engine/touch/hitTest';

/** Up to this many design units, nobody sees that something is out of place. */
const SLACK = 2;

const CONTROLS = [Toggle, EditBox, Slider];

type Text = Label | RichText;

/** The letters themselves, in the node's space, without the room between lines. */
function lettersOf({ block, corner }: Text): Rect {
  const sizes = block.lines.flatMap(({ pieces }) => pieces.map(({ run }) => run.size));
  const over = Math.max(0, block.height / block.lines.length - Math.max(...sizes, 0));
  const left = Math.min(...block.lines.map(({ pieces }) => pieces[0]?.x ?? block.width));
  const width = Math.max(...block.lines.map((line) => line.width));
  return { x: corner.x + left, y: corner.y - block.height + over / 2, width, height: block.height - over };
}

const middleOf = ({ x, y, width, height }: Rect) => ({ x: x + width / 2, y: y + height / 2 });

/** How far `inner` reaches out of `outer`, to the sides and up or down. */
const beyond = (inner: Rect, outer: Rect): [across: number, along: number] => [
  Math.max(outer.x - inner.x, inner.x + inner.width - outer.x - outer.width),
  Math.max(outer.y - inner.y, inner.y + inner.height - outer.y - outer.height),
];

function opacityOf(node: Node): number {
  let part = 1;
  for (let n: Node | null = node; n; n = n.parent) part *= n.scaleX && n.scaleY ? n.opacity / 255 : 0;
  return part;
}

const pathOf = (node: Node): string => (node.parent?.parent ? `${pathOf(node.parent)}/${node.name}` : node.name);

const inWords = (text: Text) => `${pathOf(text.node)} "${text.text}"`;

const isPlate = (node: Node): boolean => node.components.some((part) => part.enabled && part instanceof Box);

const isPicture = (node: Node): boolean => node.components.some((part) => part.enabled && part instanceof Sprite);

const isControl = (node: Node): boolean =>
  node.components.some(
    (part) =>
      part.enabled &&
      (part instanceof Button
        ? part.handlers.length > 0 || node.hears('click')
        : CONTROLS.some((kind) => part instanceof kind)),
  );

const isMasked = (node: Node): boolean => node.getComponents(Mask).some((mask) => mask.enabled);

/** What a text may stand on: what is drawn before it at its place, and what it belongs to; the nearest first. */
function* behind(node: Node): Generator<Node[]> {
  for (let n = node; n.parent && !isMasked(n); n = n.parent) {
    const { children } = n.parent;
    yield [...children.slice(0, children.indexOf(n)).reverse(), n.parent].filter(
      (other) => other.activeInTree && (isPlate(other) || isPicture(other)),
    );
  }
}

/** Where a text leaves what holds it: its own box, the plate or window behind it, and the screen at last. */
function textFault(text: Text, screen: Rect): string | null {
  const letters = lettersOf(text);
  const { node } = text;
  const world = worldMatrix(node);
  const leaves = (across: number, along: number, what: string): string | null =>
    across > SLACK || along > SLACK ? `${inWords(text)} leaves ${what} by ${Math.ceil(Math.max(across, along))}` : null;
  if (text instanceof Label && text.grow !== 'width') {
    const [across, along] = beyond(letters, contentRect(node));
    const fault = leaves(across, text.block.lines.length > 1 ? along : 0, 'its box');
    if (fault) return fault;
  }
  const lettersIn = (space: Node): Rect => boxAround(letters, multiply(invert(worldMatrix(space)), world));
  for (const shapes of behind(node)) {
    const under = shapes.filter((shape) => rectContains(contentRect(shape), middleOf(lettersIn(shape))));
    const faults = under.map((shape) => leaves(...beyond(lettersIn(shape), contentRect(shape)), shape.name));
    if (faults.includes(null)) break;
    const fault = faults.find((_, i) => isPlate(under[i]!));
    if (fault) return fault;
  }
  for (let n = node.parent; n?.parent; n = n.parent) {
    if (!isMasked(n)) continue;
    const [across, along] = beyond(lettersIn(n), contentRect(n));
    const scroll = n.parent.getComponent(ScrollView);
    if (!scroll) return null;
    return leaves(scroll.horizontal ? 0 : across, scroll.vertical ? 0 : along, `the list ${n.parent.name}`);
  }
  return leaves(...beyond(boxAround(letters, world), screen), 'the screen');
}

/** What keeps a control from being touched in its middle. */
function touchFault(node: Node, root: Node, screen: Rect): string | null {
  const room = boundingRect(node);
  const middle = middleOf(room);
  let isScrolled = false;
  for (let n: Node | null = node; n; n = n.parent) {
    if (n.getComponents(Mask).some((mask) => !mask.contains(middle))) return null;
    isScrolled ||= n.getComponent(ScrollView) !== null;
  }
  const isWide = room.width > screen.width - SLACK || room.height > screen.height - SLACK;
  // A list may run to the screen's edge, and its cells beyond it.
  if (!isWide && !isScrolled && Math.max(...beyond(room, screen)) > SLACK) return `${pathOf(node)} leaves the screen`;
  const [taker] = takersAt(root, middle);
  if (isWide || !taker || [...node.walk()].includes(taker)) return null;
  return `${pathOf(node)} lies under ${pathOf(taker)}`;
}

/** The part of the rectangle that masks leave visible. */
function shownPart(rect: Rect, { parent }: Node): Rect {
  if (!parent) return rect;
  return shownPart(isMasked(parent) ? common(rect, boundingRect(parent)) : rect, parent);
}

/** The part that both rectangles share. Its width or height is negative if they share none. */
function common(a: Rect, b: Rect): Rect {
  const at = { x: Math.max(a.x, b.x), y: Math.max(a.y, b.y) };
  return {
    ...at,
    width: Math.min(a.x + a.width, b.x + b.width) - at.x,
    height: Math.min(a.y + a.height, b.y + b.height) - at.y,
  };
}

/** Texts that lie over other texts. */
function overlaps(texts: readonly Text[]): string[] {
  const rects = texts.map((text) => shownPart(boxAround(lettersOf(text), worldMatrix(text.node)), text.node));
  return texts.flatMap((text, i) =>
    texts.slice(0, i).flatMap((other, j) => {
      const { width, height } = common(rects[i]!, rects[j]!);
      return Math.min(width, height) > 2 * SLACK ? `${inWords(text)} covers ${inWords(other)}` : [];
    }),
  );
}

const isShown = (node: Node): boolean => node.activeInTree && opacityOf(node) > 0.05;

const textsOf = (nodes: readonly Node[]): Text[] =>
  nodes
    .flatMap((node) => [...node.getComponents(Label), ...node.getComponents(RichText)])
    .filter(({ enabled, text }) => enabled && text.trim());

/** Texts whose letters are smaller than so many pixels of the window. */
export function smallTexts(panel: Node, pixels: number): string[] {
  const { width, window } = services.screen;
  return textsOf([...panel.walk()].filter(isShown)).flatMap((text) => {
    const { a, b } = worldMatrix(text.node);
    const smallest = Math.min(...text.block.lines.flatMap(({ pieces }) => pieces.map(({ run }) => run.size)));
    const size = (smallest * Math.hypot(a, b) * window.width) / width;
    return size < pixels ? `${inWords(text)} is ${size.toFixed(1)} high` : [];
  });
}

/** Texts and controls of an open panel that aren't where they belong. */
export function layoutFaults(panel: Node): string[] {
  const { width, height } = services.screen;
  const screen = { x: 0, y: 0, width, height };
  const shown = [...panel.walk()].filter(isShown);
  const texts = textsOf(shown);
  const faults = [
    ...texts.map((text) => textFault(text, screen)),
    ...shown.filter(isControl).map((node) => touchFault(node, panel, screen)),
  ];
  return [...overlaps(texts), ...faults.filter((fault) => fault !== null)];
}
