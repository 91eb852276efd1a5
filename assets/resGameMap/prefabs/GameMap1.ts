import { GROUND } from '#src/battle/fight/fightView';
import { fill, group } from '#src/ui/kit/basic';
import { arena, garden } from '#src/ui/kit/scenery';

export default group('GameMap1', { size: [1280, 720], extra: [fill] }, [
  ...garden({ soil: 84 }),
  arena({ at: [0, GROUND] }),
]);
