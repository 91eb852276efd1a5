import rewardItemNew from '#assets/resPreLoad/prefabs/rewardItem/rewardItemNew';
import { type BoxStyle, Button, Mask, type NodeSpec, use } from '#engine';
import { askAgain } from '#src/features/rewards/rankedWeek/seasonWindow';
import { BaseClass } from '#src/ui/base/BaseClass';
import { rewardBubble } from '#src/ui/kit/awards';
import { box, group, icon, text } from '#src/ui/kit/basic';
import { redPoint } from '#src/ui/kit/buttons';
import { plate } from '#src/ui/kit/cards';
import { endless, move } from '#src/ui/kit/clips';
import { rows } from '#src/ui/kit/lists';
import { boxes, color, rarityColor, textSize } from '#src/ui/kit/look';
import { garden, still, turningRays } from '#src/ui/kit/scenery';
import { SevenDay } from './SevenDay';

const PAGE = [876, 500] as const;
const DAY = [170, 198] as const;
const LAST = [232, 410] as const;

const breathing = endless(1.6, move('', 'scale', [0, 0.98, 'sineInOut'], [0.8, 1.03, 'sineInOut'], [1.6, 0.98]));

const plain = { ...boxes.row, radius: 20 } satisfies BoxStyle;
const ready = { ...plain, fill: [0xfff6c8, 0xffdb7a], edge: { color: color.green, width: 5 } } satisfies BoxStyle;

/** What lies behind a day's picture: blue for items, red for that of the last day, and the colour of a plant's rarity. */
const grounds = [0x5aa6e8, 0xe8503c, ...[1, 2, 3].map(rarityColor)].map(
  (fill): BoxStyle => ({ fill, fillAlpha: 0.4, radius: 18 }),
);

/** A day with its first reward; `more` lies between its ground and them. */
const day = (
  name: string,
  [width, height]: readonly [number, number],
  rewardsAt: number,
  more: readonly NodeSpec[] = [],
): NodeSpec =>
  plate(name, [plain, ready], { size: [width, height], extra: [use(BaseClass)] }, [
    plate('_ground', grounds, { size: [width - 26, 112], at: [0, rewardsAt] }),
    box(
      '_canReward',
      { fill: 0xffe27a, fillAlpha: 0.6, radius: 60 },
      {
        size: [124, 124],
        at: [0, rewardsAt],
        extra: [breathing],
      },
    ),
    ...more,
    text('_day', '', { font: 22, color: color.softInk, at: [0, height / 2 - 24] }),
    group('_reward', { at: [0, rewardsAt], scale: 0.8 }, [rewardItemNew]),
    text('_name', '', { font: textSize.small, box: [width - 24, 28], at: [0, 24 - height / 2] }),
    box('_got', { fill: color.cream, fillAlpha: 0.7, radius: 17 }, { size: [width - 8, height - 8] }, [
      icon('done', 'resComm/textures/symbol/check', { size: [76, 76] }),
    ]),
    redPoint({ at: [width / 2 - 8, height / 2 - 8] }, '_redpot'),
    group('_btDay$', { size: [width, height], extra: [use(Button, { pressedScale: 1 })] }),
  ]);

const last = day('_last', LAST, -104, [
  turningRays(250, { at: [0, 60], opacity: 160 }, 30),
  icon('present', 'resComm/textures/scene/present', { size: [150, 150], at: [0, 66], extra: [breathing] }),
]);

export default group('root', { size: PAGE, extra: [use(SevenDay)] }, [
  group('scene', { size: PAGE, extra: [use(Mask, { shape: 'rounded', radius: 20 })] }, [
    group('ground', { size: [1280, 720], scale: PAGE[1] / 700 }, still(garden())),
  ]),
  text('hint', '每天来看看，登录过却忘记签到的日子，第七天结束前可以补签', { font: 22, outlined: true, at: [0, 214] }),
  group('_week', { active: false }, [
    rows('_award', { row: day('row', DAY, 0), columns: 3, gap: 14, size: [538, 410], at: [-128, -26] }),
    { ...last, at: [282, -26] },
  ]),
  askAgain(),
  rewardBubble('_bubble', true),
]);
