import { expect, test, vi } from 'vitest';
import { GUIDETYPE } from '#src/enums/GUIDETYPE';
import { RoundResult } from '#src/enums/RoundResult';
import { GAMEMODE } from '#src/enums/run';
import { enterRun } from '#src/features/runs/enterRun';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { panelWorld } from '#tests/kit/panelWorld';

const { won } = RoundResult;
const quiet = {
  ...{ error: 0, pveEndlessState: 0, pveRewardState: 1, pveEndLessRoundNum: 0, pveEndlessRobotList: [] },
  ...{ challengeNum: 3, pveEndlessDailyNum: 0 },
};
const endless = { ...quiet, pveEndlessState: 1, pveRewardState: 0, pveEndLessRoundNum: 4 };
const robot = (roundsIndex: number) => ({ roundsIndex, userSectionData: [], avatar: '', nick: '' });

const kept = (rounds: number, lifeNum = 5) => ({
  ...{ roundData: Array(rounds).fill(won), tempRoundData: Array(rounds).fill(won), lifeNum, jbNum: 4 },
  plantLeftData: [{ name: 'hg' }],
});

/** In the lobby, where the player taps on the adventure. */
async function tapped({ home = quiet as object, run = null as object | null, runs = 9, isCut = false } = {}) {
  const world = await panelWorld({
    save: { dVer: '2.0.0', roundAllNum: runs, guide: [GUIDETYPE.NEWUSER], gameData: run },
  });
  world.server.answer('pve/homePageV1', home);
  if (isCut) world.server.spoil('pve/homePageV1', 'refuse', 'refuse');
  world.server.answer('pve/startBattleV1', { error: 0 });
  world.server.answer('cup/settlementV1', { error: 0, cupNum: -5 });
  await gg.panelRouter.loadAsync(PanelConfigs.nomalTipWIndow);
  const roads: string[] = [];
  const note = (road: string) => () => void roads.push(`${road} ${GAMEMODE[gg.gameMgr.getGameMode()]}`);
  vi.spyOn(ViewMgr.Inst, 'goGame').mockImplementation(note('pays for'));
  vi.spyOn(ViewMgr.Inst, 'startGame').mockImplementation(note('goes on in'));
  gg.gameMgr.nomalGameShowOver = async () => note('settles')();
  void enterRun();
  await world.run(1);
  return { ...world, roads };
}

test.each([
  ['a new run is paid for', {}, ['pays for nomal']],
  ['an endless run goes on', { home: { ...endless, pveEndlessRobotList: [robot(5)] } }, ['goes on in forever']],
  ['without a next opponent it is settled', { home: endless }, ['settles forever']],
  ['ten wins are settled', { run: kept(10) }, ['settles nomal']],
  ['a run without lives is settled', { run: kept(3, 0) }, ['settles nomal']],
  ['newcomers go on unasked', { run: kept(3), runs: 4 }, ['goes on in nomal']],
])('%s', async (_what, world, expected) => {
  const { isOpen, roads } = await tapped(world);
  expect([roads, isOpen(PanelConfigs.nomalTipWIndow)]).toEqual([expected, false]);
});

test('as long as the server does not answer, no new run ends one that may wait there', async () => {
  const { roads, run, server, toasts } = await tapped({ isCut: true });
  await run(5);
  expect([roads, server.to('pve/startBattleV1').length, toasts.at(-1)]).toEqual([[], 0, '网络错误']);
  void enterRun();
  await run(1);
  expect(roads).toEqual(['pays for nomal']);
});

test('a run that was left goes on, or is given up after a second question', async () => {
  const { panelOf, roads, run, tap, user } = await tapped({ run: kept(3) });
  const { nomalTipWIndow } = PanelConfigs;
  const press = async (button: 'leftButton' | 'rightButton') => {
    const window = panelOf(nomalTipWIndow).getComponent<Record<string, never> & never>('nomalTipWIndow')!;
    tap(window[button]);
    await run(1);
  };
  // As windows do that close over the lobby.
  gg.gameMgr.setGameMode(GAMEMODE.main);
  await press('leftButton');
  expect(roads).toEqual(['goes on in nomal']);
  void enterRun();
  await run(1);
  await press('rightButton');
  expect(user.getGameData(GAMEMODE.nomal)).not.toBeNull();
  await press('leftButton');
  expect([roads.length, user.getGameData(GAMEMODE.nomal)]).toEqual([1, null]);
});
