import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { Page } from 'playwright-core';
import { expect, onTestFinished } from 'vitest';
import { newArenaRecord } from '#localserver/accounts/arena';
import { seasonAt } from '#localserver/calendar';
import { type RunningServer, startServer } from '#localserver/main';
import { newStanding } from '#localserver/standings/Standing';
import { type PlayerKey, Store } from '#localserver/store';
import { RoundResult } from '#src/enums/RoundResult';
import { deployment } from '#src/platform/records/deployment';
import { browserTest } from '#tests/kit/browser';
import { builtRow } from '#tests/localserver/arena/Duelist';
import type { GamePage } from '#tools/browser';
import { GAME_FOLDER } from '#tools/gameBuild';
import { openEyes, Player } from '#tools/Player';
import { asRegular } from '#tools/regular';
import { storedAccount } from '#tools/storedAccount';

const SECOND = '?player=second';
const THIRD = '?player=third';
const keyOf = (who: string): PlayerKey => ['10001', deployment.debugOpenId + who, '201'];
const GAME = 'GameView_1v1Battle';
const { drawn, lost, won } = RoundResult;
/** Of the third one, as the match begins. */
const SCORE = 640;
/** The server notices when its clock jumps further between two of its ticks, and gives everybody more time. */
const STRIDE = 2.5;

/** Of these players only the first has built a row: whoever meets the others wins. */
async function openArena(open: (visit?: object) => Promise<GamePage>) {
  const dataDir = mkdtempSync(join(tmpdir(), 'sorvane-arena-'));
  const store = new Store(dataDir);
  const cups = { userCupNum: 900, userMaxCupNum: 900 };
  const arena = { ...newArenaRecord(), lineups: { 1: { row: builtRow(1), bonuses: {} } } };
  await store.accounts.put(keyOf(''), JSON.stringify({ ...cups, secrets: { arena } }));
  await store.accounts.put(keyOf('second'), JSON.stringify(cups));
  const standings = { arena: newStanding(seasonAt(Date.now()).number, SCORE) };
  await store.accounts.put(keyOf('third'), JSON.stringify({ ...cups, secrets: { standings } }));
  await store.close();
  let ahead = 0;
  const now = (): number => Date.now() + ahead;
  const start = (port: number): Promise<RunningServer> =>
    startServer({ host: '127.0.0.1', port, root: GAME_FOLDER, dataDir, now });
  let server = await start(0);
  const { address } = server;
  onTestFinished(async () => {
    await server.close();
    rmSync(dataDir, { recursive: true });
  });
  return {
    async restart(): Promise<void> {
      await server.close();
      server = await start(Number(new URL(address).port));
    },
    async passTime(seconds: number): Promise<void> {
      for (let passed = 0; passed < seconds; passed += STRIDE) {
        ahead += STRIDE * 1000;
        await new Promise((resolve) => setTimeout(resolve, 500));
      }
    },
    async account(who: string) {
      await server.close();
      const account = await storedAccount(dataDir, keyOf(who));
      server = await start(Number(new URL(address).port));
      return account;
    },
    async enter(query = ''): Promise<Player> {
      const before = async (page: Page): Promise<void> => {
        await asRegular(page);
        await page.addInitScript(openEyes);
        await page.addInitScript(() => {
          window.pace = 8;
        });
        // He has read all letters.
        await page.addInitScript(
          (keys) => {
            for (const key of keys) localStorage.setItem(key, '1');
          },
          [
            'prepareFingerGuide',
            'pvp_IsPop_S1',
            ...['Battle1v1', 'Peak', 'WorldBoss'].map((mode) => `pop${mode}Invite`),
            'motoInvitePop',
          ],
        );
      };
      const { page } = await open({ path: `${address}${query}`, before });
      return new Player(page);
    },
  };
}

/** Taps the first of these that can be touched. */
async function tapAny(page: Page, ...paths: string[]): Promise<void> {
  const place = await page.evaluate((all) => all.map(window.placeOf).find(Boolean), paths);
  if (place) await page.mouse.click(place.x, place.y);
}
const sees = (page: Page, path: string): Promise<boolean> =>
  page.evaluate((what) => window.findThing(what) !== null, path).catch(() => false);

/** Past all letters and offers, by whatever way leads there. */
async function goOn(page: Page, until: () => Promise<boolean>, ...ways: string[]): Promise<void> {
  while (!(await until())) {
    const letters = await page
      .evaluate(() => window.gg?.panelRouter.getShowPanel().map((path) => path.split('/').at(-1)!) ?? [])
      .catch(() => []);
    const known = ['MainUI', 'arenaMain', 'prepareMain', 'MateGame1v1', GAME];
    const closes = letters.filter((name) => !known.includes(name)).map((name) => `${name}/_btClose`);
    await tapAny(page, ...closes, 'commonGotTips/confirm', 'RisingStarStart/_btConfirm', ...ways).catch(() => {});
    await page.waitForTimeout(500);
  }
}

const toHome = ({ page }: Player): Promise<void> =>
  goOn(page, () => sees(page, 'prepareMain/_btMatch'), 'arenaMain/_btSolo', 'MainUI/btn2');

/** A talent, and ready; then whatever comes, until the match is over or somebody wants to step in. */
async function play({ page }: Player, isDue: () => Promise<boolean> = async () => false): Promise<void> {
  await goOn(
    page,
    async () => (await sees(page, 'PVPResult')) || (await isDue()),
    'battleChooseTalent/_btTalent#0',
    `${GAME}/startBtn`,
    // Its first tap may have been swallowed.
    'prepareMain/_btMatch',
  );
}
const results = ({ page }: Player) => page.evaluate(() => [...window.gg.gameMgr.gettRoundsType()]);
const isIn = (round: number, isFight: boolean) => (player: Player) => async (): Promise<boolean> =>
  player.page
    .evaluate(
      ([wanted, fights]) => {
        const hub = window.gg?.gameMgr;
        return hub?.getRound() >= wanted && hub.battle.getIsOnFight() === fights;
      },
      [round, isFight] as const,
    )
    .catch(() => false);

browserTest('two windows meet in the arena and fight to the end, past reloads and a killed server', async (open) => {
  const { account, enter, restart } = await openArena(open);
  const [first, second] = [await enter(), await enter(SECOND)];
  await Promise.all([first, second].map(toHome));
  await Promise.all([first, second].map((player) => player.tap('prepareMain/_btMatch')));
  const playUntil = (round = 99, isFight = false) =>
    Promise.all([first, second].map((player) => play(player, isIn(round, isFight)(player))));

  // One comes back to a preparation, the other to a fight, and both to another start of the server.
  await playUntil(1);
  await second.page.reload();
  await playUntil(1, true);
  await first.page.reload();
  await playUntil(2);
  await restart();
  await playUntil();

  // Rounds that somebody has missed count as drawn for him.
  const [own, other] = [await results(first), await results(second)];
  const both = own.flatMap((result, i) => (result !== drawn && other[i] !== drawn ? [[result, other[i]]] : []));
  expect(both.length).toBeGreaterThan(0);
  for (const seen of both) expect(seen).toEqual([won, lost]);
  const standings = [(await account('')).secrets.standings.arena!, (await account('second')).secrets.standings.arena!];
  expect(standings.map(({ last, played }) => [played, last?.isWon])).toEqual([
    [1, true],
    [1, false],
  ]);
});

browserTest(
  'who closes the arena in the last round of a match finds his new score when he comes back',
  async (open) => {
    const { account, enter, passTime } = await openArena(open);
    const before = await enter(THIRD);
    await toHome(before);
    await before.tap('prepareMain/_btMatch');
    // Without a row, his five lives last for four rounds.
    await play(before, isIn(3, false)(before));
    await before.page.close();
    // The preparation, the fight, and some time to compute it.
    await passTime(60 + 15 + 90 + 30);

    const later = await enter(THIRD);
    await toHome(later);
    const { last, played, score } = (await account('third')).secrets.standings.arena!;
    expect({ played, isWon: last?.isWon }).toEqual({ played: 1, isWon: false });
    expect(score).toBeLessThan(SCORE);
    await later.reads('prepareMain/_segment', String(score));
  },
);
