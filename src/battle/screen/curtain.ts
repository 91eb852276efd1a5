import { unitSkeleton } from '#assets/pictures/unitSkeleton';
import { director, instantiate, type Node, services } from '#engine';
import type { Battle } from '#src/battle/core/Battle';
import type { PlantName } from '#src/enums/ActionPlant';
import { group } from '#src/ui/kit/basic';
import { floatKinds, floatNode, writeFloat } from './floats';

/** Everything that numbers consist of. */
const SIGNS = '0123456789+-';
/** Lies on one sheet with the pictures of all effects. */
const EFFECTS = 'resLaterLoad/textures/eff/glow';

const picturesOf = (battle: Battle): string[] => [
  EFFECTS,
  ...[...battle.getAllPlants(true), ...battle.getAllPlants(false)].flatMap((unit) =>
    unit ? `${unitSkeleton(unit.name as PlantName)}#body` : [],
  ),
];

const nextFrame = (): Promise<void> => new Promise((resolve) => director.nextFrame(resolve));

/** Has everything ready that a battle shows, while nobody sees it yet: its pictures, and all digits of its numbers. */
export async function bringPictures(battle: Battle, layer: Node): Promise<void> {
  await services.pictures.bring(picturesOf(battle));
  if (!layer.isValid) return;
  const all = layer.addChild(instantiate(group('firstFrame', { scale: 0.01 })));
  // Not 0, which would draw nothing.
  all.opacity = 1;
  for (const kind of floatKinds) {
    const number = all.addChild(instantiate(floatNode(kind)));
    writeFloat(number, kind, SIGNS);
  }
  await nextFrame();
  await nextFrame();
  all.destroy();
}
