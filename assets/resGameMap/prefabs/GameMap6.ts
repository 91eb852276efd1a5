import { GROUND } from '#src/battle/fight/fightView';
import { fill, group } from '#src/ui/kit/basic';
import { arena, dusk, garden } from '#src/ui/kit/scenery';

/** The secret garden of the endless mode. */
export default group('GameMap6', { size: [1280, 720], extra: [fill] }, [
  ...garden({ soil: 84, light: dusk }),
  { ...arena({ at: [0, GROUND] }), opacity: 90 },
]);
