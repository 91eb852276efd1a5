import { expect, test } from 'vitest';
import { seededRandom } from '#engine';
import type { BuffCardData } from '#src/battle/cards/BuffCard';
import { drawOffer } from '#src/battle/cards/drawOffer';
import type { WorldChanges } from '#src/battle/core/plainWorld';
import { BuffCardType as Card } from '#src/enums/BuffCardType';
import { GAMEMODE } from '#src/enums/run';
import type { BuffRow } from '#src/tables/rows/index';
import { market } from '../core/market';

const rows: Partial<Record<Card, [times: number, skill: string]>> = {
  [Card.ShengMingHuiFu]: [1, '3'],
  [Card.MianFeiShuaXin]: [2, '0|2'],
  [Card.LiLiangGuanTou]: [1, '1'],
  [Card.ShuoGuoLeiLei]: [-1, '0'],
  [Card.HuaKaiManYuan]: [-1, '0'],
  [Card.ZiZhuCan]: [2, '2'],
  [Card.GunXueQiu]: [-1, '2'],
  [Card.YangGuangJiJin]: [-1, '1'],
  [Card.TaiYangNeng]: [1, '6'],
  [Card.ShangShangQian]: [-1, ''],
  [Card.MianFeiZhiWu]: [1, '1'],
  [Card.DaManGuan]: [1, '15'],
};
const sheet = Object.entries(rows).map(
  ([id, [times, skill]]) => ({ buffid: Number(id), times, skill, weight: 10 }) as BuffRow,
);

function blessed(world: WorldChanges = {}, mode = GAMEMODE.nomal) {
  const saved: BuffCardData[] = [];
  const run = { lives: 9, sunshine: 0 };
  const made = market({
    mode,
    buffs: sheet,
    world: {
      ...world,
      run: {
        buffCardDataArr: saved,
        getLifeNum: () => run.lives,
        subLifeNum: (count) => void (run.lives -= count),
        subJBNum: ({ subNum }) => void (run.sunshine -= subNum),
        ...world.run,
      },
    },
  });
  return { ...made, cards: made.battle.buffCards, saved, run };
}

test('blessings that act when they are picked are used up at once', () => {
  const { cards, left, run, saved } = blessed();
  left.refreshShop();
  for (const type of [Card.ShengMingHuiFu, Card.TaiYangNeng, Card.LiLiangGuanTou, Card.MianFeiZhiWu])
    cards.addBuff(type);
  expect([run, left.getGT(0)?.name, saved, cards.buffCardArr]).toEqual([
    { lives: 10, sunshine: 6 },
    'guantou_power',
    [],
    [],
  ]);
  expect(left.shopPlants.every(({ isFree }) => isFree)).toBe(true);
  left.refreshShop(true);
  expect(left.shopPlants.some(({ isFree }) => isFree)).toBe(false);
});

test('a can for which there is no place waits until one has been eaten', () => {
  const { battle, cards, left, saved } = blessed({}, GAMEMODE.nomal);
  battle.setRow([{ name: 'nut' }], true);
  for (let i = 0; i < 5; i++) left.putGT({ name: 'guantou_tomato' });
  cards.addBuff(Card.LiLiangGuanTou);
  expect(saved).toMatchObject([{ type: Card.LiLiangGuanTou, times: 1 }]);
  left.feedCan(2, 0);
  expect([left.getGT(2)?.name, saved, cards.buffCardArr]).toEqual(['guantou_power', [], []]);

  // Blessings that had to wait take effect together once the cans of the round are gone.
  for (let i = 0; i < 2; i++) cards.addBuff(Card.LiLiangGuanTou);
  left.clearGT();
  cards.useWaiting();
  expect([0, 1, 2].map((place) => left.getGT(place)?.name)).toEqual(['guantou_power', 'guantou_power', undefined]);
});

test('a free plant that is frozen stays free for this round only', () => {
  const { cards, left } = blessed();
  left.refreshShop();
  cards.addBuff(Card.MianFeiZhiWu);
  left.lockPlant(0, true);
  left.refreshShop(true);
  expect(left.shopPlants.map(({ isFree }) => isFree)).toEqual([true, false, false, false]);
  left.refreshShop();
  expect(left.shopPlants.some(({ isFree }) => isFree)).toBe(false);
});

test('the stored run counts how often a blessing was used, and brings its blessings back', () => {
  const first = blessed();
  first.cards.addBuff(Card.ZiZhuCan);
  first.cards.addBuff(Card.ZiZhuCan);
  first.cards.addBuff(Card.YangGuangJiJin);
  first.cards.addBuff(Card.YangGuangJiJin);
  expect(first.cards.useBuff(Card.ZiZhuCan)).toBe(true);
  expect(first.saved).toEqual([
    { type: Card.ZiZhuCan, times: 3, totalTimes: 4, param: null },
    { type: Card.YangGuangJiJin, times: -1, totalTimes: -1, param: 2 },
  ]);
  const buffCardDataArr = [{ ...first.saved[0]!, times: 0 }, ...first.saved.map((data) => ({ ...data }))];
  const { cards } = blessed({ run: { buffCardDataArr } });
  for (let i = 0; i < 3; i++) expect(cards.useBuff(Card.ZiZhuCan)).toBe(true);
  expect([cards.useBuff(Card.ZiZhuCan), cards.getExtraGoldNum(false)]).toEqual([false, 2]);
  expect(blessed({ run: { buffCardDataArr } }, GAMEMODE.tower).cards.buffCardArr).toEqual([]);
});

test.each<[wins: boolean[], sunshine: number[], isLeft: boolean]>([
  [[true, true], [2, 2], true],
  [[true, true, true], [2, 2, 17], false],
  [[true, false], [2, 0], false],
])('three won rounds in a row: %j bring %j', (rounds, expected, isLeft) => {
  const { battle, cards } = blessed();
  cards.addBuff(Card.GunXueQiu);
  cards.addBuff(Card.DaManGuan);
  expect(rounds.map((isWon) => cards.getExtraGoldNum(isWon))).toEqual(expected);
  expect(cards.getBuff(Card.DaManGuan) !== null).toBe(isLeft);
  if (!isLeft) expect(battle.world.customer.continuousWinCount_damanguan).toBe(0);
});

test('a blessing makes the refresh with a certain number free, and no other', () => {
  const { battle, cards } = blessed();
  cards.addBuff(Card.MianFeiShuaXin);
  const { customer } = battle.world;
  customer.refreshShop_count = 0;
  expect([cards.getBuff(Card.MianFeiShuaXin)!.isValid(), cards.useBuff(Card.MianFeiShuaXin)]).toEqual([false, false]);
  customer.refreshShop_count = 1;
  expect(cards.useBuff(Card.MianFeiShuaXin)).toBe(true);
  expect(cards.getBuff(Card.MianFeiShuaXin)!.buffData.times).toBe(1);
});

test('plants of a blessed school come into the shop more often', () => {
  const { cards, pool } = blessed();
  const before = pool();
  cards.addBuff(Card.ShuoGuoLeiLei);
  expect(pool()).toEqual({ ...before, apple: before.apple! + 1, pear: before.pear! + 1 });
});

const of = (...types: Card[]) => types.map((type) => sheet.find(({ buffid }) => buffid === type)!);
const { ShuoGuoLeiLei, HuaKaiManYuan, ZiZhuCan, GunXueQiu, TaiYangNeng, ShangShangQian } = Card;

test.each<[what: string, unlocked: Card[], held: Card[], before: Card[], size: number]>([
  ['two of many', [ShuoGuoLeiLei, HuaKaiManYuan, ZiZhuCan, GunXueQiu], [], [], 2],
  ['others than before', [ZiZhuCan, GunXueQiu, TaiYangNeng], [], [ZiZhuCan, GunXueQiu], 2],
  ['the same two when there are no others', [ZiZhuCan, GunXueQiu], [], [ZiZhuCan, GunXueQiu], 2],
  ['one school only', [ShuoGuoLeiLei, HuaKaiManYuan], [], [], 1],
  ['no school that is held', [ShuoGuoLeiLei, ZiZhuCan], [ShuoGuoLeiLei], [], 1],
  ['none that would bring nothing more', [ShangShangQian, GunXueQiu], [ShangShangQian, GunXueQiu], [], 1],
  ['nothing', [ShuoGuoLeiLei], [ShuoGuoLeiLei], [], 0],
])('blessings on offer: %s', (_what, unlocked, held, before, size) => {
  const { cards } = blessed();
  for (const type of held) cards.addBuff(type);
  for (let seed = 0; seed < 20; seed++) {
    const offer = drawOffer(of(...unlocked), cards, of(...before), seededRandom(seed)).map(({ buffid }) => buffid);
    expect(new Set(offer).size).toBe(size);
    expect(offer.filter((type) => cards.isRefreshBuff(type)).length).toBeLessThan(2);
    if (unlocked.length > 2) expect(offer.some((type, i) => type === before[i])).toBe(false);
  }
});

test('the second blessing on offer is drawn among those that go with the first', () => {
  const { cards } = blessed();
  const unlocked = of(ShuoGuoLeiLei, HuaKaiManYuan, ZiZhuCan, GunXueQiu);
  const offers = Array.from({ length: 600 }, (_, i) => drawOffer(unlocked, cards, [], () => (i + 0.5) / 600));
  // Every second offer begins without a school, and every third of those goes on without one.
  expect(offers.filter((offer) => !offer.some(({ buffid }) => cards.isRefreshBuff(buffid)))).toHaveLength(100);
});
