import { TouchBlocker, use } from '#engine';
import { fill, group } from './basic';
import { move } from './clips';

/** The part of a curtain that blocks touches from when the curtain begins to close until it opens again. */
export const guard = group('guard', { size: [1280, 720], active: false, extra: [fill, use(TouchBlocker)] });

// Tracks for the curtain's clips, which switch `guard` on and off.
export const guards = move('guard', 'active', [0, true]);
export const frees = move('guard', 'active', [0, false]);
