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

const day = box('day', boxes.row, { size: [400, 96], extra: [use(GoodsCard)] }, [
  text('_title', '', { font: 24, at: [-146, 0] }),
  group('rewards', { at: [52, 0] }, [cells(0, true)]),
  group('_done', { at: [184, 34], active: false }, [icon('mark', 'resComm/textures/symbol/check', { size: [42, 42] })]),
]);

export default popup('首充礼包', { size: [860, 560], panel: use(FirstCharge) }, [
  hubTabs({ size: [164, 400], tab: [164, 64], at: [-512, 10] }),
  group('light', { at: [-230, 26] }, [turningRays(380, { opacity: 170 })]),
  group('_plant', { size: [224, 224], at: [-230, -104] }),
  badge('_worth', '99倍超值', { size: [136, 40], font: 24, at: [-316, 176] }),
  text('_note', '', { font: 20, color: color.softInk, box: [420, 30], at: [186, 186] }),
  group(
    '_rows',
    {
      size: [400, 320],
      at: [186, 6],
      extra: [use(CustomList), use(Layout, { kind: 'column', spacingY: 12, align: 'center' })],
    },
    [day],
  ),
  box('_about', boxes.field, { size: [400, 170], at: [186, -44] }, [
    text('_name', '', { font: 24, at: [0, 58] }),
    richText('_skill', '', { font: 20, width: 364, anchor: [0, 1], at: [-182, 32] }),
  ]),
  priceButton('_btBuy$', { size: [240, 72], at: [0, -222] }),
]);
