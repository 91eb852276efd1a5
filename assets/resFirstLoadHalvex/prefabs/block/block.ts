import { TouchBlocker, use } from '#engine';
import { group } from '#src/ui/kit/basic';

// Larger than any screen, and not aligned to its edges, because the game moves it.
export default group('block', { size: [4000, 4000], extra: [use(TouchBlocker)] });
