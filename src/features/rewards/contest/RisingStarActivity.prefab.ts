import { Label, ref, use } from '#engine';
import { symbolButton } from '#src/ui/kit/buttons';
import { seasonWindow } from '../rankedWeek/seasonWindow';
import { phases } from './phases';
import { RisingStarActivity } from './RisingStarActivity';

export default seasonWindow(
  phases[0]!.name,
  use(RisingStarActivity, { title: ref('titlePlate/title', Label) }),
  phases.map(({ light }) => light),
  [
    symbolButton('_btRule$', 'resComm/textures/symbol/question', 'blue', {
      size: [46, 46],
      round: true,
      at: [390, 240],
    }),
  ],
);
