import { expect, test } from 'vitest';
import { Battle } from '#src/battle/core/Battle';
import type { FightAction } from '#src/battle/core/record/FightRecord';
import { Playback } from '#src/battle/core/record/Playback';
import { ActionPlant } from '#src/enums/ActionPlant';
import { SkillTime } from '#src/enums/skill';
import { type FightWorld, fight, type UnitSpec, withNumbers } from '#tests/kit/fight';
import { type Garden, garden, unit } from '../plants/garden';
import { type Numbers, ownRunes, runeWorld } from './ownRunes';

interface Case<World> {
  what: string;
  runes: Numbers;
  /** The first unit acts. */
  row: UnitSpec[];
  numbers?: Record<string, number>;
  M?: number;
  act(world: World): void;
  board: string;
}

const { Attack, BeginBeiZhan, EndBeiZhan, GameBegin, GameBeginPre, SelfHunt, SelfLoseGuoKe, TeamOneDie } = SkillTime;

test.each<Case<Garden>>([
  {
    what: 'walnut gives a multiple',
    runes: { walnut: '100|3' },
    row: [unit('walnut')],
    numbers: { count: 1, att: 1, hp: 2, more: 0 },
    M: 9,
    act: ({ moment }) => moment(EndBeiZhan),
    board: 'walnut 11/4',
  },
  {
    what: 'pear lets fruits take a multiple',
    runes: { pear: '100|3' },
    row: [unit('pear')],
    numbers: { percent: 50 },
    act({ left, moment }) {
      left.shopPlants[1]!.plantData = null;
      moment(EndBeiZhan);
    },
    board: 'pear 8/4',
  },
  {
    what: 'bale swallows others with another share, as far as there are any',
    runes: { bale: '100|1|5' },
    row: [unit('bale')],
    numbers: { percent: 50, uses: 1 },
    act({ buy, left }) {
      left._putOffer(1, left.shopPlants[0]!.plantData!.action);
      buy('apple', 1);
    },
    board: 'bale 8/4, apple 2/2',
  },
  {
    what: 'broccoli gives a multiple',
    runes: { broccoli: '100|2' },
    row: [unit('broccoli'), unit('tomato')],
    numbers: { att: 1, hp: 2, uses: 1 },
    M: 1,
    act: ({ feed }) => feed('guantou_guoke', 0),
    board: 'broccoli 5/1, tomato 9/3',
  },
  {
    what: 'superSunFlower grows when it has brought sunshine',
    runes: { superSunFlower: '1|2' },
    row: [unit('superSunFlower')],
    numbers: { sunshine: 1, uses: 1 },
    act({ buy }) {
      buy('yinghua', 1);
      buy('yinghua', 1);
    },
    board: 'superSunFlower 7/2, ',
  },
  {
    what: 'violet strengthens all flowers for each time that its skill fired in the last fight',
    runes: { violet: '100' },
    row: [unit('violet'), unit('apple')],
    numbers: { hits: 1, att: 2, hp: 9 },
    act({ left, moment }) {
      left.buyedPlants[0]!._skillTimes = 3;
      left.buyedPlants[0]!.clearTempData();
      moment(BeginBeiZhan);
      moment(BeginBeiZhan);
    },
    board: 'violet 11/4, apple 5/1',
  },
])('before a fight, $what', ({ M, act, board, numbers = {}, row, runes }) => {
  const { cards, rows } = ownRunes(runes);
  const made = garden(row, { runes: rows, world: { cards } });
  withNumbers(made.left.buyedPlants[0]!, numbers, M);
  act(made);
  expect(made.board()).toContain(board);
});

test('the rune of violet still strengthens flowers for a player who has left after the fight', () => {
  const { cards, rows } = ownRunes({ violet: '100' });
  const equipped = { runes: rows, world: { cards } };
  const { battle } = garden([unit('violet')], equipped);
  battle.left.buyedPlants[0]!._skillTimes = 3;
  const save = battle.getSaveAfterFight(new Battle(battle.world));
  const { left, moment } = garden([], { ...equipped, save });
  withNumbers(left.buyedPlants[0]!, { hits: 1, att: 2 });
  moment(BeginBeiZhan);
  expect(left.buyedPlants[0]!.getPlatData().buffData).toEqual({ hp: 6, att: 3 });
});

test('gtMachine with its rune makes lucky cans, too, as long as there is room', () => {
  const { cards, rows } = ownRunes({ gtMachine: '100' });
  const { cans, feed, left } = garden([unit('gtMachine'), unit('apple')], { runes: rows, world: { cards } });
  withNumbers(left.buyedPlants[0]!, { att: 1, hp: 1, uses: 9 });
  for (let i = 0; i < 6; i++) feed('guantou_guoke', 1);
  expect(cans()).toEqual(Array(5).fill('guantou_lucky'));
  feed('guantou_lucky', 1, { gtlv: 4 });
  expect(left.buyedPlants[1]!.getHp()).toBeGreaterThan(5);
});

test('the rune of an agave is on its own cans and on those that a cabbage copies', () => {
  const { agave } = ActionPlant;
  const { cards, rows } = ownRunes({ agave: '100|2' });
  const { left } = garden([unit('agave'), unit('okra'), unit('cabbage')], { runes: rows, world: { cards } });
  for (const [place, copied] of [undefined, undefined, 1].entries()) left.buyedPlants[place]!.fillCan(agave, copied);
  expect(left.guanTouFoods.map((can) => can!.param)).toEqual([agave, null, agave]);
});

const strike = (world: FightWorld, harm: number, place = 0) => {
  world.unit(place).skillAttPlantTemp(world.unit(0, false), -harm);
  world.run();
};

test.each<Case<FightWorld>>([
  {
    what: 'bbseed is twice as strong',
    runes: { bbseed: '2' },
    row: [unit('bbseed', 5, 3)],
    numbers: { mostAtt: 99, mostHp: 9 },
    act: (world) => world.tell({ eventTime: GameBeginPre, param: [0] }),
    board: 'bbseed 9/6',
  },
  {
    what: 'dlj grows when it has poisoned its row',
    runes: { dlj: '3|4' },
    row: [unit('dlj')],
    numbers: { deaths: 1, count: 1, hp: 1 },
    M: 1,
    act: (world) => world.tell({ eventTime: TeamOneDie, param: null }),
    board: 'dlj 10/4',
  },
  {
    what: 'heiwuchang hands on its strength',
    runes: { heiwuchang: '50' },
    row: [unit('heiwuchang', 200, 100), unit('apple'), unit('apple'), unit('apple')],
    numbers: { count: 1, times: 1 },
    act(world) {
      world.tell({ eventTime: SelfHunt, plant: world.unit(0), param: 1 });
      const ghost = world.battle.getAlivePlants().find((one) => one.isClone())!;
      expect([ghost.getHp() > 100, ghost.getAtt() > 50, ghost.getHp() < 130]).toEqual([true, true, true]);
      ghost.isDie = true;
    },
    board: 'heiwuchang 200/100, apple 5/1, apple 5/1, apple 5/1',
  },
  {
    what: 'baiwuchang protects its partner alone',
    runes: { baiwuchang: '20' },
    row: [unit('heiwuchang', 200), unit('baiwuchang', 200)],
    numbers: { times: 0 },
    act(world) {
      strike(world, 100);
      strike(world, 100, 1);
      world.unit(1).isDie = true;
      strike(world, 50);
    },
    board: 'heiwuchang 70/1',
  },
  {
    what: 'jqh gets back a part of what it has held off',
    runes: { jqh: '50' },
    row: [unit('jqh', 50)],
    numbers: { hits: 1, most: 5 },
    act(world) {
      world.tell({ eventTime: GameBegin, param: [0] });
      strike(world, 25);
      strike(world, 25);
    },
    board: 'jqh 30/1',
  },
  {
    what: 'lucidum and piphyllum give the ghosts a multiple',
    runes: { lucidum: '100|2', piphyllum: '100|3' },
    row: [unit('lucidum'), unit('piphyllum')],
    numbers: { att: 2, times: 1 },
    act(world) {
      withNumbers(world.unit(1), { att: 1, hp: 1, times: 1 });
      strike(world, 99);
      void world.battle.clock.run(world.unit(0).chuSi(null));
      world.run();
    },
    board: 'piphyllum 8/8',
  },
  {
    what: 'papaya grows for each enemy whose beginning it silences',
    runes: { papaya: '1|2' },
    row: [unit('papaya')],
    numbers: { count: 3, harm: 0, rounds: 1 },
    act: (world) => world.tell({ eventTime: GameBegin, param: [0] }),
    board: 'papaya 7/2',
  },
  {
    what: 'yezi is hurt less for the rest of the fight once its shell has broken',
    runes: { yezi: '50' },
    row: [unit('yezi', 50)],
    numbers: { gains: 0, shells: 0 },
    act(world) {
      const yezi = world.unit(0);
      world.tell({ eventTime: SelfLoseGuoKe, plant: yezi });
      world.tell({ eventTime: SelfLoseGuoKe, plant: yezi });
      expect(yezi.getSelfHurtSubPercent()).toBe(50);
      yezi.clearTempData();
      expect(yezi.getSelfHurtSubPercent()).toBe(0);
    },
    board: 'yezi 50/1',
  },
  {
    what: 'youzi gives a multiple',
    runes: { youzi: '100|2' },
    row: [unit('youzi')],
    numbers: { att: 1, hp: 2, times: 1 },
    act: (world) => world.tell({ eventTime: SelfLoseGuoKe, plant: world.unit(0) }),
    board: 'youzi 9/3',
  },
  {
    what: 'blockMG grows when it lets a death skill run again',
    runes: { blockMG: '100|1|2' },
    row: [unit('blockMG'), unit('pugongying')],
    numbers: { mates: 1, charges: 0 },
    M: 1,
    act(world) {
      withNumbers(world.unit(1), { att: 0, hp: 0 }, 1);
      world.battle.clock.run(world.unit(1).chuSi(null));
      world.run();
    },
    board: 'blockMG 7/2',
  },
])('in a fight, $what', ({ M, act, board, numbers = {}, row, runes }) => {
  const right = [unit('papaya', 90), unit('apple', 90)];
  const world = fight({ left: row, right, world: runeWorld(runes) }).stand();
  withNumbers(world.unit(0), numbers, M);
  act(world);
  expect(world.board()).toBe(board);
});

test.each([
  ['boatfruited', { harm: 10 }, [40, 35, 30]],
  // Its first strike meets the strongest alone, and the echo comes once.
  ['burnfruits', { harm: 10, harmMore: 0, weakness: 100, events: 9 }, [40, 35, 35]],
] as const)('%s with its rune repeats its first strike at half strength', (name, numbers, healths) => {
  const row = [unit(name)];
  const world = fight({ left: row, right: [unit('apple', 50)], world: runeWorld({ [name]: '100|50' }) }).stand();
  const plant = world.unit(0);
  withNumbers(plant, { ...numbers, att: 0, hp: 0 });
  const attack = { eventTime: Attack, plant, param: { attedPlant: null } } as const;
  const seen = [{ eventTime: GameBegin, param: [0] } as const, attack, attack].map((event) => {
    world.tell(event);
    return world.unit(0, false).getHp();
  });
  expect(seen).toEqual(healths);
});

test('a silenced burnfruits keeps its rune, and its zombie, for its next attack', () => {
  const right = [unit('apple', 50)];
  const world = fight({ left: [unit('burnfruits')], right, world: runeWorld({ burnfruits: '100|50' }) }).stand();
  const [plant, apple] = [world.unit(0), world.unit(0, false)];
  withNumbers(plant, { harm: 10, harmMore: 0, weakness: 100, events: 9, att: 1, hp: 1 });
  world.tell({ eventTime: GameBegin, param: [0] });
  const seen = [1, 0].map((rounds) => {
    plant.silenceRound = rounds;
    world.tell({ eventTime: Attack, plant, param: { attedPlant: null } });
    return [apple.getHp(), world.battle.getAlifePlantNum(true)];
  });
  expect(seen).toEqual([
    [40, 1],
    [35, 2],
  ]);
});

test('convallaria with its rune gets a shield whenever it wakes a death skill, up to a limit', () => {
  const row = [unit('convallaria'), unit('pugongying')];
  const world = fight({ left: row, world: runeWorld({ convallaria: '20|2.5' }) }).stand();
  const plant = world.unit(0);
  withNumbers(plant, { calls: 2 }, 9);
  const shields = [1, 2, 3, 4].map(() => {
    world.tell({ eventTime: Attack, plant, param: { attedPlant: null } });
    return plant.getProtectHP();
  });
  expect(shields).toEqual([20, 40, 50, 50]);
});

test.each([
  ['as health', { hp: 20 }],
  ['as a number of its own, as in older records', { subType: 20 }],
])('a fight record tells the shield of convallaria’s rune %s', (_how, shield) => {
  const world = fight({ isFromServer: true, world: runeWorld({ convallaria: '20|2' }) });
  const id = ActionPlant.convallaria;
  const boards: FightAction = {
    type: 'battle_array',
    leftBattleArray: [{ id, star: 1, basicHp: 9, runes: [{ incrementId: id, id, level: 1 }] }],
    rightBattleArray: [{ id: ActionPlant.apple, star: 1, basicHp: 9 }],
  };
  const own = { plantIsLeft: true, plantIndex: 0, toPlantIsLeft: true, toPlantIndex: [0] };
  new Playback(world.battle, [[boards], [{ type: 'anger_power', ...own, ...shield }], [boards]]).start(() => {});
  world.run();
  expect(world.unit(0).getProtectHP()).toBe(20);
});

test('lianpeng with its rune holds more seeds', () => {
  const { cards, rows } = ownRunes({ lianpeng: '2' });
  const { buy, left } = garden([unit('lianpeng')], { runes: rows, world: { cards } });
  const plant = left.buyedPlants[0]!;
  withNumbers(plant, { seeds: 1 }, 6);
  for (let i = 0; i < 5; i++) buy('yinghua', 1);
  expect(plant.getOtherData()).toBe(8);
});
