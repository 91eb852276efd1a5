import { expect, test, vi } from 'vitest';
import { names } from '#content/modes/names';
import { services } from '#engine';
import { ActionPlant } from '#src/enums/ActionPlant';
import { BuffCardType } from '#src/enums/BuffCardType';
import { TalentType } from '#src/enums/talents';
import { PVPMgr } from '#src/features/modes/rooms/PVPMgr';
import type { PVPData } from '#src/features/modes/rooms/PvpState';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { preparation } from '#tests/battle/prepare/fixture';
import { arenaNeeds } from '#tests/features/modes/arena/samples';
import { smallTexts } from '#tests/kit/layout';
import { panelWorld } from '#tests/kit/panelWorld';
import { servedWorld } from '#tests/kit/servedWorld';
import { regular } from '#tools/regular';

/** The smallest letters that are allowed, in pixels of the page. */
const SMALLEST = 9;
const PHONE = [844, 390] as const;

const panels = ['mainUiPanel', 'ShopEntrance', 'MeleeGatePass', 'firstCharge'] as const;

test.each(panels)('%s can be read on a phone', async (name) => {
  const { open, run } = await servedWorld({ save: regular });
  services.screen.fit(...PHONE);
  const panel = await open<unknown>(PanelConfigs[name]);
  // The pages of the mall are modules of their own.
  await vi.dynamicImportSettled();
  await run(2);
  expect(smallTexts(panel, SMALLEST)).toEqual([]);
});

/** The longest name that a player can meet. */
const NAME = names.reduce((longest, name) => (name.length > longest.length ? name : longest));

test.each([
  ['MeleeLuandouRank', undefined],
  ['leaderboards', undefined],
  ['gageTask1', undefined],
  ['worldBoss', undefined],
  ['MateGame1v1', arenaNeeds.MateGame1v1],
] as const)('the names of %s can be read on a phone', async (name, needs) => {
  const { game, open, run, server } = await servedWorld({ save: regular });
  server.game = (path, body) => {
    const reply = JSON.stringify(game.answer(path, body), (_key, value) => (names.includes(value) ? NAME : value));
    return JSON.parse(reply);
  };
  services.screen.fit(...PHONE);
  const panel = await open<unknown>(PanelConfigs[name], needs);
  await run(2);
  expect(smallTexts(panel, SMALLEST)).toEqual([]);
});

test('the opponents found for a ranked room can be read on a phone', async () => {
  const { open, run } = await panelWorld({ save: regular });
  const mgr = PVPMgr.Inst;
  vi.spyOn(mgr, 'requestMatch').mockResolvedValue({ roomid: 'room', sreverid: '1' });
  vi.spyOn(mgr, 'look').mockResolvedValue(true);
  const other = { userNickName: NAME, pvpScore: 1860, sectionId: 3, arenaTalentIds: [TalentType.faXianZhe] };
  mgr.pvpDataList = Array.from({ length: 5 }, () => other as unknown as PVPData);
  services.screen.fit(...PHONE);
  const panel = await open(PanelConfigs.pvpMatch, { talentId: TalentType.faXianZhe });
  await run(1.5);
  expect(smallTexts(panel, SMALLEST)).toEqual([]);
});

test('long skills in the table of stars can be read on a phone', async () => {
  const { open, run } = await servedWorld({ save: regular });
  services.screen.fit(...PHONE);
  const panel = await open(PanelConfigs.cultivateStarInfo, { cardId: ActionPlant.peanut });
  await run(2);
  expect(smallTexts(panel, SMALLEST)).toEqual([]);
});

test('the preparation can be read on a phone, also what is told about a unit and a bond', async () => {
  const { node, panel, battle, run } = await preparation({ row: ['baihe', 'lotus', 'hg', 'lotus', 'juzi'] });
  services.screen.fit(...PHONE);
  battle.buffCards.addBuff(BuffCardType.ZiZhuCan);
  const faults: string[] = [];
  for (const unit of battle.left.buyedPlants) {
    panel.showPlantInfo(unit!);
    await run(0.3);
    faults.push(...smallTexts(node, SMALLEST));
  }
  expect([...new Set(faults)]).toEqual([]);
});
