import { expect } from 'vitest';
import { newAccount } from '#localserver/accounts/newAccount';
import { browserTest } from '#tests/kit/browser';
import type { Player } from '#tools/Player';
import { loseReplies } from './lostReplies';
import { loseNetwork, openTown } from './town';

const GAME = 'GameView_pvp';
const owns = { userCupNum: 900, userMaxCupNum: 900 };
const STAMINA = 100;
const PRICE = 5;
const physicalStrengthData = {
  ...newAccount(Date.now()).physicalStrengthData,
  userPhysicalStrength: STAMINA,
};
const inwards = [
  // Some talents ask for more plants of a school than the player has.
  ...['chooseTalent/_btTalent#1', 'chooseTalent/_btTalent#2', 'chooseTalent/_btReroll'],
  'zhujiemian/_btMatch',
  'arenaMain/_btRooms',
  'MainUI/btn2',
];
const shop = `${GAME}/shopNode`;
const fight = `${GAME}/gameFightComInstanNode`;
const leave = ['PVPTips/_btGiveUp', `${GAME}/backBtn`];

/** What the player's result shows. */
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

  await second.go(leave, 'PVPResult');
  const left = await resultOf(second);
  await second.go(['PVPResult/_btGround'], 'zhujiemian');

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

browserTest('what a player has just bought or sold in a ranked room is still so after a reload', async (open) => {
  const town = await openTown(open, { '': owns });
  // The check of the login that most requests wait for takes longer than the page to close.
  const { player } = await town.enter('', async (page) => {
    await page.route(/getSessionKey/, async (route) => {
      await new Promise((late) => setTimeout(late, 1500));
      await route.continue().catch(() => {});
    });
  });
  await player.go(inwards, shop);
  // However slow the machine is, the preparation doesn't end.
  town.stopClock();
  const reload = async (): Promise<void> => {
    const before = await player.run();
    await player.page.reload();
    await player.sees(shop);
    expect(await player.run()).toEqual(before);
  };
  const hasUnit = async (): Promise<boolean> => !!(await player.run()).row[0];
  while (!(await hasUnit())) {
    await player.drag(`${shop}/cell0`, `${GAME}/buyedNode/cell0`);
    await player.page.waitForTimeout(100);
  }
  await reload();
  await player.tap(`${GAME}/buyedNode/cell0`);
  await player.tap(`${GAME}/sellBtn`);
  while (await hasUnit());
  await reload();
});

browserTest(
  'three players share a room, one of them often away: it ends alike for all, and each pays and earns once',
  async (open) => {
    const names = ['', 'second', 'third'];
    const town = await openTown(
      open,
      Object.fromEntries(names.map((name) => [name, { ...owns, physicalStrengthData }])),
    );
    const players = await Promise.all(names.map(async (name) => (await town.enter(name)).player));
    const all = (act: (player: Player) => Promise<void>): Promise<unknown> => Promise.all(players.map(act));
    await all((player) => player.go(inwards.slice(3), 'chooseTalent'));
    // However slow the machine is, they search at the same time.
    const goOn = town.stopClock();
    await all((player) => player.go(inwards, 'pipei/_btCancel'));
    goOn();
    await all((player) => player.go([], shop));

    const isOver = (player: Player): Promise<boolean> => player.has('PVPResult');
    const play = async (player: Player, until = async () => false): Promise<void> => {
      await player.set({ pace: 64 });
      await player.go([`${GAME}/startBtn`], async () => (await until()) || isOver(player));
    };
    const [third, ...others] = players.toReversed() as [Player, Player, Player];
    const present = async (player: Player): Promise<void> => {
      await player.fillRow(GAME);
      await play(player);
    };
    const away = async (): Promise<void> => {
      const comeBack = async (): Promise<void> => {
        await third.page.reload();
        await third.go([], () => third.has(shop, fight, 'PVPResult'));
      };
      // Against invented rivals alone, the third player could go on for long.
      const isAlone = async (): Promise<boolean> => (await Promise.all(others.map(isOver))).every(Boolean);
      for (let round = 1; !(await isOver(third)) && !(await isAlone()); round++) {
        await loseNetwork(third, 20);
        if (round === 1) await comeBack();
        await play(third, () => third.has(fight));
        if (round === 2) await comeBack();
        await play(third, async () => !(await third.has(fight)));
      }
      await third.go(leave, 'PVPResult');
    };
    await Promise.all([away(), ...others.map(present)]);

    const results = await Promise.all(players.map(resultOf));
    await town.close();
    const accounts = await Promise.all(names.map((name) => town.account(name)));
    const standings = accounts.map(({ secrets }) => secrets.standings.rooms!);
    expect(standings).toMatchObject(results.map((last) => ({ played: 1, last })));
    expect(new Set(standings.map(({ last }) => last!.id)).size).toBe(1);
    expect(new Set(results.map(({ rank }) => rank)).size).toBe(3);
    for (const [i, { arenaCoin, physicalStrengthData, secrets }] of accounts.entries()) {
      expect([physicalStrengthData.userPhysicalStrength, secrets.paidAhead]).toEqual([STAMINA - PRICE, 0]);
      expect(arenaCoin).toBe(standings[i]!.last!.rewards[0]!.rewardNum);
    }
  },
);
