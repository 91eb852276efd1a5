import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import { serverTables } from '#content/serverTables';
import { newAccount } from '#localserver/accounts/newAccount';
import { browserTest } from '#tests/kit/browser';
import type { Player } from '#tools/Player';
import { loseReplies } from './lostReplies';
import { openTown } from './town';
import { type Tunnel, tunnelFor } from './tunnel';

const GAME = 'GameView_pvp';
const owns = { userCupNum: 900, userMaxCupNum: 900 };
const inwards = [
  // Some talents ask for more plants of a school than he has.
  ...['chooseTalent/_btTalent#1', 'chooseTalent/_btTalent#2', 'chooseTalent/_btReroll'],
  'zhujiemian/_btMatch',
  'arenaMain/_btRooms',
  'MainUI/btn2',
];
const shop = `${GAME}/shopNode`;
const fight = `${GAME}/gameFightComInstanNode`;

/** As his result tells it. */
async function resultOf({ page }: Player): Promise<{ rank: number; points: number }> {
  const rank = await page.waitForFunction(() => /第(\d)名/.exec(window.textOf('PVPResult'))?.[1]);
  const score = await page.evaluate(() => window.textOf('PVPResult/_score'));
  return { rank: Number(await rank.jsonValue()), points: Number.parseInt(score, 10) || 0 };
}

browserTest('two players meet in a ranked room: one gives up, the other one plays it to its end', async (open) => {
  const town = await openTown(open, { '': owns, second: owns });
  const enter = async (name: string) => {
    const { player } = await town.enter(name, loseReplies);
    await player.go(inwards, shop);
    await player.fillRow(GAME);
    return player;
  };
  const [first, second] = await Promise.all([enter(''), enter('second')]);
  await first.page.reload();
  await first.sees(shop);
  expect((await first.run()).row.filter(Boolean).length).toBeGreaterThan(1);
  await second.sees(fight);
  await second.page.reload();
  await Promise.all([first.sees(shop), second.sees(shop)]);
  await town.restart();

  await second.go(['PVPTips/_btGiveUp', `${GAME}/backBtn`], 'PVPResult');
  const left = await resultOf(second);
  await second.go(['commonGotTips/confirm', 'PVPResult/_btGround'], 'zhujiemian');

  await first.set({ pace: 64 });
  const isOver = (): Promise<boolean> => first.has('PVPResult');
  while (!(await isOver())) {
    await first.fillRow(GAME);
    await first.go([`${GAME}/startBtn`], async () => (await first.has(fight)) || isOver());
    await first.go([], async () => !(await first.has(fight)) || isOver());
  }
  const results = { '': await resultOf(first), second: left };
  await town.close();
  for (const [name, result] of Object.entries(results)) {
    const { arenaCoin, secrets } = await town.account(name);
    expect(secrets.standings.rooms).toMatchObject({ played: 1, score: Math.max(0, result.points), last: result });
    expect(arenaCoin).toBe(secrets.standings.rooms!.last!.rewards[0]!.rewardNum);
  }
});

declare global {
  interface Window {
    /** Milliseconds by which the page's clock is ahead. */
    ahead: number;
  }
}

const SILENCE = 20;
/** The server takes a longer break between two looks for a sleep, in which nobody falls silent. */
const STRIDE = 4;
const PACE = 64;
const STAMINA = 100;
const PRICE = 5;

browserTest(
  'three share a room, one of them without a network in each round, and it ends alike for all',
  async (open) => {
    const names = ['', 'second', 'third'];
    const { physicalStrengthData } = newAccount(serverTables, Date.now());
    const rich = { ...owns, physicalStrengthData: { ...physicalStrengthData, userPhysicalStrength: STAMINA } };
    const town = await openTown(open, Object.fromEntries(names.map((name) => [name, rich])));
    const tunnels: Tunnel[] = [];
    const players = await Promise.all(
      names.map(async (name) => {
        const before = async (page: Page): Promise<void> => {
          await page.addInitScript(() => {
            const clock = Date.now;
            window.ahead = 0;
            Date.now = () => clock() + window.ahead;
          });
          if (name === 'third') tunnels.push(await tunnelFor(page));
        };
        const { player } = await town.enter(name, before);
        await player.go(inwards.slice(3), 'chooseTalent');
        return player;
      }),
    );
    // However slow the machine is, they search at the same time.
    const goOn = town.stopClock();
    await Promise.all(players.map((player) => player.go(inwards.slice(0, 3), 'pipei/_btCancel')));
    goOn();

    const pass = async (seconds: number): Promise<void> => {
      for (let passed = 0; passed < seconds; passed += STRIDE) {
        town.passTime(STRIDE * 1000);
        for (const { page } of players) await page.evaluate((more) => void (window.ahead += more), STRIDE * 1000);
        await players[0]!.page.waitForTimeout(1200);
      }
    };
    const isOver = (player: Player): Promise<boolean> => player.has('PVPResult');
    const playOn = async (player: Player, inShop = async () => {}, inFight = async () => {}): Promise<void> => {
      await player.go([], shop);
      await player.fillRow(GAME);
      while (!(await isOver(player))) {
        await inShop();
        await player.set({ pace: PACE });
        await player.go([`${GAME}/startBtn`], async () => (await player.has(fight)) || isOver(player));
        await inFight();
        await player.set({ pace: PACE });
        await player.go([], async () => !(await player.has(fight)) || isOver(player));
      }
    };
    const [first, second, third] = players as [Player, Player, Player];
    let reloads = 0;
    const reload = async (): Promise<void> => {
      await third.page.reload();
      await third.go([], () => third.has(shop, fight, 'PVPResult'));
      reloads++;
    };
    const losesNetwork = async (): Promise<void> => {
      await tunnels[0]!.enter();
      await pass(SILENCE);
      await tunnels[0]!.leave();
      if (reloads === 0) await reload();
    };
    await Promise.all([
      playOn(first),
      playOn(second),
      playOn(third, losesNetwork, async () => {
        if (reloads === 1) await reload();
      }),
    ]);

    const results = await Promise.all(players.map(resultOf));
    await town.close();
    const accounts = await Promise.all(names.map((name) => town.account(name)));
    const standings = accounts.map(({ secrets }) => secrets.standings.rooms!);
    expect(standings).toMatchObject(results.map((last) => ({ played: 1, last })));
    expect([
      new Set(standings.map(({ last }) => last!.id)).size,
      new Set(results.map(({ rank }) => rank)).size,
    ]).toEqual([1, 3]);
    for (const [i, { arenaCoin, physicalStrengthData, secrets }] of accounts.entries()) {
      expect([physicalStrengthData.userPhysicalStrength, secrets.paidAhead]).toEqual([STAMINA - PRICE, 0]);
      expect(arenaCoin).toBe(standings[i]!.last!.rewards[0]!.rewardNum);
    }
  },
);
