import { expect, test, vi } from 'vitest';
import { GAMEMODE } from '#src/enums/run';
import { TeamEditorMgr } from '#src/features/collection/teams/TeamEditorMgr';
import { gg } from '#src/framework/gg';
import { forgetSingles } from '#src/framework/single';
import { NetMgr } from '#src/network/socket/NetMgr';
import { vq_common } from '#src/platform/vq_common';
import type { PlantRecord } from '#src/player/record/ServerRecord';
import { Card_Level_Config } from '#src/tables/configs';
import type { CardLevelRow } from '#src/tables/rows/index';
import { panelWorld } from '#tests/kit/panelWorld';

const FRUIT = 1;
const FLOWER = 2;

/** Plants by id: tier, school, quality. */
const plants: Record<number, [number, number, number]> = {
  1: [1, FRUIT, 1],
  2: [1, FRUIT, 3],
  3: [1, FLOWER, 2],
  4: [1, FLOWER, 3],
  5: [2, FLOWER, 1],
  6: [2, FRUIT, 3],
  // not in the team
  11: [1, FRUIT, 1],
  12: [1, FRUIT, 2],
  13: [1, FRUIT, 3],
  14: [2, FRUIT, 2],
  15: [3, FRUIT, 3],
  16: [1, FLOWER, 3],
  17: [1, FRUIT, 2],
};

async function editor({ isPlaying = false, diamonds = 0 } = {}) {
  const team = { team1Data: [1, 2, 3, 4, 5, 6], team4Data: [1], teamNameArray: ['老队'] };
  const world = await panelWorld({ save: { teamEditor: team }, server: { diamonds } });
  const rows = Object.entries(plants).map(([id, [rank, cardType, quality]]) => ({
    cardID: Number(id),
    rank,
    cardType,
    quality,
  }));
  Card_Level_Config.InitDataWith(rows as CardLevelRow[]);
  vi.spyOn(gg.userMgr, 'isOpenTeam').mockReturnValue(true);
  vi.spyOn(gg.gameMgr, 'modeCanChangeTeam').mockReturnValue(isPlaying);
  return { ...world, mgr: TeamEditorMgr.Inst, asked: world.catchOpenings() };
}

test.each<[string, fresh: number[], pairs: [number, number][]]>([
  [
    'an ordinary one takes the weakest place of another school, but never that of a super rare one',
    [11, 11],
    [[11, 3]],
  ],
  ['two never take the same place', [12, 11], [[12, 3]]],
  [
    'a better one takes a weaker place of its own school when no other is left',
    [13, 12, 15, 14, 17],
    [
      [13, 3],
      [12, 4],
      [14, 5],
      [17, 1],
    ],
  ],
  ['one of another school isn’t offered', [16], []],
])('new plants for the team: %s', async (_what, fresh, pairs) => {
  const { mgr, asked } = await editor();
  const own = vi.spyOn(gg.userMgr, 'getOwnPlant').mockReturnValue(null);
  for (const id of fresh) mgr.addNewPlantReplaceTip(id);
  // Somebody else plays on the device first.
  expect(mgr.openTeamEditReplaceTip()).toBe(false);
  own.mockReturnValue({ level: 1 } as PlantRecord);
  expect(mgr.openTeamEditReplaceTip()).toBe(pairs.length > 0);
  expect(asked.map(({ data }) => (data as { replacePlantId: unknown }).replacePlantId)).toEqual(
    pairs.length ? [pairs] : [],
  );
  expect(mgr.openTeamEditReplaceTip()).toBe(false);
});

test('new plants take the places of old ones in a team, but not while the team is in a run', async () => {
  const offer = { replacePlantId: [[11, 3]] as [number, number][], cardType: FRUIT };
  const fighting = await editor({ isPlaying: true });
  expect([fighting.mgr.replacePlants(offer), fighting.user.team1Data]).toEqual([false, [1, 2, 3, 4, 5, 6]]);
  const { mgr, user } = await editor();
  expect([mgr.replacePlants(offer), user.team1Data]).toEqual([true, [1, 2, 11, 4, 5, 6]]);
});

test('a team is used while one of its modes has a run', async () => {
  const { mgr, user } = await editor();
  vi.spyOn(gg.gameMgr, 'modeCanChangeTeam').mockImplementation((mode) => mode === GAMEMODE.tower);
  user.setCurrTeamIndex(GAMEMODE.tower, 2);
  user.setCurrTeamIndex(GAMEMODE.pvp, 2);
  expect([1, 2, 3].map((team) => mgr.isTeamUsed(team))).toEqual([false, true, false]);
});

test.each([
  ['paid', 3000, { error: 0 }, false, 2000, []],
  ['refused', 1000, { error: 1, msg: '数量不足' }, true, 1000, ['数量不足']],
  ['too dear', 999, { error: 0 }, true, 999, ['钻石不足']],
])('a locked team opens when it is paid: %s', async (_what, diamonds, reply, isLocked, left, told) => {
  const { mgr, user, server, run, toasts } = await editor({ diamonds });
  server.answer('itemSpend/spendItemV1', reply);
  const opened = mgr.unlockTeam(5);
  // tapped twice
  mgr.unlockTeam(5);
  await run(0.2);
  expect([await opened, user.team5isLock, user.serverData.diamonds, toasts]).toEqual([!isLocked, isLocked, left, told]);
});

test('a team whose payment was on its way when the game was closed opens at the next visit, for one price', async () => {
  const { clock, mgr, user, server, run } = await editor({ diamonds: 3000 });
  const paid = { error: 0, bookedAt: vq_common.servertime.now };
  server.answer('itemSpend/spendItemV1', paid);
  server.spoil('itemSpend/spendItemV1', 'lose');
  void mgr.unlockTeam(5);
  await run(1);
  forgetSingles();
  vq_common.servertime.setServertime(clock.now());
  user.initServerData({ diamonds: 2000 });
  void TeamEditorMgr.Inst.openPaidTeams();
  await run(0.2);
  expect([user.team5isLock, user.serverData.diamonds]).toEqual([false, 2000]);
  expect(new Set(server.to('itemSpend/spendItemV1').map(({ body }) => body.requestId)).size).toBe(1);
  void TeamEditorMgr.Inst.openPaidTeams();
  expect(server.to('itemSpend/spendItemV1')).toHaveLength(2);
});

test('a team that was paid for, but not stored before the game closed, opens at the next visit for free', async () => {
  const { clock, mgr, user, server, run } = await editor({ diamonds: 3000 });
  server.answer('itemSpend/spendItemV1', { error: 0, bookedAt: vq_common.servertime.now });
  await Promise.all([mgr.unlockTeam(5), run(0.2)]);
  forgetSingles();
  vq_common.servertime.setServertime(clock.now());
  user.initServerData({ diamonds: 2000 });
  user.team5isLock = true;
  await Promise.all([TeamEditorMgr.Inst.openPaidTeams(), run(0.2)]);
  expect([user.team5isLock, user.serverData.diamonds]).toEqual([false, 2000]);
  expect(new Set(server.to('itemSpend/spendItemV1').map(({ body }) => body.requestId)).size).toBe(1);
});

test('a team gets the name that the server returns, and without an answer keeps the old one', async () => {
  const { mgr, user, events, run } = await editor();
  const send = vi.spyOn(NetMgr.instance, 'send').mockReturnValue(true);
  const answer = (texts: string[], errorCode = 0) =>
    gg.eventManager.emit('ProtoChatReqCheckTextS2C', { errorCode, obj: { texts } } as never);
  const rename = async (typed: string, act: () => void): Promise<string | undefined> => {
    const done = mgr.renameTeam(1, typed);
    act();
    await run(6);
    await done;
    return user.getTeamName(1);
  };
  expect(await rename('坏话队', () => answer(['**队']))).toBe('**队');
  expect(await rename('坏话', () => answer(['']))).toBe('**队');
  expect(await rename('新队', () => answer(['新队'], 7))).toBe('**队');
  expect(await rename('新队', () => answer(['1', '2', '3', '4', '5', '6']))).toBe('**队');
  send.mockReturnValue(false);
  expect(await rename('新队', () => {})).toBe('**队');
  expect(events.filter((event) => event === 'onTeamChange')).toHaveLength(5);
});
