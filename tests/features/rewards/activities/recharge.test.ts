import { expect, test, vi } from 'vitest';
import { rechargeTables } from '#content/rewards/activities/recharge';
import type { UnlockAnswer } from '#src/battle/run/featureUnlocks';
import { ActionPlant } from '#src/enums/ActionPlant';
import { RechargeTask } from '#src/enums/activityTasks';
import { EAwardType } from '#src/enums/EAwardType';
import { ERechargeActivityType } from '#src/enums/recharge';
import { GAMEMODE } from '#src/enums/run';
import { PrizeBoard } from '#src/features/rewards/activities/PrizeBoard';
import { RechargeActivityMgr } from '#src/features/rewards/activities/recharge/RechargeActivityMgr';
import { scoreBar } from '#src/features/rewards/activities/recharge/scoreBar';
import { goToTask } from '#src/features/rewards/activities/recharge/taskWay';
import type { PanelRecord } from '#src/framework/contracts';
import { changeRewardType } from '#src/framework/data/rewards';
import { DAY } from '#src/framework/data/TimeUtils';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import type { Told } from '#src/network/messages/requests/index';
import { vq_common } from '#src/platform/vq_common';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { BoxSwitch } from '#src/ui/cards/BoxSwitch';
import { plug } from '#src/upper/index';
import { answer } from '#tests/kit/answer';
import { gameServer } from '#tests/kit/gameServer';
import { panelWorld } from '#tests/kit/panelWorld';

const { lucky, task } = ERechargeActivityType;
/** A player in the first round, with the game's own server. */
async function rechargeWorld(tickets = 0) {
  const world = await panelWorld({ save: { roundAllNum: 9 } });
  let ahead = 0;
  // Not earlier: the server takes its first day from the world's clock.
  const game = gameServer(() => world.clock.now() + ahead);
  world.user.initServerData(game.own((account) => Object.assign(account, { luckyScroll: tickets })));
  world.server.game = game.answer;
  const mgr = RechargeActivityMgr.Inst;
  plug({ recharge: mgr });
  await mgr.loadAll();
  /** Jumps over whole rounds, without playing all their seconds. */
  const passRounds = (count: number): void => {
    ahead += count * 8 * DAY;
    vq_common.servertime.setServertime(world.clock.now() + ahead);
  };
  return { ...world, game, mgr, passRounds };
}

test('each round has its own panel, which opens by itself once, and the next round needs no new login', async () => {
  const { mgr, passRounds, run } = await rechargeWorld();
  const seen: unknown[] = [];
  for (let round = 0; round < 3; round++) {
    const isNew = mgr.isInitiativeOpenActivityWin();
    mgr.setOpenActivityWinMark();
    expect(mgr.isInitiativeOpenActivityWin()).toBe(false);
    seen.push([mgr.isOpenHylsActivity(), mgr.isOpenTotalTopUp(), mgr.getActivityOnePlant(), isNew]);
    expect(mgr.isOpenRuneActivity()).toBe(false);
    passRounds(1);
    expect(mgr.isActivityTimeEnd(lucky)).toBe(true);
    mgr.closeRound();
    expect(mgr.isOpenActivity()).toBe(false);
    await run(0.5);
    expect(mgr.isOpenActivity()).toBe(true);
  }
  expect(seen).toEqual([
    [true, false, ActionPlant.luoshi, true],
    [false, true, null, false],
    [true, false, ActionPlant.parasiticgrass, true],
  ]);
});

test('a payment that the record already includes isn’t counted twice', async () => {
  const { mgr, run } = await rechargeWorld();
  const before = mgr.rechargeActivityData!.rechargeNum;
  gg.eventManager.emit('MoneyBuyChange', 30);
  await run(0.5);
  expect(mgr.rechargeActivityData!.rechargeNum).toBe(before);
});

test.each([
  ['a payment', () => gg.eventManager.emit('MoneyBuyChange', 30)],
  ['a new day', () => gg.eventManager.emit('TransskyUpdate')],
])('a late record that was requested before %s doesn’t undo it', async (_what, happen) => {
  const { game, mgr, run } = await rechargeWorld();
  const home = game.answer('activity/homePageV1', {}) as Told<'activity/homePageV1'>;
  const tell: ((rechargeNum: number) => void)[] = [];
  vi.spyOn(vq_common.serverdata, 'post').mockImplementation((_path, _fields, ok) => {
    tell.push((rechargeNum) => ok?.(JSON.stringify({ ...home, recharge: { ...home.recharge, rechargeNum } })));
  });
  void mgr.load();
  happen();
  tell[1]!(30);
  await run(0.1);
  tell[0]!(0);
  await run(0.1);
  expect(mgr.rechargeActivityData!.rechargeNum).toBe(30);
});

test('progress that the record includes before its answer arrives counts once', async () => {
  const { mgr, run, server } = await rechargeWorld();
  server.spoil('activity/addTaskProgressV1', 'lose');
  mgr.completeTask(RechargeTask.useCan);
  await run(1);
  await mgr.load();
  await run(15);
  expect(server.to('activity/addTaskProgressV1').length).toBe(2);
  expect(mgr.getRechargeTaskActivityNum(RechargeTask.useCan)).toBe(1);
});

test('points that the record includes before their popup opens count once', async () => {
  const { mgr, run } = await rechargeWorld();
  const row = mgr.rechargeTaskConfig.find(({ type }) => type === RechargeTask.useCan)!;
  mgr.completeTask(row.type, row.taskCondition[0]);
  await run(0.8);
  const reply = await mgr.getTaskReward(row.taskId);
  await mgr.load();
  const seen = [mgr.rechargeTaskActivityData?.score];
  gg.userMgr.batchUpdateCurrency(changeRewardType(reply!.rewards), '');
  seen.push(mgr.rechargeTaskActivityData?.score);
  await run(0.5);
  seen.push(mgr.rechargeTaskActivityData?.score);
  const { rewardNum } = reply!.rewards.find(({ detailRewardType }) => detailRewardType === EAwardType.LimitScore)!;
  expect(seen).toEqual([rewardNum, rewardNum, rewardNum]);
});

test.each([
  // A bar is half full at its own score, and full in the middle between that and the next. The last one is full at its
  // own.
  [[100, 200, 300], 50, [0.25, 0, 0]],
  [[100, 200, 300], 100, [0.5, 0, 0]],
  [[100, 200, 300], 150, [1, 0, 0]],
  [[100, 200, 300], 175, [1, 0.25, 0]],
  [[100, 200, 300], 275, [1, 1, 0.5]],
  [[100, 200, 300], 900, [1, 1, 1]],
])('the bars of scores %j are filled by %i points like one long bar', (levels, score, bars) => {
  expect(levels.map((_, i) => scoreBar(levels, i, score))).toEqual(bars);
});

test('progress is reported per task after a pause, and strength counts only beyond the best so far', async () => {
  const { mgr, passRounds, run, server } = await rechargeWorld();
  const doneOf = (type: RechargeTask) => mgr.getRechargeTaskActivityData(type).num;
  const told = () => server.to('activity/addTaskProgressV1').map(({ body }) => [body.id, body.num]);
  // The first stages are open, later ones aren't.
  for (let i = 0; i < 4; i++) mgr.completeTask(RechargeTask.useCan);
  mgr.completeTask(RechargeTask.triggerWither, 2);
  expect(doneOf(RechargeTask.useCan)).toBe(0);
  await run(0.8);
  expect(told()).toEqual([
    [RechargeTask.useCan, 4],
    [RechargeTask.triggerWither, 2],
  ]);
  expect([doneOf(RechargeTask.useCan), doneOf(RechargeTask.triggerWither)]).toEqual([3, 2]);

  // In ranked rooms the server counts, and the screen shows it at once.
  gg.gameMgr.setGameMode(GAMEMODE.pvp);
  mgr.completeTask(RechargeTask.triggerWither, 3);
  mgr.completeTask(RechargeTask.pvpChampion);
  await run(0.8);
  expect([doneOf(RechargeTask.triggerWither), doneOf(RechargeTask.pvpChampion), told().length]).toEqual([5, 1, 2]);
  // Neither in training nor for who watches the fights of others.
  for (const mode of [GAMEMODE.test, GAMEMODE.battle1v1_replay, GAMEMODE.peak_replay]) {
    gg.gameMgr.setGameMode(mode);
    mgr.completeTask(RechargeTask.pvpChampion);
    mgr.completeTask(RechargeTask.triggerWither);
  }
  await run(0.8);
  expect([doneOf(RechargeTask.pvpChampion), told().length]).toEqual([1, 2]);

  // The next round has no tasks.
  gg.gameMgr.setGameMode(GAMEMODE.nomal);
  passRounds(1);
  await mgr.loadAll();
  mgr.completeTask(RechargeTask.floralSystemHarm, 50);
  await run(0.8);
  expect(told()).toHaveLength(2);

  gg.gameMgr.setGameMode(GAMEMODE.tower);
  passRounds(1);
  await mgr.loadAll();
  const before = told().length;
  for (const strength of [12, 20, 15, 20]) mgr.completeTask(RechargeTask.mota_Attribute, strength);
  await run(0.8);
  for (const strength of [20, 26]) mgr.completeTask(RechargeTask.mota_Attribute, strength);
  await run(0.8);
  expect(told().slice(before)).toEqual([
    [RechargeTask.mota_Attribute, 20],
    [RechargeTask.mota_Attribute, 6],
  ]);
});

test('progress in a new round counts even before its tables have loaded', async () => {
  const { mgr, passRounds, run, server } = await rechargeWorld();
  passRounds(1);
  await mgr.loadAll();
  passRounds(1);
  server.spoil('activity/getConfigV1', 'lose');
  void mgr.loadAll();
  await run(0.5);
  mgr.completeTask(RechargeTask.useCan);
  await run(0.8);
  expect(server.to('activity/addTaskProgressV1').map(({ body }) => body.id)).toEqual([RechargeTask.useCan]);
});

test('tomorrow’s tasks open with the server’s day, not with the device’s', async () => {
  const { mgr } = await rechargeWorld();
  const { openTime } = mgr.home!;
  vi.stubEnv('TZ', 'Asia/Kathmandu');
  const seen = [1, 2 * DAY - 1, 2 * DAY].map((passed) => {
    vq_common.servertime.setServertime(openTime + passed);
    return mgr.rechargeTaskOpenDay();
  });
  expect(seen).toEqual([0, 1, 2]);
});

test('later tasks stay closed when the server tells the day, but not when the tasks opened', async () => {
  const { game, mgr, server } = await rechargeWorld();
  const home = game.answer('activity/homePageV1', {});
  server.answer('activity/homePageV1', { ...home, openDay: 1, openTime: undefined });
  await mgr.load();
  expect(mgr.rechargeTaskOpenDay()).toBe(1);
});

test('a draw asks for the plant of choice first, then continues by itself, and takes its tickets once', async () => {
  const { game, mgr, open, panelOf, run, tap, toasts, user } = await rechargeWorld(3);
  for (const panel of [PanelConfigs.RechargeLucky, PanelConfigs.CommonChosePlantPopup, PanelConfigs.commonGotTips])
    await gg.panelRouter.loadAsync(panel as PanelRecord);
  const panel = await open(PanelConfigs.rechargeActivity, { toggleIndex: lucky });
  await run(0.5);
  tap(panel.descendant('_btAll')!);
  expect(toasts).toEqual(['抽奖券不足']);
  const follow = vi.spyOn(PrizeBoard.prototype, 'follow');
  tap(panel.descendant('_btOne')!);
  await run(0.5);
  const window = panelOf(PanelConfigs.CommonChosePlantPopup);
  const [plant] = window.descendant('plants')!.need('view/content').children;
  tap(plant!);
  tap(window.descendant('_btConfirm')!);
  await run(1);
  expect(mgr.lotteryHomeData?.selectPlantMap[4]).toBe((plant!.data as { value: number }).value);
  expect(panel.descendant('_block')!.active).toBe(true);
  // While the light runs, nothing tells where it will stop.
  expect(panel.descendant('_board')!.children.filter((cell) => cell.need('gone').active)).toEqual([]);
  tap(panel.descendant('_btOne')!);
  await run(4.8);
  const [won] = mgr.lotteryHomeData!.getIds;
  const lit = panel.descendant('_board')!.children.filter((cell) => cell.need('light').active);
  expect(lit.map(({ name }) => name)).toEqual([`prize${Number(won) - 1}`]);
  const way = follow.mock.calls[0]![0].map(({ slot }) => slot);
  expect(way.filter((slot, i) => i > 0 && slot !== (way[i - 1]! + 1) % 9)).toEqual([]);
  await run(1.5);
  expect([user.getLotteryNum(), mgr.lotteryHomeData!.getIds.length]).toEqual([2, 1]);
  expect(panel.descendant('_block')!.active).toBe(false);
  expect(game.own(() => {})).toMatchObject({
    luckyScroll: 2,
    goldCoin: user.JB,
    diamonds: user.getServerData().diamonds,
  });
});

test('both draw buttons still work after the second was pressed before the first asked for the plant of choice', async () => {
  const { open, panelOf, run, tap, toasts } = await rechargeWorld(40);
  for (const panel of [PanelConfigs.RechargeLucky, PanelConfigs.CommonChosePlantPopup])
    await gg.panelRouter.loadAsync(panel as PanelRecord);
  const panel = await open(PanelConfigs.rechargeActivity, { toggleIndex: lucky });
  await run(0.5);
  const press = async (...buttons: string[]): Promise<void> => {
    for (const name of buttons) tap(panel.descendant(name)!);
    await run(1);
    tap(panelOf(PanelConfigs.CommonChosePlantPopup).descendant('_btClose')!);
    await run(1);
  };
  await press('_btOne', '_btAll');
  toasts.length = 0;
  await press('_btOne');
  await press('_btAll');
  expect(toasts).toEqual(['请先选择自选精灵!', '请先选择自选精灵!']);
});

test('a draw asks for the plant of choice again if a page has covered the first question', async () => {
  const { open, run, tap } = await rechargeWorld(40);
  const { CommonChosePlantPopup, RechargeLucky, rechargeActivity, soloRank } = PanelConfigs;
  for (const panel of [RechargeLucky, CommonChosePlantPopup]) await gg.panelRouter.loadAsync(panel as PanelRecord);
  const ask = async (): Promise<boolean> => {
    const panel = await open(rechargeActivity, { toggleIndex: lucky });
    await run(0.5);
    tap(panel.descendant('_btOne')!);
    await run(1);
    return gg.panelRouter.isSeen({ panel: CommonChosePlantPopup });
  };
  const isAsked = [await ask()];
  await open(soloRank);
  isAsked.push(await ask());
  expect(isAsked).toEqual([true, true]);
});

test('an emptied board is refilled only after the player has seen the prizes', async () => {
  const { mgr, open, panelOf, run, tap } = await rechargeWorld(100);
  await mgr.selectLotteryPlant(4, ActionPlant.wandou);
  for (const panel of [PanelConfigs.RechargeLucky, PanelConfigs.commonGotTips])
    await gg.panelRouter.loadAsync(panel as PanelRecord);
  const panel = await open(PanelConfigs.rechargeActivity, { toggleIndex: lucky });
  await run(0.5);
  const count = (mark: string) => panel.descendant('_board')!.children.filter((cell) => cell.need(mark).active).length;
  const gone = () => count('gone');
  tap(panel.descendant('_btAll')!);
  expect(count('light')).toBe(9);
  await run(3);
  expect(gone()).toBe(9);
  tap(panelOf(PanelConfigs.commonGotTips).descendant('confirm')!);
  // They come back together.
  const counts = new Set<number>();
  for (let i = 0; i < 40; i++) {
    await run(0.05);
    counts.add(gone());
  }
  expect([...counts]).toEqual([9, 0]);
});

test('the lucky board colours its prizes by their rank', async () => {
  const { open, run } = await rechargeWorld();
  await gg.panelRouter.loadAsync(PanelConfigs.RechargeLucky as PanelRecord);
  const panel = await open(PanelConfigs.rechargeActivity, { toggleIndex: lucky });
  await run(0.5);
  const plates = panel.descendant('_board')!.children.map((cell) => cell.descendant('background')!);
  expect(plates.map((plate) => plate.needComponent(BoxSwitch).index)).toEqual([0, 0, 0, 1, 0, 0, 1, 0, 2]);
});

test('tasks bring points, and these open the rewards of both tracks', async () => {
  const { game, mgr, open, run, tap, user } = await rechargeWorld();
  for (const panel of [PanelConfigs.RechargeTask, PanelConfigs.commonGotTips])
    await gg.panelRouter.loadAsync(panel as PanelRecord);
  for (const type of [RechargeTask.fruitLineSwallow, RechargeTask.triggerWither]) mgr.completeTask(type, 50);
  await run(1);
  const panel = await open(PanelConfigs.rechargeActivity, { toggleIndex: task });
  await run(0.5);
  const rewards = async (button: string) => {
    tap(panel.descendant(button)!);
    await run(0.6);
    gg.panelRouter.hide({ panel: PanelConfigs.commonGotTips });
    await run(0.3);
  };
  // Each claim moves the next row into reach of the finger.
  await rewards('_btGet');
  expect(mgr.rechargeTaskActivityData?.score).toBe(15);
  expect(panel.descendant('_btFree')!.active).toBe(false);
  await mgr.getTaskReward(RechargeTask.triggerWither);
  mgr.addLimitScore(15);
  await run(0.2);
  const gold = user.JB;
  await rewards('_btFree');
  expect(user.JB).toBe(gold + rechargeTables[2].rechargeTaskRewardConfig[0]!.levelReward1[0]!.rewardNum);
  expect(panel.descendant('_btPaid')!.active).toBe(false);
  mgr.openPaidTrack();
  await run(0.2);
  expect(panel.descendant('_btPaid')!.active).toBe(true);
  expect(game.answer('activity/homePageV1', {})).toMatchObject({ task: { score: 30, getFreeScoreId: ['1'] } });
});

test('the panel closes when its round ends', async () => {
  const { isOpen, open, passRounds, run, toasts } = await rechargeWorld();
  await gg.panelRouter.loadAsync(PanelConfigs.RechargePreview as PanelRecord);
  await open(PanelConfigs.rechargeActivity);
  passRounds(1);
  await run(2);
  expect([isOpen(PanelConfigs.rechargeActivity), toasts]).toEqual([false, []]);
});

test('the panel of a round closes at its end instead of showing the next round', async () => {
  const { isOpen, mgr, open, passRounds, run, toasts } = await rechargeWorld();
  await gg.panelRouter.loadAsync(PanelConfigs.RechargePreview as PanelRecord);
  await open(PanelConfigs.rechargeActivity);
  await run(1);
  passRounds(1);
  await mgr.loadAll();
  expect(mgr.isOpenTotalTopUp()).toBe(true);
  await run(1);
  expect([isOpen(PanelConfigs.rechargeActivity), toasts]).toEqual([false, []]);
});

test.each([
  [RechargeTask.pvpChampion, PanelConfigs.pvpView],
  [RechargeTask.soloBattleWin, PanelConfigs.prepareMain],
])('the activity closes for the matches of task %i only once their page is there', async (kind, page) => {
  const { isOpen, open, run } = await rechargeWorld();
  await open(PanelConfigs.rechargeActivity);
  await gg.panelRouter.loadAsync(page);
  let isOnline = false;
  const enter = (): Promise<void> =>
    new Promise((settled) => {
      if (isOnline) ViewMgr.Inst.showResViewWindow(page as PanelRecord, () => settled());
      else settled();
    });
  answer({
    arenaHub: { enterGame1v1: enter },
    gameMgr: { checkProUnlock: () => ({ unLock: true }) as UnlockAnswer },
    pvp: { enterPVP: enter },
  });
  const seen: boolean[] = [];
  for (isOnline of [false, true]) {
    goToTask(kind);
    await run(2);
    seen.push(isOpen(PanelConfigs.rechargeActivity));
  }
  expect(seen).toEqual([true, false]);
});
