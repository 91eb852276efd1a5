import { ref, Toggle, use } from '#engine';
import { awardItem } from '#src/ui/kit/awards';
import { box } from '#src/ui/kit/basic';
import { symbolButton, tabs } from '#src/ui/kit/buttons';
import { list, row } from '#src/ui/kit/lists';
import { boxes } from '#src/ui/kit/look';
import { counter } from '#src/ui/kit/meters';
import { priceButton } from '#src/ui/kit/prices';
import { garden, moonlight } from '#src/ui/kit/scenery';
import { page } from '#src/ui/kit/windows';
import { shards } from './shards';
import { TowerShop } from './TowerShop';

const names = { blue: '蓝色符文', purple: '紫色符文', orange: '橙色符文' };

const goods = row({ size: [206, 250] }, [
  awardItem('_item', { at: [0, 42] }),
  priceButton('_btBuy$', { size: [170, 58], at: [0, -84], font: 26 }),
]);

const pages = Object.keys(names).map((name) => ({ toggle: ref(name, Toggle), node: ref('_goods') }));

export default page('符文商店', { panel: use(TowerShop, { list: pages }), ground: garden({ light: moonlight }) }, [
  box('_board', { ...boxes.window, radius: 28 }, { size: [1136, 540], at: [52, -78] }, [
    tabs('tabs', names, { size: [168, 50], gap: 10, red: true, at: [-260, 232] }),
    ...shards.map((kind, i) =>
      counter(`_shards#${i}`, `resIconPic/award_item/itemaward${kind}`, { size: [120, 40], at: [146 + 134 * i, 232] }),
    ),
    symbolButton('_btRule$', 'resComm/textures/symbol/question', 'blue', { size: [46, 44], at: [514, 232] }),
    list('_goods', { row: goods, size: [1096, 450], columns: 5, gap: [12, 12], at: [0, -32] }),
  ]),
]);
