import { type Picture, SkeletonData, type SkeletonSlot, warnOnce } from '#engine';
import { effectAnimations, spiritAnimations } from '#src/battle/units/skeletonAnimations';

/** The parts of a spirit, from back to front. */
const PARTS = ['shadow', 'feet', 'body', 'face', 'blink', 'angry', 'sad'] as const;

/** How far the middle of a spirit's picture is above its feet, as a part of its height. */
const ABOVE_GROUND = 34 / 36 - 0.5;

const SPIRITS = /^resPlant(BigSp|Skin|AllSkin)\/|\/skeletons\//;

/**
 * The pictures shown in place of spirits and effects that nobody has drawn; the layers of a spirit have the same size.
 */
const SEEDLING = 'resPlantSkin/skin1/unit_84_ske';
const SPARKLE: Picture = { path: 'resComm/textures/loadSp/sparkle', width: 112, height: 112 };

/** Finds the picture at a path inside the bundle; null when it isn't drawn. */
export type FindPicture = (path: string) => Picture | null;

/** Makes the skeleton at a path inside the bundle. `isSame` tells whether two pictures are one drawing. */
export function makeSkeleton(
  bundle: string,
  path: string,
  find: FindPicture,
  isSame: (a: string, b: string) => boolean,
): SkeletonData {
  const own = drawnSpirit(path, find, isSame) ?? drawnSpirit(path.replace(/_\d+(?=_ske$)/, ''), find, isSame);
  if (own) return new SkeletonData(path, { slots: own, animations: spiritAnimations });
  const whole = find(path);
  if (whole) return effect(path, whole);
  const full = `${bundle}/${path}`;
  warnOnce(`nobody has drawn the skeleton ${full}`);
  if (!SPIRITS.test(full)) return effect(path, SPARKLE);
  const slots = PARTS.map((part) => slot(part, { path: `${SEEDLING}#${part}`, width: 128, height: 144 }));
  return new SkeletonData(path, { slots, animations: spiritAnimations });
}

/** The parts of a drawn spirit; null when it isn't drawn. A spirit without a face of its own is a single part. */
function drawnSpirit(
  path: string,
  find: FindPicture,
  isSame: (a: string, b: string) => boolean,
): SkeletonSlot[] | null {
  const body = find(`${path}#body`);
  if (!body) return null;
  if (!find(`${path}#face`) || isSame(`${path}#body`, `${path}#face`)) return [slot('body', body)];
  return PARTS.flatMap((part) => {
    const picture = find(`${path}#${part}`);
    return picture ? [slot(part, picture)] : [];
  });
}

const slot = (part: SkeletonSlot['part'], picture: Picture): SkeletonSlot => ({
  name: part,
  part,
  picture,
  x: 0,
  y: picture.height * ABOVE_GROUND,
});

/** The skeleton of an effect: one picture that grows from its middle. */
const effect = (name: string, picture: Picture): SkeletonData =>
  new SkeletonData(name, {
    slots: [{ name: 'body', part: 'body', picture, x: 0, y: 0 }],
    animations: effectAnimations,
  });
