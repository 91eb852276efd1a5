import { type BoxStyle, Button, ref, Toggle, use } from '#engine';
import { seasonBoxStrip } from '#src/features/collection/season/seasonBoxStrip';
import { awardItem } from '#src/ui/kit/awards';
import { box, group, text } from '#src/ui/kit/basic';
import { plainButton, redPoint, symbolButton, tabs } from '#src/ui/kit/buttons';
import { priceTag } from '#src/ui/kit/cards';
import { list, row } from '#src/ui/kit/lists';
import { boxes, color } from '#src/ui/kit/look';
import { badge } from '#src/ui/kit/meters';
import { priceButton } from '#src/ui/kit/prices';
import { dusk, garden } from '#src/ui/kit/scenery';
import { page } from '#src/ui/kit/windows';
import { arenaCoins } from '../../seasons/arenaCoins';
import { PVPMall } from './PVPMall';

const names = { plant: '精灵购买', talent: '天赋兑换', emoji: '表情兑换', prop: '道具兑换' };

/** So narrow that all goods of a tab stand side by side. */
const CARD = [146, 322] as const;
const goods = row({ size: CARD }, [
  awardItem('_item', { at: [0, 75] }),
  group('_btLook$', { size: CARD, extra: [use(Button, { pressedScale: 1 })] }),
  plainButton('_btChoose$', '更换', { size: [70, 34], font: 18, at: [36, 135] }),
  group('_gift', {}, [
    badge('daily', '每日福利', { at: [-18, 147], color: color.green }),
    plainButton('_btFeature$', '概率提升', { size: [130, 50], font: 20, at: [0, -42] }),
  ]),
  redPoint({ at: [62, -92] }, '_red'),
  text('_limit', '', { font: 18, color: color.softInk, box: [140, 24], at: [0, -40] }),
  priceTag('_price', '', { picture: 'resComm/textures/currency/PVPGold', size: [100, 30], at: [0, -69] }),
  priceButton('_btBuy$', { size: [130, 58], at: [0, -122], font: 24 }),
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
    // The only part that stays when the shop is a page in the entrance of all shops.
    box('_board', board, { size: [1136, 540], at: [52, -78] }, [
      tabs('tabs', names, { size: [154, 50], gap: 8, at: [-222, 232] }),
      text('clock', '赛季刷新倒计时：', { font: 17, color: color.softInk, at: [180, 244] }),
      text('_endTime', '', { font: 21, box: [150, 30], at: [180, 220] }),
      arenaCoins('_labGold', { at: [356, 232] }),
      symbolButton('_btRule$', 'resComm/textures/symbol/question', 'blue', { size: [46, 44], at: [484, 232] }),
      list('_goods', { row: goods, size: [1096, 326], horizontal: true, centred: true, gap: 10, at: [0, 34] }),
      seasonBoxStrip('_season', { hasPreview: true, at: [0, -194] }),
    ]),
  ],
);
