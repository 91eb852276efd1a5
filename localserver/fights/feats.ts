import type { BattleNews } from '#src/battle/core/World';
import { PlantCategories } from '#src/enums/team';

/** What one side's units have done. */
export interface Feats {
  withered: number;
  shellsBroken: number;
  flowerHarm: number;
}

export const noFeats: Feats = { withered: 0, shellsBroken: 0, flowerHarm: 0 };

export const addFeats = (a: Feats, b: Feats): Feats => ({
  withered: a.withered + b.withered,
  shellsBroken: a.shellsBroken + b.shellsBroken,
  flowerHarm: a.flowerHarm + b.flowerHarm,
});

/** Counts the feats of both sides in a fight. */
export class FeatCounter {
  readonly left = { ...noFeats };
  readonly right = { ...noFeats };

  readonly tell = <K extends keyof BattleNews>(what: K, ...facts: BattleNews[K]): void => {
    const [unit, amount] = facts as BattleNews['skillHarm'];
    if (what === 'withered') this._of(unit).withered++;
    else if (what === 'shellBroken') this._of(unit).shellsBroken++;
    else if (what === 'skillHarm' && unit.plantCategories === PlantCategories.Flower)
      this._of(unit).flowerHarm += Math.abs(amount);
  };

  private _of({ isLeft }: BattleNews['withered'][0]): Feats {
    return isLeft ? this.left : this.right;
  }
}
