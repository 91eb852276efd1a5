import { unitSkeleton } from '#assets/pictures/unitSkeleton';
import { director, instantiate, Label, type Node, services } from '#engine';
import type { Battle } from '#src/battle/core/Battle';
import { ActionPlant, type PlantName } from '#src/enums/ActionPlant';
import { inTime } from '#src/framework/loading/inTime';
import { group } from '#src/ui/kit/basic';
import { floatKinds, floatNode } from './floats';
import { drawRaised } from './UnitInfo';
import { skeletonOf } from './UnitView';
import { markNumber, strengthPills } from './unitNode';

/** Everything that numbers consist of. */
const SIGNS = '0123456789+-';
/** Lies on one sheet with the pictures of all effects and marks. */
const EFFECTS = 'resLaterLoad/textures/eff/glow';

/** Units that skills call in the middle of a fight have ids below 0, down to this one. */
const LAST_CALLED = -9;

function picturesOf(battle: Battle): string[] {
  const units = [battle.helper, ...battle.getAllPlants(true), ...battle.getAllPlants(false)].flatMap((unit) =>
    unit ? skeletonOf(unit) : [],
  );
  const called = Object.entries(ActionPlant).flatMap(([name, id]) =>
    typeof id === 'number' && id < 0 && id >= LAST_CALLED ? unitSkeleton(name as PlantName) : [],
  );
  return [EFFECTS, ...[...units, ...called].map((path) => `${path}#body`)];
}

/** Every kind of number that a battle shows. */
function numbers(): Node {
  const all = instantiate(
    group('numbers', { scale: 0.01 }, [
      ...floatKinds.map(floatNode),
      markNumber('mark'),
      group('usual', {}, strengthPills),
      group('raised', {}, strengthPills),
    ]),
  );
  for (const label of all.getComponentsInChildren(Label)) label.text ||= SIGNS;
  for (const pill of all.need('raised').children) drawRaised(pill, true);
  // At 0 nothing would be drawn.
  all.opacity = 1;
  return all;
}

const nextFrame = (): Promise<void> => new Promise((resolve) => director.nextFrame(resolve));

/**
 * Has everything ready that a battle shows, while nobody sees it yet: its pictures are on the graphics card, and the
 * digits of its numbers are drawn.
 */
export async function bringPictures(battle: Battle, layer: Node): Promise<void> {
  // On a page of an older version, files may be gone for good: then the fight begins without them.
  const pictures = inTime(services.pictures.bring(picturesOf(battle)), 'a fight').catch(() => {});
  await Promise.all([pictures, drawNumbers(layer)]);
}

async function drawNumbers(layer: Node): Promise<void> {
  const all = layer.addChild(numbers());
  await nextFrame();
  await nextFrame();
  all.destroy();
}
