import { type BoxStyle, ref, Toggle, use } from '#engine';
import { seasonBoxStrip } from '#src/features/collection/season/seasonBoxStrip';
import { awardItem } from '#src/ui/kit/awards';
import { atEdge, box, icon, text } from '#src/ui/kit/basic';
import { plainButton, symbolButton, tabs } from '#src/ui/kit/buttons';
import { list, row } from '#src/ui/kit/lists';
import { boxes, color } from '#src/ui/kit/look';
import { priceButton } from '#src/ui/kit/prices';
import { dusk, garden } from '#src/ui/kit/scenery';
import { page } from '#src/ui/kit/windows';
import { PVPMall } from './PVPMall';

const names = { plant: '精灵购买', talent: '天赋兑换', emoji: '表情兑换', prop: '道具兑换' };

const goods = row({ size: [216, 300] }, [
  awardItem('_item', { at: [0, 62] }),
  plainButton('_btChoose$', '更换', { size: [70, 34], font: 18, at: [66, 122] }),
  text('_limit', '', { font: 19, color: color.softInk, box: [200, 26], at: [0, -50] }),
  priceButton('_btBuy$', { size: [176, 60], at: [0, -104], font: 26 }),
]);

const board: BoxStyle = { ...boxes.window, radius: 28 };

export default page(
  '竞技场商店',
  {
    panel: use(PVPMall, {
      list: Object.keys(names).map((name) => ({ toggle: ref(name, Toggle), node: ref('_goods') })),
    }),
    ground: garden({ light: dusk }),
  },
  [
    // All that stays when the shop is a page of the stall.
    box('_board', board, { size: [1136, 540], at: [52, -78] }, [
      tabs('tabs', names, { size: [168, 50], gap: 10, at: [-188, 232] }),
      box('coins', boxes.pill, { size: [176, 44], at: [354, 232] }, [
        icon('icon', 'resComm/textures/currency/PVPGold', { size: [34, 34], at: [-66, 0] }),
        text('_labGold', '0', { font: 23, color: color.white, box: [110, 32], at: [16, 0] }),
      ]),
      symbolButton('_btRule$', 'resComm/textures/symbol/question', 'blue', { size: [46, 44], at: [484, 232] }),
      list('_goods', { row: goods, size: [1096, 316], columns: 5, gap: [4, 12], at: [0, 38] }),
      seasonBoxStrip('_season', { at: [0, -194] }),
    ]),
    box('clock', boxes.pill, { size: [390, 42], at: [60, 319], extra: [atEdge({ right: 380, top: 20 })] }, [
      icon('icon', 'resComm/textures/symbol/clock', { size: [26, 26], at: [-170, 0] }),
      text('_endTime', '', { font: 20, color: color.white, box: [330, 30], at: [14, 0] }),
    ]),
  ],
);
