import type { NodeSpec } from '#engine';
import { box, group, icon, text } from '#src/ui/kit/basic';
import { entrance, move } from '#src/ui/kit/clips';
import { boxes, color } from '#src/ui/kit/look';

const STEP = 128;
const ICON = 84;
const EACH = 0.28;

/** What a lesson shows one after the other: pictures, and signs between them. */
export type Piece = string | { picture: string; large?: boolean };

export const plant = (id: number): string => `resPreLoad/icon_tj_new/tj_${id}`;
export const sign = (name: 'arrow' | 'plus'): string => `resComm/textures/symbol/${name}`;

const appears = (i: number) => {
  const from = 0.15 + EACH * i;
  return entrance(from + 0.25, move('', 'scale', [0, 0], [from, 0, 'backOut'], [from + 0.25, 1]));
};

/** A small picture story with its moral, for those who don't like to read. */
export function lesson(caption: string, pieces: readonly Piece[]): NodeSpec {
  const width = Math.max(420, pieces.length * STEP + 50);
  const first = (-(pieces.length - 1) * STEP) / 2;
  const shown = pieces.map((piece, i) => {
    const { picture, large = false } = typeof piece === 'string' ? { picture: piece } : piece;
    const side = picture.startsWith('resComm/textures/symbol/') ? ICON * 0.5 : ICON * (large ? 1.35 : 1);
    const place = { at: [first + i * STEP, 0] as const, extra: [appears(i)] };
    return group(`piece${i}`, place, [icon('icon', picture, { size: [side, side] })]);
  });
  return group('lesson', { size: [width, 226] }, [
    box('paper', boxes.window, { size: [width, 226] }),
    box('ground', { fill: [0xc9f0ff, 0xa9e07a], radius: 18 }, { size: [width - 44, 128], at: [0, 28] }),
    group('pieces', { at: [0, 28] }, shown),
    text('caption', caption, { font: 22, color: color.ink, box: [width - 50, 46], at: [0, -72] }),
  ]);
}
