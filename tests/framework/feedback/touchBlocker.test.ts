import { expect, test } from 'vitest';
import { Node, wait } from '#engine';
import { gg } from '#src/framework/gg';
import { mainCanvas } from './fixture';

function world() {
  const { game, canvas } = mainCanvas();
  const below = new Node('below');
  below.setSize(200, 200);
  let taps = 0;
  below.on('touchEnd', () => void taps++);
  canvas.need('RootLayer').addChild(below);
  const isFree = (): boolean => {
    taps = 0;
    game.tap(below);
    return taps === 1;
  };
  return { game, canvas, isFree, ui: gg.tzUtils };
}

test('a touch blocker that was hidden while it still loaded stays hidden', async () => {
  const { game, isFree, ui } = world();
  ui.showBlock();
  ui.hideBlock();
  await game.run(0.1);
  expect(isFree()).toBe(true);
  ui.showBlock();
  expect(isFree()).toBe(false);
});

test('one call to hide the touch blocker frees the screen, however often it was shown', async () => {
  const { game, canvas, isFree, ui } = world();
  ui.showBlock(1);
  ui.showBlock(2, { x: 10, y: 0 });
  await game.run(0.1);
  expect(isFree()).toBe(false);
  expect(canvas.children.filter(({ name }) => name === '_bkNode_block')).toHaveLength(1);
  ui.hideBlock();
  expect(isFree()).toBe(true);
  expect(ui.isHaveBlock()).toBe(true);
});

test('a touch blocker with a time limit goes by itself, unless it is shown again', async () => {
  const { game, isFree, ui } = world();
  await ui.showBlock(1, null, 0.5);
  await game.run(0.4);
  expect(isFree()).toBe(false);
  await game.run(0.2);
  expect(isFree()).toBe(true);
  await ui.showBlock(1, null, 0.5);
  await ui.showBlock();
  await game.run(1);
  expect(isFree()).toBe(false);
});

test('work that fails frees the screen and takes the overlay away', async () => {
  const { game, canvas, isFree, ui } = world();
  const fail = () => Promise.reject(new Error('offline'));
  await expect(ui.blockWhile(fail)).rejects.toThrow('offline');
  await game.run(0.1);
  expect(isFree()).toBe(true);
  const working = ui.loadingWhile(fail, '交易进行中');
  expect(canvas.need('Loading').active).toBe(true);
  await expect(working).rejects.toThrow('offline');
  expect(isFree()).toBe(true);
});

test('of two pieces of work the last one frees the screen', async () => {
  const { game, isFree, ui } = world();
  void ui.blockWhile(() => wait(500));
  void ui.blockWhile(() => wait(200));
  await game.run(0.3);
  expect(isFree()).toBe(false);
  await game.run(0.3);
  expect(isFree()).toBe(true);
});

test('work that goes on after the screen was freed doesn’t hold it once more', async () => {
  const { game, isFree, ui } = world();
  void ui.blockWhile(() => wait(9000));
  await game.run(0.1);
  ui.hideBlock();
  void ui.blockWhile(() => wait(200));
  await game.run(0.1);
  expect(isFree()).toBe(false);
  await game.run(0.2);
  expect(isFree()).toBe(true);
});

test('a player who waits long for an answer is told so, until the screen is free', async () => {
  const { game, canvas, isFree, ui } = world();
  const state = () => [canvas.need('Loading').active, isFree()];
  void ui.blockForAnswer(() => wait(800));
  await game.run(0.7);
  expect(state()).toEqual([false, false]);
  await game.run(0.5);
  expect(state()).toEqual([false, true]);
  for (const free of [() => game.run(1), () => ui.hideBlock()]) {
    void ui.blockForAnswer(() => wait(2000));
    await game.run(1.2);
    expect(state()).toEqual([true, false]);
    await free();
    expect(state()).toEqual([false, true]);
  }
});

test('the spinner comes only when it is asked for', async () => {
  const { canvas, ui } = world();
  await ui.preLoadCheChe();
  await ui.showBlock(1, null, 0, true);
  const spinner = canvas.need('_bkNode_block/loadq');
  expect(spinner.active).toBe(true);
  await ui.showBlock(1);
  expect(spinner.active).toBe(false);
});
