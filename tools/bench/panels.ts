import type { Browser } from 'playwright-core';
import type { Component } from '#engine';
import { buttons } from '#src/features/lobby/buttons';
import { openPage, type PageOptions } from '#tools/browser';
import { GROWN } from './grown';
import { LOBBY, lobbyOpens } from './lobby';

const TIMES = 3;

/** Milliseconds from the tap to the first picture of what each button of the lobby opens, as the best of some visits. */
export async function openPanels(
  browser: Browser,
  address: string,
  { restMs = 0, before }: { restMs?: number } & Pick<PageOptions, 'before'> = {},
): Promise<Record<string, number>> {
  const best: Record<string, number> = {};
  for (let time = 0; time < TIMES; time++) {
    // Few pixels: without a graphics card, drawing would take most of the time.
    const { page } = await openPage(browser, address, { path: `?player=${GROWN}`, dpr: 0.25, before });
    const rest = async (): Promise<void> => {
      await lobbyOpens(page);
      await page.waitForTimeout(restMs);
    };
    await rest();
    for (const [name, { tap }] of Object.entries(buttons)) {
      // The button before may have led away from the lobby.
      if (!(await page.evaluate(isThere, LOBBY))) {
        await page.reload();
        await rest();
      }
      const ms = await page.evaluate(visit, { lobby: LOBBY, tap });
      if (ms !== null) best[name] = Math.min(ms, best[name] ?? ms);
    }
    await page.context().close();
  }
  return best;
}

const isThere = (prefabPath: string): boolean =>
  window.gg.panelRouter.getPanel({ prefabPath, layerZIndex: 0 }) !== null;

/**
 * Opens what a button of the lobby opens, and returns the milliseconds until it is seen; null if it opens nothing for
 * this player. Runs in the page.
 */
async function visit({ lobby, tap }: { lobby: string; tap: string }): Promise<number | null> {
  const { panelRouter: router } = window.gg;
  const record = (prefabPath: string) => ({ prefabPath, layerZIndex: 0 });
  const frame = () => new Promise(requestAnimationFrame);
  const shown = () => router.getShowPanel().filter((path) => path !== lobby && !path.includes('roadcast'));
  // Closes what greets the player, and the panel opened before.
  const tidy = async () => {
    while (shown().length > 0) {
      for (const path of shown()) router.hide({ panel: record(path) });
      await frame();
    }
  };
  await tidy();
  const screen = router.getPanel(record(lobby))!.components.find((part) => tap in part) as Component & {
    [method: string]: () => void;
  };
  const start = performance.now();
  screen[tap]!();
  while (shown().length === 0) {
    if (performance.now() - start > 5000) return null;
    await frame();
  }
  // The panel is drawn in the frame in which it opens, and seen after it.
  await frame();
  const ms = performance.now() - start;
  await tidy();
  return ms;
}
