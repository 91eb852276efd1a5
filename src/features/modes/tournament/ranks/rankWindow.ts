import type { ComponentSpec, NodeSpec } from '#engine';
import { headIcon } from '#src/ui/kit/badges';
import { box, group, icon, text } from '#src/ui/kit/basic';
import { list, row } from '#src/ui/kit/lists';
import { boxes, color, textSize } from '#src/ui/kit/look';
import { turningRays } from '#src/ui/kit/scenery';
import { popup } from '#src/ui/kit/windows';
import { medals } from './medals';

const PODIUM = -286;
const FLOOR = -268;
const LIST = 230;
const ROW = [560, 72] as const;
/** Height of a player who stands on the podium. */
const WINNER = 104;

/** The steps of the podium: their distance from the middle, and their height. */
const steps = [
  [0, 300],
  [-148, 220],
  [148, 120],
] as const;

const step = ([x, height]: readonly [number, number], i: number): NodeSpec =>
  box(
    `step${i}`,
    { fill: medals[i]!.fill, radius: 12 },
    { size: [140, height], anchor: [0.5, 0], at: [PODIUM + x, FLOOR] },
    [
      icon('medal', `resComm/textures/symbol/medal${i + 1}`, { size: [52, 52], at: [0, height - 38] }),
      text('title', medals[i]!.title, { font: 24, outlined: true, at: [0, height - 84] }),
    ],
  );

/** Player `i` of the first four; the last one shares the third step. */
function winner(i: number): NodeSpec {
  const [x, height] = steps[Math.min(i, 2)]!;
  const y = FLOOR + height + (i === 3 ? WINNER : 0);
  return group(`_winner${i}`, { at: [PODIUM + x, y], active: false }, [
    headIcon('head', { side: 62, at: [0, 68] }),
    box('plate', boxes.pill, { size: [146, 32], at: [0, 20] }),
    text('name', '', { font: textSize.small, color: color.white, box: [136, 28], at: [0, 20] }),
  ]);
}

const player: readonly NodeSpec[] = [
  text('place', '', { font: 26, box: [100, 40], at: [-216, 0] }),
  headIcon('head', { side: 54, at: [-122, 0] }),
  text('name', '', { align: 'left', box: [340, 34], at: [-78, 0] }),
];

/** Podium, list and the player's own place; `more` stands below it and takes `room` from the list. */
export const rankWindow = (title: string, panel: ComponentSpec, more: readonly NodeSpec[] = [], room = 0): NodeSpec =>
  popup(title, { size: [1070, 620], panel }, [
    box('night', { ...boxes.field, fill: [0x3f3480, 0x8a5f9e] }, { size: [456, 556], at: [PODIUM, -8] }),
    turningRays(440, { at: [PODIUM, 30], opacity: 110 }, 40),
    ...steps.map(step),
    ...[0, 1, 2, 3].map(winner),
    list('_list', {
      row: row({ size: ROW }, player),
      size: [ROW[0] + 10, 420 - room],
      gap: 6,
      at: [LIST, 50 + room / 2],
    }),
    text('_note', '', { font: 28, color: color.faintInk, at: [LIST, 40] }),
    box('_own', boxes.ownRow, { size: ROW, at: [LIST, -220 + room] }, player),
    ...more,
  ]);
