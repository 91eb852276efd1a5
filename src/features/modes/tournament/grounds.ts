import type { NodeSpec } from '#engine';
import { GROUND } from '#src/battle/fight/fightView';
import { fill, group } from '#src/ui/kit/basic';
import { arena, garden, sunset } from '#src/ui/kit/scenery';
import { stadium } from './stadium';

const ground = (name: string, scenery: readonly NodeSpec[]): NodeSpec =>
  group(name, { size: [1280, 720], extra: [fill] }, [...scenery, arena({ at: [0, GROUND] })]);

/** The ground of the preliminary, which the trial shares, and that of the finals. */
export const preliminaryGround = ground('preliminary', garden({ soil: 84, light: sunset }));
export const finalsGround = ground('finals', stadium(268));
