import { expect, test, vi } from 'vitest';
import { seasonAt } from '#localserver/calendar';
import { MINUTE } from '#src/framework/data/TimeUtils';
import { newPlant } from '#src/player/record/ServerRecord';
import { grownPlayer } from '#tests/kit/busyDay';
import { loadedPrefabs } from '#tests/kit/loadedPrefabs';
import { rooms } from '#tools/runs/month/modes/rooms';
import { openSocket } from '#tools/runs/month/openSocket';
import { Page } from '#tools/runs/month/Page';
import { PlayedGame } from '#tools/runs/PlayedGame';

const SEASON_END = seasonAt(Date.UTC(2026, 4, 20)).end;

test('a ranked room accepts every row though its season ends, and the player keeps the plants that it lends', async () => {
  for (const method of ['log', 'debug', 'info', 'warn', 'error'] as const) vi.spyOn(console, method).mockReturnValue();
  const { account, save } = grownPlayer(SEASON_END - MINUTE);
  // The player's own plants are weaker than the lent ones.
  const weak = Object.values(account!.userCardMap!).map((text) => newPlant(JSON.parse(text).id));
  const userCardMap = Object.fromEntries(weak.map((plant) => [plant.id, JSON.stringify(plant)]));
  const game = new PlayedGame(1, 0, SEASON_END - MINUTE, openSocket);
  const page = new Page(game, loadedPrefabs, { account: { ...account, userCardMap }, save });
  await page.open(true, 0);
  game.screen.clock.sleep(SEASON_END - MINUTE / 2 - game.screen.clock.now());
  const { differing, rank } = await rooms(page, 1, SEASON_END + 5000);
  await game.pass(1);
  await game.end();
  expect([rank > 0, differing]).toEqual([true, []]);
});
