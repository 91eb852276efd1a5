import { expect, test } from 'vitest';
import { Phase } from '#src/battle/core/BattleState';
import type { KeptRun } from '#src/battle/run/keeping';
import { ActionPlant } from '#src/enums/ActionPlant';
import { BuffCardType } from '#src/enums/BuffCardType';
import { RoundResult } from '#src/enums/RoundResult';
import type { Counters } from '#src/upper/Counters';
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
  hub.endRound(RoundResult.won);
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

test('a round counts for the tasks as soon as its result is stored: the page may close before that is seen', async () => {
  const told: unknown[] = [];
  const counters: Counters = { hear: (...deed) => void told.push(deed) };
  const { hub } = await runWorld({ cards, upper: { counters } });
  hub.resetGameData();
  told.length = 0;
  hub.endRound(RoundResult.won);
  expect(told).toEqual([['roundOver', [true, 1]]]);
});

test('the last round of a run is reported to the server once, too', async () => {
  const { hub, server, pass } = await runWorld({ cards });
  hub.resetGameData();
  hub._matchRightInfo = { roundsIndex: 1, userId: 'rival', userSectionData: [] };
  hub.endRound(RoundResult.won);
  hub.clearAllGameData();
  await pass(200);
  expect(server.to('syncData/syncBattleResultV1')).toHaveLength(1);
});

test('plants made free by a blessing stay free in the stored run until the fight begins', async () => {
  const { hub, play, user, stand } = await runWorld({ cards });
  hub.resetGameData();
  stand(['hg', 'nut', null, null, null]);
  hub.battle.left.refreshShop();
  hub.battle.buffCards.addBuff(BuffCardType.MianFeiZhiWu);
  const offers = () => (user.getGameData() as KeptRun).shopPlantData.map((offer) => offer?.other.isFree);
  expect(offers()).toEqual([true, true, true]);
  hub.endPreparation(false, () => {});
  play(1);
  expect(offers()).toEqual([false, false, false]);
});

test('a fight that is left gives the shop back the plants that the row has swallowed for it', async () => {
  const { hub, play, stand, user } = await runWorld({ cards });
  hub.resetGameData();
  stand(['pear', 'apple', null, null, null]);
  const { left } = hub.battle;
  left.refreshShop();
  const stored = () => (user.getGameData() as KeptRun).shopPlantData.map((offer) => offer?.name);
  const offers = stored();
  hub.endPreparation(false, () => {});
  play(6);
  expect(left.shopPlants.filter(({ plantData }) => plantData)).toHaveLength(1);
  hub.keepRun();
  expect(stored()).toEqual(offers);
});

test('a unit that grows by sunshine left over does so, too, when its fight was left and begins anew', async () => {
  const { hub, play, stand, user } = await runWorld();
  const strengthInFight = (): number => {
    hub.endPreparation(false, () => hub.keepRun());
    play(3);
    return hub.battle.left.buyedPlants[0]!.getAtt();
  };
  hub.resetGameData();
  stand(['jtg', null, null, null, null]);
  const grown = strengthInFight();
  hub.leaveBattle();
  hub.resetGameData(null, null, user.getGameData());
  expect([hub.getJBNum(), strengthInFight()]).toEqual([0, grown]);
});

test('a page closed after a fight loses nothing, and the row still acts as the next preparation begins', async () => {
  const { hub, play, stand, stored } = await runWorld({ cards });
  hub.resetGameData();
  stand([{ sunFlower: { buffData: { hp: 40, att: 0 } } }, 'hg', null, null, null]);
  hub.endPreparation(false, () => {});
  play(1);
  hub.battle.phase = Phase.fight;
  const [flower, fallen] = hub.battle.left.buyedPlants;
  flower!.gain(5, 0, 'buffData');
  fallen!.gain(-99, 0);
  hub.endRound(RoundResult.won);
  const save = stored();
  hub.leaveBattle();

  const next = await runWorld({ cards, save });
  next.hub.resetGameData(null, null, next.user.getGameData());
  const { battle } = next.hub;
  expect(battle.getAlivePlants().map((unit) => [unit.name, unit._platData.buffData.hp])).toEqual([
    ['sunFlower', 45],
    ['hg', 0],
  ]);
  expect([next.hub.getRound(), next.hub.getJBNum(), next.hub.isPreparationDue]).toEqual([1, 10, true]);
  next.hub.beginPreparation();
  next.play(3);
  expect(next.hub.getJBNum()).toBeGreaterThan(10);
  expect((next.user.getGameData() as KeptRun).isPreparationDue).toBe(false);
});
