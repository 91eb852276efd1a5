import { richStrCfgToColor, richStrCfgToNSkill } from '#src/framework/text/markers';

export const INK = '#000000';
export const PALE = '#656565';
export const MARKED = '#EE6D17';

/** Turns a text of the tables into rich text, with `numbers` in place of each "n". */
export const told = (text: string, numbers: unknown = [], ink = INK): string =>
  richStrCfgToNSkill(richStrCfgToColor(text, '#', MARKED, ink), numbers, 'n');
