import { expect, onTestFinished, test, vi } from 'vitest';
import { director, Label } from '#engine';
import { GameMgr } from '#src/battle/run/GameMgr';
import { ActionPlant } from '#src/enums/ActionPlant';
import { RoundResult } from '#src/enums/RoundResult';
import { GAMEMODE } from '#src/enums/run';
import { battleTalentID } from '#src/enums/talents';
import { Battle1v1Mgr } from '#src/features/modes/arena/match/Battle1v1Mgr';
import type { GamePlay_1v1Battle } from '#src/features/modes/arena/match/GamePlay_1v1Battle';
import {
  type Battle1v1FightData,
  type Battle1v1PrepareData,
  readPreparation,
} from '#src/features/modes/arena/match/records';
import { Tutorial } from '#src/features/tutorial/Tutorial';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { PeakFinalsState } from '#src/network/messages/matches';
import { ResCode } from '#src/network/messages/NSErrorCode';
import { type BattleData, ResSoloArenaPrepareData, ResSoloArenaStatus } from '#src/network/proto/messages';
import { ReqSoloArenaStatusC2S } from '#src/network/proto/ProtoSoloArena';
import { NetMgr } from '#src/network/socket/NetMgr';
import { vq_common } from '#src/platform/vq_common';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { plug } from '#src/upper/index';
import { panelWorld } from '#tests/kit/panelWorld';
import { playerWorld } from '#tests/player/fixture';
import { fight, player, row } from './samples';

const { battle, prepare } = PeakFinalsState;
const MINUTES = 60_000;

interface Beginning {
  first?: Partial<Battle1v1PrepareData>;
  save?: object;
  /** The panel has to ask before the server tells of the round. */
  isLate?: boolean;
  /** The player comes back in the middle of this fight. */
  fought?: Battle1v1FightData;
  /** False to look at the panel as soon as it is there. */
  isSeen?: boolean;
}

/** Opens the preparation of a match whose state the test sets. */
async function inMatch({ first = {}, fought, isLate = false, isSeen = true, save = {} }: Beginning = {}) {
  const world = await panelWorld({ mode: GAMEMODE.battle1v1, save });
  const match = Battle1v1Mgr.Inst;
  plug({ arena: match });
  onTestFinished(() => match.resetData());
  const curtains: string[] = [];
  const curtain = (name: string) => ({
    [name]: (_isOpen: boolean, done?: () => void) => {
      curtains.push(name);
      done?.();
    },
  });
  Object.assign(gg.tzUtils, curtain('showCommonAni1'), curtain('showCommonAni5'));
  const sent: [string, Record<string, unknown>][] = [];
  vi.spyOn(NetMgr.instance, 'send').mockImplementation((message) => {
    sent.push([message.constructor.name, { ...message }]);
    return true;
  });
  const offers = [battleTalentID.rrzt, battleTalentID.qkd, battleTalentID.bys].map((id) => ({ id, lv: 1 }));
  const round = (data: Partial<Battle1v1PrepareData>): void => {
    match.preparation = {
      id: 7,
      round: 1,
      row,
      sunshine: 10,
      lives: [5, 5],
      isReady: false,
      isRivalReady: false,
      talent: null,
      isHandedIn: false,
      until: vq_common.servertime.now + 5 * MINUTES,
      rival: player('小红'),
      offers,
      talentLv: 1,
      standing: { score: 0, division: 1, pass: 0, row: [], talent: null },
      ...data,
    };
  };
  match.fight = fought ?? null;
  let state = fought ? battle : prepare;
  vi.spyOn(match, 'look').mockImplementation(async () => {
    if (!match.prepareData) round(first);
    return state;
  });
  if (!isLate) round(first);
  // Modules take real time to load.
  await gg.panelRouter.loadAsync(PanelConfigs.battleChooseTalent);
  const node = await world.open(PanelConfigs.GameView_1v1Battle);
  await vi.dynamicImportSettled();
  await world.run(isSeen ? 1.5 : 0.1);
  return {
    ...world,
    curtains,
    match,
    node,
    round,
    sent,
    panel: gg.gameMgr.getGamePlayCom() as unknown as GamePlay_1v1Battle,
    become(next: PeakFinalsState): void {
      state = next;
    },
    count: (name: string): number => sent.filter(([kind]) => kind === name).length,
  };
}

test("a round that doesn't tell the rival's row leaves it as it was", () => {
  const told = new ResSoloArenaPrepareData({ id: 7, rivaBattleLineup: JSON.stringify(row) });
  const next = new ResSoloArenaPrepareData({ id: 7, round: 2 });
  expect(readPreparation(next, readPreparation(told, null)).standing.row).toEqual(row);
});

test('a round of a match: a talent, both ready, the fight, and the shop of the next round', async () => {
  const { become, count, curtains, isOpen, match, panel, panelOf, round, run, tap } = await inMatch();
  expect(gg.gameMgr.getJBNum()).toBe(10);
  // The airship still passes.
  expect(isOpen(PanelConfigs.battleChooseTalent)).toBe(false);
  await run(2.5);
  const popup = panelOf(PanelConfigs.battleChooseTalent);
  expect(popup.descendant('_time')!.getComponent(Label)!.text).toMatch(/^备战倒计时:29\d（/);
  tap(popup.descendant('_btTalent#1')!);
  await run(3);
  expect(match.talentSave).toMatchObject({ id: battleTalentID.qkd, round: 0 });

  await run(2);
  panel.onBtStart();
  expect([count('ReqSoloArenaPrepareC2S'), count('ReqSoloArenaEndPrepareC2S')]).toEqual([1, 0]);
  match.prepareData!.isRivalReady = true;
  gg.eventManager.emit('DuelReady');
  gg.eventManager.emit('DuelReady');
  await run(4);
  expect(count('ReqSoloArenaEndPrepareC2S')).toBe(1);

  match.fight = fight({ battle_result: 1, leftPlayer: vq_common.mpsdk.openid!, rightPlayerDeductBlood: 2 });
  become(battle);
  await run(16);
  expect(count('ReqSoloArenaBattleStopC2S')).toBe(1);
  // The rival still watches: nobody sees the same fight twice.
  await run(8);
  expect([count('ReqSoloArenaBattleStopC2S'), panel.mainNode.active]).toEqual([1, false]);

  round({ round: 2, sunshine: 13, lives: [5, 3] });
  become(prepare);
  await run(4);
  expect([gg.gameMgr.getRound(), gg.gameMgr.getJBNum(), panel.mainNode.active]).toEqual([1, 13, true]);
  // Not the arena's own curtain, `showCommonAni5`: that one announces a fight.
  expect(curtains.at(-1)).toBe('showCommonAni1');
});

test('a player who is in a hurry still chooses a talent before they are ready', async () => {
  const { isOpen, match, panel, panelOf, run, tap } = await inMatch();
  while (!isOpen(PanelConfigs.battleChooseTalent)) {
    panel.onBtStart();
    await run(0.1);
  }
  match.prepareData!.isRivalReady = true;
  gg.eventManager.emit('DuelReady');
  await run(0.5);
  tap(panelOf(PanelConfigs.battleChooseTalent).descendant('_btTalent#1')!);
  await run(2);
  expect(match.talentSave).toMatchObject({ id: battleTalentID.qkd });
  panel.onBtStart();
  expect(match.prepareData!.isReady).toBe(true);
});

test('a tap that is meant for the shop chooses no talent', async () => {
  const { isOpen, match, panelOf, run, tap } = await inMatch();
  while (!isOpen(PanelConfigs.battleChooseTalent)) await run(0.05);
  const chosen = [];
  for (const seconds of [0.1, 0.6]) {
    await run(seconds);
    tap(panelOf(PanelConfigs.battleChooseTalent).descendant('_btTalent#1')!);
    await run(1);
    chosen.push(match.talentSave?.id);
  }
  expect(chosen).toEqual([undefined, battleTalentID.qkd]);
});

test('the lesson of the first super unit ends with the preparation', async () => {
  const { isOpen, match, panelOf, run, tap } = await inMatch();
  plug({ guide: new Tutorial() });
  await gg.panelRouter.loadAsync(PanelConfigs.GuideNew);
  await run(1.5);
  tap(panelOf(PanelConfigs.battleChooseTalent).descendant('_btTalent#1')!);
  await run(3);
  const [unit] = gg.gameMgr.battle.left.buyedPlants;
  vi.spyOn(unit!, 'isSuperPlant').mockReturnValue(true);
  gg.eventManager.emit('OnPlantLevelUp');
  await run(0.5);
  expect(isOpen(PanelConfigs.GuideNew)).toBe(true);
  Object.assign(match.prepareData!, { isReady: true, isRivalReady: true });
  gg.eventManager.emit('DuelReady');
  await run(4);
  expect(isOpen(PanelConfigs.GuideNew)).toBe(false);
});

test('a fight is shown though the match goes on while its screen loads', async () => {
  const { become, match, panel, run } = await inMatch();
  const load = panel.initGameCon;
  vi.spyOn(panel, 'initGameCon').mockImplementation(async () => {
    await load.call(panel);
    match.fight = null;
  });
  match.fight = fight({ battle_result: 1, leftPlayer: vq_common.mpsdk.openid!, rightPlayerDeductBlood: 2 });
  become(battle);
  gg.eventManager.emit('DuelMoved');
  const isOver = () => gg.gameMgr.getGameFightCom()?.node.descendant('result')?.activeInTree;
  for (let second = 0; second < 20 && !isOver(); second++) await run(1);
  expect(isOver()).toBe(true);
});

test('a player whose fight can’t be loaded is told so', async () => {
  const { become, match, panel, run, toasts } = await inMatch();
  Object.assign(panel, { gameFightCom: null });
  vi.spyOn(panel, 'initGameCon').mockImplementation(async (lost) => lost?.(new Error('lost')));
  match.fight = fight();
  become(battle);
  gg.eventManager.emit('DuelMoved');
  await run(1);
  expect(toasts).toContain('网络差或资源加载失败');
});

test('a fight that begins while the panel asks for the match’s state isn’t missed', async () => {
  const { become, match, panel, run } = await inMatch();
  const { look } = match;
  vi.spyOn(match, 'look').mockImplementationOnce(async () => {
    const told = await look.call(match);
    match.fight = fight();
    become(battle);
    gg.eventManager.emit('DuelMoved');
    return told;
  });
  void panel.follow();
  await run(4);
  expect(panel.mainNode.active).toBe(false);
});

test('a panel that opens before the server has sent the row shows it later', async () => {
  await inMatch({ isLate: true });
  const names = gg.gameMgr.battle.left.buyedPlants.map((unit) => unit?.name ?? null);
  expect(names.filter(Boolean)).toHaveLength(row.filter(Boolean).length);
  expect(gg.gameMgr.getJBNum()).toBe(10);
});

test('what a talent has given survives a reload', async () => {
  const offers = [{ id: battleTalentID.wxgd, lv: 1 }];
  const { panelOf, run, tap } = await inMatch({ first: { offers } });
  await run(2);
  tap(panelOf(PanelConfigs.battleChooseTalent).descendant('_btTalent#0')!);
  await run(3);
  const { freeRefreshShopCount } = gg.gameMgr;
  expect(freeRefreshShopCount).toBeGreaterThan(0);
  expect(gg.userMgr.getGameData(GAMEMODE.battle1v1)).toMatchObject({ freeRefreshShopCount });
});

test('shields from a talent are still there after a reload', async () => {
  const shielded = [{ id: ActionPlant.hg, shield: 4 }, null, null, null, null];
  const { match, run, sent } = await inMatch({ first: { row: shielded, hasBegun: true } });
  expect(gg.gameMgr.battle.left.buyedPlants[0]!.getProtectHP()).toBe(4);
  await run(3);
  match.endPreparation(0);
  const { battleData } = sent.findLast(([kind]) => kind === 'ReqSoloArenaEndPrepareC2S')![1];
  expect(JSON.parse((battleData as BattleData).battleLineup)[0]).toMatchObject({ id: ActionPlant.hg, shield: 4 });
});

const paysLater = { id: battleTalentID.sfby, lv: 1, round: 0, param: null, luncher: false, lastBattleResult: 0 };
test.each([
  ['at once', {}],
  ['in the next round', { round: 2, talent: paysLater }],
])('a talent that pays %s pays once, whenever the page is reloaded', async (_when, first) => {
  const { isOpen, panelOf, run, sent, tap } = await inMatch({ first });
  await run(2);
  if (gg.gameMgr.getJBNum() === 10 && isOpen(PanelConfigs.battleChooseTalent))
    tap(panelOf(PanelConfigs.battleChooseTalent).descendant('_btTalent#0')!);
  await run(3);
  expect(gg.gameMgr.getJBNum()).toBeGreaterThan(10);
  let isOver = false;
  for (const [, { sunshine, talentData }] of sent) {
    if (talentData) isOver = JSON.parse(String(talentData)).luncher;
    if (Number(sunshine) > 10) expect(isOver).toBe(true);
  }
  expect(isOver).toBe(true);
});

test('a player who slept through a fight reports no row before the next preparation begins', async () => {
  const { count, round, run, sent } = await inMatch();
  await run(2);
  const begin = vi.spyOn(GameMgr.prototype, 'beginPreparation').mockImplementation(() => {});
  sent.length = 0;
  const talent = { id: battleTalentID.qkd, lv: 1, round: 0, param: null, luncher: true, stealSum: 4, rivalRound: 1 };
  round({ round: 2, hasBegun: false, talent });
  gg.eventManager.emit('DuelMoved');
  await run(1);
  const told = ['Sunshine', 'Lineup'].map((what) => count(`ReqSoloArenaSave${what}C2S`));
  expect([begin.mock.calls.length, ...told]).toEqual([1, 1, 0]);
});

test('paid and earned sunshine is reported at once, together with the row that it belongs to', async () => {
  const { run, sent } = await inMatch();
  await run(2);
  const { left } = gg.gameMgr.battle;
  const told: [units: number, sunshine: number][] = [];
  for (const act of [() => left.buyRefresh(), () => left.sellUnit(0)]) {
    sent.length = 0;
    act();
    await run(0.1);
    const { battleLineup, sunshine } = Object.assign({}, ...sent.map(([, fields]) => fields));
    told.push([JSON.parse(battleLineup).filter(Boolean).length, sunshine]);
  }
  const units = row.filter(Boolean).length;
  expect(told).toEqual([
    [units, 9],
    [units - 1, 10],
  ]);
});

test('after a lost connection the client repeats its last report until the fight has begun', async () => {
  const { become, count, match, panel, run, sent } = await inMatch();
  const login = (): void => gg.eventManager.emit('ProtoAccountLoginResultS2C', { errorCode: 0, obj: {} } as never);
  const before = count('ReqSoloArenaSaveLineupC2S');
  login();
  await run(1);
  expect(count('ReqSoloArenaSaveLineupC2S')).toBe(before + 1);
  await run(3);
  panel.onBtStart();
  Battle1v1Mgr.Inst.prepareData!.isRivalReady = true;
  gg.eventManager.emit('DuelReady');
  await run(4);
  login();
  match.fight = fight();
  become(battle);
  await run(5);
  login();
  const ends = sent.filter(([name]) => name === 'ReqSoloArenaEndPrepareC2S');
  expect(ends).toHaveLength(2);
  expect(ends[1]).toEqual(ends[0]);
  expect(ends[0]![1]).toMatchObject({ round: 1 });
});

test.each([
  ['has begun on another device', true, {}],
  [
    'the server hasn’t heard of',
    false,
    { gameData_1v1Battle: { plantLeftData: [], roundData: [], tempRoundData: [] } },
  ],
])('a preparation that %s begins just once', async (_what, hasBegun, save) => {
  const begin = vi.spyOn(GameMgr.prototype, 'beginPreparation');
  const { isOpen, run } = await inMatch({ first: { hasBegun }, save });
  await run(2.5);
  expect([begin.mock.calls.length, isOpen(PanelConfigs.battleChooseTalent)]).toEqual([hasBegun ? 0 : 1, true]);
});

test('a player who sleeps while they choose a talent chooses from the offer of the round in which they wake up', async () => {
  const { match, panelOf, round, run, tap } = await inMatch();
  await run(1.5);
  round({ round: 2, offers: [{ id: battleTalentID.tbtq, lv: 1 }] });
  vq_common.event.event('EVT_PLATFORM_ONSHOW');
  await run(4);
  tap(panelOf(PanelConfigs.battleChooseTalent).descendant('_btTalent#0')!);
  await run(2);
  expect(match.talentSave).toMatchObject({ id: battleTalentID.tbtq, round: 1 });
});

test('cans from the beginning of a preparation come once, also if the page reloads before it is reported', async () => {
  const cans = [{ name: 'guantou_tomato', gtlv: 0 }];
  const kept = { plantLeftData: [], roundData: [], tempRoundData: [], guanTouData: cans };
  const tomato = [{ id: ActionPlant.tomato }, null, null, null, null];
  const { run } = await inMatch({ first: { hasBegun: false, row: tomato }, save: { gameData_1v1Battle: kept } });
  await run(3);
  expect(gg.gameMgr.battle.left.guanTouFoods.map((can) => can?.name)).toEqual(['guantou_tomato']);
});

test('a player who returns after handing in the row waits for the fight, and gets no new shop', async () => {
  const { become, count, match, panel, run } = await inMatch({
    first: { isHandedIn: true, isReady: true, isRivalReady: true },
  });
  await run(4);
  expect([panel.mainNode.need('waiting').active, count('ReqSoloArenaEndPrepareC2S')]).toEqual([true, 0]);
  match.fight = fight();
  become(battle);
  await run(5);
  expect(panel.mainNode.active).toBe(false);
});

test('a match continues its own stored run, never that of another match', async () => {
  const { match } = await inMatch();
  const enter = vi.spyOn(ViewMgr.Inst, 'goGame').mockImplementation(() => {});
  const hasRun = [match.id, match.id + 1].map((id) => {
    match.id = id;
    match.toGameplay();
    return gg.userMgr.getGameData(GAMEMODE.battle1v1) !== null;
  });
  expect([hasRun, enter.mock.calls.length]).toEqual([[true, false], 2]);
});

test('a match is known by its data where its status doesn’t name it', async () => {
  await playerWorld();
  const status = new ResSoloArenaStatus({ status: prepare });
  const data = new ResSoloArenaPrepareData({ id: 7, round: 1 });
  const match = Battle1v1Mgr.Inst;
  const known: number[] = [];
  vi.spyOn(NetMgr.instance, 'request').mockImplementation((message, answered) => {
    const isStatus = message instanceof ReqSoloArenaStatusC2S;
    if (!isStatus) known.push(match.id);
    answered({ errorCode: 0, obj: isStatus ? status : data });
  });
  for (let times = 0; times < 2; times++) await match.look();
  // The run may be stored while the data is fetched again.
  expect([...known, match.id]).toEqual([0, 7, 7]);
});

test('the shop shows its own card first, until a talent has reached and changed it', async () => {
  const talent = { id: battleTalentID.gjcs, lv: 1, round: 0, param: null, luncher: false };
  const { clock, panel, run } = await inMatch({ first: { talent } });
  const { left, world } = gg.gameMgr.battle;
  const [own, brought] = [ActionPlant.apple, ActionPlant.pear];
  left._fill([{ place: 0, card: brought }], 0);
  panel._exchange({ plants: [0], foods: [], byRune: [], byTalent: [0], first: [{ place: 0, card: own }] });
  const isSeen = (unitId: ActionPlant): boolean =>
    [...panel.shopNode.child('cell0')!.need('plant').walk()].some(
      (node) => node.getComponent(Label)?.text === world.tool.getCfg(unitId)!.cardName,
    );
  const isBlocked = (): boolean => !!director.scene!.descendant('_bkNode_block')?.active;
  await run(0.5);
  // On a slow device the motions take longer than by the clock. Meanwhile nobody can buy what isn't seen.
  clock.advance(1000);
  expect([isSeen(own), isSeen(brought), isBlocked()]).toEqual([true, false, true]);
  await run(1);
  expect([isSeen(own), isSeen(brought), isBlocked()]).toEqual([false, true, false]);
});

test('a rival steals sunshine once, also from a player who comes back before the server has heard of it', async () => {
  const talent = { id: battleTalentID.qgqs, lv: 1, round: 1, param: null, luncher: true, stealSum: 4, rivalRound: 2 };
  const begins = vi.spyOn(GameMgr.prototype, 'beginPreparation');
  const { round, run } = await inMatch({ first: { round: 3, talent }, isSeen: false });
  // The theft is seen before the skills that begin the preparation.
  expect([gg.gameMgr.getJBNum(), begins.mock.calls.length]).toEqual([6, 0]);
  await run(1);
  expect(begins).toHaveBeenCalledOnce();
  const panel = gg.gameMgr.getGamePlayCom() as unknown as GamePlay_1v1Battle;
  round({ round: 3, talent });
  panel.plantToMain();
  expect(gg.gameMgr.getJBNum()).toBe(6);
});

test('only a fight that begins tells the player that the row was late, not a rival who gives up', async () => {
  const { panel, toasts } = await inMatch();
  panel.markStart(true);
  gg.eventManager.emit('DuelMoved');
  expect(toasts).not.toContain('同步阵容超时');
  gg.eventManager.emit('DuelMoved', true);
  expect(toasts).toContain('同步阵容超时');
});

test('a player who returns during a fight sees its end, and isn’t told that the row was late', async () => {
  const { count, run, toasts } = await inMatch({ fought: fight() });
  await run(12);
  gg.eventManager.emit('DuelMoved');
  expect(count('ReqSoloArenaBattleStopC2S')).toBe(1);
  expect(toasts).not.toContain('同步阵容超时');
});

test('after a fight, talents are offered at once to a player who came back during it', async () => {
  const { become, isOpen, round, run } = await inMatch({ fought: fight() });
  await run(12);
  become(prepare);
  round({ round: 2 });
  gg.eventManager.emit('DuelMoved');
  await run(2);
  expect(isOpen(PanelConfigs.battleChooseTalent)).toBe(true);
});

test('rounds that a returning player has missed count as drawn', async () => {
  const { drawn, won } = RoundResult;
  const { run } = await inMatch({ first: { round: 3 }, fought: { ...fight({ battle_result: 1 }), round: 3 } });
  await run(12);
  expect(gg.gameMgr.gettRoundsType()).toEqual([drawn, drawn, won]);
});

test('a match shows its result though the first answer is lost, and the best plant that a video may add', async () => {
  const { become, catchOpenings, run, server } = await inMatch();
  server.answer('soloArena/settlementV1', {
    addScore: 20,
    score: 120,
    battleResult: 1,
    rewards: [],
    specialCompetitionStateList: [],
    soloWinNum: 1,
    winDailyAdNum: 0,
    failDailyAdNum: 0,
    adAwards: [],
    pvpDailyRemainderArenaCoinNum: 0,
    firstAdCardProbabilityList: [
      [1, 60],
      [61, 100],
      [0, 0],
    ],
    adCardProbabilityList: [],
  });
  server.spoil('soloArena/settlementV1', 'lose');
  const asked = catchOpenings();
  gg.eventManager.emit('Game1v1Battle_GiveUp', true);
  become(PeakFinalsState.over);
  gg.eventManager.emit('DuelMoved');
  await run(8);
  expect(asked).toMatchObject([{ panel: PanelConfigs.pvpResult, data: { bonusPlant: 2 } }]);
});

test('a player whose rival gave up while the match was loading sees that', async () => {
  vi.spyOn(Battle1v1Mgr.prototype, 'hasRivalLeft').mockResolvedValue(true);
  const { panel } = await inMatch();
  expect(panel.rivalHead.node.need('gaveUp').active).toBe(true);
});

test.each([
  ['no match', PeakFinalsState.downTime],
  ['the end of an earlier one', PeakFinalsState.over],
])('a player who finds %s instead of their match is told so, and led home', async (_what, state) => {
  const { become, run, server, toasts } = await inMatch();
  server.answer('soloArena/settlementV1', { error: ResCode.PARAM_ERROR });
  vi.spyOn(gg.tzUtils, 'showCommonAni').mockImplementation((_isOpen, done) => done?.());
  const home = vi.spyOn(ViewMgr.Inst, 'backMain').mockImplementation(() => {});
  become(state);
  gg.eventManager.emit('DuelMoved');
  await run(3);
  expect([home.mock.calls.length, toasts.at(-1)]).toEqual([1, '上局对战已结束']);
});

test('a match that is called off while the row still acts leaves nothing blocked', async () => {
  const { become, isOpen, match, run } = await inMatch();
  await gg.panelRouter.loadAsync(PanelConfigs.mainUiPanel);
  let isBlocked = false;
  Object.assign(gg.tzUtils, {
    showBlock: async () => void (isBlocked = true),
    hideBlock: () => void (isBlocked = false),
    showCommonAni: (_isOpen: boolean, done?: () => void) => done?.(),
  });
  vi.spyOn(gg.gameMgr.battle, 'isAtRest', 'get').mockReturnValue(false);
  Object.assign(match.prepareData!, { isReady: true, isRivalReady: true });
  gg.eventManager.emit('DuelReady');
  await run(0.5);
  expect(isBlocked).toBe(true);
  become(PeakFinalsState.downTime);
  gg.eventManager.emit('DuelMoved');
  await run(3);
  expect([isOpen(PanelConfigs.mainUiPanel), isBlocked]).toEqual([true, false]);
});

test('the rival’s units are shown, but not how strong they are', async () => {
  const { open } = await panelWorld();
  const standing = { score: 640, division: 3, pass: 0, row, talent: null };
  const panel = await open(PanelConfigs.SoloRightPreview, { rival: player('小红'), standing });
  const units = panel.descendant('_row')!.children.filter(({ active }) => active);
  const strengths = units.map((cell) => cell.descendant('zw_att')!.activeInTree);
  expect(strengths).toEqual([false, false]);
});

test('the window about a rival says so when there is no row to show yet', async () => {
  const { open } = await panelWorld();
  const isSaid = async (units: typeof row): Promise<boolean> => {
    const standing = { score: 640, division: 3, pass: 0, row: units, talent: null };
    const panel = await open(PanelConfigs.SoloRightPreview, { rival: player('小红'), standing });
    const { active } = panel.descendant('_note')!;
    gg.panelRouter.destroy({ panel: PanelConfigs.SoloRightPreview });
    return active;
  };
  expect([await isSaid([]), await isSaid(row)]).toEqual([true, false]);
});

test('in a fight, the picture of the talent that works lights up', async () => {
  const talent = JSON.stringify({ id: battleTalentID.qkd, lv: 2, round: 0, param: null, luncher: false });
  const { node, run } = await inMatch({ fought: fight({ leftTalentData: talent, rightTalentData: talent }) });
  await run(1);
  gg.gameMgr.battle.stage.talent(false);
  const isLit = (side: string): boolean => director.scene!.descendant(side)!.need('talent/glow').active;
  expect([node.isValid, isLit('ownSide'), isLit('otherSide')]).toEqual([true, false, true]);
});

test('the strength of a unit that is given up goes into the fight, also when the preparation ends meanwhile', async () => {
  const { match, panel, run, sent } = await inMatch();
  gg.gameMgr.battle.left.putGT({ name: 'guantou_yhms', gtlv: 1 });
  panel.plantEatGT(0, 0);
  Object.assign(match.prepareData!, { isReady: true, isRivalReady: true });
  gg.eventManager.emit('DuelReady');
  await run(6);
  const { battleData } = sent.findLast(([kind]) => kind === 'ReqSoloArenaEndPrepareC2S')![1];
  expect(JSON.parse((battleData as BattleData).battleLineup)[1]).toMatchObject({ buffAtt: 4, buffHp: 3 });
});

test('a talent that was picked just before the preparation ends goes into the fight', async () => {
  const offers = [{ id: battleTalentID.tbtq, lv: 1 }];
  const { match, panelOf, run, sent, tap } = await inMatch({ first: { offers } });
  await run(3);
  tap(panelOf(PanelConfigs.battleChooseTalent).descendant('_btTalent#0')!);
  await run(1);
  Object.assign(match.prepareData!, { isReady: true, isRivalReady: true });
  gg.eventManager.emit('DuelReady');
  await run(6);
  const { battleData } = sent.findLast(([kind]) => kind === 'ReqSoloArenaEndPrepareC2S')![1];
  const { battleLineup, talentData } = battleData as BattleData;
  expect(JSON.parse(battleLineup)[0].shield).toBeGreaterThan(0);
  expect(JSON.parse(talentData).luncher).toBe(true);
});
