import { beforeEach, expect, test } from 'vitest';
import { cubicPath, director, type Easing, Node, ProgressBar, stopTweens, tween } from '#engine';
import type { Headless } from '#src/engine/headless/Headless';
import { headless } from '#tests/kit/headless';

let game: Headless;
let node: Node;
let log: string[];
const mark = (text: string) => () => void log.push(text);
const step = (dt: number, count = 1) => game.frames(count, dt);

beforeEach(() => {
  game = headless();
  node = game.root.addChild(new Node('node'));
  log = [];
});

test('parts run one after the other, and time left over flows into the next one', () => {
  tween(node)
    .to(0.3, { x: 30 })
    .delay(0.2)
    .call(mark('half'))
    .by(0.5, { x: 10, opacity: -55 })
    .call(mark('end'))
    .start();
  expect(node.x).toBe(0);
  step(0.15);
  expect(node.x).toBeCloseTo(15);
  step(0.6);
  expect([node.x, node.opacity, log]).toEqual([35, 227.5, ['half']]);
  director.speed = 64;
  step(1 / 60, 3);
  expect([node.x, node.opacity, log]).toEqual([40, 200, ['half', 'end']]);
});

test('a part without length ends in the next frame, and rounding costs no extra frame', () => {
  tween(node).to(0, { y: 7 }).delay(Number.NaN).call(mark('zero')).start();
  tween(node).delay(0.3).call(mark('0.3')).start();
  expect(log).toEqual([]);
  game.frames(1);
  expect([node.y, log]).toEqual([7, ['zero']]);
  game.frames(16);
  expect(log).toEqual(['zero']);
  game.frames(1);
  expect(log).toEqual(['zero', '0.3']);
});

test('several tweens of a node write only their own properties, and stopped ones call nothing back', () => {
  const sideways = tween(node).to(1, { x: 10 }).call(mark('x')).start();
  const upwards = tween(node).to(1, { y: 10 }).call(mark('y')).start();
  tween(node.addComponent(ProgressBar)).to(1, { progress: 1 }).call(mark('bar')).start();
  step(0.5);
  sideways.stop();
  step(0.1);
  expect([node.x, node.y, upwards.isRunning]).toEqual([5, 6, true]);
  stopTweens(node);
  step(5);
  expect([node.y, node.getComponent(ProgressBar)!.progress, log]).toEqual([6, 0.6, []]);
});

test('parallel waits for its last part, repeat counts its rounds, and forever never ends', () => {
  const other = game.root.addChild(new Node('other'));
  const hop = tween(node).by(0.1, { y: 1 }).call(mark('hop'));
  tween(node)
    .parallel(tween(node).to(0.2, { x: 5 }), tween(other).to(0.5, { x: 8 }).call(mark('other')))
    .repeat(3, hop)
    .call(mark('end'))
    .start();
  tween(other)
    .forever(tween(other).by(0.5, { angle: 90 }))
    .start();
  tween(other)
    .forever(tween(other).call(() => other.zIndex++))
    .start();
  step(0.4);
  expect(log).toEqual([]);
  step(0.4);
  expect([node.x, other.x, other.zIndex, log]).toEqual([5, 8, 2, ['other', 'hop', 'hop', 'hop', 'end']]);
  step(0.7, 10);
  expect(other.angle).toBeCloseTo(7.8 * 180);
});

test('tweens mix colours by channel, follow paths and report numbers', () => {
  node.tint = 0xff0000;
  const seen: number[] = [];
  tween(node).to(1, { tint: 0x00ff80 }).start();
  tween(node)
    .along(1, cubicPath({ x: 0, y: 0 }, { x: 0, y: 8 }, { x: 8, y: 8 }, { x: 8, y: 0 }))
    .start();
  tween(node)
    .value(1, 10, 20, (value) => seen.push(value), 'quadIn')
    .start();
  step(0.5);
  expect([node.tint, node.position]).toEqual([0x808040, { x: 4, y: 6 }]);
  step(0.5);
  expect([node.tint, node.position, seen]).toEqual([0x00ff80, { x: 8, y: 0 }, [12.5, 20]]);
});

test.each<[Easing, number, number]>([
  ['linear', 0.25, 0.25],
  ['quadIn', 0.5, 0.25],
  ['cubicOut', 0.5, 0.875],
  ['quartInOut', 0.25, 0.03125],
  ['sineOut', 0.5, Math.SQRT1_2],
  ['backIn', 0.5, -0.0877],
  ['elasticOut', 0.5, 1.0156],
  [(t) => 4 * t * (1 - t), 0.5, 1],
])('a tween follows the curve %s', (easing, at, value) => {
  tween(node).to(1, { x: 1 }, easing).start();
  step(at);
  expect(node.x).toBeCloseTo(value, 3);
  step(1);
  expect(node.x).toBe(typeof easing === 'function' ? 0 : 1);
});

test('the tweens of a destroyed node end silently, also in the middle of a step', () => {
  const other = game.root.addChild(new Node('other'));
  tween(node)
    .call(() => node.destroy())
    .call(mark('after its end'))
    .start();
  tween(game.root)
    .parallel(tween(other).delay(0.1).call(mark('other')))
    .call(mark('root'))
    .start();
  other.destroy();
  step(1);
  expect(log).toEqual(['root']);
  tween(node).call(mark('dead')).start();
  step(1);
  expect([log, director.tasks.size]).toEqual([['root'], 0]);
});

test('a tween pauses while its node is off, unless it began then; one that ignores the speed follows real time', () => {
  tween(node)
    .call(() => {
      node.active = false;
    })
    .call(mark('woken'))
    .start();
  step(1);
  tween(node).delay(0.5).call(mark('off')).start();
  step(1);
  expect(log).toEqual(['off']);
  node.active = true;
  director.speed = 8;
  const slow = tween(node).delay(1).call(mark('real')).ignoreSpeed().start();
  step(0.5);
  expect(log).toEqual(['off', 'woken']);
  slow.start();
  step(0.6);
  expect(log).toHaveLength(2);
  step(0.6);
  expect(log).toEqual(['off', 'woken', 'real']);
});
