import { agaveRune } from '#src/battle/runes/agaveRune';
import type { LuckyRune } from '#src/battle/runes/OrangeRune';
import type { Plant } from '#src/battle/units/Plant';
import type { Stats, WornRune } from '#src/battle/units/records';
import type { ActionPlant } from '#src/enums/ActionPlant';
import { isReplayMode } from '#src/enums/run';
import { PurpleRune_Type, RuneQuality } from '#src/tables/rows/runes';
import { topic } from './topic';

/** The runes that units wear, and what they bring. */
export const runes = topic({
  /**
   * The runes that a unit wears: for the player's own plants those that their cards wear now, for all others, and in
   * computed fights, those of its record.
   */
  wornRunes(unitId: ActionPlant, isLeft: boolean, saved?: readonly WornRune[] | null): readonly WornRune[] {
    const isComputed = this.isFightFromServer() && !this.getIsOnBeiZhan();
    const isReplay = isReplayMode(this.mode);
    if (isLeft && !isReplay && !isComputed) return this.world.cards.runes(unitId);
    if (saved || isComputed || !isReplay) return saved ?? [];
    // In matches between players only the rows are known: a revived unit wears the runes that it wore before.
    return this.getAllPlants(isLeft).find((unit) => unit?.isDie && unit.plantType === unitId)?.runes ?? [];
  },

  /** The strength that runes add to their wearer, whatever its stars. */
  runeStrength(worn: readonly WornRune[]): Stats {
    const sum = { hp: 0, att: 0 };
    for (const { id, level } of worn) {
      const [att = 0, hp = 0] = (this.world.tables.runeLevel(id, level)?.attHp || '0|0').split('|').map(Number);
      sum.hp += hp;
      sum.att += att;
    }
    return sum;
  },

  /** The number of the rune that is made for this plant alone, if it wears one at this star. */
  ownRuneOf(unitId: ActionPlant, star: number): number | null {
    const { tables } = this.world;
    const own = this.wornRunes(unitId, true).find(({ id, level }) => {
      const { minStar = Number.POSITIVE_INFINITY } = tables.runeLevel(id, level) ?? {};
      return tables.rune(id)?.quality === RuneQuality.Orange && minStar <= star;
    });
    return own?.incrementId ?? null;
  },

  /** The agave's rune works for all units that have eaten its can. They share one, which counts its tries for all. */
  lentRune(number: number, user: Plant): LuckyRune | null {
    const { isLeft } = user;
    const key = `${isLeft} ${number}`;
    const held = this._lentRunes.get(key);
    if (held) return held;
    // Only in matches between players does an opponent's rune work, too. Each player's runes have numbers of their own,
    // so that rune can only be found in the row.
    const units = isLeft || isReplayMode(this.mode) ? this.getAllPlants(isLeft) : [];
    const worn = units.flatMap((unit) => unit?.runes ?? []);
    const rune =
      worn.find(({ incrementId }) => incrementId === number) ?? (isLeft ? this.world.cards.rune(number) : null);
    const row = rune && this.world.tables.rune(rune.id);
    const skill = rune && this.world.tables.runeLevel(rune.id, rune.level);
    if (!row || !skill) return null;
    const lent = new agaveRune(user, rune, row, skill);
    this._lentRunes.set(key, lent);
    return lent;
  },

  /** The part by which purple runes raise a plant's weight in the shop until it has come up there. */
  getPurpleRefreshTimes(unitId: ActionPlant): number {
    const { cards, tables } = this.world;
    const star = this.isHavePlant(unitId)?.star ?? (cards.level(unitId) || 1);
    let share = 0;
    for (const { id, level } of cards.runes(unitId)) {
      const row = tables.rune(id);
      const skill = tables.runeLevel(id, level);
      const isRefresh = row?.quality === RuneQuality.Purple && row.type === PurpleRune_Type.refresh;
      if (isRefresh && skill && skill.minStar <= star) share += Number(skill.skillNum.split('|')[0]) / 100;
    }
    return share;
  },
});
