import type { ComponentSpec, NodeSpec } from '#engine';
import { box, group, text } from '#src/ui/kit/basic';
import { list } from '#src/ui/kit/lists';
import { boxes, color } from '#src/ui/kit/look';
import { ownRankRow, podium, rankRow } from '#src/ui/kit/ranking';
import { turningRays } from '#src/ui/kit/scenery';
import { popup } from '#src/ui/kit/windows';

const PODIUM = -286;
const LIST = 230;
const ROW = [560, 72] as const;

/** Podium, list and the player's own place; `more` stands below it and takes `room` from the list. */
export const rankWindow = (title: string, panel: ComponentSpec, more: readonly NodeSpec[] = [], room = 0): NodeSpec =>
  popup(title, { size: [1070, 620], panel }, [
    box('night', { ...boxes.field, fill: [0x3f3480, 0x8a5f9e] }, { size: [456, 556], at: [PODIUM, -8] }),
    turningRays(440, { at: [PODIUM, 30], opacity: 110 }, 40),
    podium('_podium', { at: [PODIUM, -268] }),
    list('_list', { row: rankRow({ size: ROW }), size: [ROW[0] + 10, 420 - room], gap: 6, at: [LIST, 50 + room / 2] }),
    text('_note', '', { font: 28, color: color.faintInk, at: [LIST, 40] }),
    group('own', { at: [LIST, -220 + room] }, [ownRankRow('_own', { size: ROW })]),
    ...more,
  ]);
