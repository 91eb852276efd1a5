import { expect, test, vi } from 'vitest';
import { Label } from '#engine';
import type { GameFighting_Level } from '#src/battle/fight/GameFighting_Level';
import { Progress } from '#src/battle/run/Progress';
import { GUIDETYPE } from '#src/enums/GUIDETYPE';
import { RoundResult } from '#src/enums/RoundResult';
import { Tutorial } from '#src/features/tutorial/Tutorial';
import { gg } from '#src/framework/gg';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { plug } from '#src/upper/index';
import { fightWorld, giant } from './fixture';

const { lost, won } = RoundResult;
const SETTLE = 'cup/roundSettlementV1';
const losing = { left: ['hg'], right: [giant] } as const;

const fullHearts = ({ lifeContent }: GameFighting_Level): number[] =>
  lifeContent.children.flatMap((cell, i) => (cell.need('yz0').active ? i : []));

test('a lost round breaks hearts from the right before the run goes on', async () => {
  const { fightOut, hub, panel, results } = await fightWorld({ ...losing, lives: 7, rounds: [won, won, won] });
  const cost = hub.getRoundConfig(3).faildLose!;
  await fightOut();
  expect(results).toEqual([{ failLose: cost, type: lost }]);
  expect(hub.getLifeNum()).toBe(7 - cost);
  expect(fullHearts(panel)).toEqual(Array.from({ length: 7 - cost }, (_, i) => i));
  expect(panel.node.need('toast/num').getComponent(Label)?.text).toBe(`-${cost}`);
});

test('each victory of the run fills one trophy', async () => {
  const { fightOut, hub, panel, run } = await fightWorld({ rounds: [won, lost, won] });
  await fightOut();
  await run(1);
  const cells = panel.resultJiangBei.children;
  expect(cells.map((cell) => cell.active && cell.need('yz0').active)).toEqual([
    ...Array(3).fill(true),
    ...Array(7).fill(false),
  ]);
  expect(hub.getLifeNum()).toBe(10);
});

test.each([
  ['taken', true, 3],
  ['declined', false, 0],
] as const)('a player with few lives left is offered more: %s', async (_name, isAccepted, given) => {
  const { fightOut, hub, panel, results } = await fightWorld({ ...losing, lives: 4, rounds: [won] });
  const left = 4 - hub.getRoundConfig(1).faildLose!;
  const asked = vi.spyOn(ViewMgr.Inst, 'showResurgenceWindow').mockImplementation((_kind, done) => {
    hub.subLifeNum(-given);
    // The player taps twice, and only the first tap counts.
    done(isAccepted, 3);
    done(isAccepted, 3);
  });
  await fightOut();
  expect([asked.mock.calls.length, results.length]).toEqual([1, 1]);
  // The run goes on once the new hearts are full.
  expect(fullHearts(panel)).toHaveLength(left + given);
  expect([hub.getLifeNum(), hub.addLifeTimes, hub.getIsMatchEasy()]).toEqual([
    left + given,
    isAccepted ? 1 : 0,
    isAccepted,
  ]);
});

test('a player who closes the page while lives are offered has declined them, and goes on in the next round', async () => {
  const { hub, panel, run, user } = await fightWorld({ ...losing, lives: 4, rounds: [won] });
  const left = 4 - hub.getRoundConfig(1).faildLose!;
  const asked = vi.spyOn(ViewMgr.Inst, 'showResurgenceWindow').mockImplementation(() => {});
  panel.fightingStart(null);
  for (let i = 0; i < 200 && asked.mock.calls.length === 0; i++) await run(0.5);
  const record = JSON.parse(JSON.stringify(user.getGameData()));
  hub.leaveBattle();
  hub.resetGameData(null, null, record);
  expect([hub.gettRoundsType(), hub.getLifeNum(), hub.getJBNum()]).toEqual([[won, lost], left, 10]);
  expect(hub.battle.getAlivePlants().map(({ name }) => name)).toEqual(['hg']);
});

test('a player who has paid for lives keeps them, even if they close the page at once', async () => {
  const { hub, panel, run, user } = await fightWorld({ ...losing, lives: 1, rounds: [won] });
  const asked = vi.spyOn(ViewMgr.Inst, 'showResurgenceWindow').mockImplementation((_kind, done) => {
    hub.subLifeNum(-5);
    done(true, 5);
  });
  panel.fightingStart(null);
  for (let i = 0; i < 200 && asked.mock.calls.length === 0; i++) await run(0.5);
  const record = JSON.parse(JSON.stringify(user.getGameData()));
  hub.leaveBattle();
  hub.resetGameData(null, null, record);
  expect([hub.getLifeNum(), hub.resurgence, hub.keptProgress()]).toEqual([5, 1, Progress.begun]);
});

test('a newcomer who closes the page before they are told of their new lives has them all the same', async () => {
  const { fightOut, hub, results, user } = await fightWorld({ ...losing, lives: 1, rounds: [won], runs: 2 });
  vi.spyOn(ViewMgr.Inst, 'showResurgenceWindow').mockImplementation(() => {});
  await fightOut();
  const record = JSON.parse(JSON.stringify(user.getGameData()));
  hub.leaveBattle();
  expect([results, hub.keptProgress()]).toEqual([[], Progress.begun]);
  hub.resetGameData(null, null, record);
  expect(hub.getLifeNum()).toBe(10);
});

test('the first lost hearts break while a lesson tells of them, and no more of them once it has closed', async () => {
  const { panel, results, run } = await fightWorld({ ...losing, guide: [GUIDETYPE.NEWUSER], rounds: [won, won, won] });
  plug({ guide: new Tutorial() });
  const lesson = vi.spyOn(ViewMgr.Inst, 'showGudieNew').mockReturnValue(true);
  panel.fightingStart(null);
  for (let i = 0; i < 500 && lesson.mock.calls.length === 0; i++) await run(0.1);
  const full = fullHearts(panel).length;
  expect([full, panel.lifeContent.active, results.length]).toEqual([9, true, 0]);
  lesson.mock.lastCall![5]!();
  expect([panel.lifeContent.active, results.length]).toEqual([false, 1]);
  // The next lost round shows the row again.
  panel.lifeContent.active = true;
  await run(2);
  expect(fullHearts(panel)).toHaveLength(full);
});

test('a fight also ends when its tutorial is missing', async () => {
  const { fightOut, results, user } = await fightWorld({ ...losing, guide: [], runs: 2 });
  user.setGuideTypeStep(GUIDETYPE.NEWUSER, 14);
  await fightOut();
  expect(results).toMatchObject([{ type: lost }]);
});

test.each(['drop', 'lose', 'garble', 'refuse', 'error', 'busy', 'delay'] as const)(
  'the server counts the round once when its first report meets "%s"',
  async (trouble) => {
    const { fightOut, hub, run, server } = await fightWorld();
    server.spoil(SETTLE, trouble);
    await fightOut();
    await run(15);
    const ids = new Set(server.to(SETTLE).map(({ body }) => body.requestId));
    expect([ids.size, hub.unreportedRounds]).toEqual([1, []]);
  },
);

test('a round that never reached the server is reported after the run is resumed', async () => {
  const { fightOut, hub, run, server, user } = await fightWorld();
  server.spoil(SETTLE, ...Array(3).fill('drop'));
  await fightOut();
  await run(30);
  expect(server.to(SETTLE)).toEqual([]);
  const record = JSON.parse(JSON.stringify(user.getGameData()));
  hub.leaveBattle();
  hub.resetGameData(null, null, record);
  expect([hub.getRound(), hub.getJBNum()]).toEqual([1, 10]);
  await run(2);
  expect(server.to(SETTLE)).toHaveLength(1);
  expect(server.to(SETTLE)[0]!.body).toMatchObject({ battleResult: 1, endless: false });
});

test('a victory that the server books after the player has left the run counts once, also when the run goes on', async () => {
  const { fightOut, hub, run, server, user } = await fightWorld();
  const victories = vi.fn();
  plug({ counters: { hear: (deed) => deed === 'victoryBooked' && victories() } });
  server.spoil(SETTLE, ...Array(3).fill('drop'));
  await fightOut();
  await run(30);
  hub.leaveBattle();
  gg.eventManager.emit('ServerIsBack');
  await run(2);
  hub.resetGameData(null, null, user.getGameData());
  await run(2);
  expect([victories.mock.calls.length, server.to(SETTLE).length]).toEqual([1, 1]);
});
