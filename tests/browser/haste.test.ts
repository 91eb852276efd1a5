import { expect } from 'vitest';
import { browserTest } from '#tests/kit/browser';
import { openVeteran } from './veteran';

const DRAW = 'DrawCard/_btDraw#1|1';

interface Spot {
  panel: string;
  x: number;
  y: number;
}

/**
 * Taps twice from within the page, so that the second tap comes just when the panel has closed, however busy the
 * machine is.
 */
async function tapTwice({ panel, x, y }: Spot): Promise<void> {
  const canvas = document.querySelector('canvas')!;
  // Only real fingers can be captured.
  canvas.setPointerCapture = () => {};
  const tap = (): void => {
    for (const type of ['pointerdown', 'pointerup'])
      canvas.dispatchEvent(new PointerEvent(type, { pointerType: 'touch', clientX: x, clientY: y }));
  };
  tap();
  while (window.findThing(panel)) await new Promise(requestAnimationFrame);
  tap();
}

browserTest(
  'a double tap that closes a drawn plant or a page neither pays for nor opens what lies below',
  async (open) => {
    const { account, player } = await openVeteran(open, undefined, { diamonds: 1000 });
    const { page } = player;
    const placeOf = async (path: string) => (await page.evaluate((what) => window.placeOf(what), path))!;
    await player.tap('MainUI/zhaomu');
    await player.sees(DRAW);
    const place = await placeOf(DRAW);
    // Until the summoning tree has made its entrance, a tap on a draw button only shows a toast.
    while (!(await player.has('CommonCardDetails', 'DrawCard/_btJump'))) await player.tap(DRAW);
    await page.waitForFunction(() => window.findThing('CommonCardDetails/tip')?.opacity === 255);
    await page.evaluate(tapTwice, { panel: 'CommonCardDetails', ...place });
    await page.evaluate(tapTwice, { panel: 'DrawCard', ...(await placeOf('DrawCard/_btClose')) });
    // The player's portrait lies below the closed panel. What a tap on it opens comes a moment later.
    await page.waitForTimeout(1000);
    expect(await player.has('AvatarFrame')).toBe(false);
    expect((await account()).diamonds).toBe(900);
  },
);
