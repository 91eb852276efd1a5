import rewardItemNew from '#assets/resPreLoad/prefabs/rewardItem/rewardItemNew';
import { Button, type NodeSpec, TouchBlocker, use } from '#engine';
import { atEdge, box, group, icon, richText, text } from '#src/ui/kit/basic';
import { calling } from '#src/ui/kit/clicks';
import { boxes, color } from '#src/ui/kit/look';
import { markRow, progress } from '#src/ui/kit/meters';
import { NomalGamePlay } from '../NomalGamePlay';
import { RafflePop } from './RafflePop';

/** An explanation below the counter of lives or of wins; a tap on the counter opens it. */
const goalBox = (name: string, picture: string): NodeSpec =>
  box(name, boxes.toast, { size: [560, 116], at: [-348, 234], active: false, extra: [atEdge({ left: 12, top: 68 })] }, [
    text('text', '', { font: 24, color: color.cream, box: [520, 34], at: [0, 28] }),
    markRow('marks', picture, -20),
  ]);

/** The touch area over a counter, which is no button itself. */
const touchArea = (name: string, left: number, width: number): NodeSpec =>
  group(name, { size: [width, 56], at: [0, 324], extra: [atEdge({ left, top: 8 }), use(Button, { pressedScale: 1 })] });

/** Width and left edge of the two boxes below, between the explanations at the left and the scrolling news. */
const GOAL = { width: 310, left: 246 };
const besideNews = atEdge({ left: GOAL.left, top: 64 });

/** Shows the newcomers' task on which the player works. */
const taskBox = box(
  'newPlayerBox',
  boxes.pill,
  { size: [GOAL.width, 56], at: [-239, 268], active: false, extra: [besideNews] },
  [
    icon('icon', 'resMainUI/textures/button/newPlayerBtn', { size: [38, 38], at: [-129, 0] }),
    text('title', '新手任务', { font: 17, color: 0xffd24a, at: [17, 13] }),
    richText('tips', '', { font: 19, color: color.cream, align: 'center', at: [17, -11] }),
  ],
);

/** Shows the next reward for victories; a tap opens the welfare centre. */
const raffleBox = box(
  'raffleBox',
  boxes.pill,
  { size: [GOAL.width, 54], at: [-239, 269], active: false, extra: [besideNews, use(Button)] },
  [
    progress('wins', { size: [222, 24], at: [-26, 0], text: '', dark: true }),
    group('reward', { scale: 0.4, at: [120, 0] }, [rewardItemNew]),
  ],
);

const rafflePop = box(
  'rafflePop',
  boxes.window,
  { size: [400, 250], at: [0, 70], active: false, extra: [use(TouchBlocker), use(RafflePop)] },
  [
    group('reward', { at: [0, 32] }, [rewardItemNew]),
    icon('cup', 'resComm/textures/currency/cup', { size: [46, 46], at: [-152, -84] }),
    progress('wins', { size: [290, 32], at: [24, -84], text: '' }),
  ],
);

export const goalNodes: readonly NodeSpec[] = [
  taskBox,
  calling(raffleBox, NomalGamePlay, 'onRaffleClick'),
  calling(touchArea('livesTouch', 96, 130), NomalGamePlay, 'onTopAXClick'),
  calling(touchArea('winsTouch', 230, 160), NomalGamePlay, 'onTopJBClick'),
  goalBox('lifeBox', 'resComm/textures/symbol/heartFull'),
  goalBox('winBox', 'resComm/textures/currency/cup'),
  rafflePop,
];
