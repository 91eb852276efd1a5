import { beforeEach, expect, test } from 'vitest';
import {
  Component,
  copyNode,
  instantiate,
  Label,
  type Node,
  ref,
  ScrollView,
  type Settings,
  toWorld,
  use,
  VirtualList,
} from '#engine';
import type { Headless } from '#src/engine/headless/Headless';
import { headless } from '#tests/kit/headless';

let game: Headless;
const rendered: number[] = [];
const take = () => rendered.splice(0);

beforeEach(() => {
  game = headless();
  rendered.length = 0;
});

/** A window of 300 × 200 with rows of 100 × 50. */
function make(settings: Settings<VirtualList> = {}, horizontal = false): VirtualList {
  const node = instantiate({
    name: 'list',
    at: [400, 300],
    size: [300, 200],
    components: [use(ScrollView, { horizontal, vertical: !horizontal }), use(VirtualList, settings)],
    children: [
      {
        name: 'view',
        size: [300, 200],
        children: [
          {
            name: 'content',
            size: [300, 200],
            children: [{ name: 'row', size: [100, 50], components: [use(Label, { grow: 'shrink' })] }],
          },
        ],
      },
    ],
  });
  game.root.addChild(node);
  const list = node.needComponent(VirtualList);
  list.render = (row, index) => {
    rendered.push(index);
    row.needComponent(Label).text = String(index);
  };
  return list;
}

const content = (list: VirtualList): Node => list.scroll.content;
const texts = (list: VirtualList): string =>
  content(list)
    .children.map((row) => row.needComponent(Label).text)
    .join(' ');
/** How far the upper edge of each row lies below that of the window. */
const tops = (list: VirtualList): number[] =>
  content(list).children.map((row) => 400 - toWorld(row).y - (1 - row.anchorY) * row.height);

test('setting the count builds the visible rows at once, and an equal count redraws them', () => {
  const list = make({ spacingY: 10 });
  list.count = 100;
  expect([take(), texts(list), tops(list)]).toEqual([[0, 1, 2, 3], '0 1 2 3', [0, 60, 120, 180]]);
  expect(content(list).height).toBe(5990);
  list.count = 100;
  expect(take()).toEqual([0, 1, 2, 3]);
  list.count = 2;
  expect([take(), texts(list)]).toEqual([[0, 1], '0 1']);
  list.count = 0;
  expect([take(), texts(list), content(list).height]).toEqual([[], '', 0]);
});

test('rows are reused while scrolling, and each is found by index and by node', () => {
  const list = make();
  list.count = 100;
  const nodes = new Set(content(list).children);
  take();
  list.scroll.scrollTo({ y: 125 });
  expect([take(), texts(list), tops(list)]).toEqual([[4, 5, 6], '2 3 4 5 6', [-25, 25, 75, 125, 175]]);
  list.scroll.scrollTo({ y: 1000 });
  list.scroll.scrollTo({ y: 0 });
  for (const row of content(list).children) nodes.add(row);
  expect(nodes.size).toBeLessThanOrEqual(5);
  expect([list.indexOf(list.rowAt(3)!), list.rowAt(50), list.indexOf(game.root)]).toEqual([3, null, -1]);
  expect(list.positionOf(50).y - list.positionOf(3).y).toBe(-47 * 50);
});

test('a list scrolls to a row, at once or over time, as far as its content reaches', () => {
  const list = make();
  list.count = 20;
  const at = (): number => list.scroll.offset.y;
  const places = [7, 19, 99, -3, 3].map((index) => {
    list.scrollToRow(index);
    return at();
  });
  expect(places).toEqual([350, 800, 800, 0, 150]);
  list.scrollToRow(10, 0.5);
  expect(at()).toBe(150);
  game.frames(31);
  expect([at(), texts(list)]).toEqual([500, '10 11 12 13']);
});

test('rows may set their own heights when they show, while the visible rows stay in place', () => {
  const list = make();
  const heights = (index: number): number => (index % 2 ? 100 : 50);
  list.render = (row, index) => {
    row.height = heights(index);
    row.needComponent(Label).text = String(index);
  };
  list.count = 20;
  expect([texts(list), tops(list)]).toEqual(['0 1 2', [0, 50, 150]]);
  list.scrollToRow(19);
  expect([texts(list), tops(list)]).toEqual(['17 18 19', [-50, 50, 100]]);
  list.scroll.scrollTo({ y: list.scroll.offset.y - 60 });
  expect([texts(list), tops(list)]).toEqual(['16 17 18 19', [-40, 10, 110, 160]]);
});

test('known heights are taken before the rows show', () => {
  const list = make();
  list.sizeOf = (index) => (index === 1 ? 200 : 50);
  list.count = 10;
  expect([tops(list), content(list).height]).toEqual([[0, 50], 650]);
  list.scrollToRow(2);
  expect([list.scroll.offset.y, texts(list)]).toEqual([250, '2 3 4 5']);
});

test('a list may be horizontal, have several columns, and centre short content', () => {
  const across = make({ spacingX: 20 }, true);
  across.count = 10;
  expect([texts(across), content(across).width]).toEqual(['0 1 2', 1180]);
  across.scrollToRow(4);
  expect([across.scroll.offset.x, texts(across)]).toEqual([-480, '4 5 6']);

  const grid = make({ columns: 2, spacingX: 10, spacingY: 10 });
  grid.count = 7;
  expect(content(grid).children.map((row) => row.position)).toEqual([
    { x: -55, y: -25 },
    { x: 55, y: -25 },
    { x: -55, y: -85 },
    { x: 55, y: -85 },
    { x: -55, y: -145 },
    { x: 55, y: -145 },
    { x: -55, y: -205 },
  ]);
  grid.scrollToRow(6);
  expect(grid.scroll.offset.y).toBe(30);
  grid.render = (row, index) => void row.setSize(100, [30, 80][index - 5] ?? 50);
  grid.count = 7;
  expect(tops(grid).slice(4)).toEqual([90, 90, 150]);

  const short = make({ centred: true });
  short.count = 2;
  expect(tops(short)).toEqual([50, 100]);
  short.count = 10;
  expect(tops(short)).toEqual([0, 50, 100, 150]);
});

test('a row that is kept is used for its own index only, and is destroyed with it', () => {
  const list = make();
  list.render = (row, index) => {
    row.needComponent(Label).text = String(index);
    if (index === 0) list.keep(row);
  };
  list.count = 100;
  const first = list.rowAt(0)!;
  for (let y = 0; y <= 2000; y += 170) {
    list.scroll.scrollTo({ y });
    if (y > 50) expect(content(list).children).not.toContain(first);
  }
  list.scrollToRow(0);
  expect(list.rowAt(0)).toBe(first);
  list.count = 0;
  expect(first.isValid).toBe(false);
});

test('a list stays whole when the rendering of a row changes the count or fails', () => {
  const list = make();
  list.render = (row, index) => {
    row.needComponent(Label).text = String(index);
    if (index === 1 && list.count === 10) list.count = 3;
    if (index === 2) throw new Error('no data');
  };
  list.count = 10;
  expect(texts(list)).toBe('0 1 2');
  expect(game.errors.splice(0)).toHaveLength(1);
});

class Page extends Component {
  static override readonly className: string = 'ListPage';
  onRow(row: Node, index: number): void {
    row.needComponent(Label).text = `p${index}`;
  }
}

test('a list that has failed for missing data works again with its next count', () => {
  const list = make();
  let heights = Array<number>(20).fill(50);
  list.sizeOf = (index) => {
    if (index >= heights.length) throw new Error('no data');
    return heights[index]!;
  };
  list.count = 20;
  heights = [50, 50];
  list.scroll.scrollToBottom();
  expect(game.errors.splice(0)).toHaveLength(1);
  list.count = 2;
  expect(texts(list)).toBe('0 1');
});

test.each([1000, 1499.99])('a list that becomes shorter at %s on the way to a row ends with its last rows', (place) => {
  const list = make();
  list.count = 40;
  list.node.on('scrolling', () => {
    if (list.scroll.offset.y > place) list.count = 10;
  });
  list.scrollToRow(30, 0.3);
  game.frames(30);
  expect(texts(list)).toBe('6 7 8 9');
});

test('a copy of a filled list is a list of its own, with the handler that its prefab names', () => {
  const list = make({ renderHandlers: [{ target: ref('/'), component: 'ListPage', handler: 'onRow' }] });
  list.node.addComponent(Page);
  list.render = null;
  list.count = 50;
  const node = copyNode(list.node);
  list.node.destroy();
  game.root.addChild(node);
  const twin = node.needComponent(VirtualList);
  expect(texts(twin)).toBe('');
  twin.count = 3;
  expect(texts(twin)).toBe('p0 p1 p2');
});

test('a row that starts at scale 0 takes its full room', () => {
  const list = make();
  list.render = (row) => row.setScale(0);
  list.count = 10;
  expect(content(list).children).toHaveLength(4);
  expect(content(list).height).toBe(500);
});
