import { richStrCfgToColor } from './markers';

export interface PlantRow {
  cardID: number;
  cardName: string;
  skillID: number;
}

/** Each level also has fields of its own: "Lv<level>Skill" and "Lv<level>SupSkill". */
export interface SkillRow {
  CardInformation: string;
  Information: string;
  SuperType?: number;
  [levelField: string]: unknown;
}

/** What the skill texts need of the plant tables and of the player. */
export interface PlantSkillSource {
  /** The highest level of a plant. */
  readonly MaxStar: number;
  getCfg(plantId: number, variant?: number): PlantRow | null | undefined;
  getSkillInfoCfg(row: PlantRow, variant?: number): SkillRow | null | undefined;
  /** The numbers of a level: one, a list, or the empty text. */
  getSkillNomalData(row: PlantRow, isSuper: boolean, level: number, variant?: number): unknown;
  getPlantOrSkinName(plantId: number): string;
  /** Level of the player's own plant; undefined when it isn't owned. */
  getOwnLevel(plantId: number): number | undefined;
  /** The row of the server's skill table: "lvSkill<level>" and "lvSuperSkill<level>". */
  getServerSkill(plantId: number): Record<string, unknown> | null | undefined;
}

export interface SkillColors {
  nomalColor?: string;
  tagColor?: string;
  /** Colour of the filled-in skill numbers. */
  nColor?: string;
  /** Colour of the filled-in super numbers. */
  mColor?: string;
}

interface Filling {
  level: number;
  isSuper: boolean;
  colors: SkillColors;
  /** Show each number that grew beside the one of the level before. */
  preview?: boolean;
  /** Added to the skill numbers in turn. */
  bonuses?: readonly number[];
  variant?: number;
}

let source: PlantSkillSource | null = null;

export function bindPlantSkills(to: PlantSkillSource | null): void {
  source = to;
}

export const getSkillSource = (): PlantSkillSource | null => source;

function rows(plantId: number, variant?: number) {
  const cardInfo = source?.getCfg(plantId, variant);
  const skillInfo = cardInfo && source?.getSkillInfoCfg(cardInfo, variant);
  return cardInfo && skillInfo ? { cardInfo, skillInfo } : null;
}

function color(text: string, { isSuper, colors, level }: Filling): string {
  const { tagColor = '#ffe7b4', nomalColor } = colors;
  return richStrCfgToColor(text, '#', tagColor, nomalColor, false, isSuper, true, level);
}

const inColor = (value: string, tint?: string) => (tint ? `<color=${tint}>${value}</color>` : value);
const growth = (from: string, to: string) => `(<color=#FFFFFF>${from}</color><color=#41EB41> ➤ ${to}</color>)`;

/** The skill number for the k-th marker; a level with fewer numbers starts over. */
function skillNumber(row: PlantRow, { isSuper, variant }: Filling, level: number, k: number): string {
  const numbers = String(source?.getSkillNomalData(row, isSuper, level, variant) ?? '').split(',');
  return numbers[k % numbers.length]!;
}

function superNumber(skill: SkillRow, { isSuper }: Filling, level: number): string {
  return String(skill[`Lv${level}SupSkill`] ?? '').split('|')[isSuper ? 1 : 0] ?? '';
}

function fillNumbers(text: string, cardInfo: PlantRow, skillInfo: SkillRow, filling: Filling): string {
  const { level, isSuper, colors, preview, bonuses } = filling;
  const before = Math.max(1, level - 1);
  let changed = false;

  const show = (value: string, previous: string, tint?: string) => {
    if (!preview || previous === value) return inColor(value, tint);
    changed = true;
    return growth(previous, value);
  };

  const [start, ...pieces] = text.split('n');
  let filled = start!;
  pieces.forEach((piece, k) => {
    let value = skillNumber(cardInfo, filling, level, k);
    const clauseStart = filled.lastIndexOf('&');
    const clauseEnd = piece.indexOf('&');
    // A clause between two "&" is left out when its number is 0.
    if (Number(value) === 0 && clauseStart >= 0 && clauseEnd >= 0) {
      filled = filled.slice(0, clauseStart) + piece.slice(clauseEnd + 1);
      return;
    }
    const bonus = bonuses?.[k];
    if (bonus !== undefined) value = String(Number(value) + bonus);
    filled += show(value, skillNumber(cardInfo, filling, before, k), preview ? undefined : colors.nColor) + piece;
  });
  if (pieces.length) filled = filled.replaceAll('&', '');

  filled = filled
    .split('m')
    .reduce(
      (done, piece) =>
        done +
        show(superNumber(skillInfo, filling, level), superNumber(skillInfo, filling, before), colors.mColor) +
        piece,
    );

  if (preview && !changed) return '';
  return filled.replace(/\[([^\]]*)\]/, isSuper ? '$1' : '');
}

/** The full skill text. Another text may take the place of the plant's own. */
export function getPlantSkillShow(
  plantId: number,
  level: number,
  isSuper: boolean,
  colors: SkillColors,
  text?: string,
  variant?: number,
): string {
  return fullText(plantId, { level, isSuper, colors, variant }, text);
}

/** Returns the skill text of a tower boss, whose skill numbers grow by `bonuses`. Its skills are parted by "|". */
export function getTowerBossPlantSkillShow(
  bonuses: readonly number[],
  plantId: number,
  level: number,
  isSuper: boolean,
  colors: SkillColors,
  text?: string,
): string {
  return fullText(plantId, { level, isSuper, colors, bonuses }, text);
}

function fullText(plantId: number, filling: Filling, text?: string): string {
  const found = rows(plantId, filling.variant);
  if (!found) return '';
  const { cardInfo, skillInfo } = found;
  const filled = fillNumbers(color(text || skillInfo.CardInformation, filling), cardInfo, skillInfo, filling);
  const name = source?.getPlantOrSkinName(plantId);
  return name && cardInfo.cardName ? filled.replaceAll(cardInfo.cardName, () => name) : filled;
}

/** Returns the full skill text at the given level, else at that of the player's own plant. */
export function getPlantSkill(
  plantId: number,
  level: number | null | undefined,
  colors: SkillColors,
  isSuper = false,
  text?: string,
  variant?: number,
): string {
  return getPlantSkillShow(plantId, level || source?.getOwnLevel(plantId) || 1, isSuper, colors, text, variant);
}

/** Returns the short skill text. */
export function getEasySkillShow(plantId: number, level: number, isSuper: boolean, colors: SkillColors): string {
  return shortText(plantId, { level, isSuper, colors });
}

/** What this level brings over the one before; empty when the numbers stay the same. */
export function getPlantSkillUpShow(plantId: number, level: number, isSuper: boolean, colors: SkillColors): string {
  if (source && level > source.MaxStar) return '<b><color=#ccf6ff>技能已升至最高效果。</color></b>';
  return shortText(plantId, { level, isSuper, colors, preview: true });
}

function shortText(plantId: number, filling: Filling): string {
  const found = rows(plantId);
  if (!found) return '';
  const { cardInfo, skillInfo } = found;
  return fillNumbers(color(skillInfo.Information, filling), cardInfo, skillInfo, filling);
}
