import { beforeEach, expect, test, vi } from 'vitest';
import { copyNode, director, Node, type PartName, Skeleton, SkeletonData } from '#engine';
import type { Headless } from '#src/engine/headless/Headless';
import { headless } from '#tests/kit/headless';

const slot = (part: PartName) => {
  return { name: part, part, picture: { path: `a#${part}`, width: 100, height: 100 }, x: 0, y: 50 };
};
const data = new SkeletonData('berry', {
  slots: [slot('shadow'), slot('feet'), slot('body'), slot('face'), slot('blink')],
  animations: {
    idle: { motion: 'idle', length: 2, times: 0 },
    attack: { motion: 'attack', length: 0.5, events: [{ seconds: 0.25, name: 'strike' }] },
    die: { motion: 'die' },
  },
});

let game: Headless;
let skeleton: Skeleton;
let log: string[];
const step = (dt: number, count = 1) => game.frames(count, dt);
const mark = (text: string) => () => void log.push(text);

beforeEach(() => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  game = headless();
  skeleton = game.root.addChild(new Node('ske')).addComponent(Skeleton, { data });
  log = [];
  skeleton.node.on('skeletonCompleted', (name) => log.push(`completed ${name}`));
  skeleton.node.on('skeletonEvent', (name, animation) => log.push(`${name} of ${animation}`));
});
test('an animation completes once, after its last repetition, while a loop or a replaced one never does', () => {
  skeleton.play('attack', 2, 2, mark('done'));
  step(0.25);
  expect(log.splice(0)).toEqual(['strike of attack']);
  step(0.25, 5);
  expect(log.splice(0)).toEqual(['strike of attack', 'completed attack', 'done']);
  expect([skeleton.animation, skeleton.isPlaying]).toEqual(['attack', false]);
  skeleton.play('die', 1, 1, mark('replaced'));
  skeleton.play('idle', undefined, 1, mark('loop'));
  step(50, 3);
  expect(log).toEqual([]);
});

test.each<[string, (skeleton: Skeleton) => void]>([
  ['transparent', (s) => (s.node.opacity = 0)],
  ['hidden before it starts', (s) => (s.node.active = false)],
  ['outside the tree', (s) => s.node.removeFromParent()],
  ['switched off', (s) => (s.enabled = false)],
  ['without its animation', (s) => (s.data = new SkeletonData('bare', { slots: [], animations: {} }))],
  ['without data', (s) => (s.data = null)],
])('an animation also ends when the skeleton is %s', (_, prepare) => {
  prepare(skeleton);
  const known = skeleton.hasAnimation('attack');
  skeleton.play('attack', 1, 1, mark('done'));
  step(known ? 0.45 : 0.95);
  expect(log).not.toContain('done');
  step(0.1, 3);
  expect(log.filter((text) => text !== 'strike of attack')).toEqual(['completed attack', 'done']);
});

test('a skeleton with new data keeps its listeners, and goes on with its animation', () => {
  skeleton.data = null;
  skeleton.play('idle', 0);
  step(0.9);
  skeleton.data = data;
  step(0.1);
  const [low, high] = [skeleton.pose('body')!.scaleY, 1.02];
  expect(low).toBeCloseTo(high);
  skeleton.play('attack');
  skeleton.data = new SkeletonData('other', data);
  step(0.5);
  expect(log).toEqual(['strike of attack', 'completed attack']);
});

test('a skeleton has a speed of its own, hides slots on request, and moves nodes along with a slot', () => {
  skeleton.speed = 0;
  skeleton.play('attack', 1);
  const hand = skeleton.slotNode('body')!;
  step(1);
  expect([hand.parent, hand.position, skeleton.isPlaying]).toEqual([skeleton.node, { x: 0, y: 50 }, true]);
  skeleton.speed = 1;
  step(0.25);
  expect(hand.x).toBeGreaterThan(20);
  expect(hand.angle).toBeCloseTo(-16);
  expect(skeleton.pose('feet')!.opacity).toBe(1);
  skeleton.showSlot('feet', false);
  expect([skeleton.pose('feet'), skeleton.pose('none'), skeleton.slotNode('none')]).toEqual([null, null, null]);
});

test('eyes are either open or closed', () => {
  skeleton.play('die', 1);
  const eyes = () => [skeleton.pose('face')!.opacity, skeleton.pose('blink')!.opacity];
  expect(eyes()).toEqual([1, 0]);
  step(0.3);
  expect(eyes()).toEqual([0, 1]);
  step(1);
  expect(eyes()).toEqual([0, 0]);
});

test('a skeleton with an angry face shows it while it attacks', () => {
  skeleton.data = new SkeletonData('fighter', {
    slots: [slot('face'), slot('blink'), slot('angry')],
    animations: data.animations,
  });
  const faces = () => ['face', 'blink', 'angry'].filter((name) => skeleton.pose(name)!.opacity > 0);
  skeleton.play('attack', 1);
  expect(faces()).toEqual(['angry']);
  skeleton.play('idle', 0);
  expect(faces()).not.toContain('angry');
});

test('a copy plays its own first animation; a destroyed one ends silently', () => {
  skeleton.autoPlay = 'idle';
  skeleton.play('attack', 1, 1, mark('done'));
  const copy = copyNode(skeleton.node).getComponent(Skeleton)!;
  game.root.addChild(copy.node);
  expect([copy.data, copy.animation, copy.isPlaying]).toEqual([data, 'idle', true]);
  skeleton.destroy();
  copy.node.destroy();
  copy.play('attack', 1, 1, mark('dead'));
  step(2);
  expect([log, director.tasks.size]).toEqual([[], 0]);
});
