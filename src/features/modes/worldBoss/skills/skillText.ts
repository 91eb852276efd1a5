import { richStrCfgToColor, richStrCfgToNSkill } from '#src/framework/text/markers';
import type { BossSkillRow } from '#src/tables/rows/index';

/** Returns what one of a boss's skills does, with its numbers and colours; `index` counts from 0. */
export function getSkillDes({ skillinfo, skillv1 }: BossSkillRow, index: number): string {
  const text = skillinfo.split('|')[index] ?? '';
  const numbers = skillv1.split(',')[index]?.split('|') ?? [];
  // Colours first: their names hold the marker, too.
  return richStrCfgToColor(richStrCfgToNSkill(text, numbers, 'n'), '#', '#EE6D17', '#5a3b1a');
}
