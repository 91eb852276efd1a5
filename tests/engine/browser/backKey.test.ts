import { expect, test, vi } from 'vitest';
import { Button, instantiate, use, WayOut } from '#engine';
import { followBackKey } from '#src/engine/browser/backKey';
import { headless } from '#tests/kit/headless';

/** A page's steps in a browser's history, which moves only between two callbacks. */
function browser() {
  const page = new EventTarget();
  const steps: unknown[] = [null];
  let at = 0;
  const asked: number[] = [];
  const history = {
    get state() {
      return steps[at];
    },
    go: (by: number) => void asked.push(by),
    back: () => history.go(-1),
    pushState(state: unknown) {
      steps.splice(++at, steps.length, state);
    },
  };
  vi.stubGlobal('window', page);
  vi.stubGlobal('history', history);
  return {
    touch: () => page.dispatchEvent(new Event('pointerup')),
    press: () => history.back(),
    /** The page is too busy to answer, and its own moves are called off. */
    hurry(presses: number): void {
      for (let i = 0; i < presses; i++) {
        at--;
        if (at >= 0) page.dispatchEvent(new Event('popstate'));
      }
      asked.length = 0;
    },
    settle(): void {
      for (let by = asked.shift(); by !== undefined && at >= 0; by = asked.shift()) {
        if (at + by >= steps.length) continue;
        at += by;
        if (at >= 0) page.dispatchEvent(new Event('popstate'));
      }
    },
    hasLeft: () => at < 0,
  };
}

function player() {
  const game = headless();
  vi.spyOn(performance, 'now').mockImplementation(() => game.clock.now());
  const { hasLeft, hurry, press, settle, touch } = browser();
  let isHome = true;
  followBackKey(() => isHome);
  const live = (seconds: number): void => {
    for (let frames = seconds * 10; frames > 0; frames--) {
      game.frames(1, 0.1);
      settle();
    }
  };
  touch();
  live(6);
  return {
    game,
    hasLeft,
    hurry,
    live,
    goes: (home: boolean): void => {
      isHome = home;
    },
    press(): void {
      press();
      settle();
    },
  };
}

test('a player who comes back to the lobby stays there for a second, however often they press the back key', () => {
  const { goes, hasLeft, live, press } = player();
  goes(false);
  live(1);
  for (let i = 0; i < 4; i++) press();
  goes(true);
  live(0.5);
  press();
  press();
  expect(hasLeft()).toBe(false);
  live(1.2);
  press();
  expect(hasLeft()).toBe(true);
});

test('in the lobby the back key first closes what can be closed', () => {
  const { game, hasLeft, live, press } = player();
  const close = vi.fn(() => drawer.destroy());
  const drawer = instantiate({ name: 'drawer', size: [100, 100], components: [use(Button), use(WayOut)] });
  game.root.addChild(drawer);
  drawer.on('click', close);
  live(3);
  press();
  expect([close.mock.calls.length, hasLeft()]).toEqual([1, false]);
  live(1.5);
  press();
  expect(hasLeft()).toBe(true);
});

test('two presses that a busy page answers too late don’t leave the game, however often that happens', () => {
  const { goes, hasLeft, hurry, live } = player();
  goes(false);
  live(1);
  for (let times = 0; times < 3; times++) {
    hurry(2);
    live(1.5);
  }
  expect(hasLeft()).toBe(false);
});
