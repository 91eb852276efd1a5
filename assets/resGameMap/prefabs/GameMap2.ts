import { GROUND } from '#src/battle/fight/fightView';
import { fill, group } from '#src/ui/kit/basic';
import { arena, garden, sunset } from '#src/ui/kit/scenery';

export default group('GameMap2', { size: [1280, 720], extra: [fill] }, [
  ...garden({ soil: 84, light: sunset }),
  { ...arena({ at: [0, GROUND] }), opacity: 130 },
]);
