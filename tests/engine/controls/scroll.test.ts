import { beforeEach, expect, test } from 'vitest';
import { Button, director, instantiate, Mask, type Node, type NodeSpec, ScrollView, type Settings, use } from '#engine';
import { turnWheel } from '#src/engine/controls/wheel';
import type { Headless } from '#src/engine/headless/Headless';
import { headless } from '#tests/kit/headless';

let game: Headless;
const log: string[] = [];
const take = () => log.splice(0);

beforeEach(() => {
  game = headless();
  log.length = 0;
});

const scrollNode = (
  name: string,
  size: [number, number],
  content: [number, number],
  settings: Settings<ScrollView>,
  children: NodeSpec[] = [],
): NodeSpec => ({
  name,
  size,
  components: [use(ScrollView, settings)],
  children: [{ name: 'view', size, components: [use(Mask)], children: [{ name: 'content', size: content, children }] }],
});

const row: NodeSpec = { name: 'row', size: [200, 100], components: [use(Button)] };

function mount(spec: NodeSpec): { node: Node; scroll: ScrollView } {
  const node = instantiate(spec);
  node.setPosition(400, 300);
  game.root.addChild(node);
  for (const name of ['scrollBegan', 'scrollEnded'] as const) node.on(name, () => log.push(`${node.name} ${name}`));
  return { node, scroll: node.needComponent(ScrollView) };
}

/** A scroll view of 200 × 200 with a content of 200 × 500. */
const tall = (settings: Settings<ScrollView> = {}) =>
  mount(scrollNode('list', [200, 200], [200, 500], settings, [row]));

function flick(by: number): void {
  game.press({ x: 400, y: 300 });
  for (let i = 1; i <= 5; i++) {
    game.frames();
    game.moveTo({ x: 400, y: 300 + (by * i) / 5 });
  }
  game.release();
}

test('offsets are 0 at the left and the top, negative to the right and positive further down', () => {
  const { scroll } = mount(scrollNode('both', [200, 200], [700, 500], { horizontal: true }));
  const offsets: [() => void, number, number][] = [
    [() => {}, 0, 0],
    [() => scroll.scrollTo({ x: 100, y: 50 }), -100, 50],
    [() => scroll.scrollTo({ y: 9999 }), -100, 300],
    [() => scroll.scrollTo({ x: -5 }), 0, 300],
    [() => scroll.scrollToRight(), -500, 300],
    [() => scroll.scrollToFraction({ x: 0.5, y: 0.5 }), -250, 150],
    [() => scroll.scrollToLeft(), 0, 150],
    [() => scroll.scrollToBottom(), 0, 300],
    [() => scroll.scrollToTop(), 0, 0],
  ];
  for (const [go, x, y] of offsets) {
    go();
    expect(scroll.offset).toEqual({ x, y });
  }
});

test('a scroll over time runs while the game is paused, whatever its speed, and ends once', () => {
  const { node, scroll } = tall();
  director.pause();
  director.speed = 8;
  scroll.scrollToBottom(1);
  game.frames(30);
  expect(scroll.offset.y).toBeGreaterThan(100);
  expect(scroll.offset.y).toBeLessThan(300);
  node.active = false;
  game.frames(60);
  node.active = true;
  expect(take()).toEqual([]);
  game.frames(31);
  expect([scroll.offset.y, take()]).toEqual([300, ['list scrollEnded']]);
  scroll.scrollToTop(1);
  game.frames(10);
  scroll.stop();
  const { y } = scroll.offset;
  game.frames(60);
  expect([scroll.offset.y, take()]).toEqual([y, []]);
});

test('a drag takes the touch away from a button, while a very short one still clicks it', () => {
  const { node, scroll } = tall();
  const button = node.descendant('row')!;
  scroll.scrollTo({ y: 150 });
  button.on('click', () => log.push('click'));
  game.drag({ x: 400, y: 300 }, { x: 400, y: 306 });
  expect([take(), scroll.offset.y]).toEqual([['click'], 150]);
  game.drag({ x: 400, y: 300 }, { x: 400, y: 350 });
  expect([scroll.offset.y, button.needComponent(Button).isPressed]).toEqual([200, false]);
  game.frames(2);
  expect(take()).toEqual(['list scrollBegan', 'list scrollEnded']);
  scroll.enabled = false;
  game.drag({ x: 400, y: 350 }, { x: 400, y: 320 });
  expect([scroll.offset.y, take()]).toEqual([200, ['click']]);
});

test('a flicked list rolls on and springs back from beyond an edge; one that isn’t elastic stops there', () => {
  const { scroll } = tall();
  flick(50);
  expect(scroll.offset.y).toBeCloseTo(50);
  game.frames(10);
  expect(scroll.offset.y).toBeGreaterThan(80);
  game.frames(200);
  const { y } = scroll.offset;
  expect(y).toBeLessThanOrEqual(300);
  expect(take()).toEqual(['list scrollBegan', 'list scrollEnded']);
  scroll.scrollToTop();
  flick(-80);
  expect(scroll.offset.y).toBeLessThan(-20);
  game.frames(200);
  expect([scroll.offset.y, take()]).toEqual([0, ['list scrollBegan', 'list scrollEnded']]);
  scroll.elastic = false;
  flick(-80);
  expect(scroll.offset.y).toBe(0);
});

test('a flick works on a slow device, too, but not if the finger rests before it lifts', () => {
  const { scroll } = tall();
  const wayAfter = (rest: number): number => {
    scroll.scrollToTop();
    game.press({ x: 400, y: 300 });
    for (const y of [330, 360]) {
      game.frames(6);
      game.moveTo({ x: 400, y });
    }
    game.frames(rest);
    game.release();
    game.frames(60);
    return scroll.offset.y;
  };
  expect(wayAfter(3)).toBeGreaterThan(90);
  expect(wayAfter(12)).toBeCloseTo(60);
});

test('a rolling list that a finger stops reports its end when the finger lifts', () => {
  const { scroll } = tall();
  scroll.scrollToBottom(1);
  game.frames(10);
  game.press({ x: 400, y: 300 });
  const { y } = scroll.offset;
  game.frames(60);
  expect([scroll.offset.y, take()]).toEqual([y, []]);
  game.release();
  game.frames(2);
  expect(scroll.offset.y).toBeCloseTo(y);
  expect(take()).toEqual(['list scrollEnded']);
});

test('a finger on a flicked list only stops it, or drags it on, until it is slow enough to aim at', () => {
  const { node, scroll } = mount(scrollNode('list', [200, 200], [200, 3000], {}, [{ ...row, size: [200, 3000] }]));
  node.descendant('row')!.on('click', () => log.push('click'));
  const place = { x: 400, y: 300 };
  const begin = (frames: number): number => {
    flick(50);
    game.frames(frames);
    take();
    return scroll.offset.y;
  };
  const caught = begin(10);
  game.tap(place);
  game.frames(2);
  expect([scroll.offset.y, take()]).toEqual([caught, ['list scrollEnded']]);
  game.tap(place);
  expect(take()).toEqual(['click']);
  const from = begin(10);
  game.drag(place, { x: 400, y: 350 });
  expect([scroll.offset.y - from, take()]).toEqual([50, ['list scrollBegan']]);
  begin(40);
  game.tap(place);
  expect(take()).toEqual(['click']);
});

test('of nested scroll views the one that can follow the finger moves', () => {
  const inner = scrollNode('inner', [200, 100], [600, 100], { horizontal: true, vertical: false }, [row]);
  const { node, scroll } = mount(scrollNode('outer', [200, 200], [200, 500], {}, [{ ...inner, at: [0, 150] }]));
  const across = node.descendant('inner')!.needComponent(ScrollView);
  const from = { x: 400, y: 300 };
  const offsets = () => [across.offset.x, scroll.offset.y];
  game.drag(from, { x: 350, y: 310 });
  expect(offsets()).toEqual([-50, 0]);
  game.drag(from, { x: 390, y: 350 });
  expect(offsets()).toEqual([-50, 50]);
});

test.each([
  ['room', 300, [50, 0]],
  ['no room', 100, [0, 50]],
])('of nested lists the inner one comes first: it has %s', (_what, height, expected) => {
  const inner = scrollNode('inner', [200, 100], [200, height], {}, [row]);
  const { node, scroll } = mount(scrollNode('outer', [200, 200], [200, 500], {}, [{ ...inner, at: [0, 150] }]));
  game.drag({ x: 400, y: 300 }, { x: 400, y: 350 });
  expect([node.descendant('inner')!.needComponent(ScrollView).offset.y, scroll.offset.y]).toEqual(expected);
});

test('content that changes its size keeps its distance from the top, and stays inside the window', () => {
  const { node, scroll } = tall();
  const content = node.need('view/content');
  scroll.scrollTo({ y: 100 });
  content.height = 800;
  expect(scroll.offset.y).toBe(100);
  content.height = 250;
  expect(scroll.offset.y).toBe(50);
  content.height = 100;
  expect(scroll.offset.y).toBe(0);
});

test('the mouse wheel scrolls the innermost list below it that has room, and turns add up', () => {
  const strip = scrollNode('strip', [200, 100], [500, 100], { horizontal: true, vertical: false });
  const { node, scroll } = mount(scrollNode('list', [200, 200], [200, 500], {}, [strip]));
  const inner = node.descendant('strip')!.needComponent(ScrollView);
  inner.node.position = { x: 0, y: 200 };
  const turn = (y: number, way: number, times = 1) => {
    for (let i = 0; i < times; i++) turnWheel({ x: 400, y }, { x: 0, y: way });
    game.frames(20);
    return [inner.offset.x, scroll.offset.y];
  };
  expect(turn(350, 60, 2)).toEqual([-120, 0]);
  expect(turn(250, 60, 2)).toEqual([-120, 120]);
  expect(turn(250, 9999)).toEqual([-120, 300]);
  expect(take()).toEqual(['list scrollEnded', 'list scrollEnded']);

  const cover = instantiate({ name: 'cover', size: [900, 900], components: [use(Button)] });
  game.root.addChild(cover);
  expect(turn(250, -60)).toEqual([-120, 300]);
});
