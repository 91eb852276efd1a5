import { expect, test, vi } from 'vitest';
import { seededRandom } from '#engine';
import { Field, type FieldNews, type Upgrade } from '#src/features/minigames/shooter/Field';
import { FieldView } from '#src/features/minigames/shooter/FieldView';
import { touchedAt } from '#src/features/minigames/shooter/touching';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { panelWorld } from '#tests/kit/panelWorld';

const upgrades: readonly Upgrade[] = ['attack', 'whirlwind', 'penetrate'];

test('a fast projectile hits what stands between two of its steps', () => {
  const target = { x: 20, y: -5, width: 10, height: 10 };
  const reach = { x: 1, y: 1 };
  expect(touchedAt({ x: 0, y: 0 }, { x: 100, y: 0 }, reach, target)).toBeCloseTo(0.19);
  expect(touchedAt({ x: 0, y: 0 }, { x: 10, y: 0 }, reach, target)).toBeNull();
  expect(touchedAt({ x: 0, y: 20 }, { x: 100, y: 0 }, reach, target)).toBeNull();
  expect(touchedAt({ x: 25, y: 0 }, { x: 0, y: 0 }, reach, target)).toBe(0);
});

test('the first zombie comes after a second and dies of four seeds', () => {
  const field = new Field(seededRandom(1));
  const seen: FieldNews[] = [];
  while (field.kills === 0) seen.push(...field.advance(0.05));
  expect(seen[0]?.kind).toBe('spawn');
  const [first] = field.zombies;
  expect(seen.filter((news) => news.kind === 'hit' && news.zombie === first).length).toBe(4);
});

test('a whirlwind hits each zombie in its way once', () => {
  const field = new Field(() => 0.7);
  // With an attack of 0 the player kills no zombie, and with a constant random number all of them come along one line.
  field.player.attack = 0;
  while (field.zombies.length < 5) field.advance(0.05);
  field.state = 'choosing';
  field.player.hp = 1000;
  field.choose('whirlwind');
  const hits: FieldNews[] = [];
  while (field.whirlwinds[0]!.isFlying) hits.push(...field.advance(0.05));
  const slain = hits.filter((news) => news.kind === 'hit' && news.by === field.whirlwinds[0]);
  expect(slain.length).toBe(field.kills);
  expect(field.kills).toBeGreaterThanOrEqual(5);
});

test('as many zombies are seen as live', async () => {
  const { open } = await panelWorld();
  const game = await open(PanelConfigs.Mowing);
  const view = game.descendant('_field')!.needComponent(FieldView);
  const field = new Field(seededRandom(4));
  view.begin(field);
  const seen = () => game.descendant('_zombieLayer')!.children.filter(({ opacity }) => opacity > 0).length;
  while (field.kills < 99 && field.state !== 'lost') {
    view.follow(field.advance(0.05));
    field.choose('penetrate');
    expect(seen()).toBe(field.zombies.filter(({ isDie }) => !isDie).length);
  }
  expect(field.kills).toBe(99);
});

test('nothing moves while an upgrade is chosen, and one choice counts once', () => {
  const field = new Field(seededRandom(2));
  while (field.state === 'running') field.advance(0.05);
  expect([field.state, field.kills]).toEqual(['choosing', 20]);
  expect(field.advance(0.05)).toEqual([]);
  field.choose('attack');
  field.choose('attack');
  expect(field.player.attack).toBe(4);
});

test('every game comes to its end', () => {
  const ends = new Set<string>();
  for (let seed = 1; seed <= 100; seed++) {
    const random = seededRandom(seed);
    const field = new Field(random);
    for (let step = 0; step < 10_000 && field.state !== 'won' && field.state !== 'lost'; step++) {
      field.advance(0.05);
      if (field.state === 'choosing') field.choose(upgrades[Math.floor(random() * 3)]!);
    }
    ends.add(field.state);
    if (field.state === 'lost') expect(field.player.hp).toBe(0);
  }
  expect([...ends].sort()).toEqual(['lost', 'won']);
});

test('the hub closes once the shooter shows, and the player can finish, replay and leave the game', async () => {
  const { open, tap, run, isOpen, panelOf } = await panelWorld();
  const hub = await open(PanelConfigs.miniGameMain);
  const entry = hub
    .descendant('_games')!
    .children.find((row) => row.data && JSON.stringify(row.data).includes('旋风'))!;
  const loading = vi.spyOn(gg.panelRouter, 'loadAsync').mockRejectedValueOnce(new TypeError('Failed to fetch'));
  tap(entry);
  await run(1);
  expect([loading.mock.calls.length, isOpen(PanelConfigs.miniGameMain)]).toEqual([1, true]);
  await gg.panelRouter.loadAsync(PanelConfigs.Mowing);
  tap(entry);
  await run(1);
  expect([isOpen(PanelConfigs.miniGameMain), isOpen(PanelConfigs.Mowing)]).toEqual([false, true]);

  const game = panelOf(PanelConfigs.Mowing);
  const press = async (name: string) => {
    tap(game.descendant(name)!);
    await run(0.3);
  };
  await press('_btStartGame');
  const result = game.descendant('_gameResult')!;
  const choices = game.descendant('_selectSkill')!;
  for (let second = 0; second < 400 && !result.active; second++) {
    await run(1);
    if (choices.active) await press('_btSelect1');
  }
  expect(result.active).toBe(true);
  await run(0.5);
  await press('_btReplay');
  expect([result.active, game.descendant('_count')!.components.length > 0]).toEqual([false, true]);
  await run(3);
  await press('_btClose');
  expect(isOpen(PanelConfigs.Mowing)).toBe(false);
});
