import { expect } from 'vitest';
import { DAY } from '#src/framework/data/TimeUtils';
import { browserTest } from '#tests/kit/browser';
import { loseReplies } from './lostReplies';
import { openVeteran } from './veteran';

browserTest('a player’s day: mail, new looks, a round and its tasks, and new tasks after midnight', async (open) => {
  const { passTime, player } = await openVeteran(open, loseReplies, { userMapSkin: [1, 2] });
  await player.tap('MainUI/mailBtn', 'mail/_btReceive', 'commonGotTips/confirm');
  await player.tap('MainUI/head', 'AvatarFrame/_frames/content/1', 'AvatarFrame/_btWear');
  await player.tap('MainUI/btnMaoXian', 'Adventure/_btMap', 'mapChoose/_maps/content/1', 'mapChoose/_btClose');

  await player.set({ luck: 0.1 });
  await player.startRun();
  await player.tap('perfectView/_btClose');
  await player.buy(0, 1);
  await player.meet('3|0|1|0|0');
  // The offer before the fight is missing if it couldn't be loaded.
  await player.go(['GameView/startBtn', 'enoughView/_btNo'], 'GameView/GameMap2');
  await player.set({ pace: 64 });
  await player.sees('GameView/startBtn');
  await player.tap('GameView/backBtn', 'nomalTipWIndow/leftButton');

  await player.tap('MainUI/btnTask', 'Task/_list/content/0/_btGet', 'TaskReward/btnTake', 'commonGotTips/confirm');
  await player.reads('Task/_livenessText', '10/100');
  // The task that was taken keeps its place.
  await player.reads('Task/_list/content/1', '1/5');
  await player.reads('Task/_list/content/2', '1/10');

  passTime(DAY);
  await player.page.reload();
  await player.tap('MainUI/btnTask');
  await player.reads('Task/_livenessText', ' 0/100');
  await player.reads('Task/_list/content/0', '1/1');
  await player.reads('Task/_list/content/1', '0/');
  const looks = () => [window.gg.userMgr.userWearHeadBoxId, window.gg.userMgr.getCurrUsedMap()];
  expect(await player.page.evaluate(looks)).toEqual([102, 2]);
});
