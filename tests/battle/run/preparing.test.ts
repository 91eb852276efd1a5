import { expect, test } from 'vitest';
import { ActionPlant } from '#src/enums/ActionPlant';
import { RoundResult } from '#src/enums/RoundResult';
import { runWorld } from './fixture';

const cards = { [ActionPlant.hg]: 3, [ActionPlant.nut]: 3, [ActionPlant.apple]: 3 };

test('a round goes from its shop into the fight and back, and brings sunshine and a new shop', async () => {
  const { hub, play, user, stand, board } = await runWorld({ cards });
  hub.resetGameData();
  stand(['hg', 'nut', null, null, null]);
  hub.battle.left.refreshShop();
  const row = board();
  let steps = '';
  hub.endPreparation(false, () => {
    steps += 'fight';
  });
  expect([steps, hub.battle.getIsOnBeiZhan()]).toEqual(['', false]);
  play(1);
  expect([steps, hub.getJBNum()]).toEqual(['fight', 0]);

  hub.battle.left.buyedPlants[0]!.gain(-99, 0);
  hub.settRoundType(RoundResult.won);
  hub.openNextShop(10, true);
  expect([hub.getJBNum(), hub.battle.left.shopPlants.filter(({ plantData }) => plantData).length]).toEqual([10, 3]);
  hub.backToShop();
  expect([board(), hub.battle.getIsOnBeiZhan(), hub.getRound()]).toEqual([row, true, 1]);
  const { roundData, plantLeftData } = user.getGameData()!;
  expect([roundData, plantLeftData[0]?.name]).toEqual([[RoundResult.won], 'hg']);
});

test('the fight waits for a unit that is growing, and keeps sunshine that the player has saved', async () => {
  const { hub, play, stand } = await runWorld({ cards });
  hub.resetGameData();
  stand([{ nut: { eatNum: 2 } }, null, null, null, null]);
  const { left } = hub.battle;
  left._putOffer(0, ActionPlant.nut);
  left.buyPlant(0, 3);
  let isOver = false;
  hub.endPreparation(true, () => {
    isOver = true;
  });
  play(0.3);
  expect([isOver, hub.battle.getIsOnBeiZhan()]).toEqual([false, true]);
  play(4);
  expect([isOver, left.buyedPlants[0]!.isSuperPlant(), hub.getJBNum()]).toEqual([true, true, 6]);
});
