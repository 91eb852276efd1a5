import { Button, Layout, type NodeSpec, use } from '#engine';
import { plantTile } from '#src/features/collection/looks/plantTile';
import { BoxSwitch } from '#src/ui/cards/BoxSwitch';
import { atEdge, box, fill, group, icon, text } from '#src/ui/kit/basic';
import { blueButton, closeButton, greenButton, plainButton, symbolButton, tabs } from '#src/ui/kit/buttons';
import { endless, move } from '#src/ui/kit/clips';
import { field } from '#src/ui/kit/fields';
import { rows } from '#src/ui/kit/lists';
import { boxes, buttonStyles, color } from '#src/ui/kit/look';
import { badge, counter } from '#src/ui/kit/meters';
import { GageMarket } from './GageMarket';
import { sortNames, sortTypes } from './sorts';
import { marketStall, STALL_X } from './stall';

const CELL = [146, 186] as const;
const SYMBOL = 'resComm/textures/symbol/';

const cell = plantTile('_btCell$', { size: CELL, extra: [use(Button)] }, [
  group('_hot', { active: false }, [
    box(
      'shine',
      { fill: color.white, fillAlpha: 0, radius: 18, edge: { color: 0xffe27a, width: 7 } },
      {
        size: [CELL[0] + 8, CELL[1] + 8],
        extra: [endless(1.6, move('', 'opacity', [0, 255], [0.8, 110], [1.6, 255]))],
      },
    ),
    icon('star', `${SYMBOL}starFull`, { size: [30, 30], at: [-50, -36] }),
    icon('star', `${SYMBOL}starFull`, { size: [24, 24], at: [54, -30] }),
  ]),
  counter('_heat', 'resLaterLoad/textures/eff/flame', { size: [76, 30], at: [0, -44] }),
  badge('_reserved', '已预约', { at: [0, 0], color: color.green, active: false }),
]);

const tabSize = [196, 70] as const;

const dropDown = use(Layout, { kind: 'column', spacingY: 8, padding: { top: 16, bottom: 16 }, fit: true });
const sorts: NodeSpec = box(
  '_sorts',
  { ...boxes.window, radius: 20 },
  { size: [190, 200], anchor: [0.5, 1], at: [334, 242], active: false, extra: [dropDown] },
  sortTypes.map((sort) => plainButton(`_btChooseSort#${sort}$`, sortNames[sort], { size: [160, 48], font: 21 })),
);

const nothing = (name: string, content: string): NodeSpec =>
  text(name, content, { font: 26, outlined: true, lineHeight: 40, at: [0, 74], active: false });

const ownPlant = (name: string, lines: readonly string[], more: readonly NodeSpec[] = []): NodeSpec =>
  field(`_${name}Info`, { size: [760, 330], at: [0, 0], active: false }, [
    plantTile(`_${name}Plant`, { size: [210, 260], at: [-244, 0] }),
    ...lines.map((line, i) => text(line, '', { font: 25, align: 'left', box: [470, 40], at: [-104, 96 - i * 54] })),
    ...more,
  ]);

const withdraw = greenButton('_btDelist$', '下架精灵', {
  size: [220, 66],
  at: [10, -100],
  extra: [use(BoxSwitch, { styles: [buttonStyles.green, buttonStyles.gray] })],
});

export default group('root', { size: [1280, 720], extra: [fill, use(GageMarket)] }, [
  ...marketStall,
  group('body', { at: [STALL_X, 0] }, [
    group('_market', {}, [
      rows('_cells', { row: cell, columns: 5, gap: [17, 30], size: [810, 410], at: [0, -14] }),
      nothing('_empty', ''),
    ]),
    group('_hire', { active: false }, [
      group('_hireEmpty', {}, [
        text('nothing', '暂时没有精灵出租', { font: 28, outlined: true, at: [0, 74] }),
        greenButton('_btChooseHire$', '选择精灵', { size: [240, 72], at: [0, -118] }),
      ]),
      ownPlant('hire', ['_bookCount', '_leaseCount', '_holders'], [withdraw]),
    ]),
    group('_myHire', { active: false }, [
      text('_myHireEmpty', '暂时没有租用精灵', { font: 28, outlined: true, at: [0, 74] }),
      ownPlant('myHire', ['_lessor', '_leaseHistory', '_leaseTime']),
    ]),
    box('_countdown', boxes.pill, { size: [344, 46], at: [-220, 268], active: false }, [
      text('caption', '预约市场倒计时：', { font: 23, color: color.white, align: 'right', at: [40, 0] }),
      text('_countdownTime', '', { font: 23, color: color.white, align: 'left', at: [44, 0] }),
    ]),
    group('_top', {}, [
      blueButton('_btMarketFilter$', '筛选', { size: [130, 52], font: 23, icon: `${SYMBOL}filter`, at: [176, 270] }),
      badge('_filters', '1', { at: [234, 292], active: false }),
      blueButton('_btMoreSort$', '', { size: [166, 52], font: 22, at: [334, 270] }),
      sorts,
    ]),
  ]),
  box('_counter', boxes.pill, { size: [262, 46], at: [-268, -302] }, [
    text('_counterName', '', { font: 21, color: color.white, align: 'left', at: [-112, 0] }),
    text('_counterValue', '', { font: 24, color: 0xffd24a, align: 'right', at: [112, 0] }),
  ]),
  symbolButton('_btLeft$', `${SYMBOL}arrow`, 'yellow', { size: [54, 54], round: true, turn: 180, at: [-62, -302] }),
  box('_pages', boxes.pill, { size: [108, 42], at: [30, -302] }, [
    text('_pageNum', '', { font: 23, color: color.white, box: [90, 36] }),
  ]),
  symbolButton('_btRight$', `${SYMBOL}arrow`, 'yellow', { size: [54, 54], round: true, at: [122, -302] }),
  greenButton('_btRefresh$', '刷新', { size: [156, 58], font: 26, icon: `${SYMBOL}refresh`, at: [300, -302] }),
  tabs(
    '_tabs',
    { Borrow: '租赁市场', Subscribe: '预约市场', hire: '出租', myHire: '已租' },
    { size: tabSize, vertical: true, gap: 14, font: 26, extra: [atEdge({ left: 112, centerY: 30 })] },
  ),
  closeButton({ extra: [atEdge({ right: 22, top: 20 })] }),
  symbolButton('_btRule$', `${SYMBOL}question`, 'blue', { size: [48, 48], extra: [atEdge({ right: 28, top: 98 })] }),
]);
