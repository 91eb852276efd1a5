import type { ComponentSpec, NodeSpec } from '#engine';
import { group, icon, type Place } from './basic';
import { endless, move } from './clips';

/** Moves the child "picture" of a node by `dy` and back, each in so many seconds. */
export const bobbing = (dy: number, seconds: number): ComponentSpec =>
  endless(2 * seconds, move('picture', 'y', [0, 0, 'sineInOut'], [seconds, dy, 'sineInOut'], [2 * seconds, 0]));

/** An arrow that points at what is below it, once code shows it. */
export const arrow = (name: string, place: Place = {}): NodeSpec =>
  group(name, { active: false, ...place, extra: [bobbing(-10, 0.2)] }, [
    icon('picture', 'resComm/textures/symbol/arrow', { size: [56, 56], angle: -90 }),
  ]);
