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

/** Nothing that moves by itself pauses for so many frames. */
const FRAMES = 40;

browserTest('a list that rests has no frame drawn, a window over the lobby neither', async (open) => {
  const town = await openTown(open);
  const { errors, player } = await town.enter('', async (page) => void (await page.addInitScript(countDrawnFrames)));
  const drawn = (): Promise<number> =>
    player.page.evaluate(async (frames) => {
      const before = window.drawn;
      for (let frame = 0; frame < frames; frame++) await new Promise(requestAnimationFrame);
      return window.drawn - before;
    }, FRAMES);
  /** Ends with the test when something moves for ever. Pictures may still be on their way at first. */
  const rests = async (): Promise<void> => {
    while ((await drawn()) > 0);
  };
  await player.sees('MainUI');
  expect(await drawn()).toBeGreaterThan(0);
  await player.tap('MainUI/btnTask');
  await player.sees('Task');
  await rests();
  await player.tap('Task/_btClose');
  // Last: who leaves his plants may be offered one, in a window that moves.
  await player.tap('MainUI/btnCardView');
  await player.sees('CultivateNew/_plants');
  await rests();
  expect(errors).toEqual([]);
});
