import { expect, test } from 'vitest';
import { EditBox, Label, services } from '#engine';
import { GAMEMODE } from '#src/enums/run';
import { PlantCategories } from '#src/enums/team';
import type { TeamEditorEdit } from '#src/features/collection/teams/TeamEditorEdit';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import type { PlantRecord } from '#src/player/record/ServerRecord';
import { EditorTeamNum } from '#src/player/teams/EditorTeamNum';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { serverTables } from '#src/tables/server/index';
import { BaseClass } from '#src/ui/base/BaseClass';
import { panelWorld } from '#tests/kit/panelWorld';

/** A player who has every plant of the lowest tier. */
async function editor(player: Parameters<typeof panelWorld>[0] = {}, teamIndex = 1) {
  const world = await panelWorld({ save: { dVer: '2.0.0', roundAllNum: 5 }, ...player });
  const ids = serverTables.allConfigData!.cardConfig.filter(({ rank }) => rank === 1).map(({ id }) => id);
  const userCardMap = Object.fromEntries(ids.map((id) => [id, JSON.stringify({ id, level: 1, excessCardsNum: 0 })]));
  gg.userMgr.initServerData({ userCardMap });
  const before = [...gg.userMgr.getTeamData(1)];
  const node = await world.open(PanelConfigs.teamEditorEdit, { teamIndex });
  const panel = node.getComponent<TeamEditorEdit>('TeamEditorEdit')!;
  const cellOf = (row: string, id: number) =>
    [...node.descendant(row)!.walk()].find((one) => {
      const item = one.getComponent(BaseClass)?.getData<{ id: number } | number>();
      return one.name === 'spirit' && (item === id || (item as { id: number } | undefined)?.id === id);
    })!;
  return { ...world, panel, before, ids, cellOf };
}

test('a spirit takes the place of another one, and the team is saved only when it is full again', async () => {
  const { before, cellOf, ids, panel, toasts } = await editor();
  const [old] = before;
  const fresh = ids.find((id) => !before.includes(id))!;
  panel.onBtCard(cellOf('_slots', old!));
  panel._onBtSave();
  expect(toasts.at(-1)).toBe('1阶上阵精灵未配置完');
  expect(gg.userMgr.getTeamData(1)).toEqual(before);

  panel.onBtCard(cellOf('_pool', fresh));
  panel.onBtCard(cellOf('_pool', ids.find((id) => id !== old && id !== fresh && !before.includes(id))!));
  expect(toasts.at(-1)).toBe('配置已满');
  // The lobby and the adventure's page show the team.
  let shown: number[] = [];
  gg.eventManager.on('onTeamChange', () => (shown = gg.userMgr.getTeamData(1)));
  panel._onBtSave();
  expect(shown).toEqual([...before.slice(1), fresh]);
});

test('a player who leaves an incomplete team is asked first', async () => {
  const { before, catchOpenings, cellOf, isOpen, panel, run } = await editor();
  panel.onBtCard(cellOf('_slots', before[0]!));
  const asked = catchOpenings();
  panel._onBtClose();
  await run(1);
  const { fn, text } = asked[0]!.data as { fn(): void; text: { content: string } };
  expect([text.content, isOpen(PanelConfigs.teamEditorEdit)]).toEqual(['队伍尚未编辑完毕,是否放弃编辑?', true]);
  fn();
  await run(1);
  expect([isOpen(PanelConfigs.teamEditorEdit), gg.userMgr.getTeamData(1)]).toEqual([false, before]);
});

test('a team loses its lock once it is paid for', async () => {
  const world = await panelWorld({ server: { diamonds: 1200 } });
  world.server.answer('itemSpend/spendItemV1', { error: 0 });
  await world.open(PanelConfigs.teamEditorChoose, { gameMode: GAMEMODE.nomal });
  const panel = world.panelOf(PanelConfigs.teamEditorChoose);
  const asked = world.catchOpenings();
  world.tap(panel.descendant('_btTeam#4')!);
  (asked[0]!.data as { fn(): void }).fn();
  await world.run(0.5);
  expect([gg.userMgr.team4isLock, panel.descendant('_btTeam#4')!.need('lock').active]).toEqual([false, false]);
});

test('a team’s name that the player is typing stays when the teams change', async () => {
  const world = await panelWorld();
  const page = await world.open(PanelConfigs.teamEditorChoose, { gameMode: GAMEMODE.nomal });
  const name = page.descendant('_name')!.needComponent(EditBox);
  services.textField = { open: () => ({ setText() {}, close() {} }) };
  name.focus();
  name.text = '新队';
  gg.eventManager.emit('onTeamChange');
  expect(name.text).toBe('新队');
});

test('the page of the team with lent plants tells which school the season lends, and which ones the team has', async () => {
  const pvpPlayerData = {
    emojiSet: [],
    pvpCardTrialType: PlantCategories.Guo,
    pvpCardTrialEndTime: Number.MAX_SAFE_INTEGER,
  };
  const world = await panelWorld({ upper: { pvp: { pvpPlayerData } } });
  const page = await world.open(PanelConfigs.teamEditorChoose, { gameMode: GAMEMODE.pvp, editorType: 1 });
  const school = page.descendant('_trialSchool')!;
  expect([school.activeInTree, school.needComponent(Label).text]).toEqual([true, '本期可试用派系：果系']);
  expect(page.descendant('_schools')!.activeInTree).toBe(true);
});

test('in ranked rooms, plants on trial are marked and stand before the player’s own', async () => {
  const isLent = (id: number): boolean => id % 2 === 0;
  const pvp = {
    editor_isTryPlant: (id: number, own: PlantRecord | null) => isLent(id) && (!own || own.level <= 5),
    editor_getTryUseStarLevel: () => 5,
  };
  const { cellOf, ids, panelOf } = await editor({ mode: GAMEMODE.pvp, upper: { pvp } }, EditorTeamNum.TeamTryUse);
  const places = panelOf(PanelConfigs.teamEditorEdit).descendant('_pool')!;
  const shown = ids.map((id) => ({ id, cell: cellOf('_pool', id) }));
  expect(shown.map(({ cell }) => cell.descendant('_trial')!.active)).toEqual(ids.map(isLent));
  const order = [...places.walk()].filter((node) => shown.some(({ cell }) => cell === node));
  const lent = order.map((cell) => cell.descendant('_trial')!.active);
  expect(lent).toEqual(lent.toSorted((a, b) => Number(b) - Number(a)));
});

test('a plant that the season lends can’t join the usual teams, as other modes play with them, too', async () => {
  const pvp = { editor_isTryPlant: () => true, editor_getTryUseStarLevel: () => 5 };
  const { before, cellOf, ids, panel } = await editor({ mode: GAMEMODE.pvp, upper: { pvp } });
  const lent = ids.find((id) => !before.includes(id))!;
  delete gg.userMgr.getServerData().userCardMap[lent];
  panel.onBtCard(cellOf('_slots', before[0]!));
  panel.onBtCard(cellOf('_pool', lent));
  panel._onBtSave();
  expect(gg.userMgr.getTeamData(1)).toEqual(before);
});

test('once the season has taken its plants back, the page of their team leads to the lobby', async () => {
  const { mainUiPanel, pvpView, teamEditorChoose } = PanelConfigs;
  const pvpPlayerData = { emojiSet: [], pvpCardTrialType: PlantCategories.Guo, pvpCardTrialEndTime: 1 };
  const { isOpen, open, run } = await panelWorld({ upper: { pvp: { pvpPlayerData } } });
  await open(mainUiPanel);
  await open(pvpView, { oldScore: 0, fromMainUI: true });
  await gg.panelRouter.loadAsync(teamEditorChoose);
  ViewMgr.Inst.showResViewWindow(teamEditorChoose, null, { gameMode: GAMEMODE.pvp, editorType: 1 });
  await run(1);
  expect([mainUiPanel, pvpView, teamEditorChoose].map(isOpen)).toEqual([true, false, false]);
});
