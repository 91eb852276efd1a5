import { expect, test } from 'vitest';
import { director, Label, type Node, RichText } from '#engine';
import { Ecurrency } from '#src/enums/Ecurrency';
import { gg } from '#src/framework/gg';
import { mainCanvas } from './fixture';

const shownText = (tip: Node): string =>
  tip
    .child('label')
    ?.getComponent(RichText)
    ?.text.replace(/<[^>]*>/g, '') ??
  tip.find('layout/lb_num')?.getComponent(Label)?.text ??
  '';

const { JB } = Ecurrency;

/** Requests are [milliseconds, text of a toast or amount of gold]. */
const cases: { name: string; speed?: number; asked: [number, string | number][]; shown: [number, string][] }[] = [
  {
    name: 'a repeated toast waits, and isn’t repeated again right after itself',
    asked: [
      [0, 'A'],
      [100, 'A'],
      [900, 'A'],
      [950, 'B'],
    ],
    shown: [
      [0, 'A'],
      [800, 'A'],
      [1650, 'B'],
    ],
  },
  {
    name: 'floats of currency are never dropped',
    asked: [
      [0, 5],
      [0, -1500],
      [0, 25000],
    ],
    shown: [
      [0, '+5'],
      [1000, '-1500'],
      [2000, '+2.5W'],
    ],
  },
  {
    name: 'a toast waits for a float',
    asked: [
      [0, 5],
      [300, 'A'],
    ],
    shown: [
      [0, '+5'],
      [1000, 'A'],
    ],
  },
  {
    name: 'none of several different toasts is lost, and each can be read, while a fight runs fast',
    speed: 4,
    asked: [
      [0, 'A'],
      [100, 'B'],
      [200, 'C'],
    ],
    shown: [
      [0, 'A'],
      [800, 'B'],
      [1650, 'C'],
    ],
  },
];

test.each(cases)('$name', async ({ asked, shown, speed = 1 }) => {
  const { game, canvas } = mainCanvas();
  director.speed = speed;
  const start = game.clock.now();
  const seen: [number, string][] = [];
  const tips = new Set<Node>();
  const todo = [...asked];
  while (game.clock.now() - start < 3000) {
    while (todo.length > 0 && todo[0]![0] <= game.clock.now() - start + 1) {
      const [, what] = todo.shift()!;
      if (typeof what === 'string') gg.tzUtils.showToast(what);
      else gg.tzUtils.showToastItem(what, JB);
    }
    await game.run(1 / 60);
    for (const tip of canvas.children) {
      if (!tip.name.startsWith('notice') || tips.has(tip)) continue;
      tips.add(tip);
      seen.push([game.clock.now() - start, shownText(tip)]);
    }
  }
  expect(seen.map(([, text]) => text)).toEqual(shown.map(([, text]) => text));
  seen.forEach(([ms], i) => void expect(Math.abs(ms - shown[i]![0]), `time of ${i}`).toBeLessThan(60));
});

test('on a slow computer equal messages don’t pile up', async () => {
  const { game, canvas } = mainCanvas();
  let most = 0;
  for (let taps = 0; taps < 20; taps++) {
    gg.tzUtils.showToast('网络异常!');
    await game.run(0.02);
    // Long frames count as short ones.
    game.clock.advance(1000);
    most = Math.max(most, canvas.children.filter(({ name }) => name === 'notice').length);
  }
  expect(most).toBe(1);
});

test.each([
  ['at normal speed', 1, false],
  ['at high speed', 4, false],
  ['while the game is paused', 1, true],
])(
  '%s, a toast rises by 100 and is gone after two seconds; its plate holds the whole text',
  async (_, speed, paused) => {
    const { game, canvas } = mainCanvas();
    Object.assign(director, { speed, paused });
    gg.tzUtils.showToast('金币不足，#去商城#看看吧');
    await game.run(0.02);
    const tip = canvas.child('notice')!;
    expect(tip.width).toBeGreaterThan(tip.child('label')!.width);
    const start = tip.y;
    expect([tip.opacity, tip.scale]).toEqual([255, 1]);
    await game.run(1.9);
    expect([tip.opacity, tip.scale]).toEqual([255, 1]);
    expect(tip.y - start).toBeGreaterThan(90);
    await game.run(0.2);
    expect(canvas.child('notice')).toBeNull();
  },
);
