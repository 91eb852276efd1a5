import { GROUND } from '#src/battle/fight/fightView';
import { fill, group } from '#src/ui/kit/basic';
import { arena, garden, moonlight } from '#src/ui/kit/scenery';

export default group('GameMap3', { size: [1280, 720], extra: [fill] }, [
  ...garden({ soil: 84, light: moonlight }),
  { ...arena({ at: [0, GROUND] }), opacity: 130 },
]);
