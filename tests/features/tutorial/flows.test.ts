import { expect, test, vi } from 'vitest';
import { director, instantiate, Node, ScrollView, touches, toWorld, use, wait } from '#engine';
import { GUIDETYPE } from '#src/enums/GUIDETYPE';
import { flows } from '#src/features/tutorial/flows/index';
import type { GuidePicture } from '#src/features/tutorial/GuideMask';
import { GuideNew, type MaskStep } from '#src/features/tutorial/GuideNew';
import { Tutorial } from '#src/features/tutorial/Tutorial';
import { findCanvas } from '#src/framework/feedback/canvas';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { plug, upper } from '#src/upper/index';
import { panelWorld } from '#tests/kit/panelWorld';
import { regular } from '#tools/regular';

const { CULCARDLEVEL, NEWUSER, SELL, SHOPFOOD } = GUIDETYPE;
const overlay = PanelConfigs.GuideNew;
const guide = (): GuideNew => gg.panelRouter.getPanel(overlay)!.needComponent(GuideNew);

const steps = Object.entries(flows).flatMap(([type, flow]) =>
  Object.keys(flow).map((step) => [GUIDETYPE[Number(type)]!, Number(step)] as const),
);

test('no tutorial step blocks the screen when its target is missing', async () => {
  const { run, isOpen, server, tap } = await panelWorld({ save: { dVer: '2.0.0' } });
  server.answer('commercialActivity/flRaffleTicketHomePageV1', { error: 1 });
  plug({ guide: new Tutorial() });
  await gg.panelRouter.loadAsync(overlay);
  const stuck: string[] = [];
  let shown = 0;
  for (const [type, step] of steps) {
    ViewMgr.Inst.showGudieNew(GUIDETYPE[type as keyof typeof GUIDETYPE], null, false, { content: null }, step);
    await run(0.5);
    if (isOpen(overlay)) shown++;
    for (let taps = 0; taps < 40 && isOpen(overlay); taps++) {
      tap(guide().senceBtnNode);
      await run(1);
      // What a step opens takes real time to load.
      await vi.dynamicImportSettled();
    }
    if (isOpen(overlay)) stuck.push(`${type} ${guide().getGuideStep()}`);
    ViewMgr.Inst.hideGuidPanel();
  }
  expect(stuck).toEqual([]);
  expect(shown).toBeGreaterThan(0);
});

test.each([SELL, SHOPFOOD])('lesson %i isn’t over for a player who has done already what it teaches', async (type) => {
  const { run } = await panelWorld({ save: { dVer: '2.0.0' } });
  plug({ guide: new Tutorial() });
  await gg.panelRouter.loadAsync(overlay);
  Object.assign(gg.gameMgr, { buyPropCount: 1, saleCount: 1 });
  ViewMgr.Inst.showGudieNew(type);
  await run(0.5);
  expect(gg.userMgr.hasGuide(type)).toBe(false);
});

test.each(['gone', 'hidden'])('the tutorial overlay closes when its target is %s', async (how) => {
  const { run, isOpen, open } = await panelWorld({ save: { dVer: '2.0.0' } });
  await open(overlay, { g_Type: NEWUSER, g_step: 11, isTemp: true });
  const node = new Node('button');
  director.scene!.addChild(node);
  guide().showMaskGuide({ at: { node }, finger: true });
  await run(3);
  expect(isOpen(overlay)).toBe(true);
  if (how === 'gone') node.destroy();
  else node.active = false;
  await run(3);
  expect(isOpen(overlay)).toBe(false);
});

test('what a lesson points at can be touched even if the player has just paused the fight', async () => {
  const { run, open, tap } = await panelWorld({ save: { dVer: '2.0.0' } });
  await open(overlay, { g_Type: NEWUSER, g_step: 11, isTemp: true });
  const button = new Node('button');
  button.setSize(80, 80);
  findCanvas()!.addChild(button, 0);
  const touched = vi.fn();
  button.on('touchStart', touched);
  director.pause();
  guide().showMaskGuide({ at: { node: button }, finger: true });
  await run(1);
  tap(button);
  expect(touched).toHaveBeenCalled();
});

test('in what a lesson points at, only the named part can be touched if there is one', async () => {
  const { run, open, tap } = await panelWorld({ save: { dVer: '2.0.0' } });
  await open(overlay, { g_Type: NEWUSER, g_step: 11, isTemp: true });
  const touched: string[] = [];
  const part = (name: string, x: number): Node => {
    const node = new Node(name);
    node.setSize(80, 80);
    node.x = x;
    node.on('touchStart', () => touched.push(name));
    return node;
  };
  const row = new Node('row');
  row.setSize(300, 100);
  const [reward, button] = [row.addChild(part('reward', -80)), row.addChild(part('button', 80))];
  findCanvas()!.addChild(row, 0);
  for (const only of [button, null]) {
    guide().showMaskGuide({ at: { node: row, only }, finger: true });
    await run(1);
    tap(reward);
    tap(button);
  }
  expect(touched).toEqual(['button', 'reward', 'button']);
});

test('a list can’t be scrolled while a lesson points at something in it', async () => {
  const { run, open, drag } = await panelWorld({ save: { dVer: '2.0.0' } });
  await open(overlay, { g_Type: NEWUSER, g_step: 11, isTemp: true });
  const view = { name: 'view', size: [300, 300] as const, children: [{ name: 'content', size: [300, 900] as const }] };
  const list = instantiate({ name: 'list', size: [300, 300], components: [use(ScrollView)], children: [view] });
  findCanvas()!.addChild(list, 0);
  const scroll = list.needComponent(ScrollView);
  guide().showMaskGuide({ at: { node: scroll.content }, finger: true });
  await run(1);
  drag(list, { x: 640, y: 500 });
  expect(scroll.offset.y).toBe(0);
  ViewMgr.Inst.hideGuidPanel();
  await run(1);
  drag(list, { x: 640, y: 500 });
  expect(scroll.offset.y).toBeGreaterThan(0);
});

test('a hand that points at a button stays there, one that shows a drag moves', async () => {
  const { run, open } = await panelWorld({ save: { dVer: '2.0.0' } });
  await open(overlay, { g_Type: NEWUSER, g_step: 11, isTemp: true });
  const page = new Node('page');
  page.setSize(800, 400);
  const button = page.addChild(new Node('button'));
  button.setSize(40, 40);
  button.setPosition(-300, 150);
  director.scene!.addChild(page);
  const ways = async (step: Partial<MaskStep>): Promise<number> => {
    guide().showMaskGuide({ at: { node: page }, ...step });
    await run(1.2);
    const places = new Set<number>();
    for (let i = 0; i < 5; i++) {
      places.add(Math.round(guide().maskGuideNode.finger.x));
      await run(0.15);
    }
    return places.size;
  };
  expect(await ways({ finger: button })).toBe(1);
  expect(await ways({ finger: true, drawnTo: button })).toBeGreaterThan(2);
});

test('the hand that points at a small button doesn’t cover the words below it', async () => {
  const { run, open } = await panelWorld({ save: { dVer: '2.0.0' } });
  await open(overlay, { g_Type: NEWUSER, g_step: 11, isTemp: true });
  const button = new Node('button');
  button.setSize(70, 50);
  button.y = 250;
  findCanvas()!.addChild(button, 0);
  guide().showMaskGuide({ text: '战斗加速', at: { node: button }, finger: true });
  await run(1);
  const { finger, talk } = guide().maskGuideNode;
  const hand = finger.need('hand');
  expect(talk.y + talk.height / 2).toBeLessThan(finger.y + hand.y - hand.height / 2);
});

test('a question that comes in the middle of a lesson can be answered', async () => {
  const { run, isOpen, open, tap } = await panelWorld({ save: { dVer: '2.0.0' } });
  await open(overlay, { g_Type: NEWUSER, g_step: 11, isTemp: true });
  await run(0.5);
  const question = await open(PanelConfigs.nomalTipWIndow, { text: { content: '网络连接失败', leftStr: '确定' } });
  await run(0.5);
  tap(question.descendant('leftButton')!);
  await run(1);
  expect([isOpen(PanelConfigs.nomalTipWIndow), isOpen(overlay)]).toEqual([false, true]);
});

test.each([
  ['can’t be loaded', 1],
  ['never comes', 10],
])('a lesson whose picture %s is skipped, and the screen can be touched', async (how, seconds) => {
  const { run, open } = await panelWorld({ save: { dVer: '2.0.0' } });
  await open(overlay, { g_Type: NEWUSER, g_step: 11, isTemp: true });
  if (how === 'never comes') vi.spyOn(guide().maskGuideNode, 'show').mockReturnValueOnce(new Promise(() => {}));
  guide().showMaskGuide({ picture: 'nowhere' as GuidePicture, wait: 'tap' });
  await run(seconds);
  const blocker = findCanvas()?.child('_bkNode_block');
  expect([guide().getGuideStep(), guide().senceBtnNode.active, !!blocker?.active]).toEqual([12, true, false]);
});

test('a lesson’s picture stays until it could be seen, however quickly the player taps', async () => {
  const { run, open, tap } = await panelWorld({ save: { dVer: '2.0.0' } });
  await open(overlay, { g_Type: NEWUSER, g_step: 11, isTemp: true });
  const { continueNode, maskGuideNode, senceBtnNode } = guide();
  guide().showMaskGuide({ picture: 'hecheng', wait: 'tap' });
  for (let i = 0; i < 100 && !maskGuideNode.talk.active; i++) await run(0.02);
  tap(senceBtnNode);
  expect([guide().getGuideStep(), maskGuideNode.talk.activeInTree]).toEqual([11, true]);
  await run(2);
  // Only some pictures ask for the tap that leads on.
  expect(continueNode.active).toBe(false);
  tap(senceBtnNode);
  expect(guide().getGuideStep()).toBe(12);
});

test('a step that leads on by itself counts as passed', async () => {
  const { run, isOpen } = await panelWorld({ save: { dVer: '2.0.0' } });
  plug({ guide: new Tutorial() });
  await gg.panelRouter.loadAsync(overlay);
  // Step 14 tells of an opponent that isn't there, and 15 closes the overlay.
  gg.userMgr.setGuideTypeStep(NEWUSER, 14);
  ViewMgr.Inst.showGudieNew(NEWUSER);
  await run(0.5);
  expect([isOpen(overlay), gg.userMgr.getGuideStepNew()]).toEqual([false, 15]);
});

test('a skipped flow is done for good', async () => {
  const { run, isOpen, tap, open } = await panelWorld({ save: { dVer: '2.0.0' } });
  plug({ guide: new Tutorial() });
  await open(overlay, { g_Type: NEWUSER, g_step: 11, isTemp: false });
  tap(guide().jumpNode);
  await run(1);
  expect([isOpen(overlay), gg.userMgr.hasGuide(NEWUSER), gg.userMgr.hasGuide(CULCARDLEVEL)]).toEqual([
    false,
    true,
    false,
  ]);
  expect(ViewMgr.Inst.showGudieNew(NEWUSER)).toBe(false);
});

test.each([
  ['the first lines', [], 'storyGuide'],
  ['the hand at the start button', [GUIDETYPE.FRISTENTER], 'ring'],
])('a newcomer who opens a window before %s can close it, and is taught then', async (_what, known, shown) => {
  const { adventure, getTL } = PanelConfigs;
  const { isOpen, panelOf, run, tap } = await panelWorld({ save: { dVer: '2.0.0', guide: known } });
  plug({ guide: new Tutorial() });
  for (const panel of [adventure, getTL, overlay]) await gg.panelRouter.loadAsync(panel);
  ViewMgr.Inst.showResViewWindow(adventure, null, {});
  await run(0.2);
  tap(panelOf(adventure).descendant('stamina')!.descendant('plus')!);
  await run(2);
  const seen = () => [shown, 'jumpNode'].map((name) => panelOf(overlay).descendant(name)!.activeInTree);
  expect([isOpen(getTL), seen()]).toEqual([true, [false, false]]);
  tap(panelOf(getTL).descendant('_btClose')!);
  await run(1);
  expect([isOpen(getTL), seen()]).toEqual([false, [true, true]]);
});

test.each([
  ['looks at', true],
  ['has a finger on the button for', false],
])('the badges that a newcomer %s don’t lie below the lesson that comes then', async (_what, isLifted) => {
  const { adventure } = PanelConfigs;
  const { drag, panelOf, run } = await panelWorld({ save: { dVer: '2.0.0', guide: [GUIDETYPE.FRISTENTER] } });
  plug({ guide: new Tutorial() });
  for (const panel of [adventure, overlay]) await gg.panelRouter.loadAsync(panel);
  ViewMgr.Inst.showResViewWindow(adventure, null, {});
  await run(0.2);
  const [badges, button] = ['_badges', '_btShowInfo'].map((name) => panelOf(adventure).descendant(name)!);
  drag(button!, button!, { holds: !isLifted });
  const seen = [badges!.active];
  await run(3);
  touches.up(toWorld(button!));
  seen.push(badges!.active, guide().maskGuideNode.ring.activeInTree);
  expect(seen).toEqual([isLifted, false, true]);
});

test('a window that opens late, below a lesson, can be closed, and the lesson then goes on', async () => {
  const { adventure, getTL } = PanelConfigs;
  const known = [GUIDETYPE.FRISTENTER];
  const { open, panelOf, run, tap } = await panelWorld({ save: { dVer: '2.0.0', guide: known } });
  plug({ guide: new Tutorial() });
  for (const panel of [adventure, overlay]) await gg.panelRouter.loadAsync(panel);
  ViewMgr.Inst.showResViewWindow(adventure, null, {});
  await run(3);
  const { ring } = guide().maskGuideNode;
  const seen = [ring.activeInTree];
  await open(getTL);
  seen.push(ring.activeInTree);
  tap(panelOf(getTL).descendant('_btClose')!);
  await run(1);
  seen.push(ring.activeInTree);
  expect(seen).toEqual([true, false, true]);
});

test('a lesson below a window from which the player goes to another page isn’t led on there', async () => {
  const { cultivateNew, mainUiPanel, task } = PanelConfigs;
  const { MOTAOPEEN } = GUIDETYPE;
  const { isOpen, open, panelOf, run, tap, user } = await panelWorld({ save: { ...regular, guide: [NEWUSER] } });
  plug({ guide: new Tutorial() });
  ViewMgr.Inst.MainUINode = await open(mainUiPanel, { muteEmitBackMain: true });
  await open(overlay, { g_Type: MOTAOPEEN, g_step: 1, isTemp: false });
  await open(task);
  await open(cultivateNew);
  await run(2);
  tap(panelOf(cultivateNew).descendant('_btClose')!);
  await run(1);
  expect([isOpen(overlay), user.hasGuide(MOTAOPEEN)]).toEqual([false, false]);
});

test('a lesson that waits on a page, such as for a reward, ends when the player goes home', async () => {
  const { mainUiPanel, task } = PanelConfigs;
  const { isOpen, open, run, user } = await panelWorld({ save: { ...regular, guide: [NEWUSER] } });
  plug({ guide: new Tutorial() });
  await open(mainUiPanel, { muteEmitBackMain: true });
  await open(overlay, { g_Type: GUIDETYPE.LOTTERYCARD, g_step: 0, isTemp: false });
  await open(task);
  ViewMgr.Inst.hideGuideNode();
  await run(5);
  expect(isOpen(overlay)).toBe(true);
  gg.panelRouter.hide({ panel: task });
  await run(3);
  expect([isOpen(overlay), user.hasGuide(GUIDETYPE.LOTTERYCARD)]).toEqual([false, false]);
});

test('nothing can be touched while the page to which a lesson leads is loading', async () => {
  const { cultivateNew, mainUiPanel } = PanelConfigs;
  const { isOpen, open, run, tap } = await panelWorld({ save: { ...regular, guide: [NEWUSER] } });
  plug({ guide: new Tutorial() });
  await gg.panelRouter.loadAsync(cultivateNew);
  ViewMgr.Inst.MainUINode = await open(mainUiPanel, { muteEmitBackMain: true });
  await open(overlay, { g_Type: CULCARDLEVEL, g_step: 1, isTemp: false });
  vi.spyOn(gg.panelRouter, 'loadAsync').mockImplementation(() => wait(500));
  tap(guide().maskGuideNode.hole);
  const seen = [[isOpen(cultivateNew), gg.tzUtils.isBlocked()]];
  await run(1);
  seen.push([isOpen(cultivateNew), gg.tzUtils.isBlocked()]);
  expect(seen).toEqual([
    [false, true],
    [true, false],
  ]);
});

test('nothing can be touched while the page that a lesson opens is loading', async () => {
  const { mainUiPanel, newPlayerTaskNew } = PanelConfigs;
  const { isOpen, open, run } = await panelWorld({ save: { ...regular, guide: [NEWUSER] } });
  plug({ guide: new Tutorial() });
  for (const panel of [newPlayerTaskNew, overlay]) await gg.panelRouter.loadAsync(panel);
  await open(mainUiPanel, { muteEmitBackMain: true });
  vi.spyOn(gg.panelRouter, 'loadAsync').mockImplementation((panel) => wait(panel === newPlayerTaskNew ? 1000 : 0));
  ViewMgr.Inst.showGudieNew(GUIDETYPE.NEWTASK2);
  await run(0.5);
  const seen = [[isOpen(newPlayerTaskNew), gg.tzUtils.isBlocked()]];
  await run(2);
  seen.push([isOpen(newPlayerTaskNew), gg.tzUtils.isBlocked()]);
  expect(seen).toEqual([
    [false, true],
    [true, false],
  ]);
});

test('a newcomer who leaves the adventure as its page has just opened hears its first lines another time', async () => {
  const { adventure, mainUiPanel } = PanelConfigs;
  const { open, panelOf, run, tap } = await panelWorld({ save: { dVer: '2.0.0' } });
  plug({ guide: new Tutorial() });
  await open(mainUiPanel, { muteEmitBackMain: true });
  for (const panel of [adventure, overlay]) await gg.panelRouter.loadAsync(panel);
  ViewMgr.Inst.showResViewWindow(adventure, null, {});
  await run(1.1);
  const fade = (_cover: boolean, done?: () => void) => void wait(250).then(done);
  Object.assign(gg.tzUtils, { showCommonAniFadein: fade });
  tap(panelOf(adventure).descendant('_btClose')!);
  await run(0.5);
  expect(upper.guide.getGuideType()).not.toBe(GUIDETYPE.FRISTENTER);
});

test.each([
  ['page', PanelConfigs.adventure],
  ['window', PanelConfigs.getTL],
])('a lesson of the lobby that loads slowly doesn’t come up over a %s', async (_what, panel) => {
  const { isOpen, open, run, user } = await panelWorld({
    save: { ...regular, guide: [NEWUSER, GUIDETYPE.FRISTENTER] },
  });
  plug({ guide: new Tutorial() });
  await open(PanelConfigs.mainUiPanel, { muteEmitBackMain: true });
  const load = gg.panelRouter.loadAsync.bind(gg.panelRouter);
  vi.spyOn(gg.panelRouter, 'loadAsync').mockImplementation(async (record) => {
    if (record === overlay) await wait(2000);
    await load(record);
  });
  ViewMgr.Inst.showGudieNew(GUIDETYPE.TEAMEDIT);
  await open(panel);
  await run(3);
  expect([isOpen(panel), isOpen(overlay), user.hasGuide(GUIDETYPE.TEAMEDIT)]).toEqual([true, false, false]);
});
