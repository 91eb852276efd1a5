import { expect, test } from 'vitest';
import { cardConfig } from '#content/battle/plantSheets';
import type { Node } from '#engine';
import type { Account } from '#localserver/accounts/Account';
import { addRune } from '#localserver/accounts/runes';
import { ActionPlant } from '#src/enums/ActionPlant';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { RuneMgr, RuneOperateSelectType } from '#src/player/runes/RuneMgr';
import { RuneQuality } from '#src/tables/rows/runes';
import { servedWorld } from '#tests/kit/servedWorld';

const { apple } = ActionPlant;
const { cultivateInfo, cultivateNew, nomalTipWIndow, runeOperate } = PanelConfigs;
/** Ids of two runes for fruits: a blue one, and a purple one. */
const [BLUE, PURPLE] = [4, 9];

/** An owner of an apple with these runes, on the game's own server. */
async function owner(...runes: number[]) {
  const own = (account: Account): void => {
    for (const id of runes) addRune(account, id);
    account.userCardMap[apple] = JSON.stringify({ id: apple, level: 5, excessCardsNum: 0 });
    Object.assign(account, { goldCoin: 9000, userRuneExp: 900, userCupNum: 500, userMaxCupNum: 500 });
  };
  const world = await servedWorld({ own });
  RuneMgr.INST.initServerData();
  await world.run(0.2);
  const press = async (panel: (typeof PanelConfigs)['task'], path: string) => {
    world.tap(path.split('/').reduce((node, name) => node.descendant(name)!, world.panelOf(panel)));
    await world.run(0.5);
  };
  const worn = () =>
    RuneMgr.INST.owned.flatMap(({ id, wornPlantId, wornPlantIndex }) =>
      wornPlantId === apple ? [[id, wornPlantIndex]] : [],
    );
  return { ...world, press, worn };
}

test('a plant wears a rune in each chosen slot, and takes them off again', async () => {
  const { open, press, worn } = await owner(BLUE, PURPLE);
  await open(cultivateInfo, { cardConfig: cardConfig.find(({ id }) => id === apple)! });
  await press(cultivateInfo, '_pages/runes');
  await press(cultivateInfo, '_runeNode/_btWear');
  expect(worn()).toEqual([[BLUE, 1]]);
  await press(cultivateInfo, '_runeNode/_btSlot#2');
  await press(cultivateInfo, '_runeNode/_btWear');
  expect(worn()).toEqual([
    [BLUE, 1],
    [PURPLE, 2],
  ]);
  await press(cultivateInfo, '_runeNode/_btWear');
  await press(cultivateInfo, '_runeNode/_btSlot#1');
  await press(cultivateInfo, '_runeNode/_btWear');
  expect(worn()).toEqual([]);
});

test('a rune that goes into a taken slot replaces the one there', async () => {
  const { open, press, worn } = await owner(BLUE, BLUE + 1);
  await open(cultivateInfo, { cardConfig: cardConfig.find(({ id }) => id === apple)! });
  await press(cultivateInfo, '_pages/runes');
  await press(cultivateInfo, '_runeNode/_btWear');
  await press(cultivateInfo, '_runeNode/_runes/_btRune');
  await press(cultivateInfo, '_runeNode/_btWear');
  expect(worn()).toEqual([[BLUE + 1, 1]]);
});

test('a worn rune that can be raised lights its plant’s tier in the collection, and its slot', async () => {
  const { open, press, run } = await owner(BLUE, BLUE);
  RuneMgr.INST.requestMosaic(apple, RuneMgr.INST.owned[0]!.incrementId, 1);
  await run(0.5);
  const collection = await open(cultivateNew);
  const plant = cardConfig.find(({ id }) => id === apple)!;
  const page = await open(cultivateInfo, { cardConfig: plant });
  await press(cultivateInfo, '_pages/runes');
  const lit = (panel: Node, ...names: string[]): string[] =>
    names.filter((name) => panel.descendant(name)!.need('red').active);
  expect(lit(collection, 'plants', `t${plant.rank}`)).toEqual(['plants', `t${plant.rank}`]);
  expect(lit(page, 'slot1', 'slot2', 'slot3')).toEqual(['slot1']);
});

test('a rune is raised with its copies, and one that is broken down gives experience', async () => {
  const { open, press } = await owner(BLUE, BLUE, PURPLE);
  await Promise.all([PanelConfigs.commonGotTips, nomalTipWIndow].map((panel) => gg.panelRouter.loadAsync(panel)));
  const [first] = RuneMgr.INST.owned;
  await open(runeOperate, { type: RuneOperateSelectType.levelup, incrementId: first!.incrementId });
  await press(runeOperate, '_btRaise');
  expect(RuneMgr.INST.owned.map(({ id, level }) => [id, level])).toEqual([
    [BLUE, 2],
    [PURPLE, 1],
  ]);
  gg.panelRouter.hide({ panel: runeOperate });
  const experience = gg.userMgr.getUserRuneExp();
  await open(runeOperate, { type: RuneOperateSelectType.consume });
  await press(runeOperate, '_runes/_btRune');
  await press(runeOperate, '_btBreak');
  await press(nomalTipWIndow, 'leftButton');
  expect(RuneMgr.INST.owned.map(({ quality }) => quality)).toEqual([RuneQuality.Purple]);
  expect(gg.userMgr.getUserRuneExp()).toBeGreaterThan(experience);
});

test.each([
  ['eaten by a lower one', RuneOperateSelectType.levelup, 1, '_btRaise'],
  ['broken down', RuneOperateSelectType.consume, 0, '_btBreak'],
])('a raised rune isn’t %s if the player declines', async (_, type, chosen, button) => {
  const { open, press } = await owner(BLUE, BLUE);
  await gg.panelRouter.loadAsync(nomalTipWIndow);
  const runes = RuneMgr.INST.owned;
  runes[0]!.level = 5;
  await open(runeOperate, { type, incrementId: runes[chosen]!.incrementId });
  await press(runeOperate, button);
  await press(nomalTipWIndow, 'rightButton');
  expect(RuneMgr.INST.owned).toEqual(runes);
});
