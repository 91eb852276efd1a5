import { type NodeSpec, Skeleton, SkeletonData, type SkeletonSlot, use } from '#engine';
import { group, type Place, pictureAt, placed, text } from './basic';
import { color } from './look';

const [WIDTH, HEIGHT] = [128, 144];
/** Height of the layers' middle above the ground: the layers end a little below the soles. */
const MIDDLE = HEIGHT / 2 - 6;

const parts = ['shadow', 'feet', 'body', 'face', 'blink'] as const;

export type GardenSpirit = 'strawberry' | 'broccoli' | 'juzi' | 'pear' | 'sunFlower';

function standing(name: string, layers: string, face: 'face' | 'sad', place: Place): NodeSpec {
  const slots = parts.map((part): SkeletonSlot => {
    const picture = pictureAt(`${layers}#${part === 'face' ? face : part}`, WIDTH, HEIGHT);
    return { name: part, part, picture, x: 0, y: MIDDLE };
  });
  const data = new SkeletonData(name, { slots, animations: { idle: { motion: 'idle' }, joy: { motion: 'joy' } } });
  const living = use(Skeleton, { data, autoPlay: 'idle' });
  return {
    name,
    size: [WIDTH, HEIGHT],
    anchor: [0.5, 0],
    ...placed(place),
    components: [living, ...(place.extra ?? [])],
  };
}

/** A spirit that stands, breathes and blinks; `at` is the ground below it. */
export const spirit = (look: GardenSpirit, place: Place = {}): NodeSpec =>
  standing(look, `mainbundleHalvex/spirits/${look}`, 'face', place);

/** A sad strawberry, for defeats; its pictures are those of fights. */
export const sadSpirit = (place: Place = {}): NodeSpec =>
  standing('strawberry', 'resPlantSkin/skin1/caomei_ske', 'sad', place);

/** A spirit with a text, in place of an empty list. `sayWhyEmpty` of `fill` writes the text. */
export const emptyNote = (name: string, look: GardenSpirit): NodeSpec =>
  group(name, { active: false }, [
    spirit(look, { at: [0, -30], scale: 1.3 }),
    text('label', '', { font: 28, color: color.faintInk, at: [0, -72] }),
  ]);
