import type { Food } from '#src/battle/foods/Food';
import type { MatchTalent } from '#src/battle/talents/MatchTalent';
import type { Plant } from '#src/battle/units/Plant';
import { noStats, type Stats } from '#src/battle/units/records';
import type { ActionPlant } from '#src/enums/ActionPlant';
import type { Battle } from '../Battle';
import type { ShopFoodSlot, ShopPlantSlot } from './slots';

/** By tier from 0, how often each card or food comes. */
export type Pool = Record<number, number>[];

/** Of all that the shop offers: so much, and then the part of it. */
export interface ShopBasic extends Stats {
  dotHp: number;
  dotAtt: number;
}

/** What one side of a run holds. */
export abstract class SideState {
  /** The row; place 0 is the front, an empty place is null. */
  buyedPlants: (Plant | null)[] = [];
  /** The row as it stood when the fight began: who belongs to which wave doesn't change. */
  _gamebeginpre_gamebegin_arr: (Plant | null)[] = [];

  /** Before anybody was pulled out of his place in this fight; null while all stand where they were put. */
  _rowBefore: (Plant | null)[] | null = null;

  /** What its player has brought into a match with others. */
  talent: MatchTalent | null = null;

  // The player's alone

  shopPlants: ShopPlantSlot[] = [];
  shopFoods: ShopFoodSlot[] = [];
  guanTouFoods: (Food | null)[] = [];
  /** Copies of each card that can still come up. */
  _cardList: Pool = [];
  _foodList: Pool = [];
  /** Cards that have come up in this run. */
  _shopShowEdIds: ActionPlant[] = [];

  /** What the run has added to the shop: to everything, to all that comes later, and to single schools. */
  _addShopPlantBasicData: ShopBasic = { hp: 0, att: 0, dotHp: 0, dotAtt: 0 };
  _addShopPlantBuffData: Stats = noStats();
  _flower_addShopPlantData: Stats = noStats();
  _parasiticgrass_addShopPlantData: Stats = noStats();
  /** What ghosts bought here are stronger by, in all and by the unit that gives it. */
  _shopGhostAddData: Stats = noStats();
  _shopGhostAddDataMap: Record<string, Stats> = {};

  constructor(
    readonly battle: Battle,
    /** The player's side. */
    readonly isLeft: boolean,
  ) {}
}
