import type { Browser, Page } from 'playwright-core';
import { openPage } from '#tools/browser';
import { openEyes, Player } from '#tools/Player';
import { asRegular } from '#tools/regular';

declare global {
  interface Window {
    /** When the player let go of a button, the first skill began, and both rows struck each other last. */
    moments: { tapped: number; skill: number; blow: number };
  }
}

export interface RoundTimes {
  /** From the start button to the first skill. */
  begins: number;
  /** From the last blow of a won round to the open shop. */
  ends: number;
}

/**
 * The front strikes as soon as the fight begins, and ends it alone. Strawberries do nothing in a fight and belong to no
 * school, so no bond takes its time before that.
 */
const ROW = [{ name: 'burnfruits', baseData: { hp: 999, att: 999 } }, ...Array(4).fill({ name: 'strawberry' })];
/** Five strawberries that live until they are struck. */
const OPPONENT = Array(5).fill('1|0|1|99|0').join();

/** Nobody here ends a fight soon. */
const PATIENT = Array(5).fill({ name: 'strawberry', baseData: { hp: 999, att: 1 } });

/** A new player before his first fight. */
async function enterPreparation(browser: Browser, address: string, dpr: number): Promise<Player> {
  const { page } = await openPage(browser, address, {
    path: `?player=${Date.now()}`,
    dpr,
    before: async (fresh) => {
      await asRegular(fresh);
      await fresh.addInitScript(openEyes);
    },
  });
  const player = new Player(page);
  await player.sees('MainUI');
  await player.enterRun();
  await player.tap('perfectView/_btClose');
  await player.meet(OPPONENT);
  return player;
}

/** A fight that goes on for minutes. */
export async function enterFight(browser: Browser, address: string, dpr: number): Promise<Page> {
  const player = await enterPreparation(browser, address, dpr);
  await prepare(player.page, PATIENT);
  await player.tap('GameView/startBtn');
  await player.sees('GameView/gameFightComInstanNode');
  return player.page;
}

/** What a new player waits for around his first fight, at speed 1. */
export async function playRound(browser: Browser, address: string): Promise<RoundTimes> {
  // Drawing takes longest without a graphics card.
  const player = await enterPreparation(browser, address, 0.25);
  const { page } = player;
  await prepare(page, ROW);
  await player.tap('GameView/startBtn');
  await player.sees('GameView/gameFightComInstanNode');
  await page.waitForFunction(() => window.placeOf('GameView/startBtn'), undefined, { polling: 'raf' });
  const times = await page.evaluate(() => {
    const { tapped, skill, blow } = window.moments;
    return { begins: skill - tapped, ends: performance.now() - blow };
  });
  await page.context().close();
  return times;
}

const prepare = (page: Page, own: readonly object[]): Promise<void> =>
  page.evaluate((row) => {
    const hub = window.gg.gameMgr;
    const { battle } = hub;
    battle.setRow(row as Parameters<typeof battle.setRow>[0], true);
    hub.subJBNum({ subNum: hub.getJBNum() });
    window.moments = { tapped: 0, skill: 0, blow: 0 };
    const { moments } = window;
    addEventListener('pointerup', () => {
      moments.tapped = performance.now();
    });
    const { stage } = battle;
    const { effect, skeleton } = stage;
    stage.skeleton = function (unit, animation, ...rest) {
      if (/^(faguang|skill)/.test(animation)) moments.skill ||= performance.now();
      return skeleton.call(this, unit, animation, ...rest);
    };
    stage.effect = function (name, ...rest) {
      if (name === 'conlliderEff') moments.blow = performance.now();
      return effect.call(this, name, ...rest);
    };
  }, own);
