import { plants } from '#content/battle/plants';
import type { SunshineChange } from '#src/battle/core/World';
import type { FoodName, FoodRecord } from '#src/battle/foods/Food';
import { ActionPlant, type PlantName } from '#src/enums/ActionPlant';
import type { SkillTime } from '#src/enums/skill';
import { lineup, type UnitSpec } from '#tests/kit/fight';
import { type Market, market } from '../core/market';

const cards = Object.fromEntries(plants.map(({ key }) => [key, [1, 5]] as const));

export const unit = (name: PlantName, hp = 5, att = 1): UnitSpec => ({ [name]: { baseData: { hp, att } } });

/** A preparation in which nobody lacks sunshine, with an apple of 2/2 and a nut of 4/1 in its shop. */
export function garden(row: readonly UnitSpec[], { world, ...more }: Market = {}) {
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
    /** Each amount of sunshine that the player has gained. */
    sunshine,
    board: () => made.world.board(),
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
    feed(name: FoodName, place: number, more?: Partial<FoodRecord>) {
      left.buyedPlants[place]!.eatShopFood(battle.createFood({ name, ...more }));
      made.world.run();
    },
    cans: () => left.guanTouFoods.map((can) => can && `${can.name}${can.isSuperPlant ? '+' : ''}`),
  };
}
export type Garden = ReturnType<typeof garden>;
