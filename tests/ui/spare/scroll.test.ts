import { beforeEach, expect, test } from 'vitest';
import {
  Component,
  type Handler,
  instantiate,
  type NodeSpec,
  Prefab,
  ref,
  ScrollView,
  type Settings,
  use,
} from '#engine';
import type { Headless } from '#src/engine/headless/Headless';
import { BaseCell } from '#src/ui/spare/BaseCell';
import { BaseScrollView } from '#src/ui/spare/BaseScrollView';
import { ChildNodeScrollerView } from '#src/ui/spare/ChildNodeScrollerView';
import { ScrollViewPlusComponent } from '#src/ui/spare/ScrollViewPlusComponent';
import { ScrollViewPlusItemComponent } from '#src/ui/spare/ScrollViewPlusItemComponent';
import { headless } from '#tests/kit/headless';

let game: Headless;
beforeEach(() => {
  game = headless();
});

class Cell extends BaseCell<string> {
  static override readonly className: string = 'Cell';
  shows = '';
  override updateView(index: number, data: string): void {
    this.shows = `${index}:${data}`;
  }
}

interface Case {
  name: string;
  vertical: boolean;
  reverse?: boolean;
  /** Anchor of the content, which lies where the list starts. */
  anchor: readonly [number, number];
  /** Offset from one cell to the next. */
  step: readonly [number, number];
}

test.each<Case>([
  { name: 'down', vertical: true, anchor: [0.5, 1], step: [0, -90] },
  { name: 'up', vertical: true, reverse: true, anchor: [0.5, 0], step: [0, 90] },
  { name: 'to the right', vertical: false, anchor: [0, 0.5], step: [90, 0] },
])('a few cells show any part of a long list that goes $name', async ({ vertical, reverse, anchor, step }) => {
  const cell = new Prefab({ name: 'Cell', size: [80, 80], anchor, components: [use(Cell)] });
  const list: Settings<BaseScrollView> = { cellItemPrefab: cell, scrollView: ref('', ScrollView), vertical, reverse };
  const content: NodeSpec = { name: 'content', size: [400, 400], anchor };
  const node = instantiate({
    name: 'list',
    at: [640, 360],
    size: [400, 400],
    components: [use(ScrollView, { vertical, horizontal: !vertical }), use(BaseScrollView, list)],
    children: [{ name: 'view', size: [400, 400], children: [content] }],
  });
  game.root.addChild(node);
  const [scroll, base] = [node.needComponent(ScrollView), node.needComponent(BaseScrollView)];
  base.initCellDataList(Array.from({ length: 100 }, (_, i) => `item${i}`));
  base.createCellList();
  expect(base.cellItemList).toHaveLength(10);
  expect(vertical ? scroll.content.height : scroll.content.width).toBe(9000);

  /** Returns the first and the last cell in the window, after checking that each stands where its item belongs. */
  const visible = async (): Promise<[number, number]> => {
    await game.run(0.05);
    return inWindow();
  };
  const inWindow = (): [number, number] => {
    const seen: number[] = [];
    for (const cellNode of base.cellItemList) {
      const [index, data] = cellNode.needComponent(Cell).shows.split(':');
      expect(data).toBe(`item${index}`);
      expect([cellNode.x, cellNode.y]).toEqual([Number(index) * step[0] + 0, Number(index) * step[1] + 0]);
      if (ScrollViewPlusComponent.isNodeVisiable(scroll, cellNode)) seen.push(Number(index));
    }
    seen.sort((a, b) => a - b);
    expect(seen).toEqual(Array.from({ length: seen.length }, (_, i) => seen[0]! + i));
    return [seen[0]!, seen[seen.length - 1]!];
  };
  const along = (fraction: number) =>
    scroll.scrollToFraction(vertical ? { y: reverse ? 1 - fraction : fraction } : { x: fraction });

  expect(inWindow()).toEqual([0, 4]);
  for (let i = 0; i <= 50; i++) {
    along(i / 50);
    const [first, last] = await visible();
    expect(last - first).toBeGreaterThanOrEqual(4);
  }
  along(0);
  expect(await visible()).toEqual([0, 4]);
  along(1);
  expect((await visible())[1]).toBe(99);

  // Filled again it shows the same part at once.
  along(0.5);
  const before = await visible();
  base.createCellList();
  expect(inWindow()).toEqual(before);

  // Other items take the place of all earlier cells.
  base.initCellDataList(['item0']);
  base.createCellList();
  expect(scroll.content.children).toHaveLength(1);
});

class Ear extends Component {
  static override readonly className: string = 'Ear';
  static log: string[] = [];
  enter(): void {
    Ear.log.push(`+${this.node.name}`);
  }
  exit(): void {
    Ear.log.push(`-${this.node.name}`);
  }
  at(_x: number, y: number): void {
    Ear.log.push(`${this.node.name} ${y}`);
  }
}

test('items are told when they come into view or leave it, and where they stand', () => {
  const call = (handler: string): Settings<Handler>[] => [{ target: ref(''), component: 'Ear', handler }];
  const item = (name: string, y: number): NodeSpec => ({
    name,
    at: [0, y],
    size: [100, 100],
    components: [
      use(Ear),
      use(ScrollViewPlusItemComponent, {
        onEnterScorllViewEvents: call('enter'),
        onExitScorllViewEvents: call('exit'),
        onPositionChangeEvents: call('at'),
      }),
    ],
  });
  const content = {
    name: 'content',
    size: [100, 400],
    anchor: [0.5, 1],
    children: [item('a', -50), item('b', -250)],
  } as const;
  const node = instantiate({
    name: 'scroll',
    at: [300, 300],
    size: [100, 100],
    components: [use(ScrollViewPlusComponent)],
    children: [{ name: 'view', size: [100, 100], children: [content] }],
  });
  game.root.addChild(node);
  const scroll = node.needComponent(ScrollViewPlusComponent);
  const to = (y: number): string[] => {
    scroll.scrollTo({ y });
    return Ear.log.splice(0);
  };
  expect(to(50)).toEqual(['+a']);
  // Touching the edge is enough.
  expect(to(100)).toEqual(['+b']);
  expect(to(150)).toEqual(['-a']);
  // An item that was switched off and on again is told again that it is in sight.
  const b = scroll.content.need('b');
  b.active = false;
  b.active = true;
  scroll.caculatePosition = true;
  expect(to(200)).toEqual(['+b', 'b 0.25']);
});

test('a touch on an inner node also reaches what lies around and below it', () => {
  const heard: string[] = [];
  const node = instantiate({
    name: 'outer',
    at: [300, 300],
    size: [200, 200],
    children: [{ name: 'inner', size: [100, 100] }],
  });
  const behind = instantiate({ name: 'behind', at: [300, 300], size: [200, 200] });
  game.root.addChild(behind);
  game.root.addChild(node);
  const inner = node.need('inner');
  inner.on('touchStart', (touch) => touch.stop());
  inner.addComponent(ChildNodeScrollerView);
  node.on('touchStart', () => heard.push('outer'));
  behind.on('touchStart', () => heard.push('behind'));
  game.tap(inner);
  expect(heard).toEqual(['outer', 'behind']);
});
