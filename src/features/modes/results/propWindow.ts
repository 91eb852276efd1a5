import type { ComponentSpec, NodeSpec } from '#engine';
import { icon, text } from '#src/ui/kit/basic';
import { color } from '#src/ui/kit/look';
import { popup } from '#src/ui/kit/windows';
import { offerText, payButtons } from './offerParts';

/** A window that offers an item and tells what it does. */
export const propWindow = (title: string, panel: ComponentSpec, video: string): NodeSpec =>
  popup(title, { size: [620, 450], panel }, [
    icon('_icon', '', { size: [104, 104], at: [0, 116] }),
    text('_question', '', { font: 26, at: [0, 44] }),
    offerText(-18),
    ...payButtons(-110, video),
    text('_uses', '', { font: 18, color: color.softInk, at: [0, -184] }),
  ]);
