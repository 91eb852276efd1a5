import { TouchBlocker, use } from '#engine';
import { group } from '#src/ui/kit/basic';

// Larger than any screen, and without edges to keep to: the game moves it.
export default group('block', { size: [4000, 4000], extra: [use(TouchBlocker)] });
