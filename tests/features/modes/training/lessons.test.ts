import { expect, test, vi } from 'vitest';
import { noviceLevelSheet } from '#content/modes/rounds';
import { Label, VirtualList } from '#engine';
import { lessonOf } from '#src/battle/prepare/training/lessonRules';
import type { TeachGamePlay } from '#src/battle/prepare/training/TeachGamePlay';
import { ActionPlant } from '#src/enums/ActionPlant';
import { GUIDETYPE } from '#src/enums/GUIDETYPE';
import { GAMEMODE } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { panelWorld } from '#tests/kit/panelWorld';
import { servedWorld } from '#tests/kit/servedWorld';
import { regular } from '#tools/regular';

async function lesson(level: number) {
  const save = { dVer: '2.0.0', guide: [GUIDETYPE.NEWUSER], roundAllNum: 5 };
  const world = await panelWorld({ mode: GAMEMODE.teach, save });
  gg.gameMgr.setTeachLv(level);
  Object.assign(gg.tzUtils, { showCommonAni1: (_isOpen: boolean, done?: () => void) => done?.() });
  const asked = world.catchOpenings();
  await gg.panelRouter.loadAsync(PanelConfigs.GameView_Teach);
  gg.panelRouter.show({ panel: PanelConfigs.GameView_Teach });
  await vi.dynamicImportSettled();
  await world.run(1);
  const panel = gg.gameMgr.getGamePlayCom() as unknown as TeachGamePlay;
  const results = () => asked.filter(({ panel: one }) => one === PanelConfigs.TeachResult).map(({ data }) => data);
  const { left } = gg.gameMgr.battle;
  /** Buys one of the kind as soon as the shop has it. */
  const buy = (kind: ActionPlant, place: number): void => {
    for (let i = 0; i < 40 && !left.shopPlants.some((slot) => slot.plantData?.action === kind); i++) left.refreshShop();
    expect(
      panel.buyShopItemToSlef(
        left.shopPlants.findIndex((slot) => slot.plantData?.action === kind),
        place,
      ),
    ).toBe(true);
  };
  return { ...world, panel, left, buy, results };
}

test('the sugar cane fulfils its lesson when the preparation ends, and no fight follows', async () => {
  const { buy, panel, results, run } = await lesson(0);
  buy(ActionPlant.ganzhe, 1);
  for (let i = 0; i < 4 && results().length === 0; i++) {
    panel.onBtStart();
    await run(6);
  }
  expect(results()).toEqual([{ result: true }]);
  expect(panel.isOnFight()).toBe(false);
});

test.each([1, 2])('apples fulfil lesson %s in its one preparation', async (level) => {
  const { buy, results, run } = await lesson(level);
  for (let i = 0; i < 9 && results().length === 0; i++) {
    buy(ActionPlant.apple, 4);
    await run(6);
  }
  expect(results()).toEqual([{ result: true }]);
});

test('the plant that the lesson is about glows in the shop after each refresh that brings it', async () => {
  const { left, panel, run } = await lesson(1);
  const glowing = vi.spyOn(panel.screen, 'sparkle').mockReturnValue();
  const offers = (): number =>
    left.shopPlants.filter(({ plantData }) => plantData?.action === ActionPlant.apple).length;
  let came = 0;
  for (let i = 0; i < 8; i++) {
    panel.onRefreshShopClick();
    came += offers();
    await run(2);
  }
  expect([came > 0, glowing.mock.calls.length]).toEqual([true, came]);
});

test('a lesson is lost once when nothing can help any more', async () => {
  const { left, panel, results, run } = await lesson(1);
  expect(panel.changePlantPos(0, 2)).toBe(false);
  gg.gameMgr.subJBNum({ subNum: gg.gameMgr.getJBNum() });
  gg.eventManager.emit('BasicChange', 0);
  gg.eventManager.emit('BasicChange', 0);
  await run(3);
  expect(results()).toEqual([{ result: false }]);
  expect(left.buyedPlants[0]?.plantType).toBe(ActionPlant.taozi);
});

test.each(noviceLevelSheet.map(({ ID }, level) => [ID, level]))('lesson %i can be passed', async (_id, level) => {
  const { buy, panel, results, run } = await lesson(level);
  const { fixed, wanted } = lessonOf(level);
  const place = [0, 1, 2, 3, 4].find((one) => !fixed.includes(one))!;
  for (let i = 0; i < 6 && results().length === 0; i++) {
    buy(wanted, place);
    await run(3);
    panel.onBtStart();
    await run(6);
  }
  expect(results()).toEqual([{ result: true }]);
});

test('a tap on its picture begins a lesson, or tells that it is still to come', async () => {
  const { open, run, tap, toasts } = await panelWorld();
  const list = (await open(PanelConfigs.TeachMain)).descendant('_lessons')!.needComponent(VirtualList);
  const begin = vi.spyOn(ViewMgr.Inst, 'toTeachGame').mockReturnValue();
  const tapLesson = async (number: number): Promise<void> => {
    list.scrollToRow(number);
    await run(0.5);
    tap([...list.node.walk()].filter(({ name }) => name === '_btStudy#picture').at(number ? -1 : 0)!);
    await run(0.5);
  };
  await tapLesson(list.count - 1);
  expect([toasts, begin.mock.calls.length]).toEqual([['敬请期待'], 0]);
  await tapLesson(0);
  expect(begin).toHaveBeenCalledOnce();
});

test('a lesson’s reward is claimed once, though the player opens the list again before the answer', async () => {
  const { open, panelOf, run, server, toasts } = await servedWorld({
    save: { ...regular, teachSuccessLvs: [noviceLevelSheet[0]!.ID] },
  });
  const { commonGotTips, TeachMain } = PanelConfigs;
  await gg.panelRouter.loadAsync(commonGotTips as never);
  server.spoil('noviceLevel/getNoviceLevelRewardV1', 'lose');
  await open(TeachMain);
  gg.panelRouter.hide({ panel: TeachMain });
  await open(TeachMain);
  await run(12);
  const captions = panelOf(TeachMain)
    .getComponentsInChildren(Label)
    .map(({ text }) => text);
  expect([toasts.includes('暂时不能领取'), captions.includes('领取')]).toEqual([false, false]);
});
