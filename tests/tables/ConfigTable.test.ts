import { expect, test } from 'vitest';
import { services } from '#engine';
import { seededRandom } from '#src/engine/core/random';
import { configTable, keyedTable } from '#src/tables/ConfigTable';
import { LoadingTips_Config } from '#src/tables/configs';

test('look-ups treat a number and its text as equal', () => {
  class Things extends configTable<{ id: number | string; kind?: number }>() {}
  Things.InitDataWith([{ id: 7, kind: 1 }, { id: '7' }, { id: 8, kind: 1 }, { id: 9, kind: 1 }]);
  expect(Things.getDataByKey('7')).toEqual({ id: 7, kind: 1 });
  expect(Things.getDataByKey(null, 'kind')).toEqual({ id: '7' });
  expect(Things.getDataByKey(10)).toBeNull();
  expect(Things.getDatasByKey(7)).toHaveLength(2);
  expect(Things.getDatasByKey(1, 'kind', 2, 3)).toEqual([{ id: 8, kind: 1 }]);
});

test('a keyed table keeps rows that a later load leaves out, and shares none with other tables', () => {
  class Cards extends keyedTable<{ cardID: number; at?: string }>('cardID') {}
  class Others extends keyedTable<{ cardID: number }>('cardID') {}
  Cards.InitDataWith([{ cardID: 1 }, { cardID: 2 }]);
  Cards.InitDataWith([{ cardID: 2, at: 'later' }]);
  expect(Cards.GetDataList()).toHaveLength(1);
  expect([Cards.getDataByCardId(1), Cards.getDataByCardId('2')]).toEqual([{ cardID: 1 }, { cardID: 2, at: 'later' }]);
  expect(Others.getDataByCardId(1)).toBeUndefined();
});

test('a tip comes as often as its weight says', () => {
  services.random = seededRandom(3);
  LoadingTips_Config.InitDataWith([
    { Weight: 1, Tips: 'rare' },
    { Weight: 0, Tips: 'never' },
    { Weight: 3, Tips: 'often' },
  ]);
  const tips = Array.from({ length: 1000 }, () => LoadingTips_Config.getTipWithWeight());
  const share = (tip: string) => tips.filter((t) => t === tip).length / tips.length;
  expect(share('rare')).toBeCloseTo(0.25, 1);
  expect(share('never')).toBe(0);
});
