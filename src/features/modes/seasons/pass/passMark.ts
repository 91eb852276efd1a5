import type { Node, NodeSpec } from '#engine';
import { PassState } from '#src/network/messages/passes';
import { group, icon, type Place } from '#src/ui/kit/basic';

/** The pass of a player, with a star for the luxury one: `showPass` draws it. */
export const passMark = (name: string, place: Place = {}): NodeSpec =>
  group(name, { active: false, ...place }, [
    icon('book', 'resMainUI/textures/button/btnBaodian', { size: [44, 44] }),
    icon('luxury', 'resComm/textures/symbol/starFull', { size: [24, 24], at: [15, -13] }),
  ]);

export function showPass(mark: Node, state: PassState): void {
  mark.active = state !== PassState.none;
  mark.need('luxury').active = state === PassState.luxury;
}
