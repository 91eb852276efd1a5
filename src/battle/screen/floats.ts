import { type Color, Label, type Node, type NodeSpec, tween } from '#engine';
import type { FloatLook } from '#src/battle/core/Stage';
import { group, icon, text } from '#src/ui/kit/basic';
import { lingering } from './pace';

/** The kinds of floating numbers and words: those that the battle asks for, and gains and losses of strength. */
export type FloatKind = FloatLook | 'hpUp' | 'attUp' | 'hpDown' | 'attDown';

interface Look {
  font: number;
  color: Color;
  /** The picture in front of the number. */
  mark?: string;
  sign?: string;
  /** Shown in place of a value. */
  word?: string;
  /** It grows where it is, and rises only as it fades. */
  isSlow?: boolean;
}

const GREEN = 0x8cf03c;
const RED = 0xff5a3c;

const looks: Record<FloatKind, Look> = {
  damage: { font: 46, color: RED },
  critical: { font: 62, color: 0xffd23e, sign: '-' },
  school: { font: 52, color: 0xff8fe0, sign: '-' },
  collateral: { font: 38, color: 0xffb63b, sign: '-' },
  heal: { font: 40, color: GREEN },
  attack: { font: 36, color: 0xffb63b, mark: 'att', sign: '+' },
  blocked: { font: 32, color: 0xfff2c9, word: '格挡' },
  immune: { font: 32, color: 0xbfe8ff, word: '免疫' },
  jianse1: { font: 26, color: 0xffe28a, word: '溅射' },
  word: { font: 40, color: 0xfff2c9 },
  uses: { font: 40, color: 0xfff2c9, isSlow: true },
  bonus: { font: 32, color: 0xffd23e },
  hpUp: { font: 34, color: GREEN, mark: 'hp', sign: '+' },
  attUp: { font: 34, color: GREEN, mark: 'att', sign: '+' },
  hpDown: { font: 34, color: RED, mark: 'hp', sign: '-' },
  attDown: { font: 34, color: RED, mark: 'att', sign: '-' },
};

export const floatKinds = Object.keys(looks) as FloatKind[];

export function floatNode(kind: FloatKind): NodeSpec {
  const { font, color, mark, word = '' } = looks[kind];
  const side = font * 0.8;
  return group(kind, {}, [
    ...(mark ? [icon('mark', `resLaterLoad/textures/mark/${mark}`, { size: [side, side], at: [-side * 0.9, 0] })] : []),
    text('label', word, { font, color, outlined: true, isLively: word === '', at: [mark ? side * 0.4 : 0, 0] }),
  ]);
}

export function writeFloat(node: Node, kind: FloatKind, value: number | string): void {
  const { word, sign = '' } = looks[kind];
  if (!word)
    node.need('label').needComponent(Label).text = sign + (typeof value === 'number' ? Math.abs(value) : value);
}

/** After `delay` seconds, during which it isn't seen, the number rises and fades; a slow one grows first. */
export function rise(node: Node, kind: FloatKind, delay: number, done: () => void): void {
  const pace = lingering();
  if (looks[kind].isSlow) {
    node.scale = 0;
    node.opacity = 0;
    tween(node)
      .delay(delay)
      .to(0.5 * pace, { scale: 1, opacity: 255 })
      .by(0.5 * pace, { y: 60, opacity: -255 })
      .call(done)
      .start();
    return;
  }
  node.scale = delay > 0 ? 0 : 1;
  tween(node)
    .delay(delay)
    .to(0, { scale: 1 })
    .by(0.8 * pace, { y: 80 })
    .by(0.5 * pace, { y: 20, opacity: -255 })
    .call(done)
    .start();
}
