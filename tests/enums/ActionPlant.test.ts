import { expect, test } from 'vitest';
import { plantIdOf, plantNameOf } from '#src/enums/ActionPlant';

test('plant names and ids are looked up in both directions, also from texts', () => {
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
