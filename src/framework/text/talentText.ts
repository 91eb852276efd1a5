import type { TalentRow } from '#src/tables/rows/index';

/** What a talent of the ranked rooms does, its numbers filled in; "#" marks what is to be coloured. */
export function talentText({ para_m, para_n, para_x, para_y, para_z, talentinfo }: TalentRow): string {
  const [xn, xm] = String(para_x ?? '').split(';');
  const [zn, zm] = String(para_z ?? '').split(';');
  // Longer marks come first: the others are part of them.
  const marks = Object.entries({ xn, xm, zn, zm, n: para_n, m: para_m, y: para_y });
  const told = marks.reduce((text, [mark, value]) => fillIn(text, mark, String(value ?? '').split('|')), talentinfo);
  // Leaves out attack or health when it doesn't grow.
  return told.replace(/攻击\+#0#，|，生命\+#0#/g, '');
}

/** Puts values in place of the marks in a text: a single value fills every mark, several take turns. */
const fillIn = (text: string, mark: string, values: readonly string[]): string =>
  text.split(mark).reduce((done, part, i) => `${done}${values[(i - 1) % values.length]}${part}`);
