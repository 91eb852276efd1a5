import { type BoxStyle, type Color, type Label, type NodeSpec, use } from '#engine';
import { BoxSwitch } from '../cards/BoxSwitch';
import { box, icon, type Place, text } from './basic';
import { boxes, buttonShade, cardStyle, color, type Rarity, textEdge, textSize } from './look';

/** Colours at the lower end of a cell's ground, by rarity. */
const tints: Record<Rarity, number> = { 1: 0xd6e2df, 2: 0xe8d2dc, 3: 0xfbe4ae };
const ITEM_TINT = 0xdde9b8;

/** The plate of a reward cell: 1 blue, 2 purple, 3 gold, else an item's green. */
export const cellStyle = (rarity: number): BoxStyle => ({
  ...cardStyle(rarity),
  fill: [color.white, tints[rarity as Rarity] ?? ITEM_TINT],
});

/** Colour of a reward's name on light ground: 1 blue, 2 purple, 3 gold; undefined for all others, which keep theirs. */
const rewardNameColor = (rarity: number): Color | undefined => ({ 1: 0x5c64d7, 2: 0xa018e6, 3: 0xd0a730 })[rarity];

const GOLD_EDGE = 0x2b1800;

/** Colours a reward's name. Golden letters have a thin dark edge, or they couldn't be read on light ground. */
export function colorName(label: Label, rarity: number, otherwise = label.color): void {
  label.color = rewardNameColor(rarity) ?? otherwise;
  label.outline = rarity === 3 ? { color: GOLD_EDGE, width: 2 } : null;
}

export const rarities: readonly Rarity[] = [1, 2, 3];

/** Plates of cells that show rewards of any kind: 0 to 2 for items, 3 to 5 for plants and their boxes. */
export const cellPlates: readonly BoxStyle[] = [...rarities, ...rarities].map(cellStyle);

/** The styles of a `tabPlate`, plain and chosen: it looks like the tabs that `tabs` builds. */
const tabLooks = {
  styles: [boxes.tab, boxes.tabOn],
  texts: [
    { color: color.ink, shadow: null },
    { color: color.white, shadow: textEdge(buttonShade.yellow) },
  ],
};

/** A box whose style is chosen by the `index` of its `BoxSwitch`, counted from 0. */
export const plate = (
  name: string,
  styles: readonly BoxStyle[],
  place: Place & { size: readonly [number, number] },
  children: readonly NodeSpec[] = [],
): NodeSpec =>
  box(name, styles[0]!, { ...place, extra: [use(BoxSwitch, { styles }), ...(place.extra ?? [])] }, children);

/** A tab that looks chosen when the panel sets the `index` of its `BoxSwitch` to 1. */
export const tabPlate = (
  name: string,
  place: Place & { size: readonly [number, number] },
  children: readonly NodeSpec[],
): NodeSpec => box(name, boxes.tab, { ...place, extra: [use(BoxSwitch, tabLooks), ...(place.extra ?? [])] }, children);

/** The number in the lower right corner of a cell; `fitCount` gives it its size. */
export const cornerCount = (name: string, content: string, [width, height]: readonly [number, number]): NodeSpec =>
  text(name, content, {
    font: textSize.small,
    outlined: true,
    align: 'right',
    at: [width / 2 - 11, 20 - height / 2],
  });

interface PillOptions extends Place {
  size?: readonly [width: number, height: number];
  /** True for a number that changes all the time. `index` 1 of the pill's `BoxSwitch` then makes the pill dark. */
  isLively?: boolean;
}

/** A pill with a number, and a symbol on its left (`side` -1) or right (1) upper corner. */
const pill =
  (style: BoxStyle, symbol: string, side: -1 | 1) =>
  (name: string, value: number | string, { size = [44, 36], isLively, ...place }: PillOptions = {}): NodeSpec => {
    const usual = { ...style, radius: size[1] / 2 };
    const dark = { ...usual, fill: color.dim, edge: { color: style.fill as Color, width: 3 } };
    return plate(name, isLively ? [usual, dark] : [usual], { ...place, size }, [
      icon('mark', `resComm/textures/symbol/${symbol}`, {
        size: [size[1] * 0.62, size[1] * 0.62],
        at: [side * (size[0] / 2 - 4), size[1] * 0.4],
      }),
      text('label', String(value), {
        font: Math.round(size[1] * 0.62),
        color: color.white,
        box: [size[0] - 12, size[1] - 4],
        at: [0, 1],
        isLively,
      }),
    ]);
  };

/** On a card, attack stands at the left and health at the right. */
export const attackPill = pill(boxes.attack, 'sword', -1);
export const healthPill = pill(boxes.health, 'heart', 1);

export interface CardOptions extends Place {
  picture: string;
  title: string;
  rarity?: number;
  /** Plants have both attack and health, items neither. */
  attack?: number | string;
  health?: number | string;
  size?: readonly [width: number, height: number];
}

/** A card of the shop: a plant with its strength, or an item. */
export function card(name: string, options: CardOptions): NodeSpec {
  const { picture, title, rarity = 0, attack, health, ...rest } = options;
  const isPlant = attack !== undefined && health !== undefined;
  const { size = isPlant ? [132, 176] : [112, 148], ...place } = rest;
  const [width, height] = size;
  const side = width * (isPlant ? 0.73 : 0.6);
  const low = -height / 2;
  const pillSize = [42, 30] as const;
  return box(name, cardStyle(rarity), { ...place, size }, [
    icon('icon', picture, { size: [side, side], at: [0, height / 2 - side / 2 - (isPlant ? 12 : 20)] }),
    text('title', title, {
      font: isPlant ? textSize.small : 18,
      box: [width - 20, 26],
      at: [0, low + (isPlant ? 57 : 27)],
    }),
    ...(isPlant
      ? [
          attackPill('attack', attack, { size: pillSize, at: [pillSize[0] / 2 + 10 - width / 2, low + 24] }),
          healthPill('health', health, { size: pillSize, at: [width / 2 - 10 - pillSize[0] / 2, low + 24] }),
        ]
      : []),
  ]);
}

/** The price below a card. */
export function priceTag(
  name: string,
  price: number | string,
  options: Place & { picture?: string; size?: readonly [number, number] } = {},
): NodeSpec {
  const { picture = 'resComm/textures/currency/sunshine', size = [66, 34], ...place } = options;
  const [width, height] = size;
  const mark = height - 8;
  return box(name, { ...boxes.pill, fillAlpha: 0.8, radius: height / 2 }, { ...place, size }, [
    icon('icon', picture, { size: [mark, mark], at: [mark / 2 + 7 - width / 2, 0] }),
    text('label', String(price), {
      font: 22,
      color: color.white,
      box: [width - mark - 18, height - 4],
      at: [(mark + 1) / 2, 0],
    }),
  ]);
}

export const schoolPicture = (school: number): string => `resComm/textures/school/${school}`;
export const tierPicture = (tier: number): string => `resComm/textures/tier/${tier}`;

const badge =
  (pictureOf: (value: number) => string) =>
  (name: string, value: number, { side = 34, ...place }: Place & { side?: number } = {}): NodeSpec =>
    icon(name, pictureOf(value), { ...place, size: [side, side] });

export const schoolBadge = badge(schoolPicture);
export const tierBadge = badge(tierPicture);

/** Covers the card of a locked mode; the text `plate/why` says what unlocks it. */
export const closedCard = ([width, height]: readonly [number, number], plateY: number, radius: number): NodeSpec =>
  box('closed', { fill: 0x3a3560, fillAlpha: 0.42, radius }, { size: [width - 12, height - 12] }, [
    box('plate', { ...boxes.pill, fillAlpha: 0.8, radius: 24 }, { size: [244, 52], at: [0, plateY] }, [
      icon('lock', 'resComm/textures/symbol/lock', { size: [34, 34], at: [-95, 1] }),
      text('why', '', { font: 24, color: color.white, box: [180, 40], at: [18, 0] }),
    ]),
  ]);
