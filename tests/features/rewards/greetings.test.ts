import { expect, test, vi } from 'vitest';
import { Label, RichText } from '#engine';
import { ActionPlant } from '#src/enums/ActionPlant';
import { GlobalSetting } from '#src/enums/GlobalSetting';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { panelWorld } from '#tests/kit/panelWorld';

const { levelUp, teachPant, gbaVideo, GotPlantNewPlayer } = PanelConfigs;

test('the level window shows what two new levels unlock, once, and only closes by itself', async () => {
  const { mission1, mission2, mission3, shopPlace5 } = GlobalSetting;
  const byLevel = (id: GlobalSetting, unlock: number) => ({ id, unlock, unlockType: 2, unLockTip: `${unlock}级` });
  const tips = [byLevel(mission1, 4), byLevel(mission2, 5), byLevel(mission3, 6)];
  const globalConfig = [...tips, { id: shopPlace5, unlock: 5, unlockType: 1, unLockTip: '5奖杯' }];
  const server = { userExpInfo: { userRating: 6, userExp: 0, needExp: 9 } };
  const { open, run, tap, isOpen } = await panelWorld({ server, tables: { globalConfig } });
  gg.gameMgr.addLvUpNum(2 - gg.gameMgr.getLvUpNum());
  const panel = await open(levelUp);
  expect(panel.descendant('_tips')!.children.map((tip) => tip.needComponent(Label).text)).toEqual(['5级', '6级']);
  expect(gg.gameMgr.getLvUpNum()).toBe(0);
  await run(0.8);
  tap(panel);
  await run(0.2);
  expect(isOpen(levelUp)).toBe(true);
  await run(1.2);
  expect(isOpen(levelUp)).toBe(false);
});

test('the fight goes on after the video about a plant', async () => {
  const { open, tap, run, catchOpenings, isOpen } = await panelWorld();
  const goesOn = vi.fn();
  const panel = await open(teachPant, { videoUrl: 'pitaya' }, goesOn);
  const asked = catchOpenings();
  tap(panel.descendant('_btVideo')!);
  expect(asked[0]).toMatchObject({ panel: gbaVideo, data: { teachUrl: 'pitaya' } });
  expect(goesOn).not.toHaveBeenCalled();
  asked[0]!.closed!();
  await run(0.5);
  expect([isOpen(teachPant), goesOn.mock.calls.length]).toEqual([false, 1]);
});

test.each([
  ['a guest plant says when it appears', ActionPlant.bale, false, '我将在第9回合出现'],
  ['a plant that stays doesn’t', ActionPlant.bale, true, null],
  ['the pear always does', ActionPlant.pear, true, '我将在第7回合出现'],
])('%s', async (_what, plantID, isNewPlayerPage, visit) => {
  const { open } = await panelWorld();
  const panel = await open(GotPlantNewPlayer, { plantID, isNewPlayerPage });
  const { text } = panel.descendant('_skill')!.needComponent(RichText);
  expect([text.includes('果系大哥'), text.includes(visit ?? '仅限1局')]).toEqual([true, visit !== null]);
});
