import type { BoxStyle, Color, Outline, TextShadow } from '#engine';

/** The colours that screens share. */
export const color = {
  ink: 0x5a3b1a,
  softInk: 0x8a5a20,
  faintInk: 0xbfa26c,
  white: 0xffffff,
  outline: 0x6b3f12,
  cream: 0xfff6dc,
  sand: 0xffe9b0,
  wood: 0xc98f3d,
  gold: 0xf0a51c,
  green: 0x4fb32b,
  blue: 0x2f93de,
  red: 0xe8492f,
  dim: 0x1b120a,
  trough: 0xe5cf9a,
} as const;

export const textSize = { tiny: 17, small: 20, normal: 24, big: 30, huge: 40 } as const;

/** The outline of text on pictures and coloured ground. */
export const textOutline = (size: number): Outline => ({
  color: color.outline,
  width: size >= 40 ? 8 : size >= 24 ? 6 : 5,
});

/** The dark lower edge of white text on buttons and plates. */
export const textEdge = (shade: Color): TextShadow => ({ color: shade, alpha: 0.8, x: 0, y: -2 });

export type Rarity = 1 | 2 | 3;

const rarityColors: Record<Rarity, Color> = { 1: 0x5aa6e8, 2: 0xa667e0, 3: 0xf0b429 };

/** 1 blue, 2 purple, 3 gold; anything else is an item's green. */
export const rarityColor = (rarity: number): Color => rarityColors[rarity as Rarity] ?? 0x7cc653;

const button = (top: Color, bottom: Color, lip: Color): BoxStyle => ({
  fill: [top, bottom],
  radius: 20,
  edge: { color: 0xffffff, width: 4, alpha: 0.75 },
  lip: { color: lip, height: 6 },
});

export type ButtonTone = 'green' | 'yellow' | 'blue' | 'red' | 'orange' | 'gray' | 'plain';

/** Green says yes, yellow offers (a video), blue is neutral, red closes, sells or gives up, gray has nothing to offer now. */
export const buttonStyles: Record<ButtonTone, BoxStyle> = {
  green: button(0x8fdc4b, 0x4fb32b, 0x37821c),
  yellow: button(0xffd24a, 0xf6a51c, 0xbb7410),
  blue: button(0x69c7f7, 0x2f93de, 0x1c67a6),
  red: button(0xff8a70, 0xe8492f, 0xa52e1a),
  orange: button(0xffb63b, 0xf48a1d, 0xb85c10),
  gray: button(0xcfcdc9, 0xa6a39d, 0x7d7a74),
  plain: { fill: [0xfffdf2, 0xf3e3b8], radius: 18, edge: { color: color.wood, width: 4 } },
};

/** Half the gap between a button's mark and its caption. */
export const MARK_GAP = 4;

/** The dark edge of a button's caption. */
export const buttonShade: Record<ButtonTone, Color> = {
  green: 0x2f6d17,
  yellow: 0x9a5c0a,
  blue: 0x17558a,
  red: 0x8a2414,
  orange: 0x99480b,
  gray: 0x6a675f,
  plain: color.outline,
};

export const boxes = {
  window: {
    fill: color.cream,
    radius: 28,
    edge: { color: color.wood, width: 6 },
    inner: { color: color.sand, width: 4 },
    shadow: { color: color.dim, alpha: 0.35, y: -10, blur: 14 },
  },
  title: {
    fill: [0xffb63b, 0xf48a1d],
    radius: 22,
    edge: { color: 0xfff2c9, width: 5 },
    lip: { color: 0xb85c10, height: 6 },
  },
  /** A lighter field inside a window. */
  field: { fill: 0xfffcf0, radius: 16, edge: { color: 0xecd9a8, width: 3 } },
  /** A field to write in. */
  input: { fill: 0xfffcf0, radius: 14, edge: { color: 0xd9b878, width: 3 } },
  checkBox: { fill: 0xfffcf0, radius: 10, edge: { color: color.wood, width: 4 } },
  /** The handle of a slider or a switch. */
  knob: { fill: [0xffffff, 0xfff0cc], radius: 19, edge: { color: color.wood, width: 4 } },
  /** A row of a list. */
  row: { fill: [0xfffdf2, 0xffeec2], radius: 16, edge: { color: 0xe2c07c, width: 3 } },
  /** The row that tells of the player. */
  ownRow: { fill: [0xc9ef8c, 0x97d957], radius: 16, edge: { color: color.white, width: 4 } },
  /** The dark pill of a counter. */
  pill: { fill: 0x3d2a18, fillAlpha: 0.72, radius: 22, edge: { color: 0xfff3cf, width: 3, alpha: 0.56 } },
  /** The dark plate of passing messages. */
  toast: {
    fill: [0x6b4a2c, 0x44301c],
    fillAlpha: 0.94,
    radius: 30,
    edge: { color: 0xffe9b0, width: 4 },
    shadow: { color: 0x1b120a, alpha: 0.3, y: -5, blur: 8 },
  },
  attack: { fill: 0xef8a2b, radius: 18, edge: { color: 0xffffff, width: 3 } },
  health: { fill: 0xe8492f, radius: 18, edge: { color: 0xffffff, width: 3 } },
  redPoint: { fill: 0xf2392b, radius: 9, edge: { color: 0xffffff, width: 3 } },
  trough: { fill: color.trough, radius: 14 },
  darkTrough: { fill: color.dim, fillAlpha: 0.55, radius: 14 },
  bar: { fill: [0xffc94a, 0xf6a51c], radius: 14 },
  greenBar: { fill: [0x9be052, 0x5cc033], radius: 14 },
  dim: { fill: color.dim, fillAlpha: 0.66 },
  tab: { fill: 0xeed8a4, radius: 16, edge: { color: color.wood, width: 4 } },
  tabOn: { fill: [0xffd24a, 0xf6a51c], radius: 16, edge: { color: 0xcf7f10, width: 4 } },
} as const satisfies Record<string, BoxStyle>;

/** The style of cards and reward cells; the edge has the colour of the rarity. */
export const cardStyle = (rarity: number): BoxStyle => ({
  fill: [0xfffdf2, 0xffeec2],
  radius: 16,
  edge: { color: rarityColor(rarity), width: 5 },
  shadow: { color: color.dim, alpha: 0.2, y: -4, blur: 0 },
});
