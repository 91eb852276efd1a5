import { expect, test, vi } from 'vitest';
import { director, services, toWorld } from '#engine';
import { AudioMgr } from '#src/framework/audio/AudioMgr';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { upper } from '#src/upper/index';
import { inLobby, type Visit } from './fixture';

/** Opens the lobby, with a finger that moves its carousel by parts of a step. */
async function atWheel(visit: Visit = {}) {
  const world = await inLobby({ cups: 2000, ...visit });
  const { lobby, node, tap, drag, run } = world;
  const [front, right] = lobby.middleData;
  const middle = toWorld(lobby.at('middleBtns'));
  const swipe = (steps: number, holds = false): void =>
    drag(middle, { x: middle.x + steps * (right!.x - front!.x), y: middle.y }, { holds });
  const enter = vi.spyOn(ViewMgr.Inst, 'goAdventure').mockImplementation(() => {});
  const atFront = (): string => lobby.middleBtns.find(({ name }) => lobby.mddileNodeMap[name] === 0)!.name;
  const tapMode = async (name: string) => {
    tap(node.descendant(name)!);
    await run(1);
  };
  return { ...world, swipe, enter, atFront, tapMode };
}

test.each([
  ['less than a third of a step', 0.29, 'btnMaoXian'],
  ['a third to the right', 0.34, 'Cgms'],
  ['a third to the left', -0.34, 'btn2'],
  ['two steps at once', 2.1, 'btn2'],
])('the wheel rests after %s', async (_what, steps, front) => {
  const { swipe, run, atFront, enter, lobby } = await atWheel();
  swipe(steps);
  await run(0.5);
  expect(atFront()).toBe(front);
  expect(enter).not.toHaveBeenCalled();
  const places = lobby.middleBtns.map(({ x, scale, zIndex }) => `${x} ${scale} ${zIndex}`);
  expect(places.sort()).toEqual(lobby.middleData.map(({ x, scale, bIndex }) => `${x} ${scale} ${bIndex}`).sort());
  // The front card covers the inner edges of the others.
  for (const card of lobby.middleBtns) expect(card.need('red').x < 0).toBe(card.x < 0);
});

test.each([
  ['right', 0.6, ['Cgms', 'btnMaoXian', 'btn2'], 'Cgms'],
  ['left', -0.6, ['btnMaoXian', 'btn2', 'Cgms'], 'btn2'],
])(
  'turning to the %s, the titles wait for the finger, and a click tells that the wheel rests',
  async (_way, steps, order, front) => {
    const { swipe, run, tap, lobby } = await atWheel();
    gg.audioMgr = AudioMgr.Inst;
    const sounds = vi.spyOn(gg.audioMgr, 'playEffect');
    const titled = () =>
      lobby.middleBtns.filter((card) => card.need('biaoti_d').opacity === 255).map(({ name }) => name);
    swipe(steps, true);
    expect(lobby.middleBtns.toSorted((a, b) => b.zIndex - a.zIndex).map(({ name }) => name)).toEqual(order);
    expect([titled(), sounds.mock.calls]).toEqual([['btnMaoXian'], []]);
    tap({ x: 1, y: 1 });
    await run(0.3);
    expect([titled(), sounds.mock.calls]).toEqual([[front], [['main/mainBtn']]]);
  },
);

test.each([
  ['the screen is switched off', () => services.screen.emit('hidden')],
  [
    'a tutorial opens',
    () => {
      const { isShow } = gg.panelRouter;
      vi.spyOn(gg.panelRouter, 'isShow').mockImplementation(
        (asked) => asked.panel === PanelConfigs.GuideNew || isShow.call(gg.panelRouter, asked),
      );
    },
  ],
  [
    'a page covers the lobby',
    () => {
      const lobby = gg.panelRouter.getPanel(PanelConfigs.mainUiPanel)!;
      lobby.active = false;
      director.nextFrame(() => (lobby.active = true));
    },
  ],
])('a swipe ends also when %s meanwhile', async (_what, interrupt) => {
  const { swipe, run, tapMode, enter, lobby, tap } = await atWheel();
  swipe(0.2, true);
  interrupt();
  await run(0.1);
  // The finger is lifted at last.
  tap({ x: 1, y: 1 });
  await run(0.6);
  expect([lobby.middleIsMoving, lobby._moveRate]).toEqual([false, 0]);
  await tapMode('btnMaoXian');
  expect(enter).toHaveBeenCalledTimes(1);
});

test('a touch that turns nothing clicks, too, and the pointer that it has hidden comes back', async () => {
  const { run, tap, lobby } = await atWheel({ runs: 3 });
  gg.audioMgr = AudioMgr.Inst;
  const sounds = vi.spyOn(gg.audioMgr, 'playEffect');
  const finger = lobby.at('finger');
  lobby._checkFiger();
  // Just above the front card.
  const { x, y } = toWorld(lobby.at('touchMoveLayer'));
  tap({ x, y: y + 165 });
  const before = finger.active;
  await run(0.3);
  expect([before, sounds.mock.calls]).toEqual([false, [['main/mainBtn']]]);
  await run(3);
  expect(finger.active).toBe(true);
});

test('a tap on the arena at the side clicks at once, not only when the wheel rests', async () => {
  const { run, tap, lobby } = await atWheel();
  gg.audioMgr = AudioMgr.Inst;
  const sounds = vi.spyOn(gg.audioMgr, 'playEffect');
  tap(lobby.at('btn2'));
  await run(0.3);
  expect([lobby.middleIsMoving, sounds.mock.calls]).toEqual([true, [['main/mainBtn']]]);
});

test('a tap on a mode at the side brings it to the front and opens it, and it is in front the next time', async () => {
  const { tapMode, opened, atFront } = await atWheel();
  await tapMode('Cgms');
  expect([opened(), atFront()]).toEqual([['CopyActivityEntrance'], 'Cgms']);
  const order = gg.storage.getItem('mainUI_mddileNodeMap')!;
  expect((await atWheel({ stored: { mainUI_mddileNodeMap: order } })).atFront()).toBe('Cgms');
});

test('the arena’s card tells of the season as soon as a lost network is back', async () => {
  const season = vi.fn().mockResolvedValue(null);
  const { lobby, run } = await inLobby({}, () => void (upper.arenaHub.lookAtSeason = season));
  season.mockResolvedValue({ score: 900, division: 3, isWaiting: true });
  gg.eventManager.emit('ServerIsBack');
  await run(0.1);
  expect(lobby.at('btn2').need('red').active).toBe(true);
});

test('an idle lobby is drawn twenty times a second, also while the tower’s vortex turns', async () => {
  const { node } = await atWheel();
  expect(node.descendant('xuanwo')!.activeInTree).toBe(true);
  let isMoved = false;
  for (const one of node.walk()) one.view = { changed: () => (isMoved ||= one.activeInTree) };
  let drawn = 0;
  for (let frame = 0; frame < 60; frame++) {
    isMoved = false;
    director.step(1 / 60);
    if (isMoved) drawn++;
  }
  expect(drawn).toBeLessThan(25);
});
