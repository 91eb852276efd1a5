import type { NodeSpec } from '#engine';
import { group, icon, type Place } from './basic';
import { endlessSlow, move } from './clips';

const taps = endlessSlow(0.9, move('', 'scale', [0, 1, 'sineInOut'], [0.45, 0.86, 'sineInOut'], [0.9, 1]));

/** A hand that taps on the middle of its node, once code shows it. */
export const hand = (name: string, place: Place = {}): NodeSpec =>
  group(name, { active: false, ...place }, [
    icon('hand', 'resFirstLoadHalvex/textures/guide/finger', { size: [76, 76], at: [24, -60], extra: [taps] }),
  ]);
