import { type NodeSpec, Skeleton, SkeletonData, type SkeletonSlot, use } from '#engine';
import { type Place, pictureAt, placed } from './basic';

const [WIDTH, HEIGHT] = [128, 144];
/** The layers end a little below the soles. */
const MIDDLE = HEIGHT / 2 - 6;

const parts = ['shadow', 'feet', 'body', 'face', 'blink'] as const;

/** A spirit that stands there, breathes and blinks; its place is the ground below it. `look` is its skeleton's name. */
export function spirit(name: string, look: string, place: Place = {}): NodeSpec {
  const slots = parts.map((part): SkeletonSlot => {
    const picture = pictureAt(`resPlantSkin/skin1/${look}#${part}`, WIDTH, HEIGHT);
    return { name: part, part, picture, x: 0, y: MIDDLE };
  });
  const data = new SkeletonData(look, { slots, animations: { idle: { motion: 'idle' }, joy: { motion: 'joy' } } });
  const living = use(Skeleton, { data, autoPlay: 'idle' });
  return {
    name,
    size: [WIDTH, HEIGHT],
    anchor: [0.5, 0],
    ...placed(place),
    components: [living, ...(place.extra ?? [])],
  };
}
