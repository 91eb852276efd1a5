import { expect, test } from 'vitest';
import { scriptedOffers } from '#src/battle/core/side/scriptedOffers';
import { ActionPlant, type PlantName } from '#src/enums/ActionPlant';
import { GAMEMODE } from '#src/enums/run';
import { FoodType } from '#src/enums/skill';
import { fight } from '#tests/kit/fight';
import { market, round, someCards } from './market';

const { apple, pear, taozi, hg, nut, parasiticgrass } = ActionPlant;
const threeTiers = { ...round, cardLV: 3 };

test('a refresh keeps frozen offers, puts the others back into the pool and takes the new ones out of it', () => {
  const { left, offers, pool } = market();
  const all = () => {
    const count: Record<string, number> = pool();
    for (const name of offers()) if (name) count[name]!++;
    return count;
  };
  const complete = all();
  left.refreshShop();
  left.shopPlants[1]!.suo = true;
  const frozen = offers()[1];
  for (let i = 0; i < 30; i++) {
    expect(left.refreshShop(true)).toMatchObject({ plants: [0, 2, 3], foods: [0, 1] });
    expect(offers()[1]).toBe(frozen);
    expect(all()).toEqual(complete);
    // The third tier hasn't opened yet, and there are enough others for no card to come three times.
    expect(offers()).not.toContain('pear');
    for (const name of ['apple', 'hg', 'nut'])
      expect(
        offers()
          .filter((_, i) => i !== 1)
          .filter((n) => n === name).length,
      ).toBeLessThan(3);
  }
});

test('an empty pool leaves the places empty', () => {
  const news: string[] = [];
  const { left, offers } = market({ cards: {}, world: { tell: (what, ..._facts) => void news.push(what) } });
  expect(left.refreshShop().plants).toEqual([]);
  expect([offers(), news]).toEqual([[null, null, null, null], ['shopIsEmpty']]);
});

test('a tier comes less often if the player owns too few of its cards to fill the team', () => {
  const level = (id: number) => (id === pear ? 0 : 1);
  const { left } = market({ world: { cards: { level }, customer: { editTeams: [2, 4, 1] } } });
  expect(left._tierWeights(threeTiers)).toEqual([100, 25, 0]);
});

test('a team without plants of the lowest tiers finds its shop as full as any other', () => {
  const { left, offers } = market({
    cards: { ...someCards, taozi: [3, 5] },
    world: { cards: { isInTeam: (id) => id === pear || id === taozi }, run: { getRoundConfig: () => threeTiers } },
  });
  for (let i = 0; i < 30; i++) {
    left.refreshShop(true);
    expect(offers()).not.toContain(null);
  }
});

test('a card that the run has not offered yet comes more often, until it has been offered', () => {
  const { left, pool } = market({ cards: { apple: [1, 10] }, world: { customer: { newCardShare: 0.5 } } });
  expect(pool()).toEqual({ apple: 15 });
  left.refreshShop();
  expect(pool()).toEqual({ apple: 10 - 4 });
  const again = market({
    cards: { apple: [1, 10] },
    save: left.battle.getSaveData(),
    world: { customer: { newCardShare: 0.5 } },
  });
  expect(again.pool()).toEqual({ apple: 10 - 4 });
});

test('a bought unit is as strong as the shop showed, and its place in the shop is free at once', () => {
  const { battle, left, world } = market({ cards: { lucidum: [1, 9] } });
  left.addShopPlantBasic({ hp: 2, att: 1, dotHp: 0.1, dotAtt: 0.5 });
  left.refreshShop();
  left.addShopPlantBuff({ hp: 3, att: 4 });
  left.addShopGhostAddData(5, 6, ActionPlant.lucidum);
  const expected = left.strengthOf(left.shopPlants[0]!.plantData!);
  const unit = left.buyShopPlant(0, 2)!;
  expect([world.unit(2), left.shopPlants[0]!.plantData]).toEqual([unit, null]);
  expect({ hp: unit.getHp(), att: unit.getAtt() }).toEqual(expected);
  const plain = battle.createUnit({ name: 'lucidum' }, true)!;
  expect(expected.hp - plain.getHp()).toBe(2 + Math.ceil((plain.getHp() + 2) * 0.1) + 3 + 5);

  expect(left.buyShopPlant(0, 3)).toBeNull();
  expect(left.buyShopPlant(1, 2)?.name).toBe('lucidum');
  expect(left.buyedPlants.filter(Boolean)).toEqual([unit]);
});

test('a card can’t be bought onto a unit of another kind, unless it is parasitic grass', () => {
  const { left, world } = market({
    cards: { apple: [1, 9], nut: [1, 9], parasiticgrass: [1, 9] },
    save: { plantLeftData: [{ name: 'nut' }] },
  });
  const answers = [apple, parasiticgrass].map((action) => {
    left._putOffer(0, action);
    return left.buyShopPlant(0, 0)?.name;
  });
  expect([answers, world.unit(0).name]).toEqual([[undefined, 'parasiticgrass'], 'nut']);
});

test('a sold unit returns all its copies to the pool, and a resumed run knows which are out', () => {
  const unit = { name: 'apple', eatNum: 2, parasiticTimes: 3 } as const;
  const offer = {
    name: 'hg',
    cultivateLV: 1,
    other: { suo: true, isFree: false, plantOther: { hp: 1, att: 2 } },
  } as const;
  const { left, offers, pool } = market({
    cards: { ...someCards, parasiticgrass: [1, 9] },
    save: { plantLeftData: [unit], shopPlantData: [offer, null] },
  });
  expect(pool()).toMatchObject({ apple: 2, hg: 4, nut: 5, parasiticgrass: 6 });
  expect([offers(), left.shopPlants[0]]).toMatchObject([['hg', null], { suo: true, plantData: { hp: 1, att: 2 } }]);
  left.sellPlant(0);
  expect(pool()).toMatchObject({ apple: 5, parasiticgrass: 9 });
});

test('a unit that has become super brings a plant of the next tier', () => {
  const { left, offers, world } = market({ save: { plantLeftData: [{ name: 'apple' }] } });
  left._putOffer(0, hg);
  world.unit(0).levelUpToTop();
  world.run();
  expect(offers()).toEqual(['hg', 'pear']);
  for (let place = 2; place < 4; place++) left._putOffer(place, hg);
  left.refreshShopOne();
  expect(offers()).toHaveLength(4);
});

test('what a super unit brings belongs to the round, also where the shop offers all tiers from the start', () => {
  const { left, offers } = market({
    mode: GAMEMODE.tower,
    world: { run: { getRoundConfig: (number) => (number > 0 ? { ...round, cardLV: 6 } : { ...round, cardLV: 1 }) } },
  });
  left.refreshShopOne();
  expect(offers()).toEqual(['nut']);
});

test.each([
  [GAMEMODE.nomal, 0, 0, 3],
  [GAMEMODE.nomal, 0, 3, 3],
  [GAMEMODE.nomal, 1, 0, 3],
  [GAMEMODE.tower, 0, 0, 5],
  [GAMEMODE.worldBoss, 4, 1, 5],
])('in mode %s, after %s runs, round %s has %s places in the shop', (mode, runs, getRound, places) => {
  const { left } = market({
    mode,
    world: {
      customer: { getAllRoundNum: () => runs },
      run: { getRound: () => getRound, getRoundConfig: (n) => ({ ...round, shopNum: n > 99 ? 5 : 3 }) },
    },
  });
  const isFirst = mode === GAMEMODE.nomal && runs === 0 && getRound <= 2;
  expect(left.refreshShop()).toMatchObject({ plants: { length: places }, foods: { length: isFirst ? 0 : 2 } });
});

test('the shop offers no more capes once the run has had its share', () => {
  const { left } = market({ mode: GAMEMODE.peak_qualifier, world: { run: { refreshPiFengOffData: [9, 5] } } });
  const { pifeng, qiuyin } = FoodType;
  const drawn = new Set(Array.from({ length: 50 }, () => left.checkPfConfig({ [pifeng]: 1, [qiuyin]: 1 })));
  expect([...drawn]).toEqual([qiuyin]);
  expect(left.checkPfConfig({ [pifeng]: 1 })).toBe(pifeng);
});

test.each<
  [
    string,
    { runs: number; round: number; isManual?: boolean; step?: number; cup?: number; trial?: number[] },
    PlantName[],
  ]
>([
  ['first run', { runs: 0, round: 2 }, ['ganzhe', 'blueberry', 'apple']],
  ['asked for', { runs: 0, round: 2, isManual: true }, []],
  ['second run', { runs: 1, round: 0 }, ['apple', 'blueberry', 'xiaonangua']],
  ['on trial', { runs: 9, round: 4, cup: 2000, trial: [ActionPlant.pear, ActionPlant.pitaya] }, ['pear', 'pitaya']],
  ['still weak', { runs: 9, round: 2 }, ['taozi']],
  ['strong', { runs: 9, round: 2, cup: 2000 }, []],
  ['third run, always', { runs: 2, round: 5, isManual: true }, ['ganzhe']],
  ['tutorial', { runs: 0, round: 0, step: 15, isManual: true }, ['blueberry', 'pugongying', 'apple']],
])(
  'the scripted offers of the shop: %s',
  (_when, { cup = 0, isManual = false, round, runs, step = null, trial = [] }, expected) => {
    const { customer } = fight({
      world: { customer: { getAllRoundNum: () => runs, getCup: () => cup, getGuideStep: () => step } },
    }).battle.world;
    const isTimeCard = (id: number) => trial.includes(id);
    const { offers } = scriptedOffers({
      mode: GAMEMODE.nomal,
      round,
      isManual,
      customer,
      isOwned: () => true,
      isTimeCard,
    });
    expect(offers.map((id) => ActionPlant[id])).toEqual(expected);
  },
);

test('in a lesson the shop offers the plants that the lesson is about', () => {
  for (let seed = 0; seed < 20; seed++) {
    const practice = { getTeachLv: () => 1, getTeachCards: () => [apple, taozi, nut, hg, pear] };
    const { left, offers } = market({ mode: GAMEMODE.teach, seed, world: { practice } });
    left.refreshShop();
    expect(offers().filter((name) => name === 'apple').length).toBeGreaterThanOrEqual(2);
  }
});

test.each([
  ['of the chosen set', [apple, pear], ['apple', 'pear']],
  ['that the tables hold, but no minions', null, ['apple', 'hg', 'nut', 'pear']],
])('in training the shop offers all the plants %s', (_, chosen, expected) => {
  const practice = { getTestCards: () => chosen };
  const { left, offers } = market({
    mode: GAMEMODE.test,
    cards: { ...someCards, zombie: [1, 5] },
    world: { practice },
  });
  const seen = new Set<unknown>();
  for (let i = 0; i < 30; i++) {
    left.refreshShop();
    for (const name of offers()) seen.add(name);
  }
  expect([...seen].sort()).toEqual(expected);
});
