import { escapeRichText } from '#engine';
import type { NoticeRow } from '#src/tables/server/rows';

/**
 * Fills the template of a marquee notice: each "n" is a gap, and "#" parts the sections, of which the second and the
 * fourth are coloured. Players choose their names, so those can hold anything, or nothing.
 */
export function marqueeText({ noticeInfo, colour }: NoticeRow, params: readonly string[]): string {
  const colors: Record<number, string> = { 1: '#1cff86', 3: `#${colour}` };
  let used = 0;
  return noticeInfo
    .split('#')
    .map((section, i) => {
      const filled = section.replace(/n/g, () => escapeRichText(params[used++] || '匿名玩家'));
      return colors[i] ? `<color=${colors[i]}>${filled}</color>` : filled;
    })
    .join('');
}
