import { beforeEach, expect, test } from 'vitest';
import { copyNode, Mask, Node, services, TouchBlocker, touches } from '#engine';
import type { Headless } from '#src/engine/headless/Headless';
import { headless } from '#tests/kit/headless';

let game: Headless;
const log: string[] = [];
const take = () => log.splice(0);

beforeEach(() => {
  game = headless();
  log.length = 0;
});

const TYPES = ['touchStart', 'touchMove', 'touchEnd', 'touchCancel'] as const;

function hear(node: Node): Node {
  for (const type of TYPES) node.on(type, () => log.push(`${node.name} ${type.slice(5)}`));
  return node;
}

function pad(name: string, x: number, parent = game.root, width = 100): Node {
  const node = new Node(name);
  node.setSize(width, 100);
  node.setPosition(x, 100);
  parent.addChild(node);
  return hear(node);
}

test('the pressed node gets every move, and an end only where the finger lifts on it', () => {
  const a = pad('a', 100);
  const b = pad('b', 300);
  game.drag(a, b, 2);
  expect(take()).toEqual(['a Start', 'a Move', 'a Move', 'a Cancel']);
  game.press(a);
  game.moveTo(b);
  game.moveTo(a);
  game.release();
  expect(take()).toEqual(['a Start', 'a Move', 'a Move', 'a End']);
});

test('only the first finger counts', () => {
  pad('a', 100);
  pad('b', 300);
  touches.down({ x: 100, y: 100 }, 7);
  touches.down({ x: 300, y: 100 }, 8);
  touches.up({ x: 300, y: 100 }, 8);
  touches.up({ x: 100, y: 100 }, 7);
  expect(take()).toEqual(['a Start', 'a End']);
});

test('the topmost node takes the touch: by zIndex, then by order, children above parents', () => {
  const under = pad('under', 100);
  const over = pad('over', 100);
  const silent = new Node('silent');
  silent.setSize(1000, 1000);
  game.root.addChild(silent);
  const topOf = (): string => {
    game.tap({ x: 100, y: 100 });
    return take()[0]!;
  };
  expect(topOf()).toBe('over Start');
  over.opacity = 0;
  expect(topOf()).toBe('over Start');
  under.zIndex = 1;
  expect(topOf()).toBe('under Start');
  pad('child', 0, under).setPosition(0, 0);
  expect(topOf()).toBe('child Start');
  under.active = false;
  expect(topOf()).toBe('over Start');
});

test('what a mask hides takes no touch, and its hole lets touches through', () => {
  const below = pad('below', 100);
  const window = new Node('window');
  window.setSize(50, 50);
  window.setPosition(100, 100);
  const mask = window.addComponent(Mask);
  game.root.addChild(window);
  pad('row', 0, window).setPosition(0, 0);
  game.tap({ x: 140, y: 100 });
  game.tap(below);
  expect(take()).toEqual(['below Start', 'below End', 'row Start', 'row End']);
  mask.inverted = true;
  game.tap(below);
  expect(take()).toEqual(['below Start', 'below End']);
  mask.inverted = false;
  game.drag(below, { x: 140, y: 100 }, 1);
  expect(take()).toEqual(['row Start', 'row Move', 'row Cancel']);
});

test('touch events run down the tree and up again, and can be stopped on either way', () => {
  const parent = pad('parent', 100);
  const child = pad('child', 0, parent);
  child.setPosition(0, 0);
  game.tap(child);
  expect(take()).toEqual(['child Start', 'parent Start', 'child End', 'parent End']);
  parent.once('touchStartCapture', (touch) => {
    log.push(`down to ${touch.target?.name} at ${touch.node?.name}`);
    touch.stop();
  });
  child.on('touchEnd', (touch) => touch.stop());
  game.tap(child);
  expect(take()).toEqual(['down to child at parent', 'child End']);
});

test('a touch that is let through reaches the next node below up to its end, and shared parents once', () => {
  const parent = pad('parent', 200, game.root, 1000);
  pad('lowest', -100, parent).setPosition(-100, 0);
  pad('below', -100, parent).setPosition(-100, 0);
  const above = pad('above', -100, parent, 300);
  above.setPosition(-100, 0);
  above.on('touchStart', (touch) => touch.passOn());
  game.drag({ x: 100, y: 100 }, { x: 200, y: 100 }, 1);
  expect(take()).toEqual([
    ...['above Start', 'parent Start', 'below Start'],
    ...['above Move', 'parent Move', 'below Move'],
    ...['above End', 'parent End', 'below Cancel'],
  ]);
});

test('a blocker keeps touches from what lies below and from its parents', () => {
  const parent = pad('parent', 100);
  const blocker = new Node('blocker');
  blocker.setSize(100, 100);
  const component = blocker.addComponent(TouchBlocker);
  parent.addChild(blocker);
  game.tap(blocker);
  expect(take()).toEqual([]);
  component.enabled = false;
  game.tap(blocker);
  expect(take()).toEqual(['parent Start', 'parent End']);
});

test('a node whose only listener was destroyed lets touches through', () => {
  const below = pad('below', 100);
  const above = new Node('above');
  above.setSize(100, 100);
  above.setPosition(100, 100);
  game.root.addChild(above);
  const owner = above.addComponent(Mask);
  above.on('touchStart', () => log.push('above'), owner);
  game.tap(below);
  owner.destroy();
  game.tap(below);
  expect(take()).toEqual(['above', 'below Start', 'below End']);
});

test.each<[string, (node: Node) => void, string[]]>([
  ['switched off', (node) => (node.active = false), ['a Cancel', 'parent Cancel']],
  ['taken out of the tree', (node) => node.removeFromParent(), ['a Cancel', 'parent Cancel']],
  ['destroyed', (node) => node.destroy(), ['parent Cancel']],
  ['hidden with the page', () => services.screen.setHidden(true), ['a Cancel', 'parent Cancel']],
])('a pressed node that is %s ends the touch once', (_, interrupt, told) => {
  const parent = pad('parent', 100);
  const a = pad('a', 0, parent);
  a.setPosition(0, 0);
  game.press(a);
  take();
  interrupt(a);
  expect(take()).toEqual(told);
  game.moveTo({ x: 120, y: 100 });
  game.release();
  expect(take()).toEqual([]);
});

test('once a listener has ended a touch, the others hear only of its end', () => {
  const parent = pad('parent', 100);
  const a = pad('a', 0, parent);
  a.setPosition(0, 0);
  a.once('touchStart', () => (a.active = false));
  game.tap(a);
  expect(take()).toEqual(['a Start', 'a Cancel', 'parent Cancel']);
  touches.once('touchStart', () => touches.interrupt());
  game.tap(parent);
  expect(take()).toEqual([]);
});

test('a dragged node keeps its touch in another parent and under a copy of itself', () => {
  const a = pad('a', 100);
  const layer = new Node('layer');
  game.root.addChild(layer);
  a.on('touchStart', () => {
    const copy = copyNode(a);
    copy.name = 'copy';
    game.root.addChild(hear(copy));
    layer.addChild(a);
  });
  a.on('touchMove', (touch) => {
    const { x, y } = touch.movement;
    a.setPosition(a.x + x, a.y + y);
  });
  game.drag(a, { x: 400, y: 300 }, 3);
  expect(take()).toEqual(['a Start', 'a Move', 'a Move', 'a Move', 'a End']);
  expect(a.position).toEqual({ x: 400, y: 300 });
});

test('a touch tells its position in the space of any node', () => {
  const a = pad('a', 100);
  a.setScale(2, -2);
  a.on('touchMove', (touch) => {
    log.push(JSON.stringify([touch.movement, touch.positionIn(a)]));
  });
  game.drag({ x: 100, y: 100 }, { x: 120, y: 110 }, 1);
  expect(take()[2]).toBe('[{"x":20,"y":10},{"x":10,"y":-5}]');
});

test('a listener of the whole screen hears every touch and takes none', () => {
  const a = pad('a', 100);
  for (const type of TYPES) touches.on(type, (touch) => log.push(`screen ${type.slice(5)} ${touch.target?.name}`));
  game.tap(a);
  game.tap({ x: 900, y: 600 });
  expect(take()).toEqual([
    ...['screen Start a', 'a Start', 'screen End a', 'a End'],
    ...['screen Start undefined', 'screen End undefined'],
  ]);
});
