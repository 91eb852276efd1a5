import { expect } from 'vitest';
import { browserTest } from '#tests/kit/browser';
import { openVeteran } from './veteran';

browserTest('only a phone that is held upright shows the game on its side, text fields included', async (open) => {
  const phone: typeof open = (options) => open({ ...options, width: 720, height: 1280, touch: true });
  const { errors, player } = await openVeteran(phone, undefined, { userFunctionLockStateMap: { 4: 'true' } });
  await player.tap('MainUI/biandui');
  await player.write('teamEditorChoose/_name', '新队');
  const { page } = player;
  await player.reads('teamEditorChoose/_name', '新队');
  const { width, height } = (await page.locator('#game input').boundingBox())!;
  expect(height).toBeGreaterThan(width);
  // Some browsers make the page smaller while the keyboard is open.
  await page.setViewportSize({ width: 720, height: 600 });
  await page.waitForFunction(() => document.querySelector('#game input')!.getBoundingClientRect().bottom < 600);
  const typed = (await page.locator('#game input').boundingBox())!;
  expect([typed.width, typed.height]).toEqual([width, height]);
  await page.setViewportSize({ width: 720, height: 1280 });
  // The back key leaves the page with the field, and the player stays in the game.
  await page.goBack();
  await player.sees('MainUI/biandui');
  // An opened foldable.
  await page.setViewportSize({ width: 720, height: 760 });
  await page.waitForFunction(() => getComputedStyle(document.querySelector('#game')!).transform === 'none');
  await player.sees('MainUI/biandui');
  expect(errors).toEqual([]);
});
