import { Button, type ConcreteComponentClass, Layout, type NodeSpec, TouchBlocker, use } from '#engine';
import { atEdge, box, fill, group, icon, text, withMore } from '#src/ui/kit/basic';
import { blueButton, yellowButton } from '#src/ui/kit/buttons';
import { hubTabs } from '#src/ui/kit/hubs';
import { scrollArea } from '#src/ui/kit/lists';
import { boxes, textSize } from '#src/ui/kit/look';
import { spinner } from '#src/ui/kit/spinner';
import { CustomList } from '#src/ui/widgets/CustomList';
import { bookBoard } from '../cards/bookOffer';
import { chapterBoard } from '../packs/chapters/board';
import { choiceCard, dayCard, goodsCard, smallCard } from './goodsCards';
import { Mall } from './Mall';
import { STRIP_HEIGHT } from './StripPage';
import { MallCard } from './sections/MallCard';
import { MallCustom } from './sections/MallCustom';
import { MallDay } from './sections/MallDay';
import { MallDiscount } from './sections/MallDiscount';
import { MallJewel } from './sections/MallJewel';
import { MallPay } from './sections/MallPay';
import type { MallSection } from './sections/MallSection';
import { MallShop } from './sections/MallShop';
import { MallSkin } from './sections/MallSkin';
import { SOIL } from './stall';

const GAP = 27;

const side = use(Layout, { spacingX: GAP, fit: true });

/** A part of the strip: what it has to say, and then its goods. `Mall` shows it once it is filled. */
const section = (Section: ConcreteComponentClass<MallSection>, card: NodeSpec, ...before: NodeSpec[]): NodeSpec =>
  group(Section.className, { size: [100, STRIP_HEIGHT], opacity: 0, extra: [use(Section), side] }, [
    ...before,
    group('_goods', { at: [0, -10], extra: [use(CustomList), use(Layout, { spacingX: GAP, fit: true })] }, [card]),
  ]);

/** A part of the strip with small goods, which stand in two lines. */
const lines = (Section: ConcreteComponentClass<MallSection>): NodeSpec =>
  group(Section.className, { size: [100, STRIP_HEIGHT], opacity: 0, extra: [use(Section), side] }, [
    group(
      '_goods',
      {
        at: [0, -10],
        extra: [use(CustomList), use(Layout, { kind: 'grid', columns: 3, spacingX: 18, spacingY: 20, fit: true })],
      },
      [smallCard],
    ),
  ]);

const board = (...children: readonly NodeSpec[]): NodeSpec =>
  box('board', boxes.window, { size: [200, 330], at: [0, -10] }, children);

const refresh = yellowButton('_btRefresh$', '换一批', {
  size: [168, 60],
  font: textSize.normal,
  icon: 'resComm/textures/symbol/video',
  at: [0, -112],
});
const left = text('_left', '', { font: textSize.small, box: [180, 28], at: [0, -62] });

const keeper = group('_btPlant$', { size: [230, 330], at: [0, -20], extra: [use(Button)] }, [
  group('_plant', { size: [224, 224], at: [0, -146] }),
]);

const strip = scrollArea(
  '_strip',
  {
    size: [1160, STRIP_HEIGHT],
    horizontal: true,
    gap: 44,
    extra: [atEdge({ left: 118, right: 0, top: 160, bottom: SOIL + 50 })],
  },
  [
    withMore(section(MallDiscount, choiceCard, keeper), chapterBoard('_chapterGift', { at: [0, -10] }), bookBoard),
    section(MallDay, dayCard),
    section(
      MallCard,
      goodsCard,
      board(
        text('title', '精灵圣殿', { font: 28, at: [0, 122] }),
        icon('picture', 'resComm/textures/loadSp/optional3', { size: [86, 86], at: [0, 56] }),
        blueButton('_btPreview$', '查看卡池', { size: [150, 46], font: textSize.small, at: [0, -14] }),
        left,
        refresh,
      ),
    ),
    section(MallCustom, choiceCard),
    section(
      MallShop,
      goodsCard,
      board(
        text('title', '随机商店', { font: 28, at: [0, 122] }),
        icon('clock', 'resComm/textures/symbol/clock', { size: [28, 28], at: [-62, 78] }),
        text('_time', '', { at: [14, 78] }),
        text('_floor', '', { font: 18, box: [180, 60], lineHeight: 26, at: [0, 14] }),
        left,
        refresh,
      ),
    ),
    lines(MallPay),
    lines(MallJewel),
    lines(MallSkin),
  ],
);

export default group('root', { size: [1280, 720], extra: [fill, use(Mall)] }, [
  strip,
  group(
    '_busy',
    {
      size: [1160, STRIP_HEIGHT],
      extra: [use(TouchBlocker), atEdge({ left: 118, right: 0, top: 160, bottom: SOIL + 50 })],
    },
    [spinner()],
  ),
  hubTabs({
    size: [1150, 56],
    tab: [152, 56],
    gap: 11,
    across: true,
    extra: [atEdge({ centerX: 20, bottom: 28 })],
  }),
]);
