import type { Browser, Page } from 'playwright-core';
import { openPage } from '#tools/browser';
import { openEyes, Player } from '#tools/Player';
import { asRegular } from '#tools/regular';

declare global {
  interface Window {
    /**
     * Times in milliseconds: when the player let go of the start button, when the first skill began, and when the last
     * blow fell.
     */
    moments: { tapped: number; skill: number; blow: number };
  }
}

export interface RoundTimes {
  /** Milliseconds from the start button to the first skill. */
  begins: number;
  /** Milliseconds from the last blow of a won round to the open shop. */
  ends: number;
}

/**
 * The player's row. Its front unit acts as soon as the fight begins, and wins alone. Strawberries do nothing in a fight
 * and belong to no school, so no bond delays the first skill.
 */
const ROW = [{ name: 'burnfruits', baseData: { hp: 999, att: 999 } }, ...Array(4).fill({ name: 'strawberry' })];
/** Five strawberries that live until they are struck. */
const OPPONENT = Array(5).fill('1|0|1|99|0').join();

/** A row that neither wins nor loses soon. */
const PATIENT = Array(5).fill({ name: 'strawberry', baseData: { hp: 999, att: 1 } });

/** Takes a new player with the record of a regular one into the first preparation of a run. */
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

/** Opens a fight that goes on for minutes, and returns its page. */
export async function enterFight(browser: Browser, address: string, dpr: number): Promise<Page> {
  const player = await enterPreparation(browser, address, dpr);
  await prepare(player.page, PATIENT);
  await player.tap('GameView/startBtn');
  await player.sees('GameView/gameFightComInstanNode');
  return player.page;
}

/** Plays the first round of a run, and returns how long the player waits before and after its fight at speed 1. */
export async function playRound(browser: Browser, address: string): Promise<RoundTimes> {
  // Few pixels: without a graphics card, drawing would take most of the time.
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
