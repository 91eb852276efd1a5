import {
  type ClipKey,
  type ClipTrack,
  type Color,
  type NodeSpec,
  type ParticleStyle,
  Particles,
  Sprite,
  use,
  WHITE,
} from '#engine';
import type { FoodName } from '#src/battle/foods/Food';
import type { EffectPiece, EffectTone } from '#src/battle/units/effects';
import { FoodType } from '#src/enums/skill';
import { PlantCategories } from '#src/enums/team';
import { getFoodPicPath } from '#src/ui/cells/picturePaths';
import { pictureAt } from '#src/ui/kit/basic';
import { move } from '#src/ui/kit/clips';

/** Pictures besides those of `EffectPiece`: white ones, which take a tone, and those that only some looks need. */
type Shape =
  'glow' | 'streak' | 'burst' | 'boom' | 'root' | 'bolt' | 'frost' | 'cloud' | 'tornado' | 'shell' | 'claw' | 'egg';
export type Picture = EffectPiece | Shape | 'teeth';

const WHITE_ONES: readonly string[] = ['glow', 'ring', 'spark', 'streak', 'claw', 'puff', 'arrow', 'note'];

export const tones: Record<EffectTone, Color> = {
  gold: 0xffd24a,
  fruit: 0xff8a3c,
  flower: 0xff9ccb,
  shell: 0xe0a65c,
  cai: 0x8fdc4b,
  ghost: 0xb78cf5,
  red: 0xff5a3c,
  blue: 0x8fd8ff,
  white: WHITE,
};

const schoolTones: Partial<Record<PlantCategories, EffectTone>> = {
  [PlantCategories.Guo]: 'fruit',
  [PlantCategories.Flower]: 'flower',
  [PlantCategories.Ke]: 'shell',
  [PlantCategories.Cai]: 'cai',
  [PlantCategories.Ghost]: 'ghost',
};
export const toneOf = (school: PlantCategories): EffectTone => schoolTones[school] ?? 'gold';

const isCan = (name: Picture): name is FoodName & Picture => name in FoodType;

const pictureOf = (name: Picture, side: number) =>
  pictureAt(isCan(name) ? getFoodPicPath(FoodType[name]) : `resLaterLoad/textures/eff/${name}`, side, side);

/** White pieces are seen in the tone of their effect, the others in their own colours. */
const tintOf = (name: Picture, tone: EffectTone): Color => (WHITE_ONES.includes(name) ? tones[tone] : WHITE);

type Track = 'x' | 'y' | 'scale' | 'scaleX' | 'scaleY' | 'angle' | 'opacity';

/** One picture of an effect, and how it moves. */
export interface Part {
  node: NodeSpec;
  tracks: readonly ClipTrack[];
}

interface PieceOptions {
  side: number;
  tone?: EffectTone;
  at?: readonly [x: number, y: number];
  anchor?: readonly [x: number, y: number];
  /** Adds its light to what is behind it. */
  isLight?: boolean;
}

export function piece(name: string, picture: Picture, options: PieceOptions): NodeSpec {
  const { side, tone = 'white', at, anchor, isLight = false } = options;
  const sprite = use(Sprite, { keepSize: true, picture: pictureOf(picture, side), additive: isLight });
  return { name, size: [side, side], at, anchor, tint: tintOf(picture, tone), components: [sprite] };
}

interface PartOptions extends PieceOptions {
  moves: { readonly [T in Track]?: readonly ClipKey[] };
}

/** `name` tells it apart from other parts of the same effect. */
export const part = (name: string, picture: Picture, { moves, ...options }: PartOptions): Part => ({
  node: piece(name, picture, options),
  tracks: (Object.keys(moves) as Track[]).map((property) => move(name, property, ...moves[property]!)),
});

/** Many small pictures that fly off together. */
export function bits(
  name: string,
  picture: Picture,
  side: number,
  tone: EffectTone,
  { at, ...style }: ParticleStyle & { at?: readonly [x: number, y: number] },
): Part {
  const colors = [tintOf(picture, tone)];
  const particles = use(Particles, {
    picture: pictureOf(picture, side),
    playOnLoad: false,
    style: { duration: 0, rate: 0, colors, ...style },
  });
  return { node: { name, at, components: [particles] }, tracks: [] };
}
