import { Layout, use } from '#engine';
import { box, group, icon, richText, text } from '#src/ui/kit/basic';
import { hubTabs } from '#src/ui/kit/hubs';
import { boxes, color } from '#src/ui/kit/look';
import { badge } from '#src/ui/kit/meters';
import { priceButton } from '#src/ui/kit/prices';
import { turningRays } from '#src/ui/kit/scenery';
import { popup } from '#src/ui/kit/windows';
import { CustomList } from '#src/ui/widgets/CustomList';
import { GoodsCard } from '../mall/GoodsCard';
import { cells } from '../mall/goodsCards';
import { FirstCharge } from './FirstCharge';

/** The plant to the left, what is bought to the right. */
const COLUMN = 200;
const WIDTH = 372;

const day = box('day', boxes.row, { size: [WIDTH, 96], extra: [use(GoodsCard)] }, [
  text('_title', '', { font: 24, at: [-136, 0] }),
  group('rewards', { at: [48, 0] }, [cells(0, true)]),
  box('_done', { fill: color.dim, fillAlpha: 0.45, radius: 16 }, { size: [WIDTH, 96], active: false }, [
    icon('mark', 'resComm/textures/symbol/check', { size: [42, 42], at: [158, 26] }),
  ]),
]);

export default popup('首充礼包', { size: [860, 560], panel: use(FirstCharge) }, [
  hubTabs({ size: [164, 400], tab: [164, 64], at: [-512, 10] }),
  group('_hero', { at: [-COLUMN, 26] }, [
    group('light', {}, [turningRays(380, { opacity: 170 })]),
    group('_plant', { size: [224, 224], at: [0, -130] }),
  ]),
  badge('_worth', '99倍超值', { size: [136, 40], font: 24, at: [-334, 176] }),
  badge('_levelUp', '升至1星', { size: [112, 36], font: 20, color: color.green, at: [-70, 176] }),
  text('_note', '', { font: 20, color: color.softInk, box: [WIDTH, 30], at: [COLUMN, 186] }),
  group(
    '_rows',
    {
      size: [WIDTH, 320],
      at: [COLUMN, 6],
      extra: [use(CustomList), use(Layout, { kind: 'column', spacingY: 12, align: 'center' })],
    },
    [day],
  ),
  box('_about', boxes.field, { size: [WIDTH, 132] }, [
    text('_name', '', { font: 24, at: [0, 42] }),
    richText('_skill', '', { font: 20, width: WIDTH - 36, anchor: [0, 1], at: [18 - WIDTH / 2, 20] }),
  ]),
  priceButton('_btBuy$', { size: [240, 72], at: [0, -222] }),
]);
