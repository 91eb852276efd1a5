import { beforeEach, expect, test } from 'vitest';
import {
  Button,
  Component,
  type Handler,
  instantiate,
  Label,
  Layout,
  type Node,
  ref,
  ScrollView,
  type Settings,
  use,
} from '#engine';
import type { Headless } from '#src/engine/headless/Headless';
import { buildRoot } from '#src/framework/root';
import { BaseClass } from '#src/ui/base/BaseClass';
import { text } from '#src/ui/kit/basic';
import { greenButton } from '#src/ui/kit/buttons';
import { setText } from '#src/ui/kit/fill';
import { row, rows } from '#src/ui/kit/lists';
import { CustomFrameLoad } from '#src/ui/spare/CustomFrameLoad';
import { CustomList } from '#src/ui/widgets/CustomList';
import { headless } from '#tests/kit/headless';

let game: Headless;
beforeEach(() => {
  game = headless();
  buildRoot();
});

const shown = (holder: Node): string[] =>
  holder.children.filter((r) => r.active).map((r) => r.getComponentInChildren(Label)!.text);

const cellRow = row({ size: [50, 50], bare: true }, [text('label', '')]);

test('a list makes rows as needed, keeps the others hidden, and places them at once', () => {
  const node = instantiate(rows('list', { row: cellRow }));
  game.root.addChild(node);
  expect(shown(node)).toEqual([]);
  const list = node.needComponent(CustomList);
  const fill = (items: string[]) =>
    list.setList(items, (cell, item, _i, r) => {
      setText(r, item);
      expect(cell?.getData()).toBe(item);
      return item === 'hidden';
    });

  fill(['a', 'b', 'c', 'd', 'e']);
  const made = [...node.children];
  fill(['x', 'hidden', 'z']);
  expect(shown(node)).toEqual(['x', 'z']);
  expect([node.children[0]!.x, node.children[2]!.x]).toEqual([-30, 30]);
  expect(node.children[4]!.needComponent(BaseClass).getData()).toBeUndefined();

  fill(['a', 'b', 'c', 'd', 'e', 'f']);
  expect(shown(node)).toEqual(['a', 'b', 'c', 'd', 'e', 'f']);
  expect(node.children.slice(0, 5)).toEqual(made);

  list.search<string>((_cell, item) => item > 'd');
  expect(shown(node)).toEqual(['e', 'f']);
});

test('rows made while the first one is blocked after a click can be clicked', () => {
  const node = instantiate(rows('list', { row: row({ size: [50, 50] }, [greenButton('_btGet$', '')]) }));
  game.root.addChild(node);
  const list = node.needComponent(CustomList);
  const buttons = () => node.getComponentsInChildren(Button).map((button) => button.enabled);
  list.setList([1], () => {});
  game.tap(node.children[0]!);
  list.setList([1, 2], () => {});
  expect(buttons()).toEqual([false, true]);
});

class Filler extends Component {
  static override readonly className: string = 'Filler';
  log: string[] = [];
  fill(item: string, r: Node): void {
    setText(r, item);
  }
  show(r: Node): void {
    this.log.push(`+${r.getComponentInChildren(Label)!.text}`);
  }
  hide(r: Node): void {
    this.log.push(`-${r.getComponentInChildren(Label)!.text}`);
  }
}

const items = (count: number): string[] => Array.from({ length: count }, (_, i) => String(i));

/** A window for three rows of 50. */
function makeFrameLoad() {
  const slot = (handler: string): Settings<Handler> => ({ target: ref(''), component: 'Filler', handler });
  const slots = { itmeHander: slot('fill'), show: slot('show'), hide: slot('hide') };
  const node = instantiate({
    name: 'list',
    size: [100, 150],
    at: [300, 300],
    components: [use(ScrollView), use(Filler), use(CustomFrameLoad, slots)],
    children: [
      {
        name: 'view',
        size: [100, 150],
        children: [
          {
            name: 'content',
            anchor: [0.5, 1],
            at: [0, 75],
            size: [100, 150],
            components: [use(Layout, { kind: 'column', fit: true })],
            children: [cellRow],
          },
        ],
      },
    ],
  });
  const load = node.needComponent(CustomFrameLoad);
  game.root.addChild(node);
  const { content } = node.needComponent(ScrollView);
  const seen = () =>
    content.children.filter((r) => r.active && r.opacity > 0).map((r) => r.getComponentInChildren(Label)!.text);
  return { load, content, seen, scroll: node.needComponent(ScrollView), filler: node.needComponent(Filler) };
}

test('rows out of view are invisible until they are scrolled in', async () => {
  const { load, seen, scroll, filler } = makeFrameLoad();
  const done = load.frameLoad(items(10));
  await game.run(0.5);
  await done;
  expect(seen()).toEqual(['0', '1', '2', '3']);
  filler.log = [];
  scroll.scrollToBottom();
  await game.run(0.05);
  expect(seen()).toEqual(['6', '7', '8', '9']);
  expect(filler.log.filter((line) => line.startsWith('+'))).toEqual(['+6', '+7', '+8', '+9']);

  // What fits is shown, also where rows were invisible before.
  load.frameLoad(items(2));
  await game.run(0.1);
  expect(seen()).toEqual(['0', '1']);
  load.frameLoad([]);
  await game.run(0.1);
  expect(seen()).toEqual([]);
});

test('a shorter list given while a long one still fills takes over', async () => {
  const { load, seen } = makeFrameLoad();
  // Every look at the clock costs two milliseconds, so each frame has time for one row.
  const now = game.clock.now.bind(game.clock);
  let looks = 0;
  game.clock.now = () => now() + 2 * looks++;
  const first = load.frameLoad(items(30));
  await game.run(0.05);
  const second = load.frameLoad(['a', 'b']);
  await game.run(1);
  await Promise.all([first, second]);
  expect(seen()).toEqual(['a', 'b']);
});
