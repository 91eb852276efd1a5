import { expect } from 'vitest';
import type { Account } from '#localserver/accounts/Account';
import { browserTest } from '#tests/kit/browser';
import { loseClaims } from './lostReplies';
import { openVeteran } from './veteran';

/** A single onion in place of the boss. */
const WEAK = '3';
const thanks = 'commonGotTips/confirm';

browserTest(
  'a boss is beaten, his star fills a book, and both books are bought and read, though replies are lost',
  async (open) => {
    // Two stars are there; the third one is the first level of the book.
    const owns = {
      ...{ userCupNum: 200, userMaxCupNum: 200 },
      bossChallengeLevelRecordMap: { 1001: 1, 1101: 1 },
      bossChallengeRewardRecordMap: { 1001: 1, 1101: 1 },
    } satisfies Partial<Account>;
    const { account, player } = await openVeteran(open, loseClaims, owns);
    const { page } = player;
    const tap = async (...paths: string[]) => {
      for (const path of paths) await player.tap(path);
    };

    await tap(
      ...['MainUI/Cgms', 'CopyActivityEntrance/boss/dtu'],
      'GageTask1/_road/content/1/_btPlace',
      'GageTaskBossInfo/_btStart',
    );
    const game = 'GameView_ChallengeBoss';
    await player.sees(`${game}/startBtn`);
    await player.set({ pace: 16 });
    await player.meet(WEAK);
    await player.drag(`${game}/shopNode/cell0`, `${game}/buyedNode/cell0`);
    await tap(`${game}/startBtn`);

    await player.sees('GageTask1');
    await player.set({ pace: 0 });
    await player.reads('GageTask1/_tabs', '普通');
    await tap('GageTask1/_road/content/1/_btPlace', 'GageTaskBossInfo/_btReward', thanks, 'GageTaskBossInfo/_btClose');

    await tap('GageTask1/btnBook');
    const hub = 'ValuableBookEntrance';
    await player.reads(`${hub}/ChallengeBossBook/_labLevel`, '1');
    await tap(`${hub}/_btGet`, thanks, `${hub}/_btPayBook`, thanks, `${hub}/_btGet`, thanks);
    await tap(`${hub}/_tabs/0/_btTab`);
    await player.sees(`${hub}/LuandouBook`);
    const known = () =>
      page.evaluate(() => {
        const { bossChallengeRewardRecordMap: taken, diamonds } = window.gg.userMgr.getServerData();
        return { taken, diamonds, gold: window.gg.userMgr.JB };
      });
    const screen = await known();
    const {
      bossChallengeLevelRecordMap,
      bossChallengeRewardRecordMap: taken,
      diamonds,
      goldCoin,
      secrets,
    } = await account();
    expect(screen).toEqual({ taken, diamonds, gold: goldCoin });
    expect(bossChallengeLevelRecordMap).toEqual({ 1001: 1, 1002: 1, 1101: 1 });
    expect(secrets.passes.bosses).toMatchObject({ paid: 1, free: { claimed: [1] }, pay: { claimed: [1] } });
  },
);
