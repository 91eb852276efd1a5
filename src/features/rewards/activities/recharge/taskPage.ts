import rewardItemNew from '#assets/resPreLoad/prefabs/rewardItem/rewardItemNew';
import { Button, type ComponentSpec, type NodeSpec, use } from '#engine';
import { box, group, icon, text } from '#src/ui/kit/basic';
import { endless, move } from '#src/ui/kit/clips';
import { list, row, rows } from '#src/ui/kit/lists';
import { boxes, buttonStyles, color, textSize } from '#src/ui/kit/look';
import { progress } from '#src/ui/kit/meters';
import { priceButton } from '#src/ui/kit/prices';
import { activityPage } from '../limitWindow';
import { stepRow } from '../step';

const WIDTH = 90;
const CELL = 66;
const LINE = 62;

/** A reward with its overlays for locked, ready to take, and taken. */
const prize = (track: 'Free' | 'Paid', y: number): NodeSpec =>
  group(track, { at: [0, y] }, [
    rows(`_${track.toLowerCase()}`, { row: rewardItemNew, scale: 0.58 }),
    box(`_taken${track}`, { fill: color.dim, fillAlpha: 0.5, radius: 10 }, { size: [CELL, CELL], active: false }, [
      icon('check', 'resComm/textures/symbol/check', { size: [36, 36] }),
    ]),
    icon(`_lock${track}`, 'resComm/textures/symbol/lock', { size: [24, 24], at: [26, 26], active: false }),
    box(
      `_bt${track}$`,
      { ...buttonStyles.green, fillAlpha: 0, radius: 12, lip: undefined, edge: { color: color.green, width: 5 } },
      { size: [CELL + 8, CELL + 8], active: false, extra: [use(Button)] },
      [
        box('tag', { fill: color.green, radius: 9 }, { size: [48, 22], at: [0, 25], extra: [hop()] }, [
          text('label', '领取', { font: textSize.tiny, color: color.white }),
        ]),
      ],
    ),
  ]);

function hop() {
  return endless(1.2, move('', 'scale', [0, 1, 'sineInOut'], [0.6, 1.12, 'sineInOut'], [1.2, 1]));
}

/** A score with its rewards: the free one above the bar, the paid one below it. */
const score = (height: number, prizes: readonly NodeSpec[], barAt = 0): NodeSpec =>
  row({ size: [WIDTH, height], bare: true }, [
    progress('_bar', { size: [WIDTH, 14], at: [0, barAt] }),
    box('mark', { fill: color.faintInk, radius: 15 }, { size: [52, 30], at: [0, barAt] }, [
      box('_reached', { fill: color.gold, radius: 15 }, { size: [52, 30], active: false }),
      text('_level', '', { font: textSize.tiny, color: color.white, box: [46, 24] }),
    ]),
    ...prizes,
  ]);

const points = (y: number): NodeSpec[] => [
  icon('icon', 'resIconPic/award_item/itemaward26', { size: [34, 34], at: [-396, y] }),
  text('_score', '', { font: textSize.normal, align: 'left', box: [80, 32], at: [-374, y] }),
];
const scores = (height: number, spec: NodeSpec): NodeSpec =>
  list('_scores', { row: spec, size: [728, height], gap: 0, horizontal: true, at: [62, 0] });
const freeWord = (y: number): NodeSpec => text('free', '免费奖励', { font: textSize.small, at: [-362, y] });

const time = text('_time', '', {
  font: textSize.small,
  color: color.softInk,
  align: 'right',
  at: [420, 230],
  box: [340, 30],
});

/** The page of the tasks, with a free and a paid track for their score. */
export const taskPage = (page: ComponentSpec): NodeSpec =>
  activityPage(page, [
    time,
    box('track', boxes.field, { size: [856, 210], at: [0, 106] }, [
      box('paid', { fill: 0xf0dcff, radius: 12 }, { size: [844, 76], at: [0, -62] }),
      freeWord(LINE),
      ...points(0),
      text('more', '进阶奖励', { font: textSize.small, at: [-362, -40] }),
      priceButton('_btBuyBook$', { size: [112, 42], font: textSize.small, at: [-362, -74] }),
      scores(200, score(190, [prize('Free', LINE), prize('Paid', -LINE)])),
    ]),
    list('_list', { row: stepRow(846), size: [860, 252], at: [0, -130] }),
  ]);

/** The same with the free track alone. */
export const freeTaskPage = (page: ComponentSpec): NodeSpec =>
  activityPage(page, [
    time,
    box('track', boxes.field, { size: [856, 136], at: [0, 143] }, [
      freeWord(22),
      ...points(-40),
      scores(126, score(120, [prize('Free', 20)], -42)),
    ]),
    list('_list', { row: stepRow(846), size: [860, 318], at: [0, -97] }),
  ]);
