import { expect, test, vi } from 'vitest';
import { serverTables } from '#content/serverTables';
import { boundingRect, Label, type Node, RichText, services, toWorld, wait } from '#engine';
import { Ecurrency } from '#src/enums/Ecurrency';
import { GUIDETYPE } from '#src/enums/GUIDETYPE';
import { NewPlayerTaskNewMgr } from '#src/features/rewards/newcomers/NewPlayerTaskNewMgr';
import { DrawCard } from '#src/features/shop/draws/DrawCard';
import { DrawCardResult } from '#src/features/shop/draws/DrawCardResult';
import { GuideNew } from '#src/features/tutorial/GuideNew';
import { Tutorial } from '#src/features/tutorial/Tutorial';
import { DrawRewardType } from '#src/framework/data/rewards';
import { gg } from '#src/framework/gg';
import { needBundle } from '#src/framework/loading/loadByPath';
import { getPanelBundleName } from '#src/framework/loading/resourcePath';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { forgetSingles } from '#src/framework/single';
import { ResCode } from '#src/network/messages/NSErrorCode';
import { vq_common_platform } from '#src/platform/adapters/vq_common_platform';
import { vq_common } from '#src/platform/vq_common';
import { type I_UserServerData, newPlant } from '#src/player/record/ServerRecord';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { plantsOfChoice } from '#src/tables/rows/plantChoice';
import { PlantRareType } from '#src/tables/rows/rarities';
import { serverTables as loaded, type CardConfigRow as Plant } from '#src/tables/server/index';
import { CommonCardDetails as CardDetails } from '#src/ui/popups/CommonCardDetails/CommonCardDetails';
import { From } from '#src/ui/popups/ways/menus';
import { plug, upper } from '#src/upper/index';
import { canvasPointer } from '#tests/kit/canvasPointer';
import { panelWorld } from '#tests/kit/panelWorld';
import { servedWorld } from '#tests/kit/servedWorld';

const { CommonCardDetails, drawCard, drawCardResult } = PanelConfigs;

const plants = (count: number) =>
  Array.from({ length: count }, () => ({ rewardType: DrawRewardType.plant, rewardDetailType: 3, rewardNum: 1 }));

const textOf = (node: Node): string => node.descendant('label')!.needComponent(Label).text;

/** The panel of a player who owns this, and a server that answers when the test says so. */
async function tree(owns: Partial<I_UserServerData> = {}, loaded = [CommonCardDetails, drawCardResult]) {
  const userCardMap = { 3: JSON.stringify({ id: 3, level: 1, excessCardsNum: 0 }) };
  const server = { diamonds: 2000, userGoldSeed: 150, drawCardDiscount: [0.9, 1], userCardMap, ...owns };
  const world = await panelWorld({ server, save: { dVer: '2.0.0' } });
  // Modules take real time to load.
  for (const panel of loaded) await gg.panelRouter.loadAsync(panel);
  const asked: object[] = [];
  let ok: ((text: string) => void) | null | undefined;
  const { serverdata } = vq_common;
  const post = serverdata.post.bind(serverdata);
  vi.spyOn(serverdata, 'post').mockImplementation((path, fields, done, ...rest) => {
    if (path !== ('card/drawCardV1' as string)) return post(path, fields, done, ...rest);
    asked.push(fields);
    ok = done;
  });
  const panel = (await world.open(drawCard)).needComponent(DrawCard);
  return {
    ...world,
    asked,
    panel,
    record: gg.userMgr.getServerData(),
    draw: (choice: string) => panel._onBtDraw({} as never, choice),
    answer: (reply: object) => ok!(JSON.stringify({ error: 0, ...reply })),
    copies: () => gg.userMgr.getMyPlant(3)!.excessCardsNum,
  };
}

test('a draw costs what its button says, gives its plants, and reveals them once', async () => {
  const { asked, answer, copies, draw, isOpen, panel, record, run, toasts } = await tree();
  draw('1|1');
  expect(toasts).toEqual(['请稍后']);
  await run(1);
  draw('1|1');
  draw('1|10');
  expect(toasts).toEqual(['请稍后', '操作频繁']);
  answer({ drawCardResult: plants(1), chooseGiftProgressMap: { 1: '12' } });
  await run(0.2);
  expect([asked.length, record.diamonds, copies(), record.chooseGiftProgressMap]).toEqual([1, 1900, 1, { 1: '12' }]);
  expect([panel.isStarting, isOpen(CommonCardDetails)]).toEqual([true, false]);
  await run(4);
  expect([panel.isStarting, isOpen(CommonCardDetails)]).toEqual([false, true]);
});

/** The panel once it takes touches, and a finger that taps on what has this name there. */
async function touchedTree() {
  const world = await tree();
  vi.spyOn(performance, 'now').mockImplementation(() => services.wall.now());
  const does = canvasPointer('touch');
  const tap = async (name: string, pause: number) => {
    const place = toWorld(world.panel.node.descendant(name)!);
    for (const type of ['pointerdown', 'pointerup']) does(type, place, services.wall.now());
    await world.run(pause);
  };
  await world.run(1);
  return { ...world, tap };
}

test.each([
  ['one finger', '_btDraw#1|10'],
  ['two thumbs, one of them on a tab', 'diamond'],
])('players who go on tapping after a reveal with %s pay for no draw until they pause', async (_, other) => {
  const { answer, asked, draw, isOpen, run, tap, toasts } = await touchedTree();
  draw('1|1');
  answer({ drawCardResult: plants(1) });
  await run(5);
  for (let i = 0; i < 4; i++) for (const name of [other, '_btDraw#1|10']) await tap(name, 0.4);
  expect([isOpen(CommonCardDetails), asked.length, toasts.at(-1)]).toEqual([false, 1, '请稍后']);
  await run(0.2);
  await tap('_btDraw#1|10', 0);
  expect(asked.length).toBe(2);
});

test('players who know what they want draw without a pause, and those who never pause don’t wait for ever', async () => {
  const { answer, asked, run, tap } = await touchedTree();
  await tap('seed', 0.2);
  await tap('_btDraw#2|1', 0);
  expect(asked.length).toBe(1);
  answer({ drawCardResult: plants(1) });
  await run(5);
  for (let i = 0; i < 20; i++) await tap('_btDraw#2|1', 0.35);
  expect(asked.length).toBe(2);
});

test('the tree wakes with the tap that starts a draw, and sleeps again if the server refuses', async () => {
  const { answer, draw, panel, run } = await tree();
  const isAwake = (): boolean => panel.tree.node.descendant('awake')!.active;
  await run(1);
  const seen = [isAwake()];
  draw('1|1');
  seen.push(isAwake());
  answer({ error: 3 });
  await run(0.1);
  expect([...seen, isAwake()]).toEqual([false, true, false]);
});

test('a player sees the drawn plants though their page loads slowly', async () => {
  const { answer, draw, isOpen, panel, run } = await tree({}, []);
  const bundle = await needBundle(getPanelBundleName(CommonCardDetails).bundle);
  const load = bundle.load.bind(bundle) as (...asked: unknown[]) => Promise<never>;
  vi.spyOn(bundle, 'load').mockImplementation(async (...asked) => {
    await wait(5000);
    return load(...asked);
  });
  await run(1);
  draw('1|1');
  answer({ drawCardResult: plants(1) });
  await run(4);
  expect([panel.isStarting, isOpen(CommonCardDetails)]).toEqual([true, false]);
  await run(8);
  await vi.dynamicImportSettled();
  await run(1);
  expect([panel.isStarting, isOpen(CommonCardDetails)]).toEqual([false, true]);
});

test('a ticket pays only for its own kind of draw, and skipping ten plants shows them all at once', async () => {
  const { answer, draw, isOpen, panel, record, run } = await tree({ diamondsOneDrawTicket: 12 });
  const prices = () => ['1|1', '1|10'].map((choice) => textOf(panel.$(`_btDraw#${choice}`)!.need('price')));
  expect(prices()).toEqual(['12', '900']);
  await run(1);
  draw('1|10');
  answer({ drawCardResult: plants(10) });
  await run(0.3);
  panel._onBtJump();
  expect(panel.isStarting).toBe(true);
  await run(0.6);
  panel._onBtJump();
  await run(1);
  expect([isOpen(drawCardResult), isOpen(CommonCardDetails), panel.isStarting]).toEqual([true, false, false]);
  expect([record.diamonds, record.diamondsOneDrawTicket]).toEqual([1100, 12]);
  draw('1|1');
  answer({ drawCardResult: plants(1) });
  await run(0.2);
  expect([record.diamonds, record.diamondsOneDrawTicket]).toEqual([1100, 11]);
  expect(prices()).toEqual(['11', '900']);
});

test('seeds and tickets that the player gets on a page above the tree show on returning to it', async () => {
  const { open, panel, run } = await tree();
  await run(1);
  await open(PanelConfigs.cultivateNew);
  expect(panel.node.activeInTree).toBe(false);
  gg.userMgr.changeCurrency(10, Ecurrency.Seed);
  gg.userMgr.changeCurrency(3, Ecurrency.DiamondOneDrawTicket);
  gg.panelRouter.hide({ panel: PanelConfigs.cultivateNew });
  await run(1);
  expect([textOf(panel.$('_seed')!), textOf(panel.$('_btDraw#1|1')!.need('price'))]).toEqual(['160', '3']);
});

test('an achievement for ten draws is announced once their page is closed', async () => {
  const { answer, draw, panel, panelOf, run } = await tree();
  const completeTaskTip = vi.spyOn(upper.tasks, 'completeTaskTip');
  await run(1);
  draw('1|10');
  answer({ drawCardResult: plants(10) });
  await run(1);
  panel._onBtJump();
  await run(4);
  expect(completeTaskTip).not.toHaveBeenCalled();
  panelOf(drawCardResult).needComponent(DrawCardResult)._onBtClose();
  await run(2);
  expect(completeTaskTip).toHaveBeenCalledOnce();
});

test('a player who skips the tree with quick taps still sees which plant was drawn', async () => {
  const { answer, draw, isOpen, panel, run, tap } = await tree();
  await run(1);
  draw('1|1');
  answer({ drawCardResult: plants(1) });
  await run(1);
  const { x, y, width, height } = boundingRect(panel.$('_btJump')!);
  const skip = { x: x + width / 2, y: y + height / 2 };
  for (const _ of [1, 2, 3]) {
    tap(skip);
    await run(0.3);
  }
  await run(1);
  expect(isOpen(CommonCardDetails)).toBe(true);
});

test('a draw that follows a skipped one ripens in its own time', async () => {
  const { answer, draw, isOpen, panel, run } = await tree();
  await run(1);
  draw('1|10');
  answer({ drawCardResult: plants(10) });
  await run(0.7);
  panel._onBtJump();
  await run(0.1);
  gg.panelRouter.hide({ panel: drawCardResult });
  await run(0.1);
  draw('1|1');
  answer({ drawCardResult: plants(1) });
  await run(1.2);
  expect(isOpen(CommonCardDetails)).toBe(false);
  await run(0.5);
  expect(isOpen(CommonCardDetails)).toBe(true);
});

test('on QQ and Huawei the tree has no boxes of the season', async () => {
  vi.spyOn(vq_common_platform.prototype, 'isHwOrQQServer').mockReturnValue(true);
  const { panel } = await tree();
  const tabs = panel.$('_toggleContainer')!.children.filter(({ active }) => active);
  expect(tabs.map(({ name }) => name)).toEqual(['diamond', 'seed']);
});

test('a player who can’t pay reads what is missing, also after turning to the other pool', async () => {
  const { answer, draw, panel, panelOf, run } = await tree();
  await gg.panelRouter.loadAsync(PanelConfigs.nomalTipWIndow);
  await run(1);
  draw('2|1');
  await run(6);
  panel.showIndex(0);
  answer({ error: 10 });
  await run(1);
  const texts = [...panelOf(PanelConfigs.nomalTipWIndow).walk()].flatMap(
    (node) => node.getComponent(RichText)?.text ?? [],
  );
  expect(texts.join()).toContain('种子不足');
});

test('the list of what can be drawn leaves out plants that only come another way', async () => {
  const { catchOpenings, panel } = await tree();
  const [drawn, earned] = serverTables.cardConfig.filter(({ wayArray }) => wayArray.includes(1)) as [Plant, Plant];
  loaded.allConfigData = { ...loaded.allConfigData, cardConfig: [drawn, { ...earned, way: '3', wayArray: [3] }] };
  const asked = catchOpenings();
  panel._onBtPreview();
  expect(asked).toMatchObject([{ panel: PanelConfigs.drawCardPoolPreview, data: { cards: [drawn.id] } }]);
});

test('each tab lists its own plants, the best first', async () => {
  const { catchOpenings, panel } = await tree();
  vi.spyOn(gg.gameMgr, 'checkProUnlock').mockReturnValue({ unLock: true } as never);
  const asked = catchOpenings();
  const qualities: (readonly number[])[] = [];
  for (const tab of [0, 1, 2]) {
    panel.showIndex(tab);
    panel._onBtPreview();
    const { cards } = asked.at(-1)!.data as { cards: readonly number[] };
    qualities.push([...new Set(cards.map((card) => serverTables.cardConfig.find(({ id }) => id === card)!.quality))]);
  }
  expect(qualities).toEqual([[3, 2, 1], [3], [3]]);
  expect(asked.at(-1)).toMatchObject({ panel: PanelConfigs.drawCardPoolPreview, data: { from: From.drawCardBox } });
});

test('the player can feature one plant a day in each pool', async () => {
  const { id } = plantsOfChoice(serverTables.cardConfig, { rarity: PlantRareType.superRare })[0]!;
  const userCardMap = { [id]: JSON.stringify({ id, level: 1, excessCardsNum: 0 }) };
  const { isOpen, panel, panelOf, record, run, server, tap, toasts } = await tree({ userCardMap });
  const { drawCardChoosePopup } = PanelConfigs;
  await gg.panelRouter.loadAsync(drawCardChoosePopup);
  await run(1);
  panel._onBtFeature();
  await run(1);
  server.answer('card/syncUpCardIdV1', {
    error: 0,
    drawCardUpCardIdMap: { 1: String(id) },
    drawCardUpDailySyncNumMap: { 1: '1' },
  });
  // The second plant isn't the player's.
  for (const place of [1, 0]) {
    tap(panelOf(drawCardChoosePopup).descendant('plants')!.need('view/content').children[place]!);
    tap(panelOf(drawCardChoosePopup).descendant('_btConfirm')!);
    await run(1);
  }
  expect(toasts).toEqual(['还未拥有该精灵']);
  expect([record.drawCardUpCardIdMap, isOpen(drawCardChoosePopup)]).toEqual([{ 1: String(id) }, false]);
  panel._onBtFeature();
  expect(toasts.at(-1)).toBe('每天只能选择一次');
  panel.showIndex(1);
  panel._onBtFeature();
  await run(1);
  expect(isOpen(drawCardChoosePopup)).toBe(true);
});

test('the tab of a pool shows that a box waits there, until its plant is taken', async () => {
  const { id } = plantsOfChoice(serverTables.cardConfig, { rarity: PlantRareType.superRare })[0]!;
  const { open, panelOf, run, tap, user } = await servedWorld({
    own(account) {
      account.chooseGiftProgressMap = { 2: '30' };
      account.userCardMap[id] = JSON.stringify(newPlant(id));
    },
  });
  const { commonGotTips, drawCardBoxPopup } = PanelConfigs;
  for (const panel of [commonGotTips, drawCardBoxPopup]) await gg.panelRouter.loadAsync(panel);
  const panel = (await open(drawCard)).needComponent(DrawCard);
  const marked = () => panel.list.map(({ toggle }) => toggle.node.need('red').active);
  expect(marked()).toEqual([false, true, false]);
  await run(1);
  panel.showIndex(1);
  tap(panel.$('_drawCardBox')!.descendant('_btBox1')!);
  await run(1);
  tap(panelOf(drawCardBoxPopup).descendant('plants')!.need('view/content').children[0]!);
  tap(panelOf(drawCardBoxPopup).descendant('_btConfirm')!);
  await run(1);
  expect([user.getOwnPlant(id)!.excessCardsNum, marked()]).toEqual([1, [false, false, false]]);
});

test('the player can leave a draw that isn’t answered, and pays its own price when the answer comes', async () => {
  const { answer, asked, copies, draw, isOpen, open, panel, record, run, toasts } = await tree();
  await run(1);
  draw('2|10');
  await run(2);
  const blocker = panel.$('_spBlockInput')!;
  expect(blocker.active).toBe(true);
  await run(4);
  expect(blocker.active).toBe(false);
  panel._onBtClose();
  await run(0.5);
  expect(isOpen(drawCard)).toBe(false);

  const again = (await open(drawCard)).needComponent(DrawCard);
  await run(1);
  again._onBtDraw({} as never, '1|1');
  expect([toasts.at(-1), asked.length]).toEqual(['操作频繁', 1]);
  again._onBtClose();
  await run(0.5);
  answer({ drawCardResult: plants(10) });
  await run(0.2);
  expect([record.userGoldSeed, record.diamonds, copies()]).toEqual([50, 2000, 10]);

  // What came while the player was away is shown at the next visit, once.
  const shown: boolean[] = [];
  for (const _ of ['next', 'later']) {
    await open(drawCard);
    await run(6);
    shown.push(isOpen(CommonCardDetails));
    for (const panel of [CommonCardDetails, drawCard]) gg.panelRouter.hide({ panel });
    await run(0.5);
  }
  expect([...shown, copies()]).toEqual([true, false, 10]);
});

test.each([
  ['is shown at the next visit, for one price', 'lose', { diamonds: 1900, isShown: true, drawn: [1] }],
  ['isn’t made later if it never reached the server', 'drop', { diamonds: 2000, isShown: false, drawn: [] }],
] as const)('a draw that was unanswered when the game was closed %s', async (_what, trouble, expected) => {
  const { clock, game, isOpen, open, run, server, tap, user } = await servedWorld({
    own: (account) => Object.assign(account, { diamonds: 2000, diamondsOneDrawTicket: 0 }),
  });
  await gg.panelRouter.loadAsync(CommonCardDetails);
  const first = await open(drawCard);
  await run(1);
  server.spoil('card/drawCardV1', trouble);
  tap(first.descendant('_btDraw#1|1')!);
  await run(1);

  gg.panelRouter.hide({ panel: drawCard });
  await run(1);
  forgetSingles();
  vq_common.servertime.setServertime(clock.now());
  const record = game.own(() => {}) as I_UserServerData;
  user.initServerData(structuredClone(record));
  const counted = vi.spyOn(upper.counters, 'hear');
  const again = await open(drawCard);
  await run(1);
  tap(again.descendant('_btJump')!);
  await run(1);
  const { diamonds, userCardMap } = user.getServerData();
  const drawn = counted.mock.calls.flatMap(([deed, [count]]) => (deed === 'plantsDrawn' ? [count] : []));
  expect({ diamonds, isShown: isOpen(CommonCardDetails), drawn }).toEqual(expected);
  expect(userCardMap).toEqual(record.userCardMap);
});

test('a tap on the way back just after a draw doesn’t cost the player the sight of the drawn plant', async () => {
  const { answer, draw, isOpen, panel, run, tap } = await tree();
  await run(1);
  const back = panel.node.descendant('_btClose')!;
  draw('1|1');
  tap(back);
  answer({ drawCardResult: plants(1) });
  await run(0.3);
  tap(back);
  await run(6);
  expect([isOpen(drawCard), isOpen(CommonCardDetails)]).toEqual([true, true]);
});

test('when the reveal can’t be loaded or the draw is refused, the tree is ready again', async () => {
  const { answer, draw, panel, run } = await tree();
  await run(1);
  const load = vi.spyOn(gg.panelRouter, 'loadAsync').mockRejectedValue(new Error('no network'));
  draw('1|1');
  answer({ drawCardResult: plants(1) });
  await run(5);
  expect([panel.isStarting, panel.$('_spBlockInput')!.active]).toEqual([false, false]);
  load.mockRestore();
  draw('1|1');
  answer({ error: 10 });
  await run(0.2);
  expect([panel.isStarting, panel.$('_spBlockInput')!.active]).toEqual([false, false]);
});

test('the lesson leads through the first draw and home again', async () => {
  const { answer, draw, isOpen, run, tap, user } = await tree();
  plug({ guide: new Tutorial(), newPlayerTasks: NewPlayerTaskNewMgr.Inst });
  for (const panel of [PanelConfigs.GuideNew, PanelConfigs.newPlayerTaskNew]) await gg.panelRouter.loadAsync(panel);
  await run(1);
  const { guide } = upper;
  ViewMgr.Inst.showGudieNew(GUIDETYPE.LOTTERYCARD, null, false, null, 2);
  await run(1);
  draw('1|1');
  answer({ drawCardResult: plants(1) });
  await run(6);
  const reveal = gg.panelRouter.getPanel(CommonCardDetails)!.needComponent(CardDetails);
  expect([guide.getGuideStep(), reveal.btnUpStar.active]).toEqual([2, false]);
  // A player who closes the game now isn't made to draw again.
  expect(user.hasGuide(GUIDETYPE.LOTTERYCARD)).toBe(true);
  reveal.onBtContinue();
  await run(1.5);
  expect(guide.getGuideStep()).toBe(3);
  tap(gg.panelRouter.getPanel(PanelConfigs.GuideNew)!.needComponent(GuideNew).senceBtnNode);
  await run(1);
  expect(guide.getGuideStep()).toBe(5);
  gg.panelRouter.getPanel(drawCard)!.needComponent(DrawCard)._onBtClose();
  await run(1);
  expect(guide.getGuideStep()).toBe(-1);
  // The list of tasks shows the player what to do next.
  expect(isOpen(PanelConfigs.newPlayerTaskNew)).toBe(true);
});

test.each([
  ['points at its button again if the first draw never reached the server', { error: ResCode.PARAM_ERROR }, true],
  ['asks for no second draw if the first one was made', { drawCardResult: plants(1) }, false],
])('after a reload, the lesson %s', async (_what, reply, isAsking) => {
  const { answer, draw, open, run } = await tree();
  plug({ guide: new Tutorial() });
  await gg.panelRouter.loadAsync(PanelConfigs.GuideNew);
  await run(1);
  draw('1|1');
  gg.panelRouter.hide({ panel: drawCard });
  await run(0.5);
  forgetSingles();
  ViewMgr.Inst.showGudieNew(GUIDETYPE.LOTTERYCARD, null, false, null, 0);
  await run(0.2);
  const guide = gg.panelRouter.getPanel(PanelConfigs.GuideNew)!.needComponent(GuideNew);
  guide.setGuideStep(1);
  await open(drawCard);
  await run(1);
  answer(reply);
  await run(0.5);
  expect([guide.getGuideStep(), guide.maskGuideNode.node.active]).toEqual([2, isAsking]);
});

test('nothing opens over a button that a lesson is about to point at', async () => {
  const { isOpen, open, run, tap } = await tree();
  plug({ guide: new Tutorial() });
  for (const panel of [PanelConfigs.GuideNew, PanelConfigs.drawCardChoosePopup]) await gg.panelRouter.loadAsync(panel);
  await run(1);
  gg.panelRouter.hide({ panel: drawCard });
  ViewMgr.Inst.showGudieNew(GUIDETYPE.LOTTERYCARD, null, false, null, 0);
  await run(0.2);
  ViewMgr.Inst.hideGuideNode();
  const featured = (await open(drawCard)).needComponent(DrawCard).$('_btFeature')!;
  for (const opens of [false, true]) {
    tap(featured);
    await run(2);
    expect(isOpen(PanelConfigs.drawCardChoosePopup)).toBe(opens);
  }
});
