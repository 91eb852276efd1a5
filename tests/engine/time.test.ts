import { beforeEach, expect, test, vi } from 'vitest';
import { Component, director, ManualClock, Node, systemClock } from '#engine';
import type { Headless } from '#src/engine/headless/Headless';
import { headless } from '#tests/kit/headless';

class Timed extends Component {
  static override readonly className: string = 'Timed';
}

let game: Headless;
let node: Node;
let timed: Timed;
let fired: string[];
const mark = (text: string) => () => fired.push(text);

beforeEach(() => {
  game = headless();
  node = game.root.addChild(new Node('node'));
  timed = node.addComponent(Timed);
  fired = [];
});

const frames = (count: number, dt = 0.1) => game.frames(count, dt);

test('timers fire by due time, those due together in the order set, never inside the caller', () => {
  timed.scheduleOnce(() => {
    fired.push('first');
    timed.scheduleOnce(mark('inner'));
  });
  timed.scheduleOnce(mark('late'), 0.25);
  timed.scheduleOnce(mark('early'), 0.21);
  timed.scheduleOnce(mark('second'), -3);
  expect(fired).toEqual([]);
  frames(1);
  expect(fired).toEqual(['first', 'second']);
  frames(2);
  expect(fired).toEqual(['first', 'second', 'inner', 'early', 'late']);
});

test('timers due at the same moment keep the order in which they were set; those in real time get real seconds', () => {
  timed.scheduleOnce(mark('first'), 0.2);
  frames(6, 1 / 60);
  timed.scheduleOnce(mark('second'), 0.1);
  frames(7, 1 / 60);
  expect(fired).toEqual(['first', 'second']);
  director.speed = 4;
  timed.schedule((dt) => fired.push(`${dt}`), 0, { ignoreSpeed: true });
  frames(1);
  expect(fired.at(-1)).toBe('0.1');
});

test('a repeating timer waits one interval, counts every one at high speed, and is replaced when set again', () => {
  const beat = mark('beat');
  timed.schedule(beat, 0.3);
  frames(2);
  expect(fired).toHaveLength(0);
  frames(1);
  expect(fired).toHaveLength(1);
  timed.schedule(beat, 0.1, { times: 5 });
  director.speed = 4;
  timed.schedule(mark('real'), 0.1, { ignoreSpeed: true });
  frames(1);
  expect(fired.filter((f) => f === 'beat')).toHaveLength(5);
  frames(3);
  expect(fired.filter((f) => f === 'beat')).toHaveLength(6);
  expect(fired.filter((f) => f === 'real')).toHaveLength(4);
});

test('timers pause while their node is off, unless they were set then', () => {
  timed.scheduleOnce(mark('paused'), 0.2);
  frames(1);
  node.active = false;
  timed.scheduleOnce(mark('started off'), 0.2);
  frames(5);
  expect(fired).toEqual(['started off']);
  node.active = true;
  frames(1);
  expect(fired).toEqual(['started off', 'paused']);
  node.removeFromParent();
  director.paused = true;
  timed.scheduleOnce(mark('outside'), 0.1);
  frames(5);
  expect(fired).toHaveLength(2);
  director.paused = false;
  frames(1);
  expect(fired).toHaveLength(3);
});

test('wall time follows neither speed nor frames', () => {
  const clock = new ManualClock(1000);
  clock.setTimeout(() => fired.push(`once ${clock.now()}`), 50);
  const beat = clock.setInterval(() => fired.push(`beat ${clock.now()}`), 30);
  clock.advance(70);
  clock.clear(beat);
  clock.advance(100);
  expect(fired).toEqual(['beat 1030', 'once 1050', 'beat 1060']);
});

test('a wall timer of many weeks does not fire at once', () => {
  vi.useFakeTimers();
  systemClock.setTimeout(mark('season over'), 40 * 86_400_000);
  vi.advanceTimersByTime(1000);
  expect(fired).toEqual([]);
});
