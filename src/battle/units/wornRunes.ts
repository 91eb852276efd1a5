import { makeRune } from '#src/battle/runes/kinds';
import type { Rune } from '#src/battle/runes/Rune';
import type { EffectName } from './effects';
import type { Stats, UnitRecord } from './records';
import { topic } from './topic';

/** The runes that the unit wears. */
export const wornRunes = topic({
  createRunes({ runes, runeRandomNum }: UnitRecord): void {
    const { battle } = this;
    const worn = battle.wornRunes(this.plantType, this.isLeft, runes);
    this.runes = worn.map(({ incrementId, id, level }) => ({ incrementId, id, level }));
    this.runeList = this.runes.flatMap((rune) => makeRune(this, rune) ?? []);
    const own = this.runeList.find(({ isExclusiveRune }) => isExclusiveRune);
    if (own && runeRandomNum && battle.isFightFromServer()) own.randomCount = runeRandomNum;
  },

  /** The strength that its runes add to the unit. */
  runeBonus(): Stats {
    return this.battle.runeStrength(this.runes);
  },

  /** The rune of this class, if the unit wears it. It strengthens the unit's skill. */
  ownRune<R extends Rune>(Kind: new (...facts: ConstructorParameters<typeof Rune>) => R): R | null {
    return this.runeList.find((rune): rune is R => rune instanceof Kind) ?? null;
  },

  /** Shows that a rune has multiplied what the unit gets. */
  showTimes(times: number): void {
    if (times > 1) this.battle.stage.float(this, 'bonus', `加成×${times}`);
  },
  gainTimes(times: number, { hp, att }: Stats, look?: EffectName | null): number {
    this.showTimes(times);
    return this.gain(hp * times, att * times, 'buffData', look);
  },

  /** The factor of a hit of the agave can's splash. The agave's rune decides it anew for each hit. */
  agaveHarmTimes(): number {
    const number = this.agaveSputtering?.rune;
    return (number ? this.battle.lentRune(number, this)?.times() : null) ?? 1;
  },
});
