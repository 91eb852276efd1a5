import { expect, test } from 'vitest';
import { skills } from '#content/battle/skills/index';
import { sheets } from '#content/sheets';
import { seededRandom } from '#engine';
import type { FoodName } from '#src/battle/foods/Food';
import type { PlantName } from '#src/enums/ActionPlant';
import { FoodType } from '#src/enums/skill';
import { fight } from '#tests/kit/fight';

test('whatever units have eaten, their fights end without a fault, and only lasting effects remain', () => {
  const random = seededRandom(5);
  const pick = <T>(list: readonly T[]): T => list[Math.floor(random() * list.length)]!;
  // `luoshi` is left out: it keeps for the whole run what others have for one fight.
  const plants = (Object.keys(skills) as PlantName[]).filter((name) => name !== 'luoshi');
  const foods = sheets.Fightitem_fight.map(({ itemid }) => FoodType[itemid] as FoodName);
  const row = () => Array.from({ length: 5 }, () => pick(plants));
  for (let seed = 1; seed <= 150; seed++) {
    const world = fight({ left: row(), right: row(), seed }).prepare();
    const { battle } = world;
    const units = [...battle.left.buyedPlants, ...battle.right.buyedPlants];
    // One can costs its eater the place in the row.
    for (const unit of [...units, ...units])
      if (battle.getAllPlants(unit!.isLeft).includes(unit))
        unit!.eatShopFood(battle.createFood({ name: pick(foods), gtlv: 3 }));
    world.run();
    const lasting = battle.getAlivePlants().map((unit) => unit.toSaveEatFood());
    world.play();
    battle.left.clearTempPlant();
    const left = battle.left.buyedPlants.filter((unit) => unit !== null);
    expect(left.map((unit) => unit.toSaveEatFood())).toEqual(lasting);
    expect(left.every((unit) => !unit.isDie && !unit.toSaveTempEatFood())).toBe(true);
  }
});
