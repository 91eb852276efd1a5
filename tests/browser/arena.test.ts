import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import { newArenaRecord } from '#localserver/accounts/arena';
import { seasonAt } from '#localserver/calendar';
import { newStanding } from '#localserver/standings/Standing';
import { RoundResult } from '#src/enums/RoundResult';
import { SECOND } from '#src/framework/data/TimeUtils';
import { browserTest } from '#tests/kit/browser';
import { builtRow } from '#tests/localserver/arena/Duelist';
import type { Player } from '#tools/Player';
import { loseNetwork, openTown, type Town } from './town';

const GAME = 'GameView_1v1Battle';
const HOME = 'prepareMain';
const inwards = ['arenaMain/_btSolo', 'MainUI/btn2'];
const { drawn, lost, won } = RoundResult;
const owns = { userCupNum: 900, userMaxCupNum: 900 };
/**
 * Milliseconds of each step of the clock. The steps are short: if the clock jumps too far between two ticks of the
 * server, everybody gets more time.
 */
const STRIDE = 2.5 * SECOND;

async function enter(town: Town, name = ''): Promise<Player> {
  const { player } = await town.enter(name, async (page: Page) => {
    await page.addInitScript(() => {
      window.pace = 8;
      // The player has already been told to build a row.
      localStorage.setItem('prepareFingerGuide', '1');
    });
  });
  await player.go(inwards, `${HOME}/_btMatch`);
  return player;
}

/** Picks a talent and gets ready, round after round. */
const play = (player: Player, until: () => Promise<boolean>): Promise<void> =>
  player.go(
    ['battleChooseTalent/_btTalent#0', `${GAME}/startBtn`],
    async () => (await player.has('PVPResult')) || until(),
  );
/** Plays on at high speed until `until` holds, by default to the end of the match. */
async function playOn(player: Player, until = async (): Promise<boolean> => false): Promise<void> {
  await player.set({ pace: 64 });
  await play(player, until);
}

/** Whether the match has reached this round, counted from 0, and is in its fight or its preparation. */
const isIn =
  (round: number, isFight: boolean) =>
  ({ page }: Player) =>
  (): Promise<boolean> =>
    page
      .evaluate(
        ([wanted, fights]) => {
          const hub = window.gg?.gameMgr;
          return hub?.getRound() >= wanted && hub.battle.getIsOnFight() === fights;
        },
        [round, isFight] as const,
      )
      .catch(() => false);

const results = ({ page }: Player) => page.evaluate(() => [...window.gg.gameMgr.gettRoundsType()]);

const standing = ({ page }: Player) =>
  page.evaluate(() => window.gg.gameMgr.battle.left.buyedPlants.filter((unit) => unit && !unit.isDie).length);

browserTest(
  'two players meet in the arena, one of them often away: both see the same end, which is booked once',
  async (open) => {
    // The player who has built a row wins.
    const arena = { ...newArenaRecord(), lineups: { 1: { row: builtRow(1), bonuses: {} } } };
    const town = await openTown(open, { '': { ...owns, secrets: { arena } as never }, second: owns });
    const [first, second] = await Promise.all([enter(town), enter(town, 'second')]);
    // However slow the machine is, they search at the same time.
    const goOn = town.stopClock();
    await Promise.all([first, second].map((player) => player.tap(`${HOME}/_btMatch`)));
    await Promise.all([first, second].map((player) => player.reads('MateGame1v1', '匹配成功')));
    goOn();
    // A page may load for longer than the other player needs to end the match alone: so the other one waits meanwhile,
    // and the server isn't restarted.
    let calm = Promise.resolve();
    const alone = (act: () => Promise<void>): Promise<void> => {
      calm = calm.then(act);
      return calm;
    };
    const reload = (): Promise<void> =>
      alone(async () => {
        await first.page.reload();
        await first.sees(GAME);
      });
    const away = async (): Promise<void> => {
      await first.sees(`${GAME}/startBtn`);
      await loseNetwork(first, 20);
      await play(first, isIn(0, true)(first));
      await reload();
      await play(first, isIn(1, false)(first));
      await reload();
      await play(first, isIn(1, true)(first));
      await loseNetwork(first, 20);
      await play(first, isIn(2, false)(first));
      // Units that fell in the fight are back.
      expect(await standing(first)).toBe(5);
      await playOn(first);
    };
    const present = async (): Promise<void> => {
      await play(second, () => calm.then(isIn(2, false)(second)));
      await alone(town.restart);
      await playOn(second, () => calm.then(() => false));
    };
    await Promise.all([away(), present()]);

    await first.reads('PVPResult', '胜利');
    await second.reads('PVPResult', '失败');
    // Rounds that a player has missed count as drawn for that player.
    const [own, other] = [await results(first), await results(second)];
    const both = own.flatMap((result, i) => (result !== drawn && other[i] !== drawn ? [[result, other[i]]] : []));
    expect(both.length).toBeGreaterThan(0);
    for (const seen of both) expect(seen).toEqual([won, lost]);
    await town.close();
    for (const [name, isWon] of [
      ['', true],
      ['second', false],
    ] as const) {
      const { arenaCoin, secrets, soloDailyCompletionNum } = await town.account(name);
      const { last, played } = secrets.standings.arena!;
      expect({ played, soloDailyCompletionNum, isWon: last!.isWon }).toEqual({
        played: 1,
        soloDailyCompletionNum: 1,
        isWon,
      });
      expect(arenaCoin).toBe(last!.rewards[0]!.rewardNum);
    }
  },
);

browserTest(
  'a player who closes the page in the last round of a match finds the new score on returning',
  async (open) => {
    const score = 640;
    const standings = { arena: newStanding(seasonAt(Date.now()).number, score) };
    const town = await openTown(open, { '': { ...owns, secrets: { standings } as never } });
    const before = await enter(town);
    await before.tap(`${HOME}/_btMatch`);
    await before.set({ pace: 64 });
    // Without a row, the player's five lives last for four rounds.
    await play(before, isIn(3, false)(before));
    await before.page.close();
    // The preparation, the fight, and some time to compute it.
    for (let left = (60 + 15 + 90 + 30) * SECOND; left > 0; left -= STRIDE) {
      town.passTime(STRIDE);
      await new Promise((resolve) => setTimeout(resolve, 500));
    }

    const later = await enter(town);
    await town.close();
    const { last, played, score: now } = (await town.account()).secrets.standings.arena!;
    expect({ played, isWon: last?.isWon }).toEqual({ played: 1, isWon: false });
    expect(now).toBeLessThan(score);
    await later.reads(`${HOME}/_segment`, String(now));
  },
);
