import { type NodeSpec, TouchBlocker, use } from '#engine';
import { CurrencyBadge } from '#src/enums/Ecurrency';
import { currencyBadge } from '#src/ui/kit/badges';
import { atEdge, box, group, richText, text } from '#src/ui/kit/basic';
import { tabs } from '#src/ui/kit/buttons';
import { list } from '#src/ui/kit/lists';
import { boxes, color, textSize } from '#src/ui/kit/look';
import { emptyNote } from '#src/ui/kit/spirits';
import { page } from '#src/ui/kit/windows';
import { CardGrid } from './CardGrid';
import { CultivateNew } from './CultivateNew';
import { CARD, plantCard, propCard } from './collectionCards';

const ranks = { all: '全部', t1: '1 阶', t2: '2 阶', t3: '3 阶', t4: '4 阶', t5: '5 阶', t6: '6 阶' };
const schools = {
  all: '全部',
  guo: '果系',
  ke: '壳系',
  cai: '菜系',
  flower: '花系',
  ghost: '亡灵系',
  almighty: '全能系',
  other: '中立',
};

const rule = (x: number): NodeSpec => box('rule', { fill: 0xd9c08a }, { size: [360, 3], at: [x, 0] });

const line = (card: NodeSpec): NodeSpec =>
  group('row', { size: [1040, CARD[1]] }, [
    group('separator', {}, [rule(-250), text('label', '未获得', { color: color.softInk }), rule(250)]),
    group('cards', {}, [card]),
  ]);

const collection = (name: string, card: NodeSpec): NodeSpec =>
  list(name, {
    row: line(card),
    size: [1040, 510],
    gap: 14,
    at: [60, -74],
    extra: [use(CardGrid), atEdge({ left: 180, right: 60, top: 166, bottom: 44 })],
  });

const BUBBLE = 300;
/** The tip of the bubble that points at the item: the outer half of a square that stands on its corner. */
const tip = (name: string, side: -1 | 1): NodeSpec =>
  group(name, { at: [(side * BUBBLE) / 2, 0] }, [
    box('corner', { ...boxes.field, radius: 4 }, { size: [26, 26], angle: 45 }),
    box('inside', { fill: boxes.field.fill }, { size: [20, 44], at: [-13 * side, 0] }),
  ]);

export default page('精灵养成', { panel: use(CultivateNew) }, [
  plantCard('_ahead', { at: [60, -70] }),
  box(
    'board',
    boxes.window,
    {
      size: [1120, 560],
      at: [60, -70],
      extra: [atEdge({ left: 140, right: 20, top: 150, bottom: 28 }), use(TouchBlocker)],
    },
    [emptyNote('_note', 'sunFlower')],
  ),
  group('left', { size: [104, 510], at: [-574, -70], extra: [atEdge({ left: 18, centerY: -70 })] }, [
    tabs('_ranks', ranks, { vertical: true, size: [104, 62], gap: 12, red: true }),
  ]),
  collection('_plants', plantCard('_btCard$')),
  collection('_props', propCard('_btProp$')),
  tabs('_schools', schools, {
    size: [112, 46],
    gap: 8,
    font: textSize.small,
    at: [60, 226],
    extra: [atEdge({ top: 100 })],
  }),
  group('header', { size: [840, 60], at: [220, 320], extra: [atEdge({ right: 0, top: 10 })] }, [
    tabs('_tabs', { plants: '精灵', props: '道具', runes: '符文' }, { size: [130, 54], red: true, at: [-190, 0] }),
    currencyBadge('gold', CurrencyBadge.Gold, { at: [110, 0] }),
    currencyBadge('diamonds', CurrencyBadge.Diamond, { at: [290, 0] }),
  ]),
  box('_bubble', boxes.field, { size: [BUBBLE, 160], active: false }, [
    tip('left', -1),
    tip('right', 1),
    text('title', '', { at: [0, 52] }),
    richText('info', '', { font: textSize.small, width: 264, anchor: [0.5, 1], at: [0, 30] }),
  ]),
]);
