import { Button, type NodeSpec, use } from '#engine';
import { rewardBubble } from '#src/ui/kit/awards';
import { box, group, icon, text } from '#src/ui/kit/basic';
import { redPoint } from '#src/ui/kit/buttons';
import { list } from '#src/ui/kit/lists';
import { boxes, color } from '#src/ui/kit/look';
import { popup } from '#src/ui/kit/windows';
import { dayTabs } from './dayTabs';
import { dayTaskRow } from './dayTask';
import { SevenAdventure } from './SevenAdventure';

const BAR = 700;

const prize = (i: number): NodeSpec =>
  group(`_btBox#${i}$`, { size: [66, 66], at: [0, 0], extra: [use(Button)] }, [
    icon('icon', 'resGameForeverFight/textures/treasure', { size: [i === 6 ? 72 : 54, i === 6 ? 72 : 54], at: [0, 8] }),
    icon('taken', 'resComm/textures/symbol/check', { size: [34, 34], at: [0, 8], active: false }),
    // The last box has no name: above it stands the time that is left.
    ...(i < 6 ? [text('name', '', { font: 17, at: [0, 44] })] : []),
    text('points', '', { font: 17, outlined: true, at: [0, -30] }),
    redPoint({ at: [24, 30], active: false }),
  ]);

export default popup('七日大冒险', { size: [960, 620], panel: use(SevenAdventure) }, [
  text('_timeLeft', '', { font: 19, color: color.softInk, align: 'right', at: [430, 262] }),
  icon('_star', 'resComm/textures/symbol/starFull', { size: [46, 46], at: [-430, 200] }),
  text('_total', '', { font: 28, align: 'left', at: [-400, 200] }),
  group('points', { at: [-320, 194] }, [
    box('trough', boxes.trough, { size: [BAR, 22], anchor: [0, 0.5] }, []),
    box('_pointsBar', boxes.bar, { size: [0, 22], anchor: [0, 0.5] }),
    group('_boxes', { at: [0, 10] }, [0, 1, 2, 3, 4, 5, 6].map(prize)),
  ]),
  dayTabs(120, { at: [0, 122] }),
  list('_tasks', { row: dayTaskRow(860), size: [880, 366], at: [0, -98] }),
  rewardBubble('_bubble'),
]);
