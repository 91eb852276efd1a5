import { TouchBlocker, use } from '#engine';
import { fill, group } from './basic';
import { move } from './clips';

/** Part of a curtain: what it begins to cover can't be touched until it opens again. */
export const guard = group('guard', { size: [1280, 720], active: false, extra: [fill, use(TouchBlocker)] });

// For the curtain's clips.
export const guards = move('guard', 'active', [0, true]);
export const frees = move('guard', 'active', [0, false]);
