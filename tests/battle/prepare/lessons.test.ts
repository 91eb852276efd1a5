import { expect, test, vi } from 'vitest';
import { toWorld, type Vec2 } from '#engine';
import type { NomalGamePlay } from '#src/battle/prepare/NomalGamePlay';
import { ActionPlant, type PlantName } from '#src/enums/ActionPlant';
import { GUIDETYPE } from '#src/enums/GUIDETYPE';
import { RoundResult } from '#src/enums/RoundResult';
import { Tutorial } from '#src/features/tutorial/Tutorial';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { plug } from '#src/upper/index';
import { preparation } from './fixture';

const { apple, ganzhe, rsg } = ActionPlant;

/** A new player’s preparation, at a step of the first tutorial. */
async function taught(step: number, offer: ActionPlant, row: readonly PlantName[] = ['apple', 'blueberry']) {
  const made = await preparation({ row, runs: 0, save: { guide: [], guideStepN: step } });
  const { battle, open, panel, run } = made;
  plug({ guide: new Tutorial() });
  battle.left._putOffer(0, offer);
  panel.refreshShop();
  await open(PanelConfigs.GuideNew, { g_Type: GUIDETYPE.NEWUSER, g_step: step, isTemp: false });
  await run(0.5);
  const cellOf = (place: number) => panel.buyedNode.need(`cell${place}`);
  return { ...made, cellOf, card: panel.shopNode.need('cell0') };
}

type Taught = Awaited<ReturnType<typeof taught>>;

test.each<[string, number, ActionPlant, (lesson: Taught) => unknown, number]>([
  ['drags a card that can only be tapped', 5, apple, ({ card, cellOf, drag }) => drag(card, cellOf(2)), 6],
  ['buys by dragging what can also be tapped', 27, ganzhe, ({ card, cellOf, drag }) => drag(card, cellOf(2)), 29],
  ['sells what should be moved', 19, rsg, ({ card, cellOf, drag }) => drag(cellOf(0), card), 20],
])('a lesson goes on when the player %s', async (_what, step, offer, act, next) => {
  const lesson = await taught(step, offer);
  act(lesson);
  await lesson.run(0.5);
  expect(gg.gameMgr.getGuideStep()).toBe(next);
});

test.each<[string, number, (lesson: Taught) => Vec2]>([
  ['the ground beside the button', 0.5, ({ panel }) => toWorld(panel.getSellBtn(), { x: 80, y: 0 })],
  // The light still reaches beyond the button to sell.
  ['another button at once', 0.05, ({ panel }) => toWorld(panel.getRefreshBtn(), { x: 85, y: 0 })],
])('a unit that the lesson wants sold stays chosen when the player touches %s', async (_where, seconds, spot) => {
  const lesson = await taught(25, ganzhe, ['apple', 'blueberry', 'rsg', 'ganzhe', 'xiaonangua']);
  const { cellOf, panel, run, tap } = lesson;
  tap(cellOf(4));
  await run(seconds);
  tap(spot(lesson));
  await run(0.5);
  tap(panel.getSellBtn());
  await run(0.5);
  expect(gg.gameMgr.getGuideStep()).toBe(27);
});

test.each<[string, number, readonly PlantName[], object, GUIDETYPE]>([
  ['the first tutorial', 0, ['apple', 'blueberry'], { guide: [], guideStepN: 24 }, GUIDETYPE.NEWUSER],
  ['foods', 0, ['apple', 'blueberry'], {}, GUIDETYPE.SHOPFOOD],
  ['selling', 1, ['apple', 'blueberry', 'rsg', 'juzi', 'grape'], {}, GUIDETYPE.SELL],
])(
  'the lesson of %s comes before the news of a round, and before a new player can fight on',
  async (_what, runs, row, save, lesson) => {
    const rounds = [RoundResult.lost, RoundResult.won, RoundResult.won, RoundResult.won];
    const made = await preparation({ row, runs, run: { roundData: rounds, tempRoundData: rounds }, save });
    const { battle, panel, run, tap } = made;
    plug({ guide: new Tutorial() });
    battle.left.shopFoods[0] = { suo: false, food: battle.createFood({ name: 'shuazi' }) };
    // Asks a player who has sunshine left.
    await gg.panelRouter.loadAsync(PanelConfigs.nomalTipWIndow);
    (panel as NomalGamePlay)._backToShopView();
    await run(0.3);
    tap(panel.getStartBtn());
    await run(0.7);
    await vi.dynamicImportSettled();
    await run(1);
    expect(gg.gameMgr.getGuideType()).toBe(lesson);
  },
);

test.each([
  ['the first fight', 17, [], 1, GUIDETYPE.NEWUSER],
  ['the third fight', 30, [GUIDETYPE.NEWUSER], 3, GUIDETYPE.SHOPFOOD],
])('a new player who left right after %s is taught on coming back', async (_when, step, guide, wins, lesson) => {
  const rounds = Array.from({ length: wins }, () => RoundResult.won);
  const { battle, panel, run } = await preparation({
    row: ['apple', 'blueberry'],
    runs: 0,
    run: { roundData: rounds, tempRoundData: rounds },
    save: { guide, guideStepN: step },
  });
  plug({ guide: new Tutorial() });
  battle.left.shopFoods[0] = { suo: false, food: battle.createFood({ name: 'shuazi' }) };
  panel.refreshShop();
  panel.onFristEnterShow();
  await run(1);
  await vi.dynamicImportSettled();
  await run(1);
  expect(gg.gameMgr.getGuideType()).toBe(lesson);
});
