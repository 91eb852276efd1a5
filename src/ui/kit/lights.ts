import { type Color, type NodeSpec, type ParticleStyle, Particles, use } from '#engine';
import { group, icon, type Place, pictureAt } from './basic';

/** Pieces that shine, for scenes in the evening and at night. */

type Lit = Place & { size: readonly [width: number, height: number] };

const TREE = 'resComm/textures/tree';

/** Mixes a colour with white, for the light that something of this colour gives. `part` is the share of white. */
export const paleColor = (tint: Color, part = 0.5): Color =>
  [16, 8, 0].reduce((sum, bits) => {
    const value = (tint >> bits) & 0xff;
    return sum + (Math.round(value + (0xff - value) * part) << bits);
  }, 0);

/** Soft light, round or flat. */
export const glow = (name: string, tint: Color, place: Lit): NodeSpec => icon(name, `${TREE}/glow`, { tint, ...place });

/** A picture of the summoning tree's garden. */
export const treePicture = (name: string, picture: string, place: Lit): NodeSpec =>
  icon(name, `${TREE}/${picture}`, place);

const hill = 'resComm/textures/scene/hill';

/** A rounded hill in any colour; `at` is its middle. */
export const tintedHill = (name: string, tint: Color, place: Lit): NodeSpec => icon(name, hill, { tint, ...place });

type Flying = Place & { starts?: boolean };

const flying = (name: string, picture: string | null, style: ParticleStyle, { starts = true, ...place }: Flying) => {
  const particles = use(Particles, { picture: picture ? pictureAt(picture, 40, 40) : null, style, playOnLoad: starts });
  return group(name, { ...place, extra: [particles, ...(place.extra ?? [])] });
};

export const sparkles = (name: string, style: ParticleStyle, place: Flying = {}): NodeSpec =>
  flying(name, `${TREE}/spark`, style, place);

export const petals = (name: string, style: ParticleStyle, place: Flying = {}): NodeSpec =>
  flying(name, `${TREE}/petal`, style, place);

/** Yellow lights that drift about in `area`. */
export const fireflies = (area: readonly [width: number, height: number], place: Place = {}): NodeSpec =>
  flying(
    'fireflies',
    null,
    {
      area,
      rate: 4,
      burst: 12,
      life: [3, 6],
      speed: [6, 22],
      gravity: { x: 0, y: 2 },
      scale: [0.9, 0.5],
      opacity: [230, 0],
      colors: [0xfff6a0, 0xffe27a],
    },
    place,
  );
