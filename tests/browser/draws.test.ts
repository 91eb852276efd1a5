import { expect } from 'vitest';
import { plants } from '#content/battle/plants';
import { TAKEN } from '#src/features/shop/draws/pools';
import { browserTest } from '#tests/kit/browser';
import { loseReplies } from './lostReplies';
import { openVeteran } from './veteran';

const record = (id: number) => [id, JSON.stringify({ id, level: 1, excessCardsNum: 0 })];

browserTest('one draw, ten draws and a summon box, with every reply lost once', async (open) => {
  const userCardMap = Object.fromEntries(plants.map(({ id }) => record(id)));
  const owns = { diamonds: 1200, chooseGiftProgressMap: { 1: '20' }, userCardMap };
  const { account, player } = await openVeteran(open, loseReplies, owns);
  /** Until the summoning tree has made its entrance, a tap on a draw button only shows a toast. */
  const draw = async (choice: string) => {
    const isDrawing = () =>
      player.page.evaluate(
        () => !!(window.findThing('DrawCard/_spBlockInput') ?? window.findThing('CommonCardDetails')),
      );
    // The window of the draw before may still be closing.
    await player.page.waitForFunction(() => !window.findThing('CommonCardDetails'));
    while (!(await isDrawing())) await player.tap(`DrawCard/_btDraw#${choice}`);
    await player.sees('CommonCardDetails/ani');
  };
  await player.sees('MainUI');
  await player.set({ pace: 3 });
  await player.tap('MainUI/zhaomu');
  await draw('1|1');
  await player.tap('CommonCardDetails/tiaoguo');
  await player.reads('DrawCard/_points1', '21');
  await draw('1|10');
  await player.tap('CommonCardDetails/tiaoguo');
  await player.sees('DrawCardResult/_tip');
  await player.tap('DrawCardResult/_btClose');
  await player.reads('DrawCard/_points1', '31');
  await player.tap('DrawCard/_btBox1', 'DrawCardBoxPopup/plants/view/content/0', 'DrawCardBoxPopup/_btConfirm');
  await player.tap('commonGotTips/confirm');
  await player.sees('DrawCard/_btBox1/check');

  const own = await player.page.evaluate(() => {
    const { diamonds, userCardMap, ...server } = window.gg.userMgr.getServerData();
    const { chooseGiftProgressMap, dChooseGiftRewardStateMap, drawCardFloorsDataMap, userDrawCardMap } = server;
    const counts = { chooseGiftProgressMap, dChooseGiftRewardStateMap, drawCardFloorsDataMap, userDrawCardMap };
    return {
      ...counts,
      diamonds,
      copies: Object.values(window.gg.userMgr.getAllMyPlants()).map((p) => p!.excessCardsNum),
    };
  });
  const { copies, ...rest } = own;
  const known = await account();
  expect(known).toMatchObject(rest);
  expect(rest).toMatchObject({ diamonds: 200, userDrawCardMap: { 1: '11' }, dChooseGiftRewardStateMap: { 1: TAKEN } });
  const sum = (all: readonly number[]): number => all.reduce((a, b) => a + b, 0);
  expect(sum(copies)).toBe(12);
  expect(sum(Object.values(known.userCardMap).map((text) => JSON.parse(text!).excessCardsNum))).toBe(12);
});
