import { expect, test } from 'vitest';
import { ActionPlant, plantIdOf, plantNameOf } from '#src/battle/units/ActionPlant';

test('names and ids, also from texts', () => {
  expect(['26', -2000, '-2000', 73, 'sunFlower'].map(plantNameOf)).toEqual([
    'sunFlower',
    'yangcongboss_hard',
    'yangcongboss_hard',
    undefined,
    undefined,
  ]);
  expect(['boss_luobo', 'Boss_Luobo', '26', 'toString'].map(plantIdOf)).toEqual([
    -129,
    undefined,
    undefined,
    undefined,
  ]);
});

test('the harder forms of a boss keep its place in the row', () => {
  const id = (name: string) => plantIdOf(name)!;
  const bosses = Object.keys(ActionPlant).filter((name) => id(`${name}_hard`) <= -2000);
  expect(bosses).toHaveLength(34);
  for (const name of bosses) {
    expect(id(`${name}_hard`)).toBe(id(name) - 1900);
    expect(id(`${name}_lunatic`) ?? id(name) - 9900).toBe(id(name) - 9900);
  }
});
