import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import { GUIDETYPE } from '#src/enums/GUIDETYPE';
import { browserTest } from '#tests/kit/browser';

const { FIRSTFIGHT, FIRSTFIGHTTALK, NEWUSER } = GUIDETYPE;
/** How many seconds of the game pass in one. */
const SPEED = 12;
/** A spirit is drawn to another place. */
const DRAWN = `${NEWUSER}.19`;
const START: Spot = [1130, 660];
const YES: Spot = [513, 486];

type Spot = readonly [x: number, y: number];

interface Sight {
  panels: string[];
  /** What the tutorial shows, as type and step. */
  lesson: string | null;
  /** It waits for a tap anywhere. */
  isPrompt: boolean;
  /** What it points at, from where to where. */
  hole: [from: Spot, to: Spot] | null;
}

/** Runs in the page. */
function look([speed, drawn]: readonly [speed: number, drawn: string]): Sight {
  const { gameMgr, panelRouter, tzUtils } = window.gg;
  const shown = panelRouter.getShowPanel();
  const panels = shown.map((path) => path.split('/').at(-1)!);
  tzUtils.setSystemTimeScale(speed);
  const overlay = panelRouter.getPanel({ prefabPath: shown[panels.indexOf('GuidNew')] ?? '', layerZIndex: 0 });
  const part = (name: string) => [overlay?.descendant(name)].find((node) => node?.activeInTree) ?? null;
  const hole = part('ring') && part('maskOut');
  const lesson = overlay && `${gameMgr.getGuideType()}.${gameMgr.getGuideStep()}`;
  const aside = hole && lesson === drawn ? hole.width / 2 - 70 : 0;
  return {
    panels,
    lesson,
    isPrompt: !!part('senceBtnNode'),
    hole: hole && [
      [640 + hole.x + aside, 360 - hole.y],
      [640 + hole.x - aside, 360 - hole.y],
    ],
  };
}

/** Does what the tutorial asks for, and begins the fights in between. */
async function act({ mouse }: Page, { panels, lesson, isPrompt, hole }: Sight): Promise<void> {
  if (isPrompt) await mouse.click(640, 300);
  else if (hole) {
    const [from, to] = hole;
    await mouse.move(...from);
    await mouse.down();
    if (from[0] !== to[0]) await mouse.move(...to, { steps: 8 });
    await mouse.up();
  } else if (panels.includes('nomalTipWIndow')) await mouse.click(...YES);
  else if (panels.includes('GameView') && !lesson) await mouse.click(...START);
}

browserTest('a new player watches a fight, is taught in his first run, and comes home from it', async (open) => {
  const { page, errors } = await open({ isNew: true, path: `?player=${Date.now()}` });
  await page.waitForFunction(() => window.gg?.panelRouter?.getShowPanel().some((path) => path.endsWith('/GuidNew')));
  const lessons = new Set<string>();
  let sight: Sight;
  do {
    sight = await page.evaluate(look, [SPEED, DRAWN] as const);
    if (sight.lesson) lessons.add(sight.lesson);
    await act(page, sight);
    await page.waitForTimeout(150);
  } while (!sight.panels.includes('MainUI'));
  const asked = [FIRSTFIGHTTALK, FIRSTFIGHT].map((talk) => `${talk}.0`);
  const steps = [3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 14, 16, 18].map((step) => `${NEWUSER}.${step}`);
  expect([...lessons]).toEqual(expect.arrayContaining([...asked, ...steps]));
  const record = await page.evaluate((first) => {
    const { userMgr } = window.gg;
    return { runs: userMgr.getAllRoundNum(), isTaught: userMgr.hasGuide(first) };
  }, NEWUSER);
  expect(record).toEqual({ runs: 1, isTaught: true });
  expect(errors).toEqual([]);
});
