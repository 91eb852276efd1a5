import { readFileSync } from 'node:fs';
import { type ColourShift, shiftColour } from '#tools/pictures/colour';

/** One drawing of the picture set (`icon`) or one shape (`path`), in a box of 32 × 32 units. */
export interface Layer extends ColourShift {
  icon?: string;
  path?: string;
  /** A colour, or two with a "-" between them for a change from top to bottom. */
  fill?: string;
  /** Bright in the middle of the box, gone at its edge. */
  glows?: boolean;
  stroke?: string;
  width?: number;
  /** Shows only this half of the drawing. */
  clip?: 'top' | 'bottom' | 'left' | 'right';
  x?: number;
  y?: number;
  scale?: number;
  /** Degrees, clockwise. */
  rotate?: number;
  flip?: boolean;
  opacity?: number;
}

export interface Face {
  x: number;
  y: number;
  /** Distance from the middle of the face to each eye. */
  gap?: number;
  size?: number;
}

export type Mood = 'angry' | 'sad' | 'proud' | 'sly' | 'sleepy';

export interface Recipe {
  id?: number;
  /** The name that players see. */
  cn?: string;
  layers: Layer[];
  /** Spirits have a face, and stand on two feet: their box is 32 × 36 units. */
  face?: Face;
  mood?: Mood;
  /** Width and height of the box, for pictures that aren't square. */
  box?: [width: number, height: number];
  /** Width on the screen in design units, for single pictures. */
  width?: number;
}

export type Recipes = Record<string, Recipe>;

interface VariantRule {
  suffix: string;
  id: number;
  cn: string;
  tint: ColourShift;
  crown: Partial<Layer>;
  back: Layer[];
}

function read<T>(file: string): T {
  return JSON.parse(readFileSync(new URL(`../../assets/pictures/recipes/${file}.json`, import.meta.url), 'utf8')) as T;
}

/** The player's spirits and the summoned ones, by unit name. */
export const spirits = read<Recipes>('spirits');

const { _variants, ...normalBosses } = read<Recipes & { _variants: Record<'hard' | 'lunatic', VariantRule> }>('bosses');

interface LookRule {
  /** Name of the spirit that has this look. */
  of: string;
  cn: string;
  tint: ColourShift;
  /** What the spirit wears in this look. */
  wears: Layer[];
}

/** Other looks of the player's spirits, by their number. */
export const looks = Object.entries(read<Record<string, LookRule>>('looks')).map(([id, { of, cn, tint, wears }]) => {
  const plain = spirits[of]!;
  const layers = [...plain.layers.map((layer) => recolour(layer, { tint })), ...wears];
  return { id: Number(id), plantId: plain.id!, recipe: { ...plain, cn, layers } satisfies Recipe };
});

/** Every other unit, by unit name. */
export const bosses: Recipes = { ...normalBosses, ...variants('hard', -133), ...variants('lunatic', -129) };

/** Everything that isn't a unit, by group and name. */
export const items = read<Record<string, Recipes>>('items');

/** Single pictures, by the path at which the game asks for them. */
export const byPath = read<Recipes>('byPath');

/** The hard and lunatic forms of the challenge bosses differ from the normal ones in colour only. */
function variants(form: 'hard' | 'lunatic', lastId: number): Recipes {
  const rule = _variants[form];
  const made: Recipes = {};
  for (const [name, boss] of Object.entries(normalBosses)) {
    if (boss.id! > -100 || boss.id! < lastId) continue;
    const layers = boss.layers.map((layer) => recolour(layer, rule));
    made[name + rule.suffix] = {
      ...boss,
      id: boss.id! + rule.id,
      cn: rule.cn + boss.cn,
      layers: [...rule.back, ...layers],
    };
  }
  return made;
}

function recolour(layer: Layer, { tint, crown }: Pick<VariantRule, 'tint'> & Partial<VariantRule>): Layer {
  if (crown && layer.icon === 'crown') return { ...layer, ...crown };
  if (layer.path) {
    const shifted = { ...layer };
    if (layer.fill) shifted.fill = shiftColour(layer.fill, tint);
    if (layer.stroke) shifted.stroke = shiftColour(layer.stroke, tint);
    return shifted;
  }
  const { hue = 0, sat = 1, light = 0 } = tint;
  return { ...layer, hue: (layer.hue ?? 0) + hue, sat: (layer.sat ?? 1) * sat, light: (layer.light ?? 0) + light };
}
