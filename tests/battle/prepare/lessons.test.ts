import { expect, test } from 'vitest';
import { toWorld } from '#engine';
import { ActionPlant, type PlantName } from '#src/enums/ActionPlant';
import { GUIDETYPE } from '#src/enums/GUIDETYPE';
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

test('a unit that the lesson wants sold stays chosen when the player touches the ground beside the button', async () => {
  const { cellOf, panel, run, tap } = await taught(25, ganzhe, ['apple', 'blueberry', 'rsg', 'ganzhe', 'xiaonangua']);
  tap(cellOf(4));
  await run(0.5);
  const button = panel.getSellBtn();
  const { x, y } = toWorld(button);
  tap({ x: x + button.width / 2 + 5, y });
  tap(button);
  await run(0.5);
  expect(gg.gameMgr.getGuideStep()).toBe(27);
});
