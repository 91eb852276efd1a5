import { expect } from 'vitest';
import { browserTest } from '#tests/kit/browser';
import { openTown } from './town';

declare global {
  interface Window {
    /** Frames in which something was drawn. */
    drawn: number;
  }
}

/** Counts in `window.drawn` the frames in which something is drawn. Runs in the page before the game. */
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

/** Nothing that moves by itself pauses for so many frames. */
const FRAMES = 40;

browserTest('no frames are drawn while a list is at rest, nor while a window covers the lobby', async (open) => {
  const town = await openTown(open);
  const { errors, player } = await town.enter('', async (page) => void (await page.addInitScript(countDrawnFrames)));
  const drawn = (): Promise<number> =>
    player.page.evaluate(async (frames) => {
      const before = window.drawn;
      for (let frame = 0; frame < frames; frame++) await new Promise(requestAnimationFrame);
      return window.drawn - before;
    }, FRAMES);
  /**
   * Waits until nothing is drawn any more. If something moves for ever, the test runs out of time. Pictures may still
   * be on their way at first.
   */
  const rests = async (): Promise<void> => {
    while ((await drawn()) > 0);
  };
  await player.sees('MainUI');
  expect(await drawn()).toBeGreaterThan(0);
  await player.tap('MainUI/btnTask');
  await player.sees('Task');
  await rests();
  await player.tap('Task/_btClose');
  // Last: a player who leaves the collection may be offered a plant, in a window that moves.
  await player.tap('MainUI/btnCardView');
  await player.sees('CultivateNew/_plants');
  await rests();
  expect(errors).toEqual([]);
});
