import { Box, Label, type Node, ProgressBar, RichText, type VirtualList } from '#engine';
import { BaseClass } from '../base/BaseClass';
import { type ButtonTone, buttonShade, buttonStyles, MARK_GAP, textEdge } from './look';

/** Writes on a text, or on the "label" of a button, counter, bar or any other piece of the kit. */
export function setText(piece: Node | null, content: string | number): void {
  const holder = piece?.child('label') ?? piece;
  const label = holder?.getComponent(Label) ?? holder?.getComponent(RichText);
  if (!label) throw new Error(`"${piece?.name}" has no text`);
  label.text = String(content);
}

/** Says on an `emptyNote` why there is nothing in its list. Without a reason it is hidden. */
export function sayWhyEmpty(note: Node | null, reason: string): void {
  setText(note, reason);
  note!.active = reason !== '';
}

/** Gives a button with a caption another colour, by its meaning. */
export function paintButton(button: Node, tone: ButtonTone): void {
  button.needComponent(Box).style = buttonStyles[tone];
  button.need('label').needComponent(Label).shadow = textEdge(buttonShade[tone]);
}

/** Shows or hides the picture before a button's caption; what is shown is centred. */
export function showMark(button: Node, isShown: boolean): void {
  const mark = button.need('icon');
  mark.active = isShown;
  button.need('label').x = isShown ? MARK_GAP + mark.width / 2 : 0;
}

/** Fills a bar and writes "3/10" on it, if it has a text. */
export function setProgress(bar: Node | null, done: number, of: number): void {
  if (!bar) throw new Error('there is no bar to fill');
  bar.needComponent(ProgressBar).progress = done / Math.max(1, of);
  if (bar.child('label')) setText(bar, `${done}/${of}`);
}

/** Lights the first `count` marks of a `markRow`; the next `more` of them are pale. */
export function lightMarks(row: Node, count: number, more = 0): void {
  for (const [i, mark] of row.children.entries()) {
    const on = mark.need('on');
    on.active = i < count + more;
    on.opacity = i < count ? 255 : 150;
  }
}

/** Shrinks a text that came out higher than the room there is; its lines keep their width. */
export const fitText = (text: RichText, height: number): void => fitTexts([text], height);

/** Shrinks several texts by the same factor, down to `least`, until together they fit into the height. */
export function fitTexts(texts: readonly RichText[], height: number, least = 0.25): void {
  const widths = texts.map((text) => text.maxWidth * text.node.scale);
  for (let scale = 1; ; scale = Math.max(least, scale - 0.05)) {
    for (const [i, text] of texts.entries()) {
      text.maxWidth = widths[i]! / scale;
      text.node.scale = scale;
    }
    const needed = texts.reduce((sum, { node }) => sum + (node.active ? node.height * scale : 0), 0);
    if (scale === least || needed <= height) return;
  }
}

/** Shows the items in a scrolling list. The row's `BaseClass` keeps its item for the click handlers. */
export function fillList<Item>(
  list: VirtualList | null,
  items: readonly Item[],
  render: (cell: BaseClass, item: Item, index: number) => void,
): void {
  if (!list) throw new Error('there is no list to fill');
  list.render = (row, i) => {
    const cell = row.needComponent(BaseClass);
    cell.saveData(items[i]);
    render(cell, items[i]!, i);
  };
  list.count = items.length;
}
