import { beforeEach, expect, test } from 'vitest';
import { copyNode, instantiate, Mask, Node, Particles, ProgressBar, ref, Sprite, use } from '#engine';
import type { Headless } from '#src/engine/headless/Headless';
import { headless } from '#tests/kit/headless';

let game: Headless;
beforeEach(() => {
  game = headless();
});

test('a progress bar drives a width and a filled sprite, clamps its value, and reports real changes', () => {
  const node = instantiate({
    name: 'bar',
    components: [use(ProgressBar, { progress: 0.5, bar: ref('fill'), sprite: ref('ring', Sprite) })],
    children: [
      { name: 'fill', size: [200, 10] },
      { name: 'ring', components: [use(Sprite, { mode: 'filled' })] },
    ],
  });
  const bar = node.needComponent(ProgressBar);
  const told: number[] = [];
  node.on('progressChanged', (progress) => told.push(progress));
  const shown = [0.5, 0.25, 0.25, 7, Number.NaN, -1].map((value) => {
    bar.progress = value;
    return [node.need('fill').width, node.need('ring').needComponent(Sprite).fill];
  });
  expect(shown).toEqual([
    [100, 0.5],
    [50, 0.25],
    [50, 0.25],
    [200, 1],
    [0, 0],
    [0, 0],
  ]);
  expect(told).toEqual([0.25, 1, 0]);

  bar.progress = 0.1;
  const copy = copyNode(node);
  copy.needComponent(ProgressBar).progress = 1;
  expect([copy.need('fill').width, node.need('fill').width]).toEqual([200, 20]);
});

test('a mask tells what shows through it, turned, scaled, inverted or off', () => {
  const node = new Node('mask');
  node.setSize(100, 40);
  node.setPosition(200, 100);
  node.angle = 90;
  game.root.addChild(node);
  const mask = node.addComponent(Mask);
  const at = (x: number, y: number): boolean => mask.contains({ x: 200 + x, y: 100 + y });
  const points: [number, number][] = [
    [0, 0],
    [19, 49],
    [0, 49],
    [49, 0],
  ];
  const seen = (): boolean[] => points.map(([x, y]) => at(x, y));
  expect(seen()).toEqual([true, true, true, false]);
  mask.shape = 'ellipse';
  expect(seen()).toEqual([true, false, true, false]);
  mask.shape = 'rounded';
  expect(seen()).toEqual([true, false, true, false]);
  mask.inverted = true;
  expect(seen()).toEqual([false, true, false, true]);
  mask.enabled = false;
  expect(seen()).toEqual([true, true, true, true]);
});

test('a finite burst of particles ends once, restarts, pauses with its node and ends silently with it', () => {
  const node = new Node('leaves');
  const particles = node.addComponent(Particles, {
    style: { burst: 3, rate: 10, duration: 0.5, life: [1, 1], speed: [0, 0], gravity: { x: 0, y: -100 } },
  });
  let ends = 0;
  node.on('particlesEnded', () => ends++);
  game.root.addChild(node);
  expect(particles.particles).toHaveLength(3);
  game.frames(5, 0.1);
  expect(particles.particles).toHaveLength(8);
  expect(particles.particles[0]!.y).toBeLessThan(-10);
  node.active = false;
  game.frames(30, 0.1);
  expect([ends, particles.particles.length]).toEqual([0, 8]);
  node.active = true;
  game.frames(30, 0.1);
  expect([ends, particles.particles.length, particles.isPlaying]).toEqual([1, 0, false]);
  particles.restart();
  game.frames(30, 0.1);
  expect(ends).toBe(2);
  particles.restart();
  node.destroy();
  game.frames(30, 0.1);
  expect(ends).toBe(2);
});

test('a sprite takes the size of its picture unless it is stretched, and a copy keeps what was set later', () => {
  const picture = { path: 'main/leaf', width: 64, height: 32 };
  const make = (settings: Partial<Sprite>): Node => {
    const node = new Node('sprite');
    node.setSize(10, 10);
    node.addComponent(Sprite, settings);
    return node;
  };
  expect(make({ picture }).size).toEqual({ width: 64, height: 32 });
  for (const keeps of [
    { picture, keepSize: true },
    { picture, mode: 'sliced' },
  ] as const) {
    expect(make(keeps).size).toEqual({ width: 10, height: 10 });
  }
  const stretched = make({ picture });
  stretched.setSize(5, 5);
  expect(copyNode(stretched).size).toEqual({ width: 5, height: 5 });
});
