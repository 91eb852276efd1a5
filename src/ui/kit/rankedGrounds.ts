import type { NodeSpec } from '#engine';
import { garden, type Light } from './scenery';

/** Colours of the grounds for ranked rooms, by the ids of the grounds' skins. */
export const rankedLights: Readonly<Record<number, Light>> = {
  101: { sky: [0x86c7ea, 0xffe3c9], far: 0x9fcf9a, near: 0xb6e0a0, grass: [0xb6e0a0, 0x7fc49a] },
  102: { sky: [0x7a5cc0, 0xf0b3d6], far: 0x8d6fb5, near: 0xa884c4, grass: [0xa884c4, 0x7a5aa0] },
  103: { sky: [0xf7c27a, 0xfff0cf], far: 0xd9803f, near: 0xe39a4c, grass: [0xe39a4c, 0xb8642f] },
  104: { sky: [0x141c4a, 0x6a5bb0], far: 0x2f3f7a, near: 0x3f5590, grass: [0x3f5590, 0x2b3c72], moon: true },
};

export const rankedGround = (id: number): NodeSpec[] => garden({ soil: 84, light: rankedLights[id] });
