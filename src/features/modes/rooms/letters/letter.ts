import type { ComponentSpec, NodeSpec } from '#engine';
import { icon, text } from '#src/ui/kit/basic';
import { greenButton } from '#src/ui/kit/buttons';
import { color } from '#src/ui/kit/look';
import { turningRays } from '#src/ui/kit/scenery';
import { spirit } from '#src/ui/kit/spirits';
import { popup } from '#src/ui/kit/windows';
import { divisionPicture } from '../../seasons/divisions';

/** Invites the player when an arena is unlocked; the button `_btGo` leads to the arenas' hub. */
export const letter = (panel: ComponentSpec, arena: string, words: string): NodeSpec =>
  popup(`${arena}邀请函`, { size: [720, 520], panel }, [
    turningRays(420, { at: [0, 70], opacity: 130 }, 40),
    icon('shield', divisionPicture(3), { size: [190, 190], at: [0, 100] }),
    spirit('strawberry', { at: [-210, 0], scale: 0.9 }),
    spirit('sunFlower', { at: [210, 0], scale: 0.9 }),
    text('title', `${arena}已为你敞开大门！`, { font: 32, at: [0, -48] }),
    text('text', words, { font: 22, color: color.softInk, at: [0, -98] }),
    greenButton('_btGo$', '前往竞技场', { size: [300, 74], at: [0, -182] }),
  ]);
