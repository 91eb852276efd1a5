import type { Food } from '#src/battle/foods/Food';
import type { MatchTalent } from '#src/battle/talents/MatchTalent';
import type { Plant } from '#src/battle/units/Plant';
import { noStats, type Stats } from '#src/battle/units/records';
import type { ActionPlant } from '#src/enums/ActionPlant';
import type { Battle } from '../Battle';
import type { Steps } from '../steps';
import type { ShopFoodSlot, ShopPlantSlot } from './slots';

/** For each tier, from 0: the weight of each card or food, by its id. */
export type Pool = Record<number, number>[];

/**
 * The bonus of all plants of the shop: fixed amounts, and on top a part (`dot…`) of the strength that includes them.
 */
export interface ShopBasic extends Stats {
  dotHp: number;
  dotAtt: number;
}

/** The state of one side of a battle. */
export abstract class SideState {
  /** The row; place 0 is the front, an empty place is null. */
  buyedPlants: (Plant | null)[] = [];
  /** The row as it stood when the fight began: who belongs to which wave doesn't change. */
  _gamebeginpre_gamebegin_arr: (Plant | null)[] = [];

  /** The row before any unit was moved to another place in this fight; null while none was. */
  _rowBefore: (Plant | null)[] | null = null;

  /** The talent that the side's player has brought into a match. */
  talent: MatchTalent | null = null;
  /** What the talent gives just now, until it has arrived. */
  readonly _gifts = new Set<Steps>();

  // The shop. Of all this, the opponent's side only uses the bonus of ghosts.

  shopPlants: ShopPlantSlot[] = [];
  shopFoods: ShopFoodSlot[] = [];
  guanTouFoods: (Food | null)[] = [];
  /** Copies of each card that can still come up. */
  _cardList: Pool = [];
  _foodList: Pool = [];
  /** Cards that have come up in this run. */
  _shopShowEdIds: ActionPlant[] = [];

  /** Strength that the run has added to the shop's plants: to all, to all that come later, and to single schools. */
  _addShopPlantBasicData: ShopBasic = { hp: 0, att: 0, dotHp: 0, dotAtt: 0 };
  _addShopPlantBuffData: Stats = noStats();
  _flower_addShopPlantData: Stats = noStats();
  _parasiticgrass_addShopPlantData: Stats = noStats();
  /** The strength that the run has added to ghosts: the sum, and its parts by the id of the unit that gave them. */
  _shopGhostAddData: Stats = noStats();
  _shopGhostAddDataMap: Record<string, Stats> = {};

  constructor(
    readonly battle: Battle,
    /** True for the player's side. */
    readonly isLeft: boolean,
  ) {}
}
