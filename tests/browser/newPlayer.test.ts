import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import type { NomalGamePlay } from '#src/battle/prepare/NomalGamePlay';
import { GUIDETYPE } from '#src/enums/GUIDETYPE';
import { browserTest } from '#tests/kit/browser';
import { openEyes, Player } from '#tools/Player';

const { FIRSTFIGHT, FIRSTFIGHTTALK, NEWUSER } = GUIDETYPE;
/** Game seconds per real second. */
const SPEED = 12;
/** The step in which a spirit is dragged to another place. */
const DRAWN = `${NEWUSER}.19`;

type Spot = readonly [x: number, y: number];

interface Sight {
  isHome: boolean;
  /** Where to answer a question that lies above the lesson begun meanwhile. */
  answer: { x: number; y: number } | null;
  /** What the tutorial shows, as type and step. */
  lesson: string | null;
  /** A new round has shown all that it brings; a lesson would have come by now. */
  isSettled: boolean;
  /** The lesson waits for a tap anywhere. */
  isPrompt: boolean;
  /** What the lesson points at: where to press, and where to drag to. */
  hole: [from: Spot, to: Spot] | null;
}

/** Returns what the page shows. Runs in the page. */
function look(drawn: string): Sight {
  const { findThing, gg, placeOf } = window;
  const hole = findThing('GuidNew/ring') && findThing('GuidNew/maskOut');
  const lesson = findThing('GuidNew') && `${gg.gameMgr.getGuideType()}.${gg.gameMgr.getGuideStep()}`;
  const preparation = findThing('GameView')?.getComponent<NomalGamePlay>('NomalGamePlay');
  const aside = hole && lesson === drawn ? hole.width / 2 - 70 : 0;
  // While a round is announced, the windows are still those of the last one.
  const isAnnounced = !findThing('GameView/buySke');
  return {
    isHome: findThing('MainUI') !== null,
    answer: placeOf('nomalTipWIndow/leftButton'),
    lesson,
    isSettled:
      isAnnounced && !!preparation?.needCheckWindowOb.every((windows) => Object.values(windows).every(Boolean)),
    isPrompt: findThing('GuidNew/senceBtnNode') !== null,
    hole: hole && [
      [640 + hole.x + aside, 360 - hole.y],
      [640 + hole.x - aside, 360 - hole.y],
    ],
  };
}

/** Does what the tutorial asks for, and begins the fights in between. */
async function act({ page }: Player, { answer, lesson, isSettled, isPrompt, hole }: Sight): Promise<void> {
  const { mouse } = page;
  if (answer) await mouse.click(answer.x, answer.y);
  else if (isPrompt) await mouse.click(640, 300);
  else if (hole) {
    const [from, to] = hole;
    await mouse.move(...from);
    await mouse.down();
    if (from[0] !== to[0]) await mouse.move(...to, { steps: 8 });
    await mouse.up();
  } else if (!lesson && isSettled) {
    const start = await page.evaluate(() => window.placeOf('GameView/startBtn'));
    if (start) await mouse.click(start.x, start.y);
  }
}

browserTest('a new player watches a fight, is taught in the first run, and returns to the lobby', async (open) => {
  // The game reports each step, also one that is over before anybody has looked.
  const lessons = new Set<string>();
  const before = (fresh: Page) => {
    fresh.on('console', (message) => {
      const id = Number(/^reportGameEvent (\d+)/.exec(message.text())?.[1]);
      if (id) lessons.add(`${Math.floor(id / 10_000)}.${id % 10_000}`);
    });
    return fresh.addInitScript(openEyes);
  };
  const { page, errors } = await open({ isNew: true, path: `?player=${Date.now()}`, before });
  const player = new Player(page);
  await player.sees('GuidNew');
  await player.set({ pace: SPEED });
  let sight: Sight;
  do {
    sight = await page.evaluate(look, DRAWN);
    await act(player, sight);
    await page.waitForTimeout(150);
  } while (!sight.isHome);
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
