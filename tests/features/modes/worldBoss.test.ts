import { expect, onTestFinished, test, vi } from 'vitest';
import { worldBossSheet } from '#content/battle/bosses/world';
import { Label, RichText, services, wait } from '#engine';
import { comingWindow } from '#localserver/worldBoss/windows';
import type { GamePlayCom } from '#src/battle/run/shownBattle';
import { ActionPlant } from '#src/enums/ActionPlant';
import { GlobalSetting } from '#src/enums/GlobalSetting';
import { GUIDETYPE } from '#src/enums/GUIDETYPE';
import { RoundResult } from '#src/enums/RoundResult';
import { GAMEMODE } from '#src/enums/run';
import type { GameFighting_worldBoss } from '#src/features/modes/worldBoss/round/GameFighting_worldBoss';
import { getSkillDes } from '#src/features/modes/worldBoss/skills/skillText';
import { WorldBossMgr } from '#src/features/modes/worldBoss/WorldBossMgr';
import { HOUR, setServerZone } from '#src/framework/data/TimeUtils';
import { findCanvas } from '#src/framework/feedback/canvas';
import { gg } from '#src/framework/gg';
import { ReportDef } from '#src/framework/logger/ReportDef';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { vq_common } from '#src/platform/vq_common';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import type { BossSkillRow } from '#src/tables/rows/index';
import { serverTables } from '#src/tables/server/index';
import { nomalTipWIndow } from '#src/ui/popups/nomalTipWIndow/nomalTipWIndow';
import { plug } from '#src/upper/index';
import { panelWorld } from '#tests/kit/panelWorld';
import { servedWorld } from '#tests/kit/servedWorld';
import { regular } from '#tools/regular';

/** A world boss whose event began `begun` hours ago and lasts two, with the server's replies about it. */
async function boss({
  begun = 1,
  health = 900,
  ...save
}: {
  begun?: number;
  health?: number;
  [field: string]: unknown;
} = {}) {
  const world = await panelWorld({ save });
  const start = services.wall.now() - begun * HOUR;
  const home = { activityStartTime: start, activityEndTime: start + 2 * HOUR, worldBossTotalHp: 1000 };
  const tellHealth = (worldBossHp: number): void =>
    world.server.answer('worldBoss/homePageV1', { error: 0, ...home, worldBossHp, userTotalDamage: 7 });
  tellHealth(health);
  world.server.answer('worldBoss/getWorldBossRankV1', {
    error: 0,
    worldBossRankInfo: [],
    userRankInfo: { score: 7, ranking: 3 },
  });
  const mgr = WorldBossMgr.Inst;
  return { ...world, mgr, start, end: start + 2 * HOUR, tellHealth };
}

test.each([
  ['open', 1, true, 900],
  ['not open at its very first moment', 0, false, 1000],
  ['over at its very last', 2, false, 1000],
])('a window is %s', async (_what, begun, isOpen, health) => {
  const { mgr, run } = await boss({ begun });
  const asked = mgr.initData();
  await run(0.05);
  expect(await asked).toBe(isOpen);
  expect(mgr.worldBossInfo.bossHP).toBe(health);
});

test('the page knows the boss of each window that the server opens', async () => {
  const { mgr } = await boss();
  let now = new Date(2026, 4, 20).getTime();
  const windows = worldBossSheet.map(() => {
    const window = comingWindow(now);
    now = window.end;
    return window;
  });
  const found = (): number[] => windows.map(({ begin, end }) => mgr.getBossByActiveTime(begin, end));
  const bosses = worldBossSheet.map(({ cardid }) => cardid);
  expect(found()).toEqual(bosses);
  const offset = new Date(now).getTimezoneOffset();
  vi.stubEnv('TZ', 'Asia/Shanghai');
  setServerZone(offset, now);
  onTestFinished(() => setServerZone(new Date(0).getTimezoneOffset(), 0));
  expect(found()).toEqual(bosses);
});

test.each([
  ['of the last window count no more', -1, 0, false],
  ['of this window stay', 0.5, 2, true],
])('challenges %s', async (_what, hour, times, hasRun) => {
  const { mgr, start } = await boss({ worldBoss_ChallengeTimes: 2, gameDataWorldBoss: { lifeNum: 3 } });
  gg.userMgr.data.worldBoss_ChallengeLastTime = start + hour * HOUR;
  await mgr.initData();
  expect([gg.userMgr.worldBossChallengeTimes, mgr.hasRun]).toEqual([times, hasRun]);
});

test('only harm that is done while the boss’s window is open is reported, but all of it is shown', async () => {
  const { mgr, run, end, clock } = await boss();
  void mgr.initData();
  await run(0.1);
  gg.gameMgr.setGameMode(GAMEMODE.worldBoss);
  const enemy = { isLeft: false, isBoss: true };
  mgr.checkSendHarmToServer(-30, enemy);
  for (const [change, unit] of [
    [20, enemy],
    [-5, { isLeft: true, isBoss: true }],
    [-5, { isLeft: false, isBoss: false }],
  ] as const)
    mgr.checkSendHarmToServer(change, unit);
  expect([mgr.roundHarm, mgr.worldBossInfo.bossHP, mgr.worldBossInfo.myHarm]).toEqual([30, 870, 37]);
  clock.advance(end - services.wall.now());
  mgr.checkSendHarmToServer(-30, enemy);
  expect([mgr.roundHarm, mgr.worldBossInfo.bossHP, mgr.worldBossInfo.myHarm]).toEqual([30, 870, 67]);
});

test('a fight that the player leaves does the boss no harm', async () => {
  const { mgr } = await boss();
  await mgr.initData();
  gg.gameMgr.setGameMode(GAMEMODE.worldBoss);
  mgr.checkSendHarmToServer(-30, { isLeft: false, isBoss: true });
  mgr.takeBackHarm();
  expect([mgr.worldBossInfo.bossHP, mgr.worldBossInfo.myHarm, mgr.roundHarm]).toEqual([900, 7, 0]);
});

test('the player’s harm doesn’t shrink while the server hasn’t heard of a fight', async () => {
  const { mgr, open, run, server } = await boss();
  await mgr.initData();
  gg.gameMgr.setGameMode(GAMEMODE.worldBoss);
  server.spoil('worldBoss/syncRecordV1', 'lose');
  mgr.checkSendHarmToServer(-30, { isLeft: false, isBoss: true });
  mgr.requestSyncHarm();
  for (const ask of [() => mgr.follow(), () => mgr.initData()]) {
    void ask();
    await run(4);
    expect(mgr.worldBossInfo.myHarm).toBe(37);
  }
  const result = await open(PanelConfigs.worldBossGameOver);
  await run(4);
  expect(result.descendant('_harm')!.needComponent(Label).text).toBe('37');
});

test('a new window begins without the harm of the last one', async () => {
  const { clock, end, mgr, server, start } = await boss({ begun: -1 });
  await mgr.initData();
  clock.advance(2 * HOUR);
  const home = { activityStartTime: start, activityEndTime: end, worldBossHp: 900, worldBossTotalHp: 1000 };
  server.answer('worldBoss/homePageV1', { error: 0, ...home, userTotalDamage: 0 });
  await mgr.initData();
  expect([mgr.isPlaying, mgr.worldBossInfo.myHarm]).toEqual([true, 0]);
});

test('the harm of a fight is reported until the server has answered, also after a restart', async () => {
  const { clock, end, mgr, run, server } = await boss();
  const told = () => server.to('worldBoss/syncRecordV1').map(({ body }) => [body.attacksNum, body.requestId]);
  await mgr.initData();
  server.spoil('worldBoss/syncRecordV1', 'lose');
  mgr.roundHarm = 30;
  mgr.requestSyncHarm();
  await run(0.5);
  const [first] = told();
  expect(first).toEqual([30, expect.any(String)]);
  // The game is started again, twice.
  for (const _ of [1, 2]) {
    void new WorldBossMgr().initData();
    await run(0.5);
  }
  expect(told()).toEqual([first, first]);

  server.spoil('worldBoss/syncRecordV1', 'lose');
  mgr.roundHarm = 20;
  mgr.requestSyncHarm();
  await run(0.5);
  const count = told().length;
  clock.advance(end - services.wall.now());
  clock.advance(HOUR);
  void new WorldBossMgr().initData();
  expect(told()).toHaveLength(count);
});

test('a challenge counts once its battle has loaded, and its video stays valid until then, also after a restart', async () => {
  const { mgr } = await boss();
  const report = vi.spyOn(mgr, 'report');
  vi.spyOn(ViewMgr.Inst, 'goGame').mockImplementation(() => {});
  const video = vi.spyOn(vq_common.platform, 'showRewardedVideoAd').mockImplementation(({ reward }) => reward?.());
  const state = () => [gg.userMgr.worldBossChallengeTimes, mgr.needsVideo, video.mock.calls.length];
  await mgr.challenge(() => {});
  expect(state()).toEqual([0, false, 0]);
  mgr.countChallenge();
  mgr.countChallenge();
  expect(state()).toEqual([1, true, 0]);
  // The first battle can't be loaded.
  await mgr.challenge(() => {});
  await mgr.challenge(() => {});
  expect(state()).toEqual([1, false, 1]);
  expect(new WorldBossMgr().needsVideo).toBe(false);
  mgr.countChallenge();
  expect(state()).toEqual([2, true, 1]);
  const started = [1, 2].map((times) => [
    ReportDef.P24003,
    expect.stringMatching(`_${times}_500\\+_\\d+_${times - 1}$`),
  ]);
  expect(report.mock.calls).toEqual(started);
});

test('sharing the game in place of a missing video opens the challenge, or the next one for a player in another run', async () => {
  const { mgr, run } = await boss();
  const enter = vi.spyOn(ViewMgr.Inst, 'goGame').mockReturnValue();
  const video = vi.spyOn(vq_common.platform, 'showRewardedVideoAd').mockImplementation(({ error }) => error?.());
  const place = vi.spyOn(gg.gameMgr, 'getGamePlayCom').mockReturnValue(null);
  for (const isElsewhere of [false, true]) {
    gg.userMgr.setWorldBossChallengeTimes(isElsewhere ? 2 : 1, services.wall.now());
    await mgr.challenge(() => {});
    if (isElsewhere) place.mockReturnValue({ isValid: true } as GamePlayCom);
    video.mock.lastCall![0].reward!();
    await run(0.1);
    expect([enter.mock.calls.length, mgr.needsVideo]).toEqual([1, false]);
  }
});

test.each([
  ['the window has ended', { activityEndTime: 0 }, '活动未开启'],
  ['the boss has fallen', { worldBossHp: 0 }, 'Boss已被击败'],
])('nobody watches a video for another challenge when %s meanwhile', async (_what, news, told) => {
  const { end, open, run, server, start, tap, toasts } = await boss();
  gg.userMgr.setWorldBossChallengeTimes(1, services.wall.now());
  const video = vi.spyOn(vq_common.platform, 'showRewardedVideoAd').mockImplementation(() => {});
  const page = await open(PanelConfigs.worldBossGameOver);
  await run(1);
  const more = page.descendant('_btContinue')!;
  expect(more.active).toBe(true);
  const home = { activityStartTime: start, activityEndTime: end, worldBossHp: 900, worldBossTotalHp: 1000 };
  server.answer('worldBoss/homePageV1', { error: 0, userTotalDamage: 7, ...home, ...news });
  tap(more);
  await run(1);
  expect([video.mock.calls.length, toasts.at(-1), more.active]).toEqual([0, told, false]);
});

test('the result shows the row with its gaps, and nobody on the podium before the ranking is known', async () => {
  const { open, run, server } = await boss();
  server.spoil('worldBoss/getWorldBossRankV1', 'refuse');
  gg.gameMgr.setGameMode(GAMEMODE.worldBoss);
  gg.gameMgr.battle.setRow([{ name: 'nut' }, null, { name: 'nut' }], true);
  const page = await open(PanelConfigs.worldBossGameOver);
  await run(0.5);
  const seen = (name: string) => page.descendant(name)!.activeInTree;
  expect(['plant0', 'plant1', 'plant2', '_winner1'].map(seen)).toEqual([true, false, true, false]);
});

test('the player can’t leave for the lobby while another challenge is requested, whose video would follow', async () => {
  const { mgr, open, run, tap } = await boss();
  const page = await open(PanelConfigs.worldBossGameOver);
  await run(1);
  const challenge = vi.spyOn(mgr, 'challenge').mockResolvedValue();
  let answer = (_isOpen: boolean): void => {};
  vi.spyOn(mgr, 'initData').mockReturnValue(new Promise((resolve) => (answer = resolve)));
  tap(page.descendant('_btContinue')!);
  await vi.dynamicImportSettled();
  await run(0.1);
  const blocker = findCanvas()!.need('_bkNode_block');
  const wasBlocked = blocker.active;
  answer(true);
  await run(0.1);
  expect([wasBlocked, blocker.active, challenge.mock.calls.length]).toEqual([true, false, 1]);
});

test('the end of a boss’s window is handled once, also without an answer from the server', async () => {
  const { clock, end, mgr, open, run, server } = await boss();
  await open(PanelConfigs.worldBoss);
  await run(0.5);
  const opened = vi.spyOn(ViewMgr.Inst, 'showResViewWindow').mockImplementation(() => {});
  server.answer('worldBoss/homePageV1', { error: 500 });
  clock.advance(end - services.wall.now());
  await run(12);
  expect(mgr.isPlaying).toBe(true);
  expect(opened.mock.calls.filter(([panel]) => panel === PanelConfigs.worldBossGameOver)).toHaveLength(1);
});

test('a player who has waited for the boss’s window sees no place of the last one', async () => {
  const { clock, open, run, server, start } = await boss({ begun: -1 });
  const page = await open(PanelConfigs.worldBoss);
  await run(1);
  clock.advance(start - services.wall.now());
  server.answer('worldBoss/getWorldBossRankV1', { error: 0, worldBossRankInfo: [], userRankInfo: { score: 0 } });
  await run(3);
  const place = page.descendant('_place')!;
  expect((place.child('label') ?? place).needComponent(Label).text).toBe('500+');
});

test.each([
  ['open', 1],
  ['still closed', -1],
])('a page that has slept until another boss’s turn tells of that boss while its window is %s', async (_is, hours) => {
  const { clock, open, run, tap } = await servedWorld({ save: regular });
  const [first, next] = worldBossSheet.map(({ Bosstime, SkillName1 }) => {
    const [hour, minute] = Bosstime.split(':').map((part) => Number.parseInt(part, 10));
    return { begin: new Date(services.wall.now()).setHours(hour!, minute, 0, 0), skill: SkillName1 };
  });
  const sleepUntil = (time: number): void => clock.sleep(time - services.wall.now());
  sleepUntil(first!.begin + hours * HOUR);
  const page = await open(PanelConfigs.worldBoss);
  await run(1);
  sleepUntil(next!.begin + hours * HOUR);
  await run(4);
  tap(page.descendant('_btSkill#1')!);
  expect(page.descendant('_told')!.need('name').needComponent(Label).text).toBe(next!.skill);
});

test('a double tap on a skill of the boss tells it, and a tap beside closes what was told', async () => {
  const { open, run, tap } = await boss();
  const page = await open(PanelConfigs.worldBoss);
  await run(1);
  const told = page.descendant('_told')!;
  for (const [spot, isTold] of [
    ['_btSkill#1', true],
    ['_btSkill#1', true],
    ['_btRank', false],
  ] as const) {
    tap(page.descendant(spot)!);
    await run(0.1);
    expect(told.active).toBe(isTold);
  }
});

test('a boss’s skill is described with its own numbers', () => {
  const row = {
    bossid: ActionPlant.boss_Nien,
    skillinfo: '增加n点|投掷n个，每个n点',
    skillv1: '6,5|20',
  } as BossSkillRow;
  expect([0, 1, 2].map((skill) => getSkillDes(row, skill).replace(/<[^>]*>/g, ''))).toEqual([
    '增加6点',
    '投掷5个，每个20点',
    '',
  ]);
});

test('the invitation to the boss closes when the boss’s page opens', async () => {
  const { isOpen, mgr, open, run, tap } = await boss({ worldBoss_tips: 1, userMaxCupNum: 500 });
  plug({ worldBoss: mgr });
  vi.spyOn(gg.gameMgr, 'checkProUnlock').mockReturnValue({ unLock: true } as never);
  await gg.panelRouter.loadAsync(PanelConfigs.worldBoss);
  const letter = await open(PanelConfigs.WorldBossInvite);
  tap(letter.descendant('_btGo')!);
  await run(0.1);
  // The curtain comes as a module.
  await vi.dynamicImportSettled();
  await run(2);
  expect([PanelConfigs.worldBoss, PanelConfigs.WorldBossInvite].map(isOpen)).toEqual([true, false]);
});

test.each([
  ['once the boss stands behind it', true, [false, true]],
  ['after a while without an answer', false, [false]],
])('the curtain before the boss’s page opens %s', async (_what, isAnswered, soon) => {
  const { isOpen, mgr, run, server } = await boss({ worldBoss_tips: 1 });
  await gg.panelRouter.loadAsync(PanelConfigs.worldBoss);
  if (!isAnswered) server.spoil('worldBoss/homePageV1', 'drop', 'drop');
  const curtain: boolean[] = [];
  const showCommonAni = (reveals: boolean, done?: () => void): void => {
    curtain.push(reveals);
    done?.();
  };
  Object.assign(gg.tzUtils, { showCommonAni });
  mgr.openPage(() => {});
  await run(0.5);
  await vi.dynamicImportSettled();
  await run(0.5);
  expect([isOpen(PanelConfigs.worldBoss), curtain]).toEqual([true, soon]);
  await run(3);
  expect(curtain).toEqual([false, true]);
});

test('a round that the boss survives ends as a defeat', async () => {
  const { mgr, open, run } = await boss();
  await mgr.initData();
  gg.gameMgr.setGameMode(GAMEMODE.worldBoss);
  await open(PanelConfigs.GameView_worldBoss);
  // The fight comes with it, as a module.
  await vi.dynamicImportSettled();
  await run(0.2);
  const fight = gg.gameMgr.getGameFightCom() as GameFighting_worldBoss;
  fight.node.active = true;
  fight.clearTempData(RoundResult.lost);
  await run(0.5);
  expect(fight.result_ske.node.active).toBe(true);
});

test('the plate of the boss follows its health down to 0', async () => {
  const { mgr, open, run } = await boss();
  plug({ worldBoss: mgr });
  await mgr.initData();
  gg.gameMgr.setGameMode(GAMEMODE.worldBoss);
  await open(PanelConfigs.GameView_worldBoss);
  // The fight comes with it, as a module.
  await vi.dynamicImportSettled();
  await run(0.2);
  const fight = gg.gameMgr.getGameFightCom() as GameFighting_worldBoss;
  fight.node.active = true;
  const [unit] = gg.gameMgr.battle.setRow([{ name: 'boss_Nien', baseData: { hp: 900, att: 5 } }], false);
  const seen: string[] = [];
  for (const harm of [100, 800]) {
    unit!.addTempData(-harm, 0);
    await run(0.1);
    seen.push(fight.node.need('boss/hp/label').needComponent(Label).text);
  }
  expect(seen).toEqual(['800', '0']);
});

test.each([
  ['goes on after a lost round', RoundResult.lost, 3, false],
  ['ends with the last life, also in a draw', RoundResult.drawn, 0, true],
  ['ends when the boss has fallen', RoundResult.won, 3, true],
])('a challenge %s', async (_what, type, lives, isOver) => {
  const { mgr, open, run } = await boss();
  await mgr.initData();
  gg.gameMgr.setGameMode(GAMEMODE.worldBoss);
  await open(PanelConfigs.GameView_worldBoss);
  const { gameMgr } = gg;
  gameMgr.setJBNum(25);
  expect(gameMgr.getJBNum()).toBe(20);
  const opened = vi.spyOn(ViewMgr.Inst, 'showResViewWindow').mockImplementation(() => {});
  gameMgr.subLifeNum(gameMgr.getLifeNum() - lives);
  gg.eventManager.emit('FightOver', { type, failLose: 1 });
  await run(6);
  expect(opened.mock.calls.some(([panel]) => panel === PanelConfigs.worldBossGameOver)).toBe(isOver);
});

test.each([
  ['a lost round', RoundResult.lost, 6, false, [7, 6]],
  ['a draw that leaves few', RoundResult.drawn, 3, false, [3]],
  ['any other draw', RoundResult.drawn, 4, false, []],
  ['a revival', RoundResult.lost, 3, true, [0, 1, 2, 3]],
])(
  'back in the shop of a world boss, the player sees the hearts after %s',
  async (_what, type, lives, isRevived, seen) => {
    const { mgr, open, run } = await boss();
    await mgr.initData();
    gg.gameMgr.setGameMode(GAMEMODE.worldBoss);
    const panel = await open(PanelConfigs.GameView_worldBoss);
    gg.gameMgr.subLifeNum(gg.gameMgr.getLifeNum() - lives);
    gg.gameMgr.isResurgence = isRevived;
    gg.eventManager.emit('FightOver', { type, failLose: 1 });
    Object.assign(gg.tzUtils, { showCommonAni1: (_isOpen: boolean, done?: () => void) => done?.() });
    const row = panel.descendant('lifeRow')!;
    const counts = new Set<number>();
    for (let i = 0; i < 80; i++) {
      await run(0.1);
      const full = row.need('hearts').children.filter((cell) => cell.need('yz0').active);
      if (row.active) counts.add(full.length);
    }
    expect([[...counts], row.active, panel.descendant('buySke')!.activeInTree]).toEqual([seen, false, false]);
  },
);

test.each([
  ['is offered more', { isLate: false, health: 900 }, 1],
  ['is offered none when the boss’s window has ended meanwhile, and sees the result', { isLate: true, health: 900 }, 0],
  ['is offered none when others have beaten the boss meanwhile, and sees the result', { isLate: false, health: 0 }, 0],
])('a player who loses the last life %s', async (_what, { health, isLate }, offers) => {
  const { clock, end, isOpen, mgr, open, run, tellHealth } = await boss({ roundAllNum: 9 });
  await mgr.initData();
  gg.gameMgr.setGameMode(GAMEMODE.worldBoss);
  await gg.panelRouter.loadAsync(PanelConfigs.worldBossGameOver);
  await open(PanelConfigs.GameView_worldBoss);
  // The fight comes with it, as a module.
  await vi.dynamicImportSettled();
  await run(0.2);
  const offered = vi.spyOn(ViewMgr.Inst, 'showResurgenceWindow').mockImplementation(() => {});
  const fight = gg.gameMgr.getGameFightCom() as GameFighting_worldBoss;
  fight.node.active = true;
  gg.gameMgr.subLifeNum(gg.gameMgr.getLifeNum() - 1);
  if (isLate) clock.advance(end - services.wall.now());
  tellHealth(health);
  // The server takes its time.
  const follow = mgr.follow.bind(mgr);
  vi.spyOn(mgr, 'follow').mockImplementation(() => wait(2000).then(follow));
  fight.clearTempData(RoundResult.lost);
  await run(8);
  expect([offered.mock.calls.length, isOpen(PanelConfigs.worldBossGameOver)]).toEqual([offers, offers === 0]);
});

test('a player who ends a preparation with sunshine left reads how much of it the next round keeps', async () => {
  const { mgr, open, panelOf, run, tap } = await boss({ roundAllNum: 9, guide: [GUIDETYPE.NEWUSER] });
  await mgr.initData();
  const { gameMgr, panelRouter } = gg;
  gameMgr.setGameMode(GAMEMODE.worldBoss);
  await panelRouter.loadAsync(PanelConfigs.enoughView);
  const node = await open(PanelConfigs.GameView_worldBoss);
  gameMgr.battle.setRow(Array(5).fill({ name: 'nut' }), true);
  gameMgr.setJBNum(18);
  tap(node.descendant('startBtn')!);
  await run(1);
  const offer = panelOf(PanelConfigs.enoughView).descendant('_text')!.needComponent(RichText).text;
  gameMgr.endRound(RoundResult.lost);
  expect([offer.match(/\+\d+/)?.[0], gameMgr.getJBNum()]).toEqual(['+10', 20]);
});

test('in the last round that a player can have, nobody offers to keep sunshine for another one', async () => {
  const { isOpen, mgr, open, run, tap } = await boss({ roundAllNum: 9, guide: [GUIDETYPE.NEWUSER] });
  await mgr.initData();
  const { gameMgr, panelRouter } = gg;
  gameMgr.setGameMode(GAMEMODE.worldBoss);
  await panelRouter.loadAsync(PanelConfigs.enoughView);
  const node = await open(PanelConfigs.GameView_worldBoss);
  // The fight comes with it, as a module.
  await vi.dynamicImportSettled();
  gameMgr.battle.setRow(Array(5).fill({ name: 'nut' }), true);
  gameMgr.setJBNum(18);
  gameMgr.subLifeNum(gameMgr.getLifeNum() - 1);
  gameMgr.resurgence = 1;
  tap(node.descendant('startBtn')!);
  await run(1);
  expect([isOpen(PanelConfigs.enoughView), gameMgr.getJBNum()]).toEqual([false, 0]);
});

test('operators hear whether a newcomer who is asked about the sunshine that is left goes on', async () => {
  const { mgr, open, panelOf, run, tap } = await boss({ roundAllNum: 2, guide: [GUIDETYPE.NEWUSER] });
  await mgr.initData();
  gg.gameMgr.setGameMode(GAMEMODE.worldBoss);
  await gg.panelRouter.loadAsync(PanelConfigs.nomalTipWIndow);
  const node = await open(PanelConfigs.GameView_worldBoss);
  gg.gameMgr.battle.setRow(Array(5).fill({ name: 'nut' }), true);
  const reports = vi.spyOn(vq_common.mpsdk, 'reportEvent');
  for (const answer of ['rightButton', 'leftButton'] as const) {
    tap(node.descendant('startBtn')!);
    await run(1);
    tap(panelOf(PanelConfigs.nomalTipWIndow).getComponent(nomalTipWIndow)![answer]);
    await run(1);
  }
  const { P24206, P24207, P24208 } = ReportDef;
  const ids = reports.mock.calls.map(([id]) => id as number);
  expect(ids.filter((id) => id >= P24206 && id <= P24208)).toEqual([P24206, P24207, P24206, P24208]);
});

test('where the boss’s fall brings nothing for everybody, the list of rewards has no empty one', async () => {
  const { open, run } = await boss();
  const { allConfigData } = serverTables;
  const globalConfig = allConfigData.globalConfig.map((row) =>
    row.id === GlobalSetting.worldBossReward ? { ...row, globalLock: '' } : row,
  );
  serverTables.allConfigData = { ...allConfigData, globalConfig };
  const shared = (await open(PanelConfigs.worldBossAward)).descendant('_shared')!;
  await run(0.5);
  expect(shared.children.filter(({ active }) => active)).toEqual([]);
});
