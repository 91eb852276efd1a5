import rewardItemNew from '#assets/resPreLoad/prefabs/rewardItem/rewardItemNew';
import {
  Box,
  Button,
  Label,
  type NodeSpec,
  ref,
  ScrollView,
  Sprite,
  TouchBlocker,
  use,
  VirtualList,
  WayOut,
} from '#engine';
import { atEdge, box, fill, group, icon, text } from '#src/ui/kit/basic';
import { greenButton } from '#src/ui/kit/buttons';
import { cellStyle, cornerCount } from '#src/ui/kit/cards';
import { calling } from '#src/ui/kit/clicks';
import { list, row, scrollGrid } from '#src/ui/kit/lists';
import { boxes, color } from '#src/ui/kit/look';
import { badge } from '#src/ui/kit/meters';
import { dim, titlePlate } from '#src/ui/kit/windows';
import { CustomList } from '#src/ui/widgets/CustomList';
import { LoopRotation } from '#src/ui/widgets/LoopRotation';
import { AwardCell } from './AwardCell';
import { CommonGotTips } from './CommonGotTips';
import { BOTTOM, CELL, PERMIT_HEIGHT, TOP } from './gotTipsSizes';

const panel = use(CommonGotTips, {
  labTitle: ref('title', Label),
  light: ref('light'),
  scroll: ref('scroll', ScrollView),
  list: ref('content/scroll/view/content', CustomList),
  labTxt: ref('hint'),
  blockInput: ref('BlockInput', Button),
  permitNode: ref('permit'),
  labPermit: ref('permitTitle', Label),
  permitList: ref('permitList', VirtualList),
});

const PLATE = [120, 120] as const;

const cell: NodeSpec = group(
  'cell',
  {
    size: CELL,
    extra: [
      use(AwardCell, {
        face: ref('_btPlant$'),
        plate: ref('plate', Box),
        icon: ref('icon', Sprite),
        tier: ref('tier', Sprite),
        labName: ref('name', Label),
        labNum: ref('num', Label),
        newMark: ref('new'),
        extraMark: ref('extra'),
      }),
    ],
  },
  [
    group('_btPlant$', { size: CELL, extra: [use(Button)] }, [
      box('plate', cellStyle(0), { size: PLATE, at: [0, 18] }, [
        icon('icon', '', { size: [74, 74], at: [0, 7] }),
        icon('tier', '', { size: [34, 34], at: [-40, -38] }),
        cornerCount('num', '', PLATE),
        badge('new', '新', { at: [-50, 50] }),
        badge('extra', '额外', { at: [46, 50], color: color.green }),
      ]),
      text('name', '', { font: 22, box: [CELL[0], 30], at: [0, -62] }),
    ]),
  ],
);

const blockInput: NodeSpec = group('BlockInput', {
  size: [1280, 720],
  extra: [fill, use(Button, { pressedScale: 1 })],
});

export default group('root', { size: [1280, 720], extra: [fill, panel] }, [
  dim(),
  icon('light', 'resComm/textures/scene/rays', {
    size: [1900, 1900],
    opacity: 210,
    tint: 0xffe08a,
    extra: [use(LoopRotation, { speed: 0.2 })],
  }),
  calling(blockInput, CommonGotTips, 'onBtClose'),
  box('content', boxes.window, { size: [680, 340] }, [
    scrollGrid('scroll', {
      size: [640, 180],
      row: cell,
      extra: [atEdge({ left: 10, right: 10, top: TOP, bottom: BOTTOM })],
    }),
    box(
      'permit',
      boxes.field,
      { size: [860, PERMIT_HEIGHT], extra: [atEdge({ left: 32, right: 32, bottom: BOTTOM }), use(TouchBlocker)] },
      [
        text('permitTitle', '', { font: 22, color: color.softInk, at: [0, PERMIT_HEIGHT / 2 - 24] }),
        list('permitList', {
          row: row({ size: [92, 92], bare: true }, [rewardItemNew]),
          horizontal: true,
          centred: true,
          size: [820, 100],
          gap: 8,
          extra: [atEdge({ left: 10, right: 10, bottom: 14 })],
        }),
      ],
    ),
    titlePlate('获得奖励', { extra: [atEdge({ top: -28 })] }),
    calling(
      greenButton('confirm', '确定', { size: [226, 72], extra: [atEdge({ bottom: 26 }), use(WayOut)] }),
      CommonGotTips,
      'onBtClose1',
    ),
    text('hint', '点击任意位置关闭', { font: 22, outlined: true, extra: [atEdge({ bottom: -52 })] }),
  ]),
]);
