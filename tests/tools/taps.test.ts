import { test, vi } from 'vitest';
import { loadedPrefabs } from '#tests/kit/loadedPrefabs';
import { PlayedGame } from '#tools/runs/PlayedGame';
import { Tapper } from '#tools/runs/tapper';

test('whatever a player taps on, their runs end even if replies are lost, and nothing of them is left over', {
  timeout: 900_000,
}, async () => {
  for (const method of ['log', 'debug', 'info', 'warn', 'error'] as const) vi.spyOn(console, method).mockReturnValue();
  const game = new PlayedGame(5, 5);
  await game.start(loadedPrefabs);
  await new Tapper(game, 5).play(10);
  await game.end();
});
