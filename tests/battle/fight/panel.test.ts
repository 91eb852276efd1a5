import { expect, onTestFinished, test, vi } from 'vitest';
import broadcast from '#assets/resComm/prefabs/notice/broadcast';
import { boundingRect, director, instantiate, Label, RichText, ScrollView, services, toWorld } from '#engine';
import { FightScreen } from '#src/battle/fight/FightScreen';
import { tellFacts } from '#src/battle/prepare/facts';
import { RoundResult } from '#src/enums/RoundResult';
import { GAMEMODE } from '#src/enums/run';
import { CultivateMgr } from '#src/features/collection/cultivate/CultivateMgr';
import { gg } from '#src/framework/gg';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { plug } from '#src/upper/index';
import { fightWorld } from './fixture';

const { drawn, lost, won } = RoundResult;

test('a fight goes from the closed curtain to its result', async () => {
  const addCardProficient = vi.fn();
  const { hub, panel, results, run, screen } = await fightWorld({ mode: GAMEMODE.test });
  const { upper } = await import('#src/upper/index');
  upper.cultivate.addCardProficient = addCardProficient;
  hub.getTestMatchPlayData = () => ({ data: [{ name: 'hg' }], info: { headIcon: '', name: '' } });
  panel.fightingStart(null);
  await run(3);
  expect([screen.isBlocked, hub.battle.getIsOnFight(), results]).toEqual([false, true, []]);
  await run(20);
  expect(results).toEqual([{ failLose: 0, type: won }]);
  expect([hub.gettRoundsType(), addCardProficient.mock.calls.length]).toEqual([[won], 1]);
});

test('units drop in without their numbers, which appear together once all stand', async () => {
  const { hub, panel, run } = await fightWorld({ left: ['nut', 'nut', 'hg'], right: ['boss_Wluobo', 'nut'] });
  const seen = () =>
    [true, false].flatMap((isLeft) => hub.battle.getAlivePlants(isLeft).map(({ node }) => node.need('info').opacity));
  panel.fightingStart(null);
  while (!panel.fight) await run(0.1);
  const [boss] = hub.battle.getAlivePlants(false);
  await run(0.05);
  expect([boss!.node.x, boss!.node.y, boss!.node.opacity]).toEqual([113, 0, 255]);
  await run(0.5);
  expect(seen()).toEqual([0, 0, 0, 0, 0]);
  await run(0.4);
  expect(seen()).toEqual([255, 255, 255, 255, 255]);
});

test('the whole picture shakes, and then stands where it was', async () => {
  const { panel, run } = await fightWorld();
  const { node } = panel;
  const place = () => [node.x, node.y, node.scale, node.width];
  const before = place();
  panel.screen.shake(1);
  await run(0.05);
  expect(node.scale).toBeGreaterThan(1);
  // The window changes its size at this moment.
  node.emit('resized');
  await run(0.5);
  expect(place()).toEqual(before);
});

test('a talent that acts lets the head of its owner spring', async () => {
  const { hub, panel, run } = await fightWorld();
  panel.fightingStart(null);
  while (!panel.fight) await run(0.1);
  hub.battle.stage.talent(false);
  await run(0.1);
  expect([true, false].map((isLeft) => panel._head(isLeft).scale > 1)).toEqual([false, true]);
});

test('announcements scroll beside the buttons', async () => {
  const { panel, run } = await fightWorld();
  const bar = panel.node.addChild(instantiate(broadcast));
  await run(0.1);
  const buttons = panel.node.need('ui/top/buttons').children.filter(({ active }) => active);
  const ends = buttons.map((button) => boundingRect(button)).map(({ x, width }) => x + width);
  expect(boundingRect(bar.need('horn')).x).toBeGreaterThan(Math.max(...ends));
});

test('pictures that never come don’t keep the curtain closed', async () => {
  const { hub, panel, run } = await fightWorld();
  const bring = vi.spyOn(services.pictures, 'bring').mockReturnValue(new Promise(() => {}));
  onTestFinished(() => bring.mockRestore());
  panel.fightingStart(null);
  await run(23);
  expect(hub.battle.getIsOnFight()).toBe(true);
});

test('speed and pause apply to battle and screen alike, and the speed to the next fight, too', async () => {
  const { hub, panel, results, run, tap } = await fightWorld({ left: ['nut'], right: ['nut', 'nut', 'nut'] });
  const button = (name: string) => panel.node.descendant(name)!;
  panel.fightingStart(null);
  await run(4);
  tap(button('quickBtn'));
  tap(button('quickBtn'));
  expect(director.speed).toBe(4);
  const before = hub.battle.clock.now;
  await run(1);
  expect(hub.battle.clock.now - before).toBeCloseTo(4);

  tap(button('pauseBtn'));
  const paused = hub.battle.clock.now;
  await run(5);
  expect(hub.battle.clock.now).toBe(paused);
  tap(button('autoBtn'));
  while (!panel.isGameOver) await run(0.05);
  // The winners cheer at the usual speed.
  await run(0.4);
  expect([results.length, director.speed]).toEqual([0, 1]);
  await run(30);
  expect([results.length, director.speed]).toEqual([1, 1]);

  hub.backToShop();
  hub.setRightPreGetInfo({ dataPlant: [{ name: 'nut' }], playInfo: null });
  panel.fightingStart(null);
  await run(1);
  expect(director.speed).toBe(1);
  await run(1.5);
  expect(director.speed).toBe(4);
});

test('the head of a player glows, and stops with the next battle', async () => {
  const { hub, panel, run } = await fightWorld();
  const screen = panel.screen.node.needComponent(FightScreen);
  const lights = () => ['left', 'right'].map((side) => panel.gameUINode.need(`${side}/glow`).opacity);
  screen.glow(false, true, 0.1);
  await run(0.15);
  expect(lights()).toEqual([0, 255]);
  screen.attach(hub.battle);
  await run(0.05);
  expect(lights()).toEqual([0, 0]);
});

test('the back button leaves a running fight, which then reports no result', async () => {
  const { hub, panel, results, run, tap } = await fightWorld({ right: ['nut', 'nut', 'nut'] });
  const toLobby = vi.spyOn(ViewMgr.Inst, 'backMain').mockImplementation((done) => {
    hub.leaveBattle();
    panel.node.destroy();
    done?.();
  });
  panel.fightingStart(null);
  await run(4);
  tap(panel.node.descendant('pauseBtn')!);
  tap(panel.node.descendant('back')!);
  tap(panel.node.descendant('back')!);
  // A second finger pauses at the same time.
  panel.gamePauseClick();
  await run(30);
  expect([toLobby.mock.calls.length, results, director.paused, director.speed]).toEqual([1, [], false, 1]);
  expect(gg.userMgr.getGameData()?.roundData).toEqual([]);
});

test('a player who pauses a fight in the middle of a skill can leave once the skill has ended', async () => {
  const { hub, panel, run, tap } = await fightWorld({ right: ['hg', 'nut', 'nut'] });
  const toLobby = vi.spyOn(ViewMgr.Inst, 'backMain').mockImplementation(() => {});
  const back = panel.node.descendant('back')!;
  panel.fightingStart(null);
  while (!hub.battle.isActionBegin()) await run(0.1);
  tap(panel.node.descendant('pauseBtn')!);
  tap(back);
  expect(toLobby).not.toHaveBeenCalled();
  await run(2);
  tap(back);
  expect(toLobby).toHaveBeenCalledOnce();
});

test.each([
  ['a loss', ['hg'], [{ nut: { buffData: { hp: 90, att: 90 } } }], lost],
  ['a draw', [{ nut: { buffData: { hp: 0, att: 90 } } }], [{ nut: { buffData: { hp: 0, att: 90 } } }], drawn],
] as const)('%s is shown as one', async (_name, left, right, type) => {
  const { fightOut, panel, results } = await fightWorld({ left, right });
  await fightOut();
  expect(results).toMatchObject([{ type }]);
  const plates = panel.result_ske.node.children.filter(({ name }) => ['win', 'equal', 'lose'].includes(name));
  expect(plates.filter(({ active }) => active).map(({ name }) => name)).toEqual([type === lost ? 'lose' : 'equal']);
});

test('the info of a boss tells what it does, with the numbers of its level', async () => {
  const { hub, panel } = await fightWorld({ right: [{ boss_bwh_hard: { challengeBoss_condition: 100 } }] });
  plug({ cultivate: CultivateMgr.Inst });
  panel.fightingStart(null);
  const [boss] = hub.battle.getAlivePlants(false);
  panel._showPlantInfo(boss!);
  const text = panel.node.need('infoNode/skill').getComponentInChildren(RichText)!.text.replace(/<.*?>/g, '');
  const numbers = [...text.matchAll(/\d+/g)].map(Number);
  expect(numbers).toEqual([5, ...boss!.getSkillData()]);
});

test('touching a unit in a fight tells about it', async () => {
  const { hub, panel, run, tap } = await fightWorld({ right: ['hg', 'nut', 'nut'] });
  panel.fightingStart(null);
  await run(3);
  // The kit writes events down as text, which a unit can't become.
  vi.spyOn(gg.eventManager, 'emit').mockReturnValue();
  tap(hub.battle.getAlivePlants(false).at(-1)!.node);
  const info = panel.node.need('infoNode');
  expect([info.active, info.need('topNode/name').needComponent(Label).text]).toEqual([true, '榛子/壳系']);
});

test('a tap on what is told about a unit closes it, and a hasty second one presses none of the buttons behind it', async () => {
  const { hub, panel, run, tap } = await fightWorld({ left: ['ganzhe'] });
  panel.fightingStart(null);
  await run(1.5);
  vi.spyOn(gg.eventManager, 'emit').mockReturnValue();
  tap(hub.battle.getAlivePlants(true)[0]!.node);
  const info = panel.node.need('infoNode');
  const button = panel.node.need('ui/top/buttons/quickBtn');
  expect(info.active).toBe(true);
  tap(button);
  await run(0.1);
  tap(button);
  expect(panel.quickNum).toBe(1);
  await run(0.4);
  expect(info.active).toBe(false);
  tap(button);
  expect(panel.quickNum).toBe(2);
});

test('a long text about a unit scrolls under the finger, and closes with a tap', async () => {
  const { drag, hub, panel, run, tap } = await fightWorld({ left: ['ganzhe'] });
  panel.fightingStart(null);
  await run(1.5);
  vi.spyOn(gg.eventManager, 'emit').mockReturnValue();
  tap(hub.battle.getAlivePlants(true)[0]!.node);
  const info = panel.node.need('infoNode');
  tellFacts(info, { name: '燃烧果', rarity: 3, skill: '灼烧最强的敌人，造成伤害；'.repeat(40) });
  const text = info.need('skill');
  const { x, y } = toWorld(text);
  drag({ x, y }, { x, y: y + 60 });
  await run(0.5);
  expect([info.active, text.needComponent(ScrollView).offset.y]).toEqual([true, expect.closeTo(60, -1)]);
  tap(text);
  await run(0.5);
  expect(info.active).toBe(false);
});

test('a lesson in a fight closes what is told about a unit, which may cover what the lesson points at', async () => {
  const { hub, panel, run, tap } = await fightWorld({ runs: 2 });
  const lesson = vi.spyOn(ViewMgr.Inst, 'showGudieNew').mockReturnValue(true);
  panel.fightingStart(null);
  while (!panel.fight) await run(0.05);
  vi.spyOn(gg.eventManager, 'emit').mockReturnValue();
  tap(hub.battle.getAlivePlants(true)[0]!.node);
  const info = panel.node.need('infoNode');
  expect([info.active, lesson.mock.calls.length]).toEqual([true, 0]);
  await run(2);
  expect([info.active, lesson.mock.calls.length]).toEqual([false, 1]);
});
