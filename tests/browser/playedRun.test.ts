import { expect } from 'vitest';
import { RoundResult } from '#src/enums/RoundResult';
import { BattleResult } from '#src/network/messages/requests/cup';
import { browserTest } from '#tests/kit/browser';
import { loseReplies } from './lostReplies';
import { STRONG, WEAK } from './opponents';
import { openVeteran } from './veteran';

const { lost, won } = RoundResult;
const SHOP = 'GameView/shopNode';
const BOARD = 'GameView/buyedNode';

browserTest('a player buys, fights, leaves at any moment, comes back and finishes the run', async (open) => {
  const { errors, player } = await openVeteran(open);
  await player.sees('MainUI');
  await player.set({ pace: 64, luck: 0.1 });
  await player.enterRun();
  await player.tap('perfectView/_btClose');

  // With such luck the shop offers one kind only.
  await player.drag(`${SHOP}/cell0`, `${BOARD}/cell0`);
  const [first] = (await player.run()).row;
  await player.tap(`${SHOP}/cell1`);
  await player.tap(`${BOARD}/cell0`);
  await player.tap(`${SHOP}/cell2`);
  await player.tap('GameView/suoBtn');
  const merged = await player.run();
  const host = first!.replace('0', '1');
  expect(merged).toMatchObject({ sunshine: 3, row: [host, null, null, null, null] });
  await player.set({ luck: 0.9 });
  for (const sunshine of [2, 1, 0]) {
    await player.tap('GameView/refreshBtn');
    expect((await player.run()).sunshine).toBe(sunshine);
  }
  expect((await player.run()).shop).toEqual([expect.any(String), expect.any(String), merged.shop[2]]);

  await player.meet(WEAK);
  await player.set({ pace: 1 });
  await player.tap('GameView/startBtn');
  await player.sees('GameView/gameFightComInstanNode');
  await player.sees('GameView/startBtn');
  await player.set({ pace: 64 });
  expect(await player.run()).toMatchObject({ sunshine: 10, lives: 10, results: [won], row: merged.row });

  await player.drag('GameView/shopFoodNode/cell0', `${BOARD}/cell0`);
  await player.drag(`${SHOP}/cell0`, `${BOARD}/cell3`);
  await player.drag(`${BOARD}/cell0`, `${BOARD}/cell4`);
  const left = await player.run();
  expect(left).toMatchObject({ sunshine: 4, row: [null, null, null, expect.any(String), host] });
  await player.tap('GameView/backBtn');
  await player.tap('nomalTipWIndow/leftButton');
  await player.sees('MainUI');
  await player.page.reload();
  await player.sees('MainUI');
  await player.set({ pace: 64 });
  await player.goOnWithRun();
  expect(await player.run()).toEqual(left);

  await player.drag(`${BOARD}/cell3`, SHOP);
  expect((await player.run()).sunshine).toBe(5);
  await player.meet(STRONG);
  await player.tap('GameView/startBtn');
  await player.set({ pace: 1 });
  await player.tap('enoughView/_btNo');
  await player.tap('GameView/gameFightComInstanNode/back');
  await player.set({ pace: 64 });
  await player.goOnWithRun();
  expect(await player.run()).toMatchObject({ lives: 10, results: [won], row: [null, null, null, null, host] });
  await player.meet(STRONG);
  await player.tap('GameView/startBtn');
  // After a loss the scout's window opens.
  await player.tap('lookAtRight/_btClose');
  expect(await player.run()).toMatchObject({ sunshine: 10, lives: 9, results: [won, lost] });

  await player.loseLives(8);
  await player.tap('GameView/startBtn');
  await player.tap('enoughView/_btNo');
  await player.tap('reLifeOfgetLifeCard/_btClose');
  await player.tap('gameOver/_btHide');
  await player.enterRun();
  await player.tap('perfectView/_btClose');
  expect(await player.run()).toMatchObject({ lives: 10, results: [], row: [null, null, null, null, null] });
  expect(errors).toEqual([]);
});

browserTest('a run loses nothing and pays nothing twice while every reply is lost once', async (open) => {
  const { player, account } = await openVeteran(open, loseReplies);
  await player.sees('MainUI');
  await player.set({ pace: 64, luck: 0.1 });
  await player.enterRun();
  await player.tap('perfectView/_btClose');
  await player.drag(`${SHOP}/cell0`, `${BOARD}/cell0`);
  await player.meet(WEAK);
  await player.tap('GameView/startBtn');
  await player.tap('enoughView/_btNo');
  await player.sees('GameView/gameFightComInstanNode');
  await player.sees('GameView/startBtn');
  const next = await player.run();
  expect(next).toMatchObject({ sunshine: 10, lives: 10, results: [won] });

  await player.page.reload();
  await player.sees('MainUI');
  await player.set({ pace: 64 });
  await player.goOnWithRun();
  expect(await player.run()).toEqual(next);
  await player.loseLives(9);
  await player.meet(STRONG);
  await player.tap('GameView/startBtn');
  await player.tap('enoughView/_btNo');
  await player.tap('reLifeOfgetLifeCard/_btClose');
  await player.tap('gameOver/_btHide');
  await player.sees('MainUI');
  const { cups, stamina } = await player.page.evaluate(() => {
    const { userMgr } = window.gg;
    return { cups: userMgr.getCup(), stamina: userMgr.TL };
  });
  const { physicalStrengthData, secrets, userCupNum } = await account();
  expect(secrets.run).toMatchObject({
    results: [BattleResult.win, BattleResult.loss],
    trophies: { cupNum: userCupNum },
  });
  expect([cups, stamina]).toEqual([userCupNum, physicalStrengthData.userPhysicalStrength]);
});
