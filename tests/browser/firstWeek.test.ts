import { expect } from 'vitest';
import { WELCOME_CODE } from '#content/rewards/mails';
import type { Secrets } from '#localserver/accounts/Account';
import { ActionPlant } from '#src/enums/ActionPlant';
import { DAY } from '#src/framework/data/TimeUtils';
import { browserTest } from '#tests/kit/browser';
import { loseReplies } from './lostReplies';
import { STRONG, WEAK } from './opponents';
import { openVeteran } from './veteran';

const { apple, strawberry } = ActionPlant;

/** After five adventures and eight victories, with no reward taken. */
const past = {
  firstRuns: { count: 5, end: 0 },
  raffle: { runs: 3, track: 1, wins: 8, taken: [], isPaid: false },
} as unknown as Secrets;

/** Buttons that answer the windows between one preparation and the next. */
const inRun = ['enoughView/_btNo', 'buffView/_btPick#0', 'lookAtRight/_btClose'];

interface Spot {
  x: number;
  y: number;
}

interface Sight {
  task: number;
  from?: Spot | null;
  to?: Spot | null;
}

/**
 * Runs in the page. The tasks are to win twice, to buy four fruits, and to merge three of a kind; with the right luck
 * the shop has them. Returns where to press, and where to drag what is there.
 */
function look({ fruit, other, popups }: { fruit: number; other: number; popups: readonly string[] }): Sight {
  const { gg, placeOf } = window;
  const task = gg.userMgr.data.newPlayerTaskDataNew.taskId || 1;
  window.luck = task < 3 ? 0.2 : 0.1;
  const popup = popups.map(placeOf).find(Boolean);
  if (popup) return { task, from: popup };
  const { buyedPlants, shopPlants } = gg.gameMgr.battle.left;
  const offer = shopPlants.findIndex(({ plantData }) => plantData?.action === (task < 3 ? fruit : other));
  const from = placeOf(`GameView/shopNode/cell${offer}`);
  const to = placeOf(`GameView/buyedNode/cell${buyedPlants.indexOf(null)}`);
  if (gg.gameMgr.getJBNum() >= 3 && from && to) return { task, from, to };
  return { task, from: placeOf('GameView/startBtn') };
}

browserTest('a first week: tasks, the ticket for ten victories, a gift each day, and gift codes', async (open) => {
  const owns = { sevenDayActivityNewPlayerState: 1, secrets: past };
  const { account, passTime, player } = await openVeteran(open, loseReplies, owns);
  const { page } = player;
  const thanks = 'commonGotTips/confirm';

  await player.sees('MainUI');
  await player.set({ pace: 64, luck: 0.2 });
  await player.enterRun();
  await player.tap('perfectView/_btClose');
  await player.meet(WEAK);
  for (;;) {
    const { task, from, to } = await page.evaluate(look, { fruit: apple, other: strawberry, popups: inRun });
    if (task > 3) break;
    if (from) {
      await page.mouse.move(from.x, from.y);
      await page.mouse.down();
      if (to) await page.mouse.move(to.x, to.y, { steps: 4 });
      await page.mouse.up();
    }
    await page.waitForTimeout(300);
  }
  await player.loseLives(9);
  await player.meet(STRONG);
  const home = ['GameView/startBtn', 'reLifeOfgetLifeCard/_btClose', 'gameOver/_btHide'];
  await player.go([...home, ...inRun], 'MainUI/btnWelfareCenter');
  await player.set({ pace: 1 });

  const task = (i: number) => `newPlayerTaskNew/_tasks/content/${i}/_btGet`;
  await player.tap('MainUI/newPlayerBtn', task(0), 'GotPlantNewPlayer/_btClose', task(1), thanks, task(2), thanks);
  await player.tap('newPlayerTaskNew/_btClose', 'MainUI/btnWelfareCenter');
  await player.tap('welfareCenter/_steps/content/0/_btGet', thanks);

  // The sixth adventure has begun the week. Each look at its page asks which day it is.
  for (let day = 1; day <= 7; day++) {
    if (day > 1) passTime(DAY);
    await player.tap('welfareCenter/_tabs/1/_btTab', 'welfareCenter/_tabs/2/_btTab');
    await player.reads('welfareCenter/_tasks/content/0/_text', `第${day}天`);
    await player.tap('welfareCenter/_tasks/content/0/_btGet', thanks);
    await player.reads('welfareCenter/_total', String(20 * day));
  }
  await player.tap('welfareCenter/_gifts/1/_btGift', thanks, 'welfareCenter/_btClose');

  const write = async (code: string) => {
    await player.write('giftCode/_code', code);
    await player.reads('giftCode/_code', code);
  };
  await player.tap('MainUI/btnSet', 'Setting/_btGiftCode');
  await write(WELCOME_CODE);
  await player.tap('giftCode/_btSubmit', thanks);
  const answers = [
    [WELCOME_CODE, '该礼包码已经使用过了'],
    [`${WELCOME_CODE}1`, '请输入正确礼包码'],
  ] as const;
  for (const [code, answer] of answers) {
    await write(code);
    await Promise.all([player.reads('notice', answer), player.tap('giftCode/_btSubmit')]);
  }

  const { diamondsTenDrawTicket, newPlayerTaskBaseRewardMap, secrets } = await account();
  expect(newPlayerTaskBaseRewardMap).toEqual({ 1: 1, 2: 1, 3: 1 });
  expect([diamondsTenDrawTicket, secrets.raffle?.taken, secrets.giftCodes]).toEqual([1, [1], [WELCOME_CODE]]);
  const { boxes, tasks } = secrets.activities.week!.record;
  expect([Object.keys(tasks).length, boxes]).toEqual([7, { 2: 1 }]);
});
