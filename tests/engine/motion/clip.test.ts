import { beforeEach, expect, test, vi } from 'vitest';
import { Clip, ClipPlayer, Component, checkPrefab, copyNode, Node, Sprite } from '#engine';
import type { Headless } from '#src/engine/headless/Headless';
import { headless } from '#tests/kit/headless';

const log: string[] = [];

class Listener extends Component {
  static override readonly className: string = 'Listener';
  onFrame(...texts: string[]): void {
    log.push(texts.join(' '));
  }
}

class LoudListener extends Listener {
  static override readonly className: string = 'LoudListener';
}

const lunge = new Clip('lunge', 1, {
  tracks: [
    {
      path: 'ske',
      property: 'x',
      keys: [
        [0, 0],
        [0.5, 100, 'quadIn'],
        [1, 0],
      ],
    },
    {
      path: 'ske',
      property: 'active',
      keys: [
        [0, true],
        [0.8, false],
      ],
    },
    {
      path: 'ske',
      component: 'Sprite',
      property: 'fill',
      keys: [
        [0.5, 1],
        [1, 0],
      ],
    },
    { path: 'gone', property: 'x', keys: [[0, 0]] },
  ],
  events: [
    { seconds: 0.9, component: 'Listener', handler: 'onFrame', texts: ['over', 'now'] },
    { seconds: 0, component: 'Listener', handler: 'onFrame', texts: ['begin'] },
  ],
});
const sway = new Clip('sway', 1, {
  times: 0,
  pingPong: true,
  tracks: [
    {
      property: 'angle',
      keys: [
        [0, 0],
        [1, 10],
      ],
    },
  ],
});

let game: Headless;
let node: Node;
let ske: Node;
let player: ClipPlayer;
const step = (dt: number, count = 1) => game.frames(count, dt);

beforeEach(() => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  game = headless();
  node = new Node('unit');
  ske = node.addChild(new Node('ske'));
  ske.addComponent(Sprite);
  player = node.addComponent(ClipPlayer, { clips: [lunge, sway] });
  node.addComponent(LoudListener);
  game.root.addChild(node);
  node.on('clipFinished', (name) => log.push(`finished ${name}`));
  node.on('clipStopped', (name) => log.push(`stopped ${name}`));
  log.length = 0;
});
test('a clip moves nodes, calls its frame events by name, and ends once with both events of its end', () => {
  player.play('lunge', { speed: 2 }, () => log.push('done'));
  expect(log).toEqual([]);
  step(0.125);
  expect([ske.x, log]).toEqual([50, ['begin']]);
  step(0.25);
  expect([ske.x, ske.getComponent(Sprite)!.fill, ske.active]).toEqual([75, 0.5, true]);
  step(0.25, 4);
  expect([ske.x, ske.active, player.isPlaying]).toEqual([0, false, false]);
  expect(log).toEqual(['begin', 'over now', 'finished lunge', 'stopped lunge', 'done']);
});

test('slow clips move in the same few frames, whenever they began', () => {
  const drift = new Clip('drift', 10, {
    times: 0,
    interval: 0.05,
    tracks: [
      {
        property: 'x',
        keys: [
          [0, 0],
          [10, 100],
        ],
      },
    ],
  });
  const clouds = [1, 2].map(() => {
    const cloud = game.root.addChild(new Node('cloud'));
    cloud.addComponent(ClipPlayer, { clips: [drift] }).play();
    step(0.02);
    return cloud;
  });
  step(0.02);
  const moves = Array.from({ length: 50 }, () => {
    const before = clouds.map(({ x }) => x);
    step(0.02);
    return clouds.filter(({ x }, i) => x !== before[i]).length;
  });
  expect([0, 1, 2].map((count) => moves.filter((moved) => moved === count).length)).toEqual([30, 0, 20]);
});

test('a replaced clip ends silently, a stopped one only reports the stop; loops miss no event at high speed', () => {
  player.play(0, { times: 0 }, () => log.push('never'));
  step(2.5);
  expect(log).toEqual(['begin', 'over now', 'begin', 'over now', 'begin']);
  log.length = 0;
  player.play('sway');
  step(1.25);
  expect(node.angle).toBeCloseTo(7.5);
  player.speed = 0;
  step(1);
  expect(node.angle).toBeCloseTo(7.5);
  player.stop();
  player.stop();
  step(5);
  expect(log).toEqual(['stopped sway']);
});

test('a clip player plays its default clip, rewinds, and shows a moment of a clip without playing it', () => {
  player.defaultClip = 'sway';
  player.play();
  step(0.5);
  player.rewind();
  expect([node.angle, player.isPlaying]).toEqual([0, true]);
  player.sample(0.25, 'lunge');
  step(1);
  expect([ske.x, player.isPlaying, player.lengthOf(1), player.lengthOf('none')]).toEqual([50, false, 1, 0]);
  player.play('lunge', { from: 0.95 });
  step(0.1);
  expect(log).toEqual(['finished lunge', 'stopped lunge']);
});

test('a frame event may rewind its clip', () => {
  let rounds = 0;
  node.getComponent(LoudListener)!.onFrame = () => {
    if (++rounds < 4) player.rewind();
  };
  player.play('lunge', { from: 0.5 });
  step(0.25, 2);
  expect([rounds, player.time]).toEqual([1, 0]);
  step(0.25);
  expect([rounds, player.time]).toEqual([2, 0]);
});

test('an unknown clip is warned of once, and ends in the next frame', () => {
  for (const _ of [1, 2]) {
    player.play('missing', {}, () => log.push('done'));
    expect(log).toEqual([]);
    step(0.01);
    expect(log.splice(0)).toEqual(['finished missing', 'stopped missing', 'done']);
  }
  expect(vi.mocked(console.warn).mock.calls.filter(([text]) => text.includes('missing'))).toHaveLength(1);
});

test('a frame event without a handler is reported as a fault of the prefab', () => {
  expect(checkPrefab(node)).toEqual([]);
  player.clips = [new Clip('typo', 1, { events: [{ seconds: 0, component: 'Listener', handler: 'onFlame' }] })];
  expect(checkPrefab(node)).toEqual([expect.stringContaining('Listener.onFlame')]);
});

test('a clip may destroy its own player; a copy shares the clips and starts afresh', () => {
  const copy = copyNode(node).getComponent(ClipPlayer)!;
  expect([copy.clips[0] === lunge, copy.isPlaying]).toEqual([true, false]);
  node.getComponent(Listener)!.onFrame = () => node.destroy();
  player.play('lunge', {}, () => log.push('done'));
  step(2);
  player.play('lunge', {}, () => log.push('done'));
  step(2);
  expect(log).toEqual([]);
});

test('below a node that stands still loops pause, while clips with an end play to it', async () => {
  const game = headless();
  const tracks = [
    {
      property: 'x',
      keys: [
        [0, 0],
        [1, 100],
      ] as const,
    },
  ];
  const [ground, cloud, guest] = [new Node('ground'), new Node('cloud'), new Node('guest')];
  game.root.addChild(ground);
  for (const [node, times] of [
    [cloud, 0],
    [guest, 1],
  ] as const) {
    ground.addChild(node);
    node.addComponent(ClipPlayer, { clips: [new Clip('drift', 1, { tracks, times })] }).play();
  }
  await game.run(0.25);
  const before = cloud.x;
  ground.still = true;
  await game.run(2);
  expect([before > 0, cloud.x, guest.x]).toEqual([true, before, 100]);
  ground.still = false;
  await game.run(0.25);
  expect(cloud.x).toBeGreaterThan(before);
});
