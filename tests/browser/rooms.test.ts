import { expect } from 'vitest';
import { browserTest } from '#tests/kit/browser';
import type { Player } from '#tools/Player';
import { loseReplies } from './lostReplies';
import { openTown } from './town';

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
