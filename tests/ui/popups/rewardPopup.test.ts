import { expect, onTestFinished, test, vi } from 'vitest';
import { director, type Node, setErrorHandler } from '#engine';
import { type AwardItem, EAwardType } from '#src/enums/EAwardType';
import { ERewardTypes, IRewadItemType } from '#src/enums/rewards';
import { getRewardShow } from '#src/framework/data/rewards';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { ResCode } from '#src/network/messages/NSErrorCode';
import { DrawCardRequest } from '#src/network/requests/drawCards';
import { RewardItemNew } from '#src/ui/cells/RewardItemNew';
import { AwardCell } from '#src/ui/popups/commonGotTips/AwardCell';
import { CommonGotTips } from '#src/ui/popups/commonGotTips/CommonGotTips';
import { EPermitType, mergePermitData, readRequest } from '#src/ui/popups/commonGotTips/request';
import { gameServer } from '#tests/kit/gameServer';
import { panelWorld } from '#tests/kit/panelWorld';

const { GOLD, JEWEL, BOX1, BOX2, PLANT } = EAwardType;
const rewards = PanelConfigs.commonGotTips;

const award = (type: EAwardType, num: number, cardid: number | null = null): AwardItem => ({ type, num, cardid });

const drawCardConfig = [
  { id: 7, name: '', cost: [BOX1, 1] as const },
  { id: 8, name: '', cost: [BOX2, 1] as const },
];

const NO_SUCH_BOX = 10;

const names = (popup: Node): string[] =>
  popup
    .getComponentsInChildren(AwardCell)
    .filter(({ node }) => node.active)
    .map(({ labName, labNum }) => labName.text + labNum.text);

/** What the server draws, in turn; a number is an error. */
const drawCards = (...answers: (readonly number[] | number)[]) =>
  vi.spyOn(DrawCardRequest.getInstance(), 'reqGetRewards').mockImplementation((_draw, ok, fail) => {
    const plants = answers.shift() ?? NO_SUCH_BOX;
    const toCard = (rewardDetailType: number) => ({ rewardType: 1, rewardDetailType, rewardNum: 1 });
    director.nextFrame(() => {
      if (typeof plants === 'number') fail?.({ error: plants });
      else ok?.({ error: 0, drawCardResult: plants.map(toCard) });
    });
  });

const popupOf = (node: Node) => node.needComponent(CommonGotTips);

test('the server’s rewards are listed and credited once, and closing runs the callbacks in order', async () => {
  const { open, user, run, isOpen, events } = await panelWorld({ server: { goldCoin: 5 } });
  const log: string[] = [];
  const closeCallback = () => log.push(`close ${isOpen(rewards)}`);
  const data = [
    { rewardType: 1, detailRewardType: GOLD, rewardNum: 500 },
    { rewardType: 2, detailRewardType: 1, rewardNum: 3 },
    // Still to be chosen, so the popup can't list it.
    { rewardType: 4, detailRewardType: 1, rewardNum: 1 },
  ];
  const node = await open(rewards, { isNewData: true, data, source: '邮件', closeCallback }, () => log.push('closed'));
  expect(names(node)).toEqual(['金币x500', '草莓x3']);
  const cells = node.getComponentsInChildren(AwardCell);
  expect(cells.map(({ tier }) => tier.picture?.path)).toEqual([undefined, 'resComm/textures/tier/1']);
  expect(cells.map(({ newMark }) => newMark.active)).toEqual([false, true]);
  expect([user.JB, user.getMyPlant(1)?.excessCardsNum]).toEqual([505, 2]);
  popupOf(node).onBtClose1();
  await run(0.1);
  expect([user.JB, isOpen(rewards), log]).toEqual([505, false, ['close true', 'closed']]);
  expect(events.filter((name) => name.includes('CommonGotTips'))).toEqual([
    'onCloseCommonGotTips',
    'CloseCommonGotTips',
  ]);
});

test('a tap anywhere closes the popup, also one on a reward, while a tap on a plant shows its info', async () => {
  const { open, run, isOpen, tap, catchOpenings } = await panelWorld();
  const node = await open(rewards, [award(GOLD, 7), award(PLANT, 1, 1)]);
  const [gold, plant] = node.getComponentsInChildren(AwardCell).map(({ labName }) => labName.node);
  tap(gold!);
  expect(isOpen(rewards)).toBe(true);
  await run(2);
  const asked = catchOpenings();
  tap(plant!);
  expect([isOpen(rewards), asked]).toMatchObject([true, [{ panel: PanelConfigs.commonPlantInfo }]]);
  tap(gold!);
  expect(isOpen(rewards)).toBe(false);
});

test('rewards are credited also when the opener closes the popup at once', async () => {
  const { user, run } = await panelWorld({ server: { goldCoin: 0 } });
  await gg.panelRouter.loadAsync(rewards);
  const hide = () => gg.panelRouter.hide({ panel: rewards });
  gg.panelRouter.show({ panel: rewards, data: [award(GOLD, 7)], onShowed: hide });
  await run(0.1);
  expect(user.JB).toBe(7);
});

test('the popup shows its rewards and closes even if its callbacks fail', async () => {
  const { open, isOpen } = await panelWorld();
  const faults: unknown[] = [];
  setErrorHandler((error) => faults.push(error));
  onTestFinished(() => setErrorHandler(null));
  const fail = (): never => {
    throw new Error('a page that is gone');
  };
  const items = [award(GOLD, 7)];
  const node = await open(rewards, { isObj: true, items, callback: fail, closeCallback: fail });
  expect(names(node)).toEqual(['金币x7']);
  popupOf(node).onBtClose1();
  expect([isOpen(rewards), faults.length]).toEqual([false, 2]);
});

test('boxes are opened one by one, closing waits for them, and their plants take their place', async () => {
  const world = await panelWorld({ server: { goldCoin: 0 }, tables: { drawCardConfig } });
  const draw = drawCards([1, 1], [3]);
  const node = await world.open(rewards, { source: '任务', data: [] });
  popupOf(node).onBtClose1();
  const asked = world.catchOpenings();
  await gg.panelRouter.loadAsync(rewards);
  const items = [award(BOX1, 2), award(GOLD, 9), award(BOX2, 1)];
  gg.panelRouter.show({ panel: rewards, data: { source: '任务', data: items } });
  const popup = popupOf(world.panelOf(rewards));
  popup.onBtClose1();
  expect([world.toasts, world.isOpen(rewards)]).toEqual([['请稍后...'], true]);
  await world.run(0.5);
  expect(draw.mock.calls.map(([request]) => request)).toEqual([
    { cardPoolId: 7, drawCardNum: 2 },
    { cardPoolId: 8, drawCardNum: 1 },
  ]);
  expect(asked).toMatchObject([
    { panel: PanelConfigs.CommonCardDetails, data: { needBoxAni: true, boxLvs: [BOX1, BOX1, BOX2] } },
  ]);
  asked[0]!.closed?.();
  expect(names(popup.node)).toEqual(['金币x9', '草莓x1', '草莓x1', expect.stringContaining('x1')]);
  expect([world.user.JB, world.user.getMyPlant(1)?.excessCardsNum]).toEqual([9, 1]);
  popup.onBtClose1();
  expect(world.isOpen(rewards)).toBe(false);
});

test('over a paused fight the rewards are seen, their boxes open, and the fight is still paused afterwards', async () => {
  const world = await panelWorld({ tables: { drawCardConfig } });
  drawCards([1], [3]);
  director.pause();
  const popup = await world.open(rewards, [award(BOX1, 1), award(GOLD, 9), award(BOX2, 1)]);
  await world.run(2);
  const seen = popup.getComponentsInChildren(AwardCell).filter(({ face, node }) => node.active && face.opacity === 255);
  expect(seen.map(({ labName }) => labName.text)).toEqual(['金币', '草莓x1', expect.anything()]);
  world.tap({ x: 20, y: 20 });
  expect([world.isOpen(rewards), director.paused]).toEqual([false, true]);
});

test('a box that can’t be opened doesn’t keep the popup open, and the next popup opens it', async () => {
  const world = await panelWorld({ tables: { drawCardConfig } });
  const draw = drawCards(ResCode.SERVER_ERROR, [1], [1, 3]);
  const boxes = [award(EAwardType.BOX3, 1), award(BOX1, 1), award(BOX2, 2)];
  const first = await world.open(rewards, { source: '任务', data: boxes });
  // The first box has no pool to draw from, and the server failed to open the second.
  expect(draw).toHaveBeenCalledTimes(1);
  expect(world.console).toContainEqual(expect.stringContaining('没有抽奖ID'));
  popupOf(first).onBtClose1();
  expect(world.isOpen(rewards)).toBe(false);

  const asked = world.catchOpenings();
  gg.panelRouter.show({ panel: rewards, data: [award(JEWEL, 1)] });
  await world.run(0.5);
  expect(draw.mock.calls.slice(1).map(([request]) => request.drawCardNum)).toEqual([1, 2]);
  asked[0]!.closed?.();
  expect(names(world.panelOf(rewards))).toHaveLength(4);
});

test('stored boxes of an earlier session are opened, except unreadable ones and those that the server lacks', async () => {
  const world = await panelWorld({ tables: { drawCardConfig } });
  const draw = drawCards(NO_SUCH_BOX, [3]);
  const stored = [
    { type: BOX1, num: 2 },
    null,
    { type: GOLD, num: 9 },
    { type: BOX1, num: -1 },
    { type: BOX2, num: 2 },
  ];
  gg.storage.setItem('unopenedBoxes_player-1', JSON.stringify(stored));
  const asked = world.catchOpenings();
  for (const _again of [1, 2, 3]) {
    await gg.panelRouter.loadAsync(rewards);
    gg.panelRouter.show({ panel: rewards, data: [] });
    await world.run(0.5);
    gg.panelRouter.hide({ panel: rewards });
  }
  // An answer that was lost may have opened only one of the two.
  expect(draw.mock.calls.map(([{ cardPoolId, drawCardNum }]) => [cardPoolId, drawCardNum])).toEqual([
    [7, 2],
    [8, 2],
    [7, 1],
  ]);
  expect(asked).toMatchObject([{ data: { boxLvs: [BOX2, BOX2] } }]);
});

test('boxes whose answer was lost with the last session are opened, too, and only once', async () => {
  const server = gameServer(() => Date.now()).own(({ secrets }) => {
    secrets.boxes[BOX1] = 2;
  });
  const world = await panelWorld({ tables: { drawCardConfig }, server });
  const draw = drawCards([1, 3]);
  world.catchOpenings();
  for (const _again of [1, 2]) {
    await gg.panelRouter.loadAsync(rewards);
    gg.panelRouter.show({ panel: rewards, data: [award(JEWEL, 1)] });
    await world.run(0.5);
    gg.panelRouter.hide({ panel: rewards });
  }
  expect(draw.mock.calls.map(([{ cardPoolId, drawCardNum }]) => [cardPoolId, drawCardNum])).toEqual([[7, 2]]);
});

test('a popup that closes while a box is being opened loses neither its plant nor the other boxes', async () => {
  const world = await panelWorld({ tables: { drawCardConfig } });
  const draw = drawCards([1], [3]);
  await gg.panelRouter.loadAsync(rewards);
  gg.panelRouter.show({ panel: rewards, data: [award(BOX1, 1), award(BOX2, 1)] });
  gg.panelRouter.hide({ panel: rewards });
  await world.run(0.5);
  expect([draw.mock.calls.length, world.user.getMyPlant(1)?.level]).toEqual([1, 1]);
  world.catchOpenings();
  gg.panelRouter.show({ panel: rewards, data: [] });
  await world.run(0.5);
  expect([draw.mock.calls.length, world.user.getMyPlant(3)?.level]).toEqual([2, 1]);
});

test('a missing answer keeps the popup open only for a while; its box isn’t opened again, and its plant is shown later', async () => {
  const world = await panelWorld({ tables: { drawCardConfig } });
  let answer = (): void => {};
  const draw = drawCards([3]).mockImplementationOnce((_draw, ok) => {
    answer = () => ok?.({ error: 0, drawCardResult: [{ rewardType: 1, rewardDetailType: 1, rewardNum: 1 }] });
  });
  for (const data of [[award(BOX1, 1), award(BOX2, 1)], []]) {
    const popup = popupOf(await world.open(rewards, data));
    popup.onBtClose1();
    expect(world.isOpen(rewards)).toBe(true);
    await world.run(20);
    popup.onBtClose1();
    expect([world.isOpen(rewards), draw.mock.calls.length]).toEqual([false, 1]);
  }
  answer();
  const asked = world.catchOpenings();
  await gg.panelRouter.loadAsync(rewards);
  gg.panelRouter.show({ panel: rewards, data: [] });
  await world.run(0.5);
  expect(draw.mock.calls.map(([request]) => request.cardPoolId)).toEqual([7, 8]);
  expect([world.user.getMyPlant(1)?.level, world.user.getMyPlant(3)?.level]).toEqual([1, 1]);
  expect(asked).toMatchObject([{ data: { boxLvs: [BOX1, BOX2] } }]);
});

test('the paid pass is shown under the free rewards, and only the button closes then', async () => {
  const { open, isOpen, run } = await panelWorld();
  const paid = [
    { rewardType: ERewardTypes.props, detailRewardType: JEWEL, rewardNum: 100 },
    { rewardType: ERewardTypes.optionalHaveCard, detailRewardType: 3, rewardNum: 1 },
  ];
  // What no cell draws leaves no gap.
  const permitData = [...paid.map(getRewardShow), { type: IRewadItemType.null, rewardID: 1, num: 1 }];
  const data = { permitType: EPermitType.luanDou, items: [award(GOLD, 1)], permitData };
  const node = await open(rewards, data);
  const popup = popupOf(node);
  await run(2);
  expect([popup.permitNode.active, popup.permitNode.opacity, popup.labTxt.active]).toEqual([true, 255, false]);
  // Drawn again, a row still shows one cell, wherever that comes from.
  const { count } = popup.permitList;
  popup.permitList.count = count;
  const rows = Array.from({ length: count }, (_, i) => popup.permitList.rowAt(i)!);
  const cells = rows.flatMap((row) => row.getComponentsInChildren(RewardItemNew));
  const shown = cells.map(({ data }) => [data?.type, data?.rewardID]);
  expect(shown).toEqual([
    [ERewardTypes.props, JEWEL],
    [ERewardTypes.optionalCard, 3],
  ]);
  popup.onBtClose();
  expect(isOpen(rewards)).toBe(true);
  popup.onBtClose1();
  expect(isOpen(rewards)).toBe(false);
});

test('equal rewards of the pass are added up, and the tower’s pass isn’t offered here', async () => {
  const { prop, plant } = IRewadItemType;
  const reward = (type: IRewadItemType, rewardID: number, num: number) => ({ type, rewardID, num });
  const list = [reward(prop, 1, 100), reward(plant, 2, 1), reward(prop, 1, 50)];
  expect(mergePermitData(list)).toEqual([reward(prop, 1, 150), reward(plant, 2, 1)]);
  const { open } = await panelWorld();
  const node = await open(rewards, { permitType: EPermitType.MoTaBook, items: [], permitData: list });
  expect(popupOf(node).permitNode.active).toBe(false);
});

test.each([
  ['a plain list, without a report', [award(PLANT, 1, 3)], undefined],
  ['items as they are', { isObj: true, items: [award(PLANT, 1, 3)], source: '礼包' }, '礼包'],
  ['a list with its source', { data: [award(PLANT, 1, 3)], source: '商店' }, '商店'],
] as const)('the popup takes %s', (_name, data, source) => {
  const request = readRequest(data);
  expect([request.items, request.source]).toEqual([[award(PLANT, 1, 3)], source]);
});

test('a reward of an unknown kind has no cell', async () => {
  const { open, console } = await panelWorld();
  vi.spyOn(gg.userMgr, 'batchUpdateCurrency');
  const node = await open(rewards, { source: '礼包', data: [award(22 as EAwardType, 1), award(GOLD, 1)] });
  expect(names(node)).toEqual(['金币x1']);
  expect(console).toContainEqual(expect.stringContaining('setList】参数错误: 22'));
});
