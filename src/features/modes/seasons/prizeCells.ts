import { type BoxStyle, Button, type NodeSpec, use } from '#engine';
import { awardItem } from '#src/ui/kit/awards';
import { box, group, icon, type Place, text } from '#src/ui/kit/basic';
import { plainButton } from '#src/ui/kit/buttons';
import { plate } from '#src/ui/kit/cards';
import { endless, move } from '#src/ui/kit/clips';
import { color, textSize } from '#src/ui/kit/look';
import { PrizeCell } from './PrizeCell';

const breathing = endless(1.6, move('', 'scale', [0, 0.96, 'sineInOut'], [0.8, 1.08, 'sineInOut'], [1.6, 0.96]));

/** Backgrounds of rewards that stand out: gold, and one for the reward that crowns a season. */
const grounds: readonly BoxStyle[] = [
  { fill: [0xfff0a6, 0xf5a81c], radius: 22, edge: { color: color.cream, width: 4 } },
  { fill: [0xffc6e8, 0xe0489a], radius: 22, edge: { color: 0xffe27a, width: 5 } },
];

/** The light around a reward that waits for the player; `size` is that of the reward. */
export const glow = (name: string, [width, height]: readonly [number, number], place: Place = {}): NodeSpec =>
  box(
    name,
    { fill: 0xffd24a, fillAlpha: 0.6, radius: 30, shadow: { color: 0xffd24a, alpha: 0.9, y: 0, blur: 14 } },
    { size: [width + 8, height + 8], extra: [breathing], ...place },
  );

/** Covers a reward that the player has taken. */
export const takenMark = (name: string, size: readonly [number, number], place: Place = {}): NodeSpec =>
  box(name, { fill: color.cream, fillAlpha: 0.62, radius: 18 }, { size, ...place }, [
    icon('done', 'resComm/textures/symbol/check', { size: [64, 64] }),
  ]);

/** `choose` adds a button for the plant that is left open. */
export const prizeCell = (name: string, { choose = false, ...place }: Place & { choose?: boolean } = {}): NodeSpec =>
  group(name, { size: [150, 170], ...place, extra: [use(PrizeCell)] }, [
    glow('_shine', [140, 182], { active: false }),
    plate('_ground', grounds, { size: [140, 182], at: [0, 0], active: false }),
    glow('_spLing', [120, 120], { at: [0, 12] }),
    awardItem('_item', { at: [0, -5], scale: 0.94 }),
    text('_name', '', { font: textSize.small, outlined: true, at: [0, -64], box: [138, 28] }),
    takenMark('_spGetOver', [112, 112], { at: [0, 12] }),
    box(
      '_spLock',
      { fill: 0x5a3b80, radius: 18, edge: { color: color.white, width: 3 } },
      { size: [36, 36], at: [50, 62] },
      [icon('lock', 'resComm/textures/symbol/lock', { size: [21, 21] })],
    ),
    group('_btCell$', { size: [118, 148], at: [0, -3], extra: [use(Button, { pressedScale: 1 })] }),
    ...(choose ? [plainButton('_btChoose$', '选择', { size: [92, 38], font: textSize.normal, at: [0, -64] })] : []),
  ]);
