import { test, vi } from 'vitest';
import { PlayedGame } from '#tools/runs/PlayedGame';
import { Tapper } from '#tools/runs/tapper';

// All at once beforehand: two that are loaded side by side and know the same files can wait for each other here.
const modules = import.meta.glob(['/assets/*/**/*.ts', '!/assets/pictures/**'], { eager: true });
const prefabs = Object.fromEntries(Object.entries(modules).map(([file, module]) => [file, async () => module]));

test('whatever a player taps on, his runs end, though replies are lost; nothing is left over of them', {
  timeout: 900_000,
}, async () => {
  for (const method of ['log', 'debug', 'info', 'warn', 'error'] as const) vi.spyOn(console, method).mockReturnValue();
  const game = new PlayedGame(5, 5);
  await game.start(prefabs);
  await new Tapper(game, 5).play(10);
  await game.end();
});
