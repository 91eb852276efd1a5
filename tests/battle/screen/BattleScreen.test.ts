import { expect, onTestFinished, test, vi } from 'vitest';
import { convertPoint, director, instantiate, Label, type Node, Skeleton, Sprite, services } from '#engine';
import type { Steps } from '#src/battle/core/steps';
import { BattleTime } from '#src/battle/run/BattleTime';
import { BattleScreen, battleField } from '#src/battle/screen/BattleScreen';
import type { Plant } from '#src/battle/units/Plant';
import type { Throw } from '#src/battle/units/reaching';
import { TempSputteringType } from '#src/battle/units/status';
import { ActionPlant } from '#src/enums/ActionPlant';
import { GAMEMODE } from '#src/enums/run';
import { BuffType } from '#src/enums/skill';
import { type FightSpec, fight, withNumbers } from '#tests/kit/fight';
import { headless } from '#tests/kit/headless';

const rows = {
  left: ['nut', 'pineapple', 'xrq', 'lotus', 'baihe'],
  right: ['chestnut', 'yingtao', 'bwh', 'whiteMG', 'xiaonangua'],
} as const;

function shownFight(spec: FightSpec = rows) {
  const game = headless();
  const world = fight(spec);
  const { battle } = world;
  const screen = game.root.addChild(instantiate(battleField([0, 0]))).needComponent(BattleScreen);
  screen.attach(battle);
  director.tasks.start(new BattleTime(battle));
  const start = (): void => world.fight.start((result) => (world.result = result));
  /** Runs frames until the fight is over. */
  const play = (): void => {
    for (let i = 0; world.result === null && i < 60_000; i++) game.frames();
  };
  return { game, world, battle, screen, start, play };
}

const numbersOf = ({ node }: Plant): string =>
  ['zw_att', 'zw_hp'].map((name) => node.need(`info/${name}/label`).needComponent(Label).text).join('/');

const shown = (row: Node): string[] => row.children.map((node) => node.name);

test('the screen has no effect on a fight at any speed, and shows its end correctly', () => {
  const alone = fight(rows);
  alone.play();
  for (const speed of [1, 4]) {
    const { game, world, battle, start, play } = shownFight();
    director.speed = speed;
    start();
    play();
    expect([world.result, world.board(true), world.board(false)]).toEqual([
      alone.result,
      alone.board(true),
      alone.board(false),
    ]);
    game.frames(120);
    const left = [...battle.getAlivePlants(true), ...battle.getAlivePlants(false)];
    expect(left.map(numbersOf)).toEqual(left.map((unit) => `${unit.getAtt()}/${unit.getHp()}`));
    expect(game.errors).toEqual([]);
  }
});

test('a unit that is sent to another place on its way stands there in the end', () => {
  const { battle, game, world } = shownFight();
  const unit = world.unit(0);
  for (const x of [-452, -339]) battle.stage.slide(unit, x);
  game.frames(60);
  expect(unit.node.x).toBe(-339);
});

test('gains in quick succession are shown as one number', () => {
  const { game, world, screen } = shownFight();
  const numbers = () =>
    screen.node
      .need('tempNode')
      .children.filter(({ active, name }) => active && /Up$/.test(name))
      .map((node) => node.name + node.need('label').needComponent(Label).text);
  for (const [hp, att] of [
    [1, 0],
    [2, 3],
  ] as const) {
    world.unit(0).gain(hp, att);
    game.frames(12);
  }
  expect(numbers()).toEqual(['hpUp+3', 'attUp+3']);
  game.frames(600);
  world.unit(0).gain(1, 0);
  expect(numbers()).toEqual(['hpUp+1']);
});

test('in a fast fight the number of a new blow replaces that of the last one', () => {
  const { game, world, screen, start } = shownFight();
  director.speed = 4;
  start();
  let most = 0;
  for (let i = 0; world.result === null && i < 6000; i++) {
    game.frames();
    const blows = screen.node.need('tempNode').children.filter(({ active, name }) => active && name === 'damage');
    for (const { x } of blows) most = Math.max(most, blows.filter((other) => Math.abs(other.x - x) < 40).length);
  }
  expect(most).toBe(1);
});

test('the damage number of a unit killed by a skill stays as long as that of a blow', () => {
  const { game, battle, screen } = shownFight();
  const [unit] = battle.getAlivePlants(false);
  const isSeen = () =>
    screen.node
      .need('tempNode')
      .children.some(({ active, name, opacity }) => active && name === 'damage' && opacity === 255);
  screen.float(unit!, 'damage', 7);
  screen.vanish(unit!, 0.1);
  game.frames(30);
  expect(isSeen()).toBe(true);
  game.frames(20);
  expect(isSeen()).toBe(false);
});

test('a splash strikes first, and then its number rises', () => {
  const { game, screen, world } = shownFight({ left: ['nut'], right: ['hg', 'nut', 'hg'] });
  const [splasher, struck] = [world.unit(0), world.unit(0, false)];
  const splash = { time: 1, attOff: [100, 100], attNum: 2, maxAtt: -1 };
  splasher.addSputteringBuff(TempSputteringType.plant, splash, BuffType.Temp);
  const seen = (): string[] =>
    screen.node
      .need('tempNode')
      .children.filter(({ active, name, scale }) => active && scale > 0 && /damage|blocked|jianse1/.test(name))
      .map(({ name }) => name);
  splasher.attSputtering(struck);
  game.frames(15);
  expect(seen()).toEqual(['jianse1', 'jianse1']);
  game.frames(15);
  expect(seen()).toEqual(['jianse1', 'blocked', 'jianse1', 'damage']);
});

test.each([
  ['to its side', 'attack_fei', [-640, 80]],
  ['over the top, if poison has killed it', 'fly_up', [-70, 360]],
] as const)('stars burst where a fallen unit flies out: %s', (_way, clip, place) => {
  const { battle, game, screen, world } = shownFight();
  const panel = game.root;
  panel.setSize(1280, 720);
  screen.node.setPosition(0, -178);
  battle.stage.clip(world.unit(0), clip);
  const star = () => screen.node.need('tempNode').children.find(({ active, name }) => active && name === 'outEff');
  game.frames(3);
  expect(star()).toBeUndefined();
  game.frames(40);
  const { x, y } = convertPoint(star()!, panel);
  expect([x, y]).toEqual(place);
});

test('a helper that was on the field when a fight was left comes back in the next one', () => {
  const tower = { floor: null, helper: ActionPlant.tower_helpPitaya, spent: 0 };
  const { battle, game, screen } = shownFight({ ...rows, mode: GAMEMODE.tower, world: { tower } });
  const { node } = battle.helper!;
  screen.visit(battle.helper!, 1);
  game.frames(10);
  screen.detach();
  screen.node.destroy();
  expect(node.isValid).toBe(true);
});

test('a shield is seen around its unit, also around a shell, until a hit has used it up', () => {
  const { battle, game, world } = shownFight({ left: ['hg'], right: ['hg'] });
  const unit = world.unit(0);
  const isSeen = () => {
    game.frames(30);
    return unit.node.need('ske/guardEff').active;
  };
  unit.updateProtecHP(5);
  unit.addGuoKeBuff();
  expect(isSeen()).toBe(true);
  unit.removeGuoKeBuff();
  battle.clock.run(world.unit(0, false).strike(unit, 5));
  expect([unit.getProtectHP(), isSeen()]).toEqual([0, false]);
});

test.each<[string, 'hg' | 'nut', gains: (unit: Plant) => void]>([
  ['a shell that it gets', 'hg', (unit) => unit.addGuoKeBuff()],
  ['the shell with which it comes', 'nut', (unit) => unit.showOwnStates()],
])('a unit glows before %s is seen and heard', (_, name, gains) => {
  const { game, screen, world } = shownFight({ left: [name], right: ['hg'] });
  const heard = vi.spyOn(screen, 'sound');
  const unit = world.unit(0);
  const isSeen = () => [unit.node.need('ske/shieldEff').active, heard.mock.calls.length];
  gains(unit);
  game.frames(30);
  expect([unit.isHaveGuoKeBuff(), ...isSeen()]).toEqual([true, false, 0]);
  game.frames(40);
  expect(isSeen()).toEqual([true, 1]);
});

test('liulian looks angry while it has its shell', () => {
  const { game, world } = shownFight({ left: ['liulian'] });
  const liulian = world.unit(0);
  const look = (): string => {
    game.frames(120);
    return liulian.node.need('ske').needComponent(Skeleton).animation;
  };
  const looks = [look()];
  liulian.removeGuoKeBuff();
  looks.push(look());
  liulian.addGuoKeBuff();
  expect([...looks, look()]).toEqual(['idleangry', 'idle', 'idleangry']);
});

test('the screen can leave a battle in the middle, and shows its current state when it comes back', () => {
  const { game, world, battle, screen, start, play } = shownFight();
  start();
  game.frames(60 * 9);
  screen.detach();
  game.frames(60 * 6);
  expect(shown(screen.node.need('fightLeftList'))).toEqual([]);
  screen.attach(battle);
  game.frames(2);
  const living = battle.getAlivePlants(true);
  expect(living.length).toBeGreaterThan(0);
  expect(living.map(({ node }) => [node.x, node.parent?.name])).toEqual(living.map(({ x }) => [x, 'fightLeftList']));
  expect(living.map(numbersOf)).toEqual(living.map((unit) => `${unit.getAtt()}/${unit.getHp()}`));
  play();
  expect(world.result).not.toBeNull();
  battle.destroy();
  expect(shown(screen.node.need('fightLeftList'))).toEqual([]);
  expect(game.errors).toEqual([]);
});

test('units are drawn over those behind them, also who comes later', () => {
  const { battle, game, world } = shownFight({ left: ['nut', 'hg'], right: ['hg'] });
  battle.clock.run(world.unit(0).ZhaoHuan(0, [{ name: 'apple' }]));
  game.frames(120);
  const layers = battle.getAlivePlants().map(({ node }) => node.zIndex);
  expect(layers).toHaveLength(3);
  expect(layers).toEqual(layers.toSorted((a, b) => b - a));
  expect(new Set(layers).size).toBe(3);
});

test('units that have withered or cheered stand normally again when the battle is shown anew', () => {
  const { battle, game, screen } = shownFight();
  const [withered, cheering] = battle.getAlivePlants();
  battle.stage.clip(withered!, 'sw_dl');
  battle.stage.skeleton(cheering!, 'win', 0);
  game.frames(120);
  screen.attach(battle);
  const bodies = [withered, cheering].map((unit) => unit!.node.getComponentInChildren(Skeleton)!);
  expect(bodies.map(({ animation, isPlaying }) => [animation, isPlaying])).toEqual(Array(2).fill(['idle', true]));
});

test('who flies over the field does so between the rows, wherever it stands, and leaves its numbers there', () => {
  const { battle, game } = shownFight({ left: ['nut', 'nut', 'pitaya'] });
  const unit = battle.getAlivePlants().at(-1)!;
  battle.stage.drop(unit, battle.placeOf(unit), 0);
  game.frames(60);
  const body = unit.node.need('ske');
  const seen = (): number[] => [unit.node.x, unit.node.x + body.x];
  battle.stage.clip(unit, 'hover');
  game.frames(60);
  expect(seen()).toEqual([-226, 56.5]);
  game.frames(120);
  expect(seen()).toEqual([-226, -226]);
});

test('a boss of the world that a blow has killed doesn’t stand up again', () => {
  const nut = { nut: { baseData: { hp: 9, att: 9 } } } as const;
  const { game, world, start, play } = shownFight({
    left: [nut, nut, nut, nut, nut],
    right: [{ boss_Nien: { baseData: { hp: 9, att: 1 } } }],
  });
  const { node } = world.unit(0, false);
  start();
  play();
  game.frames(120);
  expect([world.board(false), node.need('ske').opacity]).toEqual(['', 0]);
});

test('attack and health are written in nearly the same size, even if only one of them is long', () => {
  const { world } = shownFight({ left: [{ hg: { baseData: { hp: 123456, att: 7 } } }] });
  const [att, hp] = ['zw_att', 'zw_hp'].map(
    (name) => world.unit(0).node.need(`info/${name}/label`).needComponent(Label).block.height,
  );
  expect(att! / hp!).toBeLessThan(1.2);
});

test('a ring on the board tells how much of a skill is left in this preparation', () => {
  const { game, world } = shownFight({ left: ['taozi', 'nut'] });
  world.prepare();
  const [taozi, nut] = [world.unit(0), world.unit(1)];
  withNumbers(taozi, { uses: 2 });
  const ring = ({ node }: Plant): number => {
    const uses = node.need('zw_top/uses');
    return uses.active ? uses.needComponent(Sprite).fill : 0;
  };
  const left = [0, 1, 2].map((count) => {
    taozi.beizhanSkillCount = count;
    game.frames();
    return ring(taozi);
  });
  nut.refreshUI();
  game.frames();
  expect([...left, ring(nut)]).toEqual([1, 0.5, 0, 0]);
});

test('a shot is heard as it leaves, and where it lands', () => {
  const { battle, game, world, screen } = shownFight();
  const heard: string[] = [];
  vi.spyOn(screen, 'sound').mockImplementation((name) => void heard.push(name));
  const thrower = world.unit(0);
  const soundsOf = (target: Plant, shot?: Throw): string[] => {
    heard.length = 0;
    const skill = function* (): Steps {
      yield thrower.shoot([target], () => 0, { delay: 1, ...shot });
    };
    battle.clock.run(skill());
    game.frames(50);
    const early = heard.length;
    game.frames(200);
    return [`${early}`, ...heard];
  };
  expect(soundsOf(world.unit(1))).toEqual(['0', 'game/shotEff', 'game/addBuff']);
  expect(soundsOf(world.unit(0, false))).toEqual(['0', 'game/shotEff', 'game/addedeff']);
  expect(soundsOf(world.unit(1), { sound: null, landing: 'fruit/boom' })).toEqual(['0', 'fruit/boom']);
});

test('the curtain waits for the pictures of the skins that units wear', () => {
  const { battle, screen } = shownFight({ left: [{ pitaya: { plantSkin: 101 } }] });
  const bring = vi.spyOn(services.pictures, 'bring');
  onTestFinished(() => bring.mockRestore());
  void screen.bring(battle);
  expect([...bring.mock.lastCall![0]]).toContain('resPlantSkin/skin2/look_101_ske#body');
});
