import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import type { Account } from '#localserver/accounts/Account';
import { AscendTask } from '#src/enums/activityTasks';
import { DAY } from '#src/framework/data/TimeUtils';
import { browserTest } from '#tests/kit/browser';
import { loseReplies } from './lostReplies';
import { openVeteran } from './veteran';

const thanks = 'commonGotTips/confirm';
const sums = [
  ...['diamonds', 'goldCoin', 'userGoldSeed', 'diamondsOneDrawTicket', 'diamondsTenDrawTicket', 'luckyScroll'],
  ...['userSunshineCard', 'userCardMap'],
] as const;
type Sums = Pick<Account, (typeof sums)[number]>;

/** Two tasks are done, and with the first one's crystals the whole board can be paid. */
const heroes = {
  set: 0,
  chosen: 0,
  levelBefore: 0,
  free: {},
  paid: {},
  claimed: {},
  picks: {},
  drawn: [],
  crystals: 170,
  progress: { [AscendTask.tenWin]: 1, [AscendTask.pvpWin]: 1 },
};

browserTest(
  'over 28 days every activity opens, gives, sells and ends, though every answer is lost once',
  async (open) => {
    const before = async (fresh: Page): Promise<void> => {
      await loseReplies(fresh);
      // The player has read all letters.
      await fresh.addInitScript(() => {
        for (const letter of ['pvp_IsPop_S1', 'popBattle1v1Invite', 'popPeakInvite', 'popWorldBossInvite'])
          localStorage.setItem(letter, '1');
      });
    };
    const secrets = { activities: { heroes: { number: 1, record: heroes } } } as unknown as Account['secrets'];
    const owns = { userCupNum: 130, userMaxCupNum: 130, diamonds: 100, secrets };
    const { account, passTime, player } = await openVeteran(open, before, owns);
    const { page } = player;
    /** A page that misses a reply offers to ask again; a complete one shows its countdown. */
    const visit = async (hub: string, caption: string, name: string) => {
      await player.turnTo(`${hub}/_tabs`, caption);
      const isThere = () => page.evaluate((time) => window.textOf(time) !== '', `${hub}/${name}/_time`);
      await player.go([`${hub}/${name}/_btAgain`], isThere);
    };
    /** Opens a page by its button in the lobby. The result of the newcomers' contest may come up in between. */
    const find = (button: string, thing: string) => player.go([`MainUI/${button}`, 'RisingStarEnd/_btConfirm'], thing);
    const enter = (button: string, hub: string) => find(button, `${hub}/_tabs/0`);
    const visitCenter = async (...page: [caption: string, name: string]) => {
      await enter('btnWelfareCenter', 'welfareCenter');
      await visit('welfareCenter', ...page);
    };
    const comeBack = async (days: number) => {
      passTime(days * DAY);
      await page.reload();
      await player.sees('MainUI');
    };

    const road = 'welfareCenter/PlantAscendHelp';
    await visitCenter('成长之路', 'PlantAscendHelp');
    await player.tap(`${road}/_btConfirm`, `${road}/_btPage#tasks`, `${road}/_tasks/content/0/_btGet`, thanks);
    await player.tap(`${road}/_btPage#blessing`);
    await player.reads(`${road}/_crystals`, '180');
    const choiceIn = (popup: string) => [`${popup}/plants/content/1`, `${popup}/_btConfirm`];
    const choice = choiceIn('CommonChosePlantPopup');
    const isHeard = page.waitForResponse((reply) => reply.url().includes('selectHeroesRoadDrawPlant'));
    await player.tap(`${road}/_btAll`, ...choice);
    await isHeard;
    await player.tap(`${road}/_btAll`, thanks);
    await player.reads(`${road}/_crystals`, '0');
    // The board fills again, and takes no touches meanwhile.
    await player.go(['welfareCenter/_btClose'], async () => !(await player.has('welfareCenter')));
    await enter('btnLinHuActive', 'RechargeActivity');
    await visit('RechargeActivity', '特惠礼包', 'RechargeDiscount');
    await player.tap('RechargeActivity/RechargeDiscount/_week/content/0/_btBuy', thanks);
    await visit('RechargeActivity', '幸运抽奖', 'RechargeLucky');
    await player.tap('RechargeActivity/RechargeLucky/_btOne', ...choice, thanks);

    await comeBack(12);
    const chest = 'welfareCenter/ShipmasterTreasure/content/0';
    await visitCenter('船长宝藏', 'ShipmasterTreasure');
    await player.tap(`${chest}/_btBox`, `${chest}/_btBuy`, thanks, 'welfareCenter/_btClose');
    await enter('totalTopUpActivityBtn', 'TotalTopUp');
    const packs = 'TotalTopUp/RechargeDiscount/_week/content';
    await visit('TotalTopUp', '特惠礼包', 'RechargeDiscount');
    await player.tap(`${packs}/0/_btBuy`, thanks, `${packs}/3/_btBuy`, 'buyGiftPopover/_btChoose');
    await player.tap(...choiceIn('optionalPlant'));
    await player.tap('buyGiftPopover/_btPay', thanks);
    await visit('TotalTopUp', '累计充值', 'TotalTopUpTotalCom');
    await player.tap('TotalTopUp/TotalTopUpTotalCom/content/0/_btGet', thanks);

    await comeBack(9);
    const mails: string[] = [];
    while (!mails.at(-1)?.startsWith('充值活动')) {
      await find('mailBtn', 'mail/_btReceive');
      mails.push(await page.evaluate(() => window.textOf('mail/_name')));
      await player.tap('mail/_btReceive', thanks);
      // The letter closes a little later, and the contest's reward may lie over it.
      await player.go([], async () => !(await player.has('mail')));
    }
    expect(mails.join()).toContain('成长之路奖励补发');
    await visitCenter('连续充值', 'ContinuousRecharge');
    await player.tap('welfareCenter/ContinuousRecharge/_btPay', thanks);
    await visit('welfareCenter', '喵喵点金', 'TigerSlots');
    await player.tap('welfareCenter/TigerSlots/_btWheel', thanks);

    await comeBack(7);
    await visitCenter('成长之路', 'PlantAscendHelp');

    const known = await page.evaluate((names) => {
      const record = window.gg.userMgr.getServerData();
      return { ...Object.fromEntries(names.map((name) => [name, record[name]])), goldCoin: window.gg.userMgr.JB };
    }, sums);
    const owned = await account();
    expect(known).toEqual(Object.fromEntries(sums.map((name) => [name, owned[name]])) as Sums);
    expect(owned.secrets.activities.heroes).toMatchObject({ number: 2, record: { chosen: 0, set: 1 } });
  },
);
