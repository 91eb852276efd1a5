import { expect, onTestFinished, test } from 'vitest';
import { setErrorHandler } from '#engine';
import { Adventure } from '#localserver/rivals/Adventure';
import { allCards } from '#localserver/rivals/collection';
import { playWildly } from '#tools/runs/randomPlayer';

test('whatever a player does, their runs go on and come to an end', () => {
  const faults: unknown[] = [];
  setErrorHandler((error, source) => faults.push(`${source}: ${error instanceof Error ? error.stack : error}`));
  onTestFinished(() => setErrorHandler(null));
  for (let seed = 1; seed <= 10; seed++) {
    const run = new Adventure({ cards: allCards(1 + (seed % 16)), finished: seed }, seed);
    while (!run.isOver && run.results.length < 20) {
      playWildly(run);
      run.fight();
      expect(run.battle.isActionBegin()).toBe(false);
      expect(run.battle.left.buyedPlants).toHaveLength(5);
      for (const unit of run.battle.left.buyedPlants) expect(unit?.isDie ?? false).toBe(false);
    }
  }
  expect(faults).toEqual([]);
});
