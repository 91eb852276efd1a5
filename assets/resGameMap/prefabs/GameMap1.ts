import { fill, group } from '#src/ui/kit/basic';
import { garden } from '#src/ui/kit/scenery';

export default group('GameMap1', { size: [1280, 720], extra: [fill] }, garden({ soil: 84 }));
