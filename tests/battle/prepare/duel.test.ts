import { expect, test, vi } from 'vitest';
import { finalsRounds } from '#content/modes/rounds';
import { type Label, services, wait } from '#engine';
import type { GamePlay } from '#src/battle/prepare/GamePlay';
import type { Duel, Preparation } from '#src/battle/run/Duel';
import { ActionPlant } from '#src/enums/ActionPlant';
import { GAMEMODE } from '#src/enums/run';
import { SkillTime } from '#src/enums/skill';
import { Battle1v1Mgr } from '#src/features/modes/arena/match/Battle1v1Mgr';
import type { Battle1v1PrepareData } from '#src/features/modes/arena/match/records';
import { PeakBattleMgr } from '#src/features/modes/tournament/PeakBattleMgr';
import { MINUTE } from '#src/framework/data/TimeUtils';
import { findCanvas } from '#src/framework/feedback/canvas';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { PeakFinalsState } from '#src/network/messages/matches';
import type { GivenRow } from '#src/network/messages/rooms';
import { ResPrepareData } from '#src/network/proto/messages';
import { type EndPrepareC2S, RunningC2S } from '#src/network/proto/ProtoChampionships';
import type { ReqSoloArenaEndPrepareC2S } from '#src/network/proto/ProtoSoloArena';
import { NetMgr } from '#src/network/socket/NetMgr';
import { vq_common } from '#src/platform/vq_common';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { fight } from '#tests/features/modes/arena/samples';
import { panelWorld } from '#tests/kit/panelWorld';

const CURTAIN_MS = 500;

/** Opens the preparation of a match whose state the test sets. */
async function preparing(
  isArena: boolean,
  first: Partial<Preparation & Pick<Battle1v1PrepareData, 'offers'>> = {},
  look = async () => PeakFinalsState.prepare,
) {
  const world = await panelWorld({ mode: isArena ? GAMEMODE.battle1v1 : GAMEMODE.peak_finals });
  const duel: Duel = isArena ? Battle1v1Mgr.Inst : PeakBattleMgr.Inst.duel;
  const curtain = (_isOpen: boolean, done = () => {}) => void services.wall.setTimeout(done, CURTAIN_MS);
  Object.assign(gg.tzUtils, { showCommonAni1: curtain, showCommonAni5: curtain });
  const preparation = {
    id: 7,
    round: 1,
    sunshine: 10,
    // `juzi` acts before a fight.
    row: [{ id: ActionPlant.juzi }, { id: ActionPlant.nut }, null, null, null],
    lives: [5, 5],
    isReady: false,
    isRivalReady: false,
    isHandedIn: false,
    until: vq_common.servertime.now + MINUTE,
    rival: null,
    // Only the arena has these.
    offers: [],
    standing: {},
    ...first,
  } as unknown as Battle1v1PrepareData;
  duel.preparation = preparation;
  vi.spyOn(duel, 'look').mockImplementation(look);
  await world.open(isArena ? PanelConfigs.GameView_1v1Battle : PanelConfigs.GameView_PeakFinals);
  await vi.dynamicImportSettled();
  await world.run(3);
  /** The device wakes up, and asks how the match stands. */
  const wake = (news: Partial<Preparation>): void => {
    duel.preparation = { ...preparation, ...news };
    vq_common.event.event('EVT_PLATFORM_ONSHOW');
  };
  return { ...world, duel, wake, panel: gg.gameMgr.getGamePlayCom() as unknown as GamePlay };
}

const modes: [string, boolean][] = [
  ['arena', true],
  ['finals', false],
];

test.each(modes)(
  'a device that sleeps in the %s as a preparation ends has the whole sunshine of the next one',
  async (_mode, isArena) => {
    const { run, wake } = await preparing(isArena);
    expect(gg.gameMgr.getJBNum()).toBe(10);
    wake({ until: 0 });
    await run(1);
    wake({ round: 3, sunshine: 15 });
    await run(6);
    const { battle, rowRound } = gg.gameMgr;
    expect([rowRound, gg.gameMgr.getJBNum(), battle.getIsOnBeiZhan()]).toEqual([3, 15, true]);
  },
);

test.each(modes)(
  'a card that was chosen in the %s before the device slept isn’t chosen in a later round',
  async (_mode, isArena) => {
    const { panel, run, tap, wake } = await preparing(isArena);
    gg.gameMgr.battle.left._putOffer(0, ActionPlant.apple);
    tap(panel.shopNode.need('cell0'));
    const isChosen = () => [panel._chosen !== null, panel.getChoosePlnatInfoNode().active];
    expect(isChosen()).toEqual([true, true]);
    wake({ round: 3 });
    await run(6);
    expect(isChosen()).toEqual([false, false]);
  },
);

test.each(modes)('in the %s the goods stay that a player with a slow line sees first', async (_mode, isArena) => {
  const { run } = await preparing(isArena, {}, () => wait(8000).then(() => PeakFinalsState.prepare));
  const restock = vi.spyOn(gg.gameMgr.battle.left, 'refreshShop');
  await run(8);
  expect(gg.gameMgr.isPreparationDue).toBe(false);
  expect(restock).not.toHaveBeenCalled();
});

test.each(modes)('in the %s the next round begins with music, and without a banner', async (_mode, isArena) => {
  const { panel, run, wake } = await preparing(isArena);
  const playBgm = vi.fn();
  gg.audioMgr = { playBgm, playEffect() {} } as unknown as typeof gg.audioMgr;
  wake({ round: 4 });
  const seen: boolean[] = [];
  for (let i = 0; i < 50; i++) {
    await run(0.1);
    seen.push(panel.buySke.node.parent!.active || panel.mainNode.need('jdtc').active);
  }
  expect([gg.gameMgr.rowRound, seen.includes(true)]).toEqual([4, false]);
  expect(playBgm.mock.calls).toEqual([[isArena ? 'game1v1/game1v1_prepareBgm' : 'game/gameMainBg']]);
});

test.each(modes)('in the %s the countdown goes on while the player waits for the fight', async (_mode, isArena) => {
  const { panel, run, toasts, wake } = await preparing(isArena);
  const { countDown } = panel as unknown as { countDown: Label };
  wake({ isReady: true, isRivalReady: true, until: vq_common.servertime.now + 6000 });
  gg.eventManager.emit('DuelReady');
  const told = () => toasts.filter((text) => text === '阵容同步中').length;
  await run(4);
  expect([panel._isClickStart, countDown.text, told()]).toEqual([true, expect.stringMatching(/^[12]秒$/), 0]);
  await run(4);
  expect([countDown.text, told()]).toEqual(['', 1]);
});

test.each(modes)(
  'a refresh in the last second leaves the screen of the %s blocked while the row acts before the fight',
  async (_mode, isArena) => {
    const row = Array.from({ length: 4 }, () => ({ id: ActionPlant.juzi }));
    const { panel, run } = await preparing(isArena, { row: [...row, null] });
    // The blocker is a module.
    await gg.tzUtils.showBlock();
    panel.onRefreshShopClick();
    await run(0.3);
    panel.onStartClick(false);
    await run(0.5);
    const isActing = gg.gameMgr.battle.isActionBegin();
    expect([isActing, findCanvas()!.need('_bkNode_block').active]).toEqual([true, true]);
  },
);

test.each(modes)('in the %s the question whether to leave closes as the preparation ends', async (_mode, isArena) => {
  const { isOpen, panel, run, tap, wake } = await preparing(isArena);
  const question = PanelConfigs.nomalTipWIndow;
  await gg.panelRouter.loadAsync(question);
  tap(panel.mainNode.need('backBtn'));
  await run(0.5);
  expect(isOpen(question)).toBe(true);
  wake({ until: 0 });
  await run(2);
  expect(isOpen(question)).toBe(false);
});

test.each(modes)('the free places are always marked in the %s', async (_mode, isArena) => {
  const { drag, panel } = await preparing(isArena);
  const lit = () => panel.buyedNode.children.map((cell) => cell.need('flag').active);
  expect(lit()).toEqual([false, false, true, true, true]);
  gg.gameMgr.battle.left._putOffer(0, ActionPlant.apple);
  drag(panel.shopNode.need('cell0'), panel.buyedNode.need('cell3'));
  expect(lit()).toEqual([false, false, true, false, true]);
});

/** Combines each mode with each of these moments, in seconds after the start of a round. */
const modesAt = (...moments: number[]) =>
  modes.flatMap(([mode, isArena]) => moments.map((seconds) => [mode, seconds, isArena] as const));

// 0.2 s: while the curtain before the preparation closes; 1.3 s: while the row acts.
test.each(modesAt(0.2, 1.3))(
  'a device that sleeps in the %s from %s s after a round’s start misses nothing of the next round’s start',
  async (_mode, seconds, isArena) => {
    const { run, wake } = await preparing(isArena);
    const { battle } = gg.gameMgr;
    vi.spyOn(battle.world, 'random').mockReturnValue(0.99);
    const flower = { id: ActionPlant.sunFlower };
    const news = { sunshine: 15, row: [flower, flower, flower, { id: ActionPlant.tomato }, null] };
    wake({ ...news, round: 2 });
    await run(seconds);
    wake({ ...news, round: 3 });
    await run(12);
    const cans = battle.left.guanTouFoods.map((can) => can?.name);
    expect([gg.gameMgr.rowRound, gg.gameMgr.getJBNum(), cans]).toEqual([3, 18, ['guantou_tomato']]);
  },
);

test('a player whose device sleeps as an arena round begins chooses a talent only for the next one', async () => {
  const { run, wake } = await preparing(true, { offers: [{ id: 1, lv: 1 }] });
  const asked: number[] = [];
  vi.spyOn(ViewMgr.Inst, 'showResViewWindow').mockImplementation(() => void asked.push(gg.gameMgr.rowRound));
  const row = [{ id: ActionPlant.sunFlower }, null, null, null, null];
  wake({ row, round: 2 });
  await run(1.3);
  wake({ row, round: 3 });
  await run(12);
  expect(asked).toEqual([3]);
});

// Before the curtain has closed, and when the shop is open.
test.each(modesAt(0.2, 3))(
  'in the %s a fight’s screen that loads %s s after the next round’s start doesn’t end its preparation',
  async (_mode, seconds, isArena) => {
    const { run, wake } = await preparing(isArena);
    const panel = gg.gameMgr.getGamePlayCom() as unknown as GamePlay;
    const { gameFightCom } = panel;
    panel.gameFightCom = null;
    let arrive = (): void => {};
    const isHere = new Promise<void>((resolve) => {
      arrive = resolve;
    });
    vi.spyOn(panel, 'initGameCon').mockImplementation(async () => {
      await isHere;
      panel.gameFightCom = gameFightCom;
    });
    wake({ until: 0 });
    await run(2);
    wake({ round: 3, sunshine: 15 });
    await run(seconds);
    arrive();
    await run(3);
    expect([gg.gameMgr.getJBNum(), panel._isClickStart]).toEqual([15, false]);
  },
);

test('finals whose server doesn’t keep the sunshine begin with that of their round', async () => {
  const { sunshine } = new ResPrepareData();
  await preparing(false, { sunshine });
  expect(gg.gameMgr.getJBNum()).toBe(finalsRounds[0]!.sunNum);
});

test('a fight that begins while units still act in the preparation is played back as the server has it', async () => {
  const { duel, run, wake } = await preparing(true);
  const { battle } = gg.gameMgr;
  for (let i = 0; i < 3; i++) battle.PlantEvent({ eventTime: SkillTime.EndBeiZhan });
  wake({ isReady: true, isRivalReady: true });
  gg.eventManager.emit('DuelReady');
  vi.spyOn(duel, 'look').mockResolvedValue(PeakFinalsState.battle);
  duel.fight = fight();
  gg.eventManager.emit('DuelMoved');
  await run(3);
  expect(battle.isPlayingBack()).toBe(true);
});

test('the server of the finals hears that a player is back, also amid their fight', async () => {
  const { duel, run, wake } = await preparing(false);
  vi.spyOn(duel, 'look').mockResolvedValue(PeakFinalsState.battle);
  duel.fight = fight();
  gg.eventManager.emit('DuelMoved');
  await run(3);
  expect(gg.gameMgr.battle.isPlayingBack()).toBe(true);
  const send = vi.spyOn(NetMgr.instance, 'send').mockReturnValue(true);
  wake({});
  expect(send).toHaveBeenCalledWith(expect.any(RunningC2S));
});

test.each(modes)('in the %s, what was just bought is still there after a reload', async (_mode, isArena) => {
  const { panel } = await preparing(isArena);
  const sent = vi.spyOn(NetMgr.instance, 'send').mockReturnValue(true);
  gg.gameMgr.battle.left._putOffer(0, ActionPlant.apple);
  panel.buyShopItemToSlef(0, 2);
  vq_common.event.event('EVT_PLATFORM_ONHIDE');
  const rows = sent.mock.calls.flatMap(([message]) => (message as { battleLineup?: string }).battleLineup ?? []);
  expect(JSON.parse(rows.at(-1) ?? '[]')[2]).toMatchObject({ id: ActionPlant.apple });
});

// 0.5 s: while the row acts before the fight.
test.each(modesAt(0, 0.5))(
  'in the %s, a unit bought at the last moment fights though the page closes %s s after the preparation',
  async (_mode, seconds, isArena) => {
    const { drag, panel, run, wake } = await preparing(isArena);
    gg.gameMgr.battle.left._putOffer(0, ActionPlant.apple);
    panel.refreshShop();
    drag(panel.shopNode.need('cell0'), panel.buyedNode.need('cell2'));
    wake({ isReady: true, isRivalReady: true });
    gg.eventManager.emit('DuelReady');
    await run(seconds);
    const sent = vi.spyOn(NetMgr.instance, 'send').mockReturnValue(true);
    vq_common.event.event('EVT_PLATFORM_ONHIDE');
    const [message] = sent.mock.calls[0]! as unknown as [Partial<EndPrepareC2S & ReqSoloArenaEndPrepareC2S>];
    const row = JSON.parse(message.battleLineup ?? message.battleData?.battleLineup ?? '[]') as GivenRow;
    expect(row[2]).toMatchObject({ id: ActionPlant.apple });
  },
);
