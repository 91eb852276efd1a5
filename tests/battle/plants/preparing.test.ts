import { expect, test } from 'vitest';
import { plants } from '#content/plants';
import type { SunshineChange } from '#src/battle/core/World';
import { ActionPlant, type PlantName } from '#src/enums/ActionPlant';
import { SkillTime } from '#src/enums/skill';
import { fight, lineup, type UnitSpec, withNumbers } from '#tests/kit/fight';
import { type Market, market } from '../core/market';

const unit = (name: PlantName, hp = 5, att = 1): UnitSpec => ({ [name]: { baseData: { hp, att } } });

const cards = Object.fromEntries(plants.map(({ key }) => [key, [1, 5]] as const));

/** A preparation with an apple of 2/2 and a nut of 4/1 in its shop. */
function garden(row: readonly UnitSpec[], { world, ...more }: Market = {}) {
  const sunshine: number[] = [];
  const made = market({
    cards,
    save: { plantLeftData: [...lineup(row)] },
    world: {
      ...world,
      run: { getJBNum: () => 99, subJBNum: ({ subNum }: SunshineChange) => sunshine.push(-subNum), ...world?.run },
    },
    ...more,
  });
  const { battle, left } = made;
  left._putOffer(0, ActionPlant.apple);
  left._putOffer(1, ActionPlant.nut);
  return {
    ...made,
    sunshine,
    moment: (eventTime: SkillTime.BeginBeiZhan | SkillTime.EndBeiZhan) => made.world.tell({ eventTime }),
    buy(name: PlantName, place = 4) {
      left._putOffer(2, ActionPlant[name]);
      left.buyPlant(2, place, 0);
      made.world.run();
    },
    sell(place: number) {
      left.sellUnit(place);
      made.world.run();
    },
    battle,
  };
}
type Garden = ReturnType<typeof garden>;

interface Case {
  what: string;
  /** The first one acts. */
  row: UnitSpec[];
  numbers?: Record<string, number>;
  M?: number;
  act: (garden: Garden) => void;
  board: string;
}

const end = ({ moment }: Garden) => moment(SkillTime.EndBeiZhan);

test.each<Case>([
  {
    what: 'taozi grows with other fruits that come or merge, so often',
    row: [unit('taozi')],
    numbers: { att: 1, hp: 2, uses: 2 },
    act({ buy }) {
      buy('nut', 1);
      for (let i = 0; i < 3; i++) buy('apple', 2);
    },
    board: 'taozi 9/3, nut 4/1, apple 4/4',
  },
  {
    what: 'bale swallows half a plant of the shop',
    row: [unit('bale')],
    numbers: { percent: 50, uses: 1 },
    act({ buy, left }) {
      left.shopPlants[1]!.plantData = null;
      buy('apple', 2);
      buy('apple', 2);
    },
    board: 'bale 6/2, apple 3/3',
  },
  {
    what: 'baoCai takes nothing frozen',
    row: [],
    act({ buy, left }) {
      left.lockPlant(1, true);
      buy('baoCai', 0);
    },
    board: 'baoCai 5/2',
  },
  {
    what: 'blueberry reaches other fruits',
    row: [unit('blueberry'), unit('nut'), unit('apple'), unit('mht')],
    numbers: { count: 3, att: 2 },
    act: end,
    board: 'blueberry 5/1, nut 5/1, apple 5/3, mht 5/3',
  },
  {
    what: 'ganzhe reaches other fruits and all-round units',
    row: [unit('ganzhe'), unit('nut'), unit('apple'), unit('luoshi')],
    numbers: { att: 1, hp: 2 },
    act: end,
    board: 'ganzhe 5/1, nut 5/1, apple 7/2, luoshi 7/2',
  },
  {
    what: 'juzi in front reaches whoever is next to it',
    row: [unit('juzi'), null, unit('nut'), unit('apple')],
    numbers: { att: 1, hp: 2 },
    act: end,
    board: 'juzi 5/1, nut 7/2, apple 5/1',
  },
  {
    what: 'pear feeds the foremost fruits, each with a plant of its own',
    row: [unit('pear'), unit('nut'), unit('apple'), unit('apple')],
    numbers: { percent: 100 },
    act(made) {
      made.left._putOffer(1, ActionPlant.apple);
      end(made);
    },
    board: 'pear 7/3, nut 5/1, apple 7/3, apple 5/1',
  },
  {
    what: 'mandela reaches ghosts, itself among them, also those bought later',
    row: [unit('mandela'), unit('nut'), unit('seaweed')],
    numbers: { att: 2 },
    act(made) {
      end(made);
      made.buy('pansy', 4);
    },
    board: 'mandela 5/3, nut 5/1, seaweed 5/3, pansy 7/10',
  },
])('$what', ({ row, numbers, M, act, board }) => {
  const made = garden(row);
  if (numbers) withNumbers(made.world.unit(0), numbers, M);
  act(made);
  expect(made.world.board()).toBe(board);
  // All of it stays for the run.
  made.left.clearTempPlant();
  expect(made.world.board()).toBe(board);
});

test.each([
  [4, 0],
  [14, 2],
])('an apple with %i stars is sold for %i more, which is paid at once', (cultivateLV, more) => {
  const sunshine: number[] = [];
  const run = { subJBNum: ({ subNum }: SunshineChange) => void sunshine.push(-subNum) };
  const { battle } = fight({ left: [{ apple: { cultivateLV } }], world: { random: () => 0.1, run } }).prepare();
  battle.left.sellUnit(0);
  expect(sunshine).toEqual([1, ...Array(more).fill(1)]);
});
