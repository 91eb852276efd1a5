import { expect, test } from 'vitest';
import { seededRandom, touches, toWorld } from '#engine';
import type { Cell } from '#src/features/minigames/towers/board';
import { Climb } from '#src/features/minigames/towers/Climb';
import { ClimbingTower } from '#src/features/minigames/towers/ClimbingTower';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { panelWorld } from '#tests/kit/panelWorld';

const standing = (climb: Climb): Cell[] => climb.cells.filter(({ enemy }) => enemy);
const weakest = (climb: Climb): Cell => standing(climb).sort((a, b) => a.enemy!.level - b.enemy!.level)[0]!;

test('a player who always fights the weakest enemy reaches the last floor, and mostly wins', () => {
  let won = 0;
  for (let seed = 1; seed <= 200; seed++) {
    const climb = new Climb(seededRandom(seed));
    expect(new Set(climb.cells.map(({ enemy }) => enemy!.id)).size).toBe(15);
    while (climb.state === 'playing') climb.fight(weakest(climb));
    if (climb.state === 'won') won++;
    else expect(standing(climb).map(({ tower, floor }) => [tower, floor])).toEqual([[4, 4]]);
  }
  expect(won).toBeGreaterThan(150);
});

test('only a weaker enemy can be beaten, and an empty floor holds no fight', () => {
  const climb = new Climb(seededRandom(1));
  const [first, second] = climb.cells as [Cell, Cell];
  expect(climb.fight(first)?.isWon).toBe(true);
  expect(climb.fight(first)).toBeNull();
  second.enemy!.level = climb.level;
  expect(climb.fight(second)?.isWon).toBe(false);
  expect([climb.state, climb.wins, climb.fight(climb.cells[3]!)]).toEqual(['lost', 1, null]);
});

test('a plant can be dropped only on the floor beneath it', () => {
  const climb = new Climb(seededRandom(1));
  expect(climb.cellAt({ x: 316 + 130, y: 240 })).toBe(climb.cells[0]);
  expect(climb.cellAt({ x: 316, y: 420 })).toBeNull();
  // The last floor reaches over the tower before it.
  expect(climb.cellAt({ x: 1120, y: 911 })).toBe(climb.cells[14]);
});

test('the player drags the plant to its enemies, but not during a fight, and can play again at the end', async () => {
  const { open, tap, drag, run, isOpen } = await panelWorld();
  const panel = await open(PanelConfigs.ClimbingTower);
  const board = panel.descendant('_board')!;
  const player = () => board.child('player')!;
  const level = () => player().descendant('label')!.getComponent('Digits') as unknown as { text: string };
  const enemies = () => board.children.filter(({ name, active }) => name === 'enemy' && active);
  const [first, , strong] = enemies();
  const start = player().position;

  drag(player(), first!);
  expect(player().position).toEqual(start);
  tap(panel.descendant('_btStartGame')!);
  await run(0.3);
  drag(player(), first!);
  // A drag during a fight does nothing.
  drag(player(), strong!);
  await run(3);
  expect([enemies().length, Number(level().text) >= 30]).toEqual([14, true]);

  drag(player(), strong!);
  await run(3);
  expect([enemies().length, panel.descendant('_fail')!.active]).toEqual([14, true]);
  tap(panel.descendant('_btPlayAgain')!);
  await run(0.5);
  expect([enemies().length, level().text, panel.descendant('_fail')!.active]).toEqual([15, '20', false]);
  tap(panel.descendant('_btClose')!);
  await run(1);
  expect(isOpen(PanelConfigs.ClimbingTower)).toBe(false);
});

test('a plant whose drag is interrupted fights where it is', async () => {
  const { open, tap, drag, run } = await panelWorld();
  const panel = await open(PanelConfigs.ClimbingTower);
  const board = panel.descendant('_board')!;
  const player = board.child('player')!;
  tap(panel.descendant('_btStartGame')!);
  drag(player, board.child('enemy')!, { holds: true });
  touches.interrupt();
  await run(3);
  expect(board.children.filter(({ name, active }) => name === 'enemy' && active)).toHaveLength(14);
});

test('a plant that is tapped twice stands on the ground again', async () => {
  const { open, tap, run } = await panelWorld();
  const panel = await open(PanelConfigs.ClimbingTower);
  const player = panel.descendant('_board')!.child('player')!;
  const { position } = player;
  const { x, y } = toWorld(player);
  tap(panel.descendant('_btStartGame')!);
  for (let taps = 0; taps < 2; taps++) {
    tap({ x, y: y + 100 });
    await run(0.05);
  }
  await run(0.5);
  expect(player.position).toEqual(position);
});

test('every game ends under random drags, and can be played again', async () => {
  const { open, tap, drag, run } = await panelWorld();
  const random = seededRandom(5);
  const panel = await open(PanelConfigs.ClimbingTower);
  const board = panel.descendant('_board')!;
  const again = panel.descendant('_btPlayAgain')!;
  for (let game = 1; game <= 10; game++) {
    tap(panel.descendant('_btStartGame')!);
    for (let drags = 0; drags < 400 && !again.active; drags++) {
      const places = board.children.filter(({ active, name }) => active && name !== 'player');
      drag(board.child('player')!, places[Math.floor(random() * places.length)]!);
      await run(0.2);
    }
    expect(again.active).toBe(true);
    tap(again);
    await run(0.5);
  }
});

test('the princess is in the picture when she is saved', async () => {
  const { open, run } = await panelWorld();
  const panel = await open(PanelConfigs.ClimbingTower);
  const tower = panel.needComponent(ClimbingTower);
  Object.assign(tower, { _climb: { state: 'won' } });
  tower._gameOver();
  await run(1);
  const { x, y } = toWorld(panel.descendant('princess')!);
  expect([x > 0 && x < 1280, y > 0 && y < 720]).toEqual([true, true]);
});
