import { beforeEach, expect, test, vi } from 'vitest';
import { ActionPlant } from '#src/enums/ActionPlant';
import { RoundResult } from '#src/enums/RoundResult';
import { GAMEMODE } from '#src/enums/run';
import { TEAMTYPE } from '#src/enums/team';
import { robot_Config } from '#src/player/robots/robot_Config';
import { type RobotRow, serverTables } from '#src/tables/server/index';
import { runWorld } from './fixture';

const { won, lost } = RoundResult;
const MATCHING = 'match/getMatchingUserV2';

/** A robot for a round; its name tells which one was picked. */
const robot = (name: string, itemType: number, more: Partial<RobotRow> = {}): RobotRow =>
  ({
    name,
    itemType,
    match: 0,
    mode: 0,
    group: 0,
    icon: 1,
    team: `${ActionPlant.apple},2`,
    stars0: '3',
    ...more,
  }) as RobotRow;

interface Situation {
  runs?: number;
  results?: RoundResult[];
  robots?: readonly RobotRow[];
  isEasy?: boolean;
  trophies?: number;
}

async function meeting({ runs = 8, results = [], robots = [], isEasy = false, trophies = 120 }: Situation = {}) {
  const world = await runWorld({ save: { roundAllNum: runs }, cards: { [ActionPlant.nut]: 3 } });
  serverTables.RobotConfigData = robots;
  robot_Config.cfgMap = null;
  const grouped = robot_Config.initMap();
  await world.pass(300);
  await grouped;
  const { hub, user } = world;
  user.addCup(trophies);
  hub.resetGameData();
  hub.roundData = results;
  hub.setIsMatchEasy(isEasy);
  /** The opponent's name, and their row once it stands. */
  async function meet(ms = 100): Promise<[name: string | undefined, row: string]> {
    const done = vi.fn();
    hub.resetRightData(done);
    expect(done).not.toHaveBeenCalled();
    await world.pass(ms);
    world.play(0.1);
    expect(done).toHaveBeenCalledTimes(1);
    return [hub.getRightUserInfo().name, world.board(false)];
  }
  return { ...world, meet };
}

const rounds = (wins: number, others: number): RoundResult[] => [...Array(others).fill(lost), ...Array(wins).fill(won)];
const moods = (itemType: number, match = 0): RobotRow[] =>
  (['ordinary', 'hard', 'easy'] as const).map((name, mode) => robot(name, itemType, { mode, match }));

test.each<[string, Situation, string]>([
  ['the first rounds are easy', { results: [won], robots: moods(2) }, 'easy'],
  ['after two wins in a row comes a hard one', { results: [lost, won, won], robots: moods(4) }, 'hard'],
  ['after two defeats an easy one', { results: [won, lost, lost], robots: moods(4) }, 'easy'],
  ['the tenth win is hard', { results: [...rounds(9, 0), lost], robots: moods(11) }, 'hard'],
  ['unless the player was just revived', { results: [...rounds(9, 0), lost], robots: moods(11), isEasy: true }, 'easy'],
  ['newcomers have robots of their own', { runs: 3, results: [won, won], robots: moods(3, 4) }, 'hard'],
  ['a round without rows takes the last of an earlier one', { results: [won, won], robots: moods(1) }, 'easy'],
])('a robot in place of a real player: %s', async (_what, situation, name) => {
  const { server, meet } = await meeting(situation);
  server.answer(MATCHING, { userSectionData: [null, null] });
  expect((await meet())[0]).toBe(name);
});

test.each(['4', 4])('robots grow with the player’s units, also if the server writes their star as %j', async (star) => {
  const { server, meet, stand } = await meeting({
    robots: [robot('twin', 1, { mode: 2, stars2: star as string, power2: '5,6' })],
  });
  server.answer(MATCHING, { userSectionData: [] });
  const plain = (await meet())[1];
  stand(['nut', 'nut']);
  expect([plain, (await meet())[1]]).toEqual(['apple 3/3', 'apple 10/10']);
});

test('while the server is away, the player meets a robot', async () => {
  const { hub, meet } = await meeting({ robots: [robot('alone', 1, { mode: 2 })] });
  vi.spyOn(hub, 'checkIsLoginOut').mockImplementation((_proceed, later) => later?.());
  expect((await meet())[0]).toBe('alone');
});

test('the server may ask for a robot of a certain school in place of a real player', async () => {
  const robots = [robot('other', 1, { mode: 2 }), robot('fruits', 1, { group: TEAMTYPE.GUOXI })];
  const { server, meet } = await meeting({ robots });
  server.answer(MATCHING, { error: 7, groupId: TEAMTYPE.GUOXI } as never);
  expect((await meet())[0]).toBe('fruits');
});

test('robots are found though a server writes their numbers as texts', async () => {
  const inTexts = (school: TEAMTYPE) => ({ itemType: '1', match: '0', group: String(school) }) as never;
  const robots = [robot('other', 1, inTexts(TEAMTYPE.ALL)), robot('fruits', 1, inTexts(TEAMTYPE.GUOXI))];
  const { server, meet } = await meeting({ robots });
  server.answer(MATCHING, { error: 7, groupId: TEAMTYPE.GUOXI } as never);
  expect((await meet())[0]).toBe('fruits');
});

test('a real opponent’s row stands without gaps, and the run knows whose it is for its report to the server', async () => {
  const { server, meet, hub } = await meeting();
  const userSectionData = [
    null,
    { name: 'nut', unknown: 1 },
    { name: 'zombie' },
    null,
    { name: 'apple', eatNum: 1 },
  ] as const;
  server.answer(MATCHING, { userId: '10086rival', nick: '邻居', cupNum: 0, roundsIndex: 3, userSectionData });
  const [name, row] = await meet();
  expect([name, row.split(', ').length]).toEqual(['邻居', 2]);
  expect(hub.getMatchRighInfo()).toEqual({ roundsIndex: 3, userId: 'rival', userSectionData });
  const cupNum = hub.getRightPlayerData()?.userinfo.cupNum;
  expect(cupNum).toBeGreaterThanOrEqual(108);
  expect(cupNum).toBeLessThanOrEqual(132);
});

test('a player who was just given lives meets an easy robot instead of an equal player', async () => {
  const { server, meet } = await meeting({ results: [won, won, lost], robots: moods(4), isEasy: true });
  server.answer(MATCHING, { nick: '邻居', userSectionData: [{ name: 'nut' }] });
  expect((await meet())[0]).toBe('easy');
});

test('an opponent whose row can’t be built is replaced by a robot, also in a stored run', async () => {
  const { server, meet, hub } = await meeting({ robots: [robot('other', 1, { mode: 2 })] });
  const dataPlant = [{ name: 'nut', foodBuff: 5 }] as never;
  server.answer(MATCHING, { nick: '邻居', userSectionData: dataPlant });
  expect((await meet())[0]).toBe('other');
  hub.setRightPreGetInfo({ dataPlant, playInfo: { headIcon: '', name: '邻居' } });
  expect((await meet())[0]).toBe('other');
});

test('a player who leaves a round and comes back meets the same opponent, and in each run another one', async () => {
  const results = [lost, won, won];
  const robots = Array.from({ length: 60 }, (_, i) => robot(`${i}`, 4, { mode: i % 3, icon: 0 }));
  const { hub, meet, pass, server, user } = await meeting({ results, robots, isEasy: true });
  server.answer(MATCHING, { userSectionData: [] });
  const met: string[] = [];
  for (let run = 0; run < 3; run++) {
    hub.resetTempToCurrentRound();
    hub.keepRun();
    const tries = new Set<string>();
    for (let i = 0; i < 5; i++) {
      await meet();
      tries.add(JSON.stringify(hub.getRightUserInfo()));
      hub.resetGameData(null, null, user.getGameData());
    }
    expect(tries.size).toBe(1);
    met.push(...tries);
    await pass(1000);
    hub.resetGameData();
    hub.roundData = results;
  }
  expect(new Set(met).size).toBe(3);
  expect(Number(JSON.parse(met[0]!).name) % 3).toBe(2);
});

test('a player who starts the fight while the scout is still on the way meets the opponent that it finds', async () => {
  const { server, hub, meet } = await meeting({ robots: [robot('other', 1, { mode: 2 })] });
  server.spoil(MATCHING, 'drop');
  server.answer(MATCHING, { userSectionData: [{ name: 'nut' }], nick: '邻居' });
  const scouted = vi.fn();
  hub.getMatchPlayData(scouted);
  const [name] = await meet(7000);
  expect(scouted.mock.calls.map(([, info]) => info.name)).toEqual([name]);
});

test('a search that is answered after the run was left changes nothing', async () => {
  const { server, hub, pass, play, board } = await meeting();
  server.spoil(MATCHING, 'delay');
  server.answer(MATCHING, { userSectionData: [{ name: 'nut' }], nick: '邻居' });
  const done = vi.fn();
  hub.resetRightData(done);
  hub.resetGameData();
  await pass(7000);
  play(0.1);
  expect([done.mock.calls.length, board(false)]).toEqual([0, '']);
});

test('without any robot there is still somebody to fight', async () => {
  const { meet, server } = await meeting();
  server.spoil(MATCHING, 'drop');
  expect((await meet(6000))[1].match(/shirenhua/g)).toHaveLength(5);
});

test.each<[GAMEMODE, string]>([
  [GAMEMODE.worldBoss, 'boss_Nien'],
  [GAMEMODE.chanllenge, 'yangcongboss'],
])('a boss stands in the middle (mode %s)', async (mode, name) => {
  const { hub, play, board } = await runWorld({ mode });
  hub.resetGameData();
  const done = vi.fn();
  hub.resetRightData(done);
  play(0.1);
  expect(done).toHaveBeenCalledTimes(1);
  expect(board(false)).toMatch(new RegExp(`^-, -, ${name} `));
});

test('an endless opponent comes though the server knows of no bonuses', async () => {
  const { hub, play, board } = await runWorld({ mode: GAMEMODE.forever });
  hub.resetGameData();
  const rival = { roundsIndex: 1, userId: '', avatar: '', nick: '', userSectionData: [{ name: 'nut' }] } as const;
  hub.setPveEndlessRobotList([{ ...rival, otherData: null as never }]);
  hub.resetRightData(() => {});
  play(0.1);
  expect(board(false)).toMatch(/^nut /);
});

beforeEach(() => () => {
  robot_Config.cfgMap = null;
});
