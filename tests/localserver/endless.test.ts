import { expect, test } from 'vitest';
import { plants } from '#content/battle/plants';
import { pveEndlessConfig } from '#content/modes/runs';
import { endlessOpponents } from '#localserver/accounts/endlessOpponents';
import { Adventure } from '#localserver/rivals/Adventure';
import { playRound } from '#localserver/rivals/plainPlayer';
import { Phase } from '#src/battle/core/BattleState';
import { Fight } from '#src/battle/core/Fight';
import { RoundResult } from '#src/enums/RoundResult';
import { PlantCategories } from '#src/enums/team';

const LEVEL = 3;
const fruits = new Map(plants.flatMap(({ id, school }) => (school === PlantCategories.Guo ? [[id, LEVEL]] : [])));

/** Returns how many endless floors a row wins that has won ten rounds of an adventure. */
function climb(seed: number): number {
  const run = new Adventure({ cards: fruits, finished: 20 }, seed);
  while (!run.isOver) {
    playRound(run);
    run.fight();
  }
  expect(run.wins).toBe(10);
  const { battle } = run;
  const row = battle.left.buyedPlants.map((unit) => unit?.getSaveData() ?? null);
  const lost = endlessOpponents(LEVEL).findIndex(({ userSectionData }) => {
    for (const side of [battle.left, battle.right]) side.clearAllPlant();
    battle.phase = Phase.prepare;
    battle.setRow(structuredClone(row), true);
    battle.setRow(userSectionData, false);
    let isWon = false;
    new Fight(battle).start((result) => {
      isWon = result === RoundResult.won;
    });
    run.settle();
    return !isWon;
  });
  return lost < 0 ? pveEndlessConfig.length : lost;
}

test('a row that has won an adventure wins some endless floors, but not all', () => {
  for (const floors of [1, 2, 3].map(climb)) {
    expect(floors).toBeGreaterThan(2);
    expect(floors).toBeLessThan(pveEndlessConfig.length);
  }
});
