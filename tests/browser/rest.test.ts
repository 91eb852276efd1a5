import { expect } from 'vitest';
import { browserTest } from '#tests/kit/browser';
import { openTown } from './town';

declare global {
  interface Window {
    /** Frames in which something was drawn. */
    drawn: number;
  }
}

/** Runs in the page before the game. */
function countDrawnFrames(): void {
  window.drawn = 0;
  let isNew = true;
  const gl = WebGL2RenderingContext.prototype;
  const { drawElements } = gl;
  gl.drawElements = function (...call) {
    if (isNew) {
      window.drawn++;
      isNew = false;
      requestAnimationFrame(() => {
        isNew = true;
      });
    }
    drawElements.apply(this, call);
  };
}

/** The page has come to rest when nothing is drawn for so many frames. */
const RESTING = 100;

browserTest('a list that rests has no frame drawn, a window over the lobby neither', async (open) => {
  const town = await openTown(open);
  const { errors, player } = await town.enter('', async (page) => void (await page.addInitScript(countDrawnFrames)));
  const rests = (): Promise<boolean> =>
    player.page.evaluate(async (frames) => {
      // Pictures may still be on their way.
      for (let tries = 0; tries < 20; tries++) {
        const { drawn } = window;
        for (let frame = 0; frame < frames; frame++) await new Promise(requestAnimationFrame);
        if (window.drawn === drawn) return true;
      }
      return false;
    }, RESTING);
  await player.sees('MainUI');
  expect(await rests()).toBe(false);
  await player.tap('MainUI/btnCardView');
  await player.sees('CultivateNew/_plants');
  expect(await rests()).toBe(true);
  await player.tap('CultivateNew/_btClose');
  await player.tap('MainUI/btnTask');
  await player.sees('Task');
  expect(await rests()).toBe(true);
  expect(errors).toEqual([]);
});
