import { type BoxStyle, Button, type NodeSpec, use } from '#engine';
import { runeMarks } from '#src/ui/badges/runeMarks';
import { BaseClass } from '#src/ui/base/BaseClass';
import { box, group, icon, type Place, pictureAt, text } from '#src/ui/kit/basic';
import { redPoint } from '#src/ui/kit/buttons';
import { plate, rarities, schoolPicture, tierPicture } from '#src/ui/kit/cards';
import { boxes, cardStyle, color, rarityColor, textSize } from '#src/ui/kit/look';
import { badge } from '#src/ui/kit/meters';
import { CustomSprite } from '#src/ui/widgets/CustomSprite';
import { PlantCard } from './PlantCard';

export const CARD = [158, 206] as const;
const [WIDTH, HEIGHT] = CARD;

const missing: BoxStyle = { fill: 0xe9dcb8, radius: 16, edge: { color: 0xcdb98a, width: 4 } };
/** By rarity: first those of missing plants, then those that the player has. */
const grounds = [
  ...rarities.map((rarity): BoxStyle => ({ ...missing, edge: { color: rarityColor(rarity), width: 5, alpha: 0.5 } })),
  ...rarities.map(cardStyle),
];

const pictures = (paths: readonly string[], side: number) =>
  use(CustomSprite, { spriteFrame: paths.map((path) => pictureAt(path, side, side)) });

export const tierMark = (name: string, side: number, place: Place = {}): NodeSpec =>
  icon(name, '', { ...place, size: [side, side], extra: [pictures([1, 2, 3, 4, 5, 6].map(tierPicture), side)] });

export const schoolMark = (name: string, side: number, place: Place = {}): NodeSpec =>
  icon(name, '', { ...place, size: [side, side], extra: [pictures([0, 1, 2, 3, 4, 5, 99].map(schoolPicture), side)] });

const BAR = [132, 24] as const;
const bars: readonly BoxStyle[] = [
  { fill: [0x8fc8f2, 0x5aa6e8], radius: 12 },
  { ...boxes.bar, radius: 12 },
  { ...boxes.greenBar, radius: 12 },
];

/** The card that a `PlantCard` fills. */
export const plantCard = (name: string, place: Place = {}): NodeSpec =>
  plate(name, grounds, { ...place, size: CARD, extra: [use(PlantCard), use(Button)] }, [
    icon('_icon', '', { size: [118, 118], at: [0, 30] }),
    tierMark('_tier', 34, { at: [20 - WIDTH / 2, HEIGHT / 2 - 20] }),
    schoolMark('_school', 32, { at: [WIDTH / 2 - 20, HEIGHT / 2 - 20] }),
    icon('_star', 'resComm/textures/symbol/starLevel', { size: [42, 42], at: [24 - WIDTH / 2, -20] }),
    runeMarks('_runes', { at: [WIDTH / 2 - 18, 26] }),
    text('_starLevel', '', { font: 18, outlined: true, isLively: true, at: [24 - WIDTH / 2, -21] }),
    text('_name', '', { font: textSize.small, box: [WIDTH - 24, 28], at: [0, -50] }),
    box('trough', { ...boxes.trough, radius: 12 }, { size: BAR, at: [0, -80] }, [
      plate('_bar', bars, { size: BAR, anchor: [0, 0.5], at: [-BAR[0] / 2, 0] }),
      text('_copies', '', { font: 17, outlined: true, isLively: true }),
    ]),
    box(
      '_up',
      { fill: color.green, radius: 17, edge: { color: color.white, width: 3 } },
      { size: [34, 34], at: [62, -80] },
      [icon('icon', 'resComm/textures/symbol/arrow', { size: [22, 22], angle: 90 })],
    ),
    // Below the tier, as a limited plant can be new, too.
    badge('_new', '新', { at: [24 - WIDTH / 2, HEIGHT / 2 - 54] }),
    badge('_limit', '限定', { at: [0, HEIGHT / 2 - 18], color: 0xa667e0 }),
    redPoint({ at: [WIDTH / 2 - 7, HEIGHT / 2 - 7] }, '_red'),
  ]);

/** The card of an item for the shop of the runs. */
export const propCard = (name: string): NodeSpec =>
  plate(name, [missing, cardStyle(0)], { size: CARD, extra: [use(BaseClass), use(Button)] }, [
    icon('_icon', '', { size: [104, 104], at: [0, 26] }),
    tierMark('_tier', 34, { at: [20 - WIDTH / 2, HEIGHT / 2 - 20] }),
    text('_name', '', { font: textSize.small, box: [WIDTH - 24, 28], at: [0, -48] }),
    icon('_locked', 'resComm/textures/symbol/lock', { size: [40, 40], at: [42, 0] }),
    group('_price', { at: [0, -78] }, [
      icon('icon', '', { size: [30, 30], at: [-28, 0] }),
      text('label', '', { font: textSize.small, at: [14, 0] }),
    ]),
    redPoint({ at: [WIDTH / 2 - 7, HEIGHT / 2 - 7] }, '_red'),
  ]);
