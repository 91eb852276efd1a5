import { expect, test, vi } from 'vitest';
import { seededRandom } from '#engine';
import { seasonAt } from '#localserver/calendar';
import { MINUTE } from '#src/framework/data/TimeUtils';
import { grownPlayer, spendDay } from '#tests/kit/busyDay';
import { loadedPrefabs } from '#tests/kit/loadedPrefabs';
import { pages, textsOn, type Way, without } from '#tests/kit/pages';
import { openSocket } from '#tools/runs/month/openSocket';
import { Page } from '#tools/runs/month/Page';
import { type Memory, PlayedGame } from '#tools/runs/PlayedGame';

/** The end of a season, which is also the end of a day and of a week. */
const SEASON_END = seasonAt(Date.UTC(2026, 4, 20)).end;

async function look(page: Page, [panel, enter]: Way): Promise<string[]> {
  await page.visit(panel, enter);
  await page.game.pass(2);
  return textsOn(panel);
}

/** Compares a page that was left open over the end of a season with a new visit. Null when both show the same. */
async function compare(memory: Memory, way: Way): Promise<object | null> {
  const game = new PlayedGame(1, 0, SEASON_END - 5 * MINUTE, openSocket);
  const page = new Page(game, loadedPrefabs, memory);
  await page.open(true, 0);
  await look(page, way);
  game.screen.clock.sleep(SEASON_END + 2000 - game.screen.clock.now());
  await game.pass(15);
  const old = textsOn(way[0]);
  await page.open(false, 0);
  const anew = await look(page, way);
  await game.end();
  const difference = { leftOpen: without(old, anew), visitedAnew: without(anew, old) };
  return Object.values(difference).some(({ length }) => length > 0) ? difference : null;
}

test('a page that stays open while a season ends shows the same as a new visit', async () => {
  for (const method of ['log', 'debug', 'info', 'warn', 'error'] as const) vi.spyOn(console, method).mockReturnValue();
  vi.spyOn(Math, 'random').mockImplementation(seededRandom(1));
  const evening = SEASON_END - 30 * MINUTE;
  const game = new PlayedGame(1, 0, evening, openSocket);
  const page = new Page(game, loadedPrefabs, grownPlayer(evening));
  await page.open(true, 0);
  await spendDay(page);
  const memory = await game.stop();
  const differences: Record<string, object> = {};
  for (const [name, way] of Object.entries(pages)) {
    const difference = await compare(memory, way);
    if (difference) differences[name] = difference;
  }
  await game.end();
  expect(differences).toEqual({});
});
