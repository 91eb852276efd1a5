import { PlantCategories } from '#src/enums/team';
import { richStrCfgToColor, richStrCfgToNSkill } from '#src/framework/text/markers';
import { RuneMgr } from '#src/player/runes/RuneMgr';
import { isFree, type OwnedRune } from '#src/tables/rows/runes';
import type { CardConfigRow } from '#src/tables/server/index';

export const nameOf = ({ id }: Pick<OwnedRune, 'id'>): string => RuneMgr.INST.getRuneConfig(id)?.name ?? '';

/** The attack and health that a rune always gives its wearer. */
export function strengthOf(id: number, level: number): { att: number; hp: number } {
  const [att = 0, hp = 0] = (RuneMgr.INST.getRuneSkill(id, level)?.attHp ?? '').split('|').map(Number);
  return { att, hp };
}

/** The text of a rune's skill, with its numbers. */
export function wordsOf(id: number, level: number, marked = '#d4621a', plain = '#5a3b1a'): string {
  const row = RuneMgr.INST.getRuneSkill(id, level);
  if (!row) return '';
  const text = richStrCfgToColor(row.skillMessage, '#', marked, plain);
  return richStrCfgToNSkill(text, row.skillNum.split('|'), 'n');
}

/** Best first. */
export const byWorth = (a: OwnedRune, b: OwnedRune): number =>
  b.quality - a.quality || b.level - a.level || a.id - b.id || a.incrementId - b.incrementId;

/**
 * Runes that no plant wears and that fit the slot, which counts from 1; those that suit the plant's school come first.
 */
export function runesFor({ id, type }: CardConfigRow, star: number, slot: number): OwnedRune[] {
  const suits = ({ group }: OwnedRune): number => Number(!group || group === type || type === PlantCategories.Almighty);
  return RuneMgr.INST.owned
    .filter((rune) => isFree(rune) && rune.quality <= slot && (!rune.exclusive || rune.exclusive === id))
    .filter((rune) => (RuneMgr.INST.getRuneSkill(rune.id, rune.level)?.minStar ?? 0) <= star)
    .sort((a, b) => suits(b) - suits(a) || byWorth(a, b));
}
