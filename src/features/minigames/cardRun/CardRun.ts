import type { RandomSource } from '#engine';
import { FoodType } from '#src/enums/skill';
import type { CardLevelRow } from '#src/tables/rows/plants';
import { type Blow, type Card, drawCard, fightOut } from '../cards/Card';

/** Tiers of the left and the right enemy, stage by stage. */
export const STAGES: readonly (readonly [left: number, right: number])[] = [
  [1, 3],
  [2, 4],
  [3, 4],
  [4, 5],
  [5, 6],
];

export interface Food {
  id: FoodType;
  hp: number;
  att: number;
}

export const foods: readonly Food[] = [
  { id: FoodType.feiliao, hp: 6, att: 3 },
  { id: FoodType.huasa, hp: 10, att: 0 },
  { id: FoodType.jin_huasa, hp: 20, att: 0 },
  { id: FoodType.jinkela, hp: 12, att: 6 },
  { id: FoodType.quantao, hp: 0, att: 5 },
  { id: FoodType.pifeng, hp: 0, att: 10 },
];

/** One card against five others, one after the other, with something to eat after each. */
export class CardRun {
  round = 0;
  pair: readonly Card[];
  /** Offered after a victory. */
  foods: readonly Food[] = [];
  state: 'attacking' | 'eating' | 'won' | 'lost' = 'attacking';

  constructor(
    readonly self: Card,
    private readonly _rows: readonly CardLevelRow[],
    private readonly _random: RandomSource,
  ) {
    this.pair = this._drawPair();
  }

  private _drawPair(): Card[] {
    return STAGES[this.round]!.map((rank) =>
      drawCard(
        this._rows.filter((row) => row.rank === rank),
        this._random,
      ),
    );
  }

  /** Fights one of the pair to the death; null while nobody may be attacked. */
  attack(side: number): readonly Blow[] | null {
    if (this.state !== 'attacking') return null;
    const blows = fightOut(this.self, this.pair[side]!, Number.NEGATIVE_INFINITY);
    if (this.self.hp <= 0) this.state = 'lost';
    else if (this.round === STAGES.length - 1) this.state = 'won';
    else {
      this.state = 'eating';
      const first = Math.floor(this._random() * foods.length);
      const second = (first + 1 + Math.floor(this._random() * (foods.length - 1))) % foods.length;
      this.foods = [foods[first]!, foods[second]!];
    }
    return blows;
  }

  /** Eats one of the foods and goes on to the next stage; null when there is nothing to eat. */
  eat(which: number): Food | null {
    const food = this.foods[which];
    if (this.state !== 'eating' || !food) return null;
    this.self.hp += food.hp;
    this.self.att += food.att;
    this.round++;
    this.pair = this._drawPair();
    this.state = 'attacking';
    return food;
  }
}
