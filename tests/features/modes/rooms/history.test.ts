import { expect, test } from 'vitest';
import { Label } from '#engine';
import { ActionPlant } from '#src/enums/ActionPlant';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { panelWorld } from '#tests/kit/panelWorld';

test('the record of an earlier room shows the strength of its row, each spirit in its place', async () => {
  const { open, run, server } = await panelWorld();
  const battleRoundList = [null, { id: ActionPlant.apple, star: 1, buffAtt: 12, buffHp: 30 }];
  const records = [{ time: 1, rankId: 2, addScore: 30, battleRoundList }];
  server.answer('room/getUserRoomBattleRecordV1', { records });
  const panel = await open(PanelConfigs.pvpMyRank);
  await run(1);
  const [first, second] = [0, 1].map((place) => panel.descendant(`_slot${place}`)!.need('unit'));
  const told = ['attack', 'health'].map((name) => second!.need(name).need('label').needComponent(Label).text);
  expect([first!.active, told]).toEqual([false, ['14', '32']]);
});
