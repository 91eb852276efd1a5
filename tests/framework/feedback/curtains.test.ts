import { expect, test, vi } from 'vitest';
import { director, type Node } from '#engine';
import { playAnimalWindowClose, playAnimalWindowOpen } from '#src/framework/effects/popups';
import { gg } from '#src/framework/gg';
import { PanelComponent } from '#src/framework/panels/PanelComponent';
import { overPanel } from '#src/framework/spare/tzUtils/overPanel';
import { mainCanvas } from './fixture';

/** Covers the screen, or with `back` uncovers it. */
const curtains: Record<string, (back: boolean, done?: () => void) => void> = {
  showCommonAni: (back, done) => gg.tzUtils.showCommonAni(back, done),
  showCommonAni1: (back, done) => gg.tzUtils.showCommonAni1(back, done),
  showCommonAni5: (back, done) => gg.tzUtils.showCommonAni5(back, done),
  showCommonAniFadein: (back, done) => gg.tzUtils.showCommonAniFadein(!back, done),
};
const each = test.each(Object.entries(curtains));

const isDrawn = (node: Node): boolean =>
  node.active &&
  node.opacity > 0 &&
  node.scale !== 0 &&
  (['Box', 'Sprite', 'Label'].some((kind) => node.getComponent(kind)) || node.children.some(isDrawn));

each('%s tells its end once, and nothing of it is left when it has uncovered the screen', async (_, curtain) => {
  const { game, canvas } = mainCanvas();
  const covered = vi.fn();
  const free = vi.fn();
  const before = canvas.children.length;
  curtain(false, covered);
  await game.run(1.5);
  expect(covered).toHaveBeenCalledOnce();
  const added = () => canvas.children.slice(before);
  expect(added().some(isDrawn)).toBe(true);
  curtain(true, free);
  await game.run(1.5);
  expect(free).toHaveBeenCalledOnce();
  expect(added().filter(isDrawn)).toEqual([]);
});

each('%s lets the game go on when its prefab can’t be loaded', async (_, curtain) => {
  const { game } = mainCanvas({});
  const done = vi.fn();
  curtain(false, done);
  await game.run(0.05);
  expect(done).toHaveBeenCalledOnce();
});

each('%s tells everybody its end when calls overlap', async (_, curtain) => {
  const { game, canvas } = mainCanvas();
  const ends = [vi.fn(), vi.fn(), vi.fn()];
  curtain(false, ends[0]);
  await game.run(0.1);
  curtain(true, ends[1]);
  await game.run(0.1);
  curtain(false, ends[2]);
  await game.run(1.5);
  for (const end of ends) expect(end).toHaveBeenCalledOnce();
  expect(canvas.children.some((node) => node.name.startsWith('commonAni') && isDrawn(node))).toBe(true);
});

test.each(['', '1', '5', 'Fadein'])('what showCommonAni%s covers can’t be touched until it opens', async (kind) => {
  const curtain = curtains[`showCommonAni${kind}`]!;
  const { game, canvas } = mainCanvas();
  const touched = vi.fn();
  canvas.need('RootLayer').on('touchStart', touched);
  const taps = async (seconds: number) => {
    await game.run(seconds);
    game.tap({ x: 200, y: 200 });
    return touched.mock.calls.length;
  };
  expect(await taps(0)).toBe(1);
  curtain(false);
  expect([await taps(0.1), await taps(1.2)]).toEqual([1, 1]);
  curtain(true);
  expect(await taps(0.1)).toBe(2);
});

test('the curtain of fights has a sign of its own for fights against another player', async () => {
  const { game, canvas } = mainCanvas();
  const signs = () => ['pvp', 'wz'].map((name) => canvas.need(`commonAni2/zz/xg/${name}`).active);
  gg.tzUtils.showCommonAni1(false, undefined, true);
  await game.run(0.1);
  expect(signs()).toEqual([true, false]);
  gg.tzUtils.showCommonAni1(false);
  await game.run(0.1);
  expect(signs()).toEqual([false, true]);
});

test('a page opens unseen behind the fade', async () => {
  class Page extends PanelComponent {
    static override readonly className = 'Page';
    override show(): void {}
  }
  const { game, canvas } = mainCanvas();
  const page = canvas.need('RootLayer').addComponent(Page);
  const done = vi.fn();
  const opened = vi.fn();
  gg.tzUtils.playCommonOpenPageAni(page, done).then(opened);
  expect(page.node.opacity).toBe(0);
  await game.run(0.2);
  expect([page.node.opacity, opened.mock.calls.length, done.mock.calls.length]).toEqual([255, 1, 0]);
  await game.run(0.4);
  expect(done).toHaveBeenCalledOnce();
});

test('a window closes at once while the game is paused, and can open again afterwards', async () => {
  const { game, canvas } = mainCanvas();
  const done = vi.fn();
  director.pause();
  playAnimalWindowClose(canvas, done);
  expect([done.mock.calls.length, canvas.scale]).toEqual([1, 1]);
  director.resume();
  playAnimalWindowOpen(canvas, done, 0);
  await game.run(0.5);
  expect([done.mock.calls.length, canvas.scale]).toEqual([2, 1]);
});

test('a notice that has faded out is ready to be shown again', async () => {
  const { game, canvas } = mainCanvas();
  const notice = canvas.need('Loading');
  overPanel(notice, 'time');
  await game.run(1.2);
  expect([notice.opacity, notice.y]).toEqual([0, 200]);
  await game.run(3);
  expect([notice.opacity, notice.y, notice.active]).toEqual([255, 0, false]);
});
