import { Button, type NodeSpec, use } from '#engine';
import { rewardBubble } from '#src/ui/kit/awards';
import { box, group, icon, text } from '#src/ui/kit/basic';
import { redPoint } from '#src/ui/kit/buttons';
import { plate, rarities } from '#src/ui/kit/cards';
import { glow } from '#src/ui/kit/lights';
import { list } from '#src/ui/kit/lists';
import { boxes, cardStyle, color } from '#src/ui/kit/look';
import { popup } from '#src/ui/kit/windows';
import { dayTabs } from './dayTabs';
import { dayTaskRow } from './dayTask';
import { SevenAdventure } from './SevenAdventure';

const BAR = 700;
const shine = { fill: 0xfff6c8, fillAlpha: 0.35, radius: 17, edge: { color: 0xffe27a, width: 5 } };

/** The boxes stand above and below the bar in turn, the last one at its end. */
const prize = (i: number): NodeSpec => {
  const [side, y] = i === 6 ? [72, 0] : [54, i % 2 === 0 ? 45 : -42];
  return group(`_btBox#${i}$`, { size: [66, 66], at: [0, y], extra: [use(Button)] }, [
    glow('light', color.gold, { size: [side * 2, side * 2], active: false }),
    ...(i < 6 ? [plate('ground', rarities.map(cardStyle), { size: [60, 60], at: [0, 1], active: false })] : []),
    icon('icon', '', { size: [side, side] }),
    icon('taken', 'resComm/textures/symbol/check', { size: [34, 34], active: false }),
    // The last box has no name: above it stands the time that is left.
    ...(i < 6 ? [text('name', '', { font: 17, at: [0, 43] })] : []),
    text('points', '', { font: 17, outlined: true, at: [0, 8 - side / 2] }),
    redPoint({ at: [24, 22], active: false }),
  ]);
};

export default popup('七日大冒险', { size: [960, 620], panel: use(SevenAdventure) }, [
  text('_timeLeft', '', { font: 19, color: color.softInk, align: 'right', at: [430, 262] }),
  icon('_star', 'resComm/textures/symbol/starFull', { size: [46, 46], at: [-430, 168] }),
  text('_total', '', { font: 28, align: 'left', at: [-400, 180] }),
  text('_next', '', { font: 19, color: color.softInk, align: 'left', at: [-400, 154] }),
  group('points', { at: [-320, 168] }, [
    box('trough', boxes.trough, { size: [BAR, 22], anchor: [0, 0.5] }, []),
    box('_pointsBar', boxes.bar, { size: [0, 22], anchor: [0, 0.5] }),
    box('_glow', shine, { size: [BAR + 12, 34], at: [BAR / 2, 0], opacity: 0 }),
    group('_boxes', {}, [0, 1, 2, 3, 4, 5, 6].map(prize)),
  ]),
  dayTabs(120, { at: [0, 58] }),
  list('_tasks', { row: dayTaskRow(860), size: [880, 306], at: [0, -128] }),
  rewardBubble('_bubble'),
]);
