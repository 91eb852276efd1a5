import { Component, copyNode, type Node, VirtualList } from '#engine';
import { riseIn } from '#src/framework/effects/listEntrance';

export interface Sections<Item> {
  hasGet: readonly Item[];
  notGet: readonly Item[];
}

/** Cards side by side, or null for the line between what the player has and what is missing. */
type Line<Item> = readonly Item[] | null;

const CARD_GAP = 14;
const SEPARATOR_HEIGHT = 60;
/** Seconds after which all lines have come in. */
const BUILD_SECONDS = 1.2;

/** Splits both sections into lines of `perLine` cards, with a null between them; nothing at all without cards. */
function lineUp<Item>({ hasGet, notGet }: Sections<Item>, perLine: number): Line<Item>[] {
  const lines = (items: readonly Item[]): Line<Item>[] =>
    Array.from({ length: Math.ceil(items.length / perLine) }, (_, i) => items.slice(i * perLine, (i + 1) * perLine));
  return hasGet.length + notGet.length > 0 ? [...lines(hasGet), null, ...lines(notGet)] : [];
}

/**
 * A collection that scrolls, on the node of a `VirtualList`: what the player has comes first, what is missing below a
 * line. The list's row holds the nodes "separator" and "cards"; in "cards" lies the card that the others are copied
 * from.
 */
export class CardGrid extends Component {
  static override readonly className: string = 'CardGrid';

  private _lines: Line<unknown>[] = [];
  private _fill: (() => void) | null = null;

  override onEnable(): void {
    this.node.on('resized', () => this._fill?.(), this);
  }

  override onDisable(): void {
    this.node.offTarget(this);
  }

  fill<Item>(sections: Sections<Item>, render: (card: Node, item: Item, isOwned: boolean) => void): void {
    const list = this.node.needComponent(VirtualList);
    this._fill = () => {
      const card = list.row!.need('cards').children[0]!;
      const step = card.width + CARD_GAP;
      const perLine = Math.max(1, Math.floor((this.node.width + CARD_GAP) / step));
      const lines = lineUp(sections, perLine);
      const border = lines.indexOf(null);
      this._lines = lines;
      list.sizeOf = (index) => (lines[index] ? card.height : SEPARATOR_HEIGHT);
      list.render = (row, index) => {
        const items = lines[index];
        const cards = row.need('cards');
        row.need('separator').active = !items;
        cards.active = !!items;
        if (!items) return;
        while (cards.children.length < perLine) cards.addChild(copyNode(cards.children[0]!));
        cards.children.forEach((node, i) => {
          const item = items[i];
          node.active = item !== undefined;
          if (item === undefined) return;
          node.x = (i - (perLine - 1) / 2) * step;
          render(node, item, border < 0 || index < border);
        });
      };
      list.count = lines.length;
    };
    this._fill();
  }

  /**
   * Scrolls to the top and lets the lines come in, one after the other: at their ease when the page or a tab opens,
   * otherwise at once. Returns how many seconds that takes.
   */
  enter(isOpening: boolean): number {
    const list = this.node.needComponent(VirtualList);
    list.scroll.scrollTo({ y: 0 });
    this.scheduleOnce(this._buildNext, BUILD_SECONDS);
    return riseIn(list, { way: 0.5, ...(isOpening ? { wait: 0.3, step: 0.05 } : { wait: 0, step: 0.08 }) });
  }

  /**
   * A list that scrolls shows one row more. Builds that row ahead of time, while the player looks at the first ones.
   */
  private _buildNext(): void {
    const { row, scroll } = this.node.needComponent(VirtualList);
    if (scroll.offset.y !== 0 || scroll.isDragging) return;
    for (const y of [row!.height / 2, 0]) scroll.scrollTo({ y });
  }

  /** The cards that exist now. */
  get cards(): Node[] {
    const rows = this.node.needComponent(VirtualList).scroll.content.children;
    const holders = rows.map((row) => row.need('cards')).filter(({ active }) => active);
    return holders.flatMap(({ children }) => children.filter(({ active }) => active));
  }

  /** Brings an item into view and returns its card, or null if the list doesn't hold it. */
  reveal(isWanted: (item: unknown) => boolean): Node | null {
    const index = this._lines.findIndex((line) => line?.some(isWanted));
    if (index < 0) return null;
    const list = this.node.needComponent(VirtualList);
    list.scrollToRow(index);
    return list.rowAt(index)?.need('cards').children[this._lines[index]!.findIndex(isWanted)] ?? null;
  }
}
