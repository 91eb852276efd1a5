import { GROUND } from '#src/battle/fight/fightView';
import { fill, group } from '#src/ui/kit/basic';
import { rankedGround } from '#src/ui/kit/rankedGrounds';
import { arena } from '#src/ui/kit/scenery';

export default group('map102', { size: [1280, 720], extra: [fill] }, [
  ...rankedGround(102),
  arena({ at: [0, GROUND] }),
]);
