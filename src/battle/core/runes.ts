import { agaveRune } from '#src/battle/runes/agaveRune';
import type { LuckyRune } from '#src/battle/runes/OrangeRune';
import type { Plant } from '#src/battle/units/Plant';
import type { Stats, WornRune } from '#src/battle/units/records';
import type { ActionPlant } from '#src/enums/ActionPlant';
import { isReplayMode } from '#src/enums/run';
import { PurpleRune_Type, RuneQuality } from '#src/tables/rows/runes';
import { topic } from './topic';

/** What worn runes are worth. */
export const runes = topic({
  /** The player's own plants wear what they wear now; all others, and those of computed fights, what their record says. */
  wornRunes(unitId: ActionPlant, isLeft: boolean, saved?: readonly WornRune[] | null): readonly WornRune[] {
    const isComputed = this.isFightFromServer() && !this.getIsOnBeiZhan();
    const isReplay = isReplayMode(this.mode);
    if (isLeft && !isReplay && !isComputed) return this.world.cards.runes(unitId);
    if (saved || isComputed || !isReplay) return saved ?? [];
    // Of players who meet, only their rows are known: who comes back from the dead wears what he wore.
    return this.getAllPlants(isLeft).find((unit) => unit?.isDie && unit.plantType === unitId)?.runes ?? [];
  },

  /** What they add to their wearer, whatever its stars. */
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

  /** The agave's rune works for whoever has eaten its can; its luck goes on from one to the next. */
  lentRune(number: number, user: Plant): LuckyRune | null {
    const { isLeft } = user;
    const key = `${isLeft} ${number}`;
    const held = this._lentRunes.get(key);
    if (held) return held;
    // Each player numbers his own: only the row knows those of others.
    const worn = this.getAllPlants(isLeft).flatMap((unit) => unit?.runes ?? []);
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
