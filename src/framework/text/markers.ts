/*
 * The configuration texts are written in a small marker language:
 *   #…#      highlighted            \n or @   line break
 *   {…}      never shown            […]       only in the super form
 *   $a；b；c$  one part per level     n, m      the next skill number, the super number
 */

/** The parts of a text with level variants; all but `all` are empty when it has none. */
export interface LevelItem {
  all: string;
  begin: string;
  center: string;
  end: string;
}

export function _getLevelItemWithFlag(text: string, index: number): LevelItem {
  const first = text.indexOf('$');
  const last = text.lastIndexOf('$');
  if (first === last) return { all: text, begin: '', center: '', end: '' };
  const begin = text.slice(0, first);
  const end = text.slice(last + 1);
  const part = text.slice(first + 1, last).split('；')[index];
  const center = part ? `${part}；` : '';
  return { all: begin + center + end, begin, center, end };
}

/** Returns what a task or a lesson asks for, as rich text in the colours of windows. */
export const markedOnPaper = (text: string): string => richStrCfgToColor(text, '#', '#D47608', '#5a3b1a');

/**
 * Returns what a talent does, and whether the player has to trigger it, as rich text in the colours of windows. The word
 * for the latter stands out in `size`.
 */
export const talentOnPaper = (isActive: unknown, text: string, size: number): string =>
  `<b><size=${size}><color=#D47608>${isActive ? '主动' : '被动'}：</color></size></b>${markedOnPaper(text)}`;

/** Blue for talents that work by themselves, orange for those that the player triggers: the word, and the numbers. */
const kindColors = [
  { word: '#0E86A8', numbers: '#4A63D8' },
  { word: '#A86E00', numbers: '#C2560F' },
] as const;

/** As `talentOnPaper`, in colours that tell the two kinds of talents apart. */
export function talentInColors(isActive: unknown, text: string, size: number): string {
  const { numbers, word } = kindColors[isActive ? 1 : 0];
  const kind = `<b><size=${size}><color=${word}>${isActive ? '主动' : '被动'}：</color></size></b>`;
  return kind + richStrCfgToColor(text, '#', numbers, '#5a3b1a');
}

/** Turns a configuration text into rich text in the normal colour, with the marked parts highlighted. */
export function richStrCfgToColor(
  text: string | null | undefined,
  flag: string,
  highlight: string,
  normal = '#000000',
  keepRaw = false,
  keepBrackets = false,
  bold = true,
  level = 1,
): string {
  if (!text) return '';
  const colored = text
    .replaceAll('\\n', '@')
    .split(flag)
    .reduce((done, part, i) => `${done}${i % 2 ? `<color=${highlight}>` : '</color>'}${part}`);
  const wrapped = `<color=${normal}>${colored}</color>`;
  let result = (bold ? `<b>${wrapped}</b>` : wrapped).replaceAll('@', '\n');
  if (!keepRaw) result = result.replace(/\{[^}]*\}/g, '');
  if (!keepBrackets) result = result.replace(/\[[^\]]*\]/, '');
  return keepRaw ? result : _getLevelItemWithFlag(result, level - 1).all;
}

/** Fills the markers with the values in turn; markers without a value vanish. */
export function richStrCfgToNSkill(text: string, values: unknown, marker: string): string {
  const list = Array.isArray(values) ? values : [values];
  return text.split(marker).reduce((done, part, i) => `${done}${list[i - 1] ?? ''}${part}`);
}

export function delStrFlag(text: string, flag: string): string {
  return text.replaceAll(flag, '');
}
