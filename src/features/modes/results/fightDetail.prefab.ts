import { type BoxStyle, type NodeSpec, use } from '#engine';
import { headIcon } from '#src/ui/kit/badges';
import { icon, text } from '#src/ui/kit/basic';
import { plate } from '#src/ui/kit/cards';
import { list, row } from '#src/ui/kit/lists';
import { color, rarityColor } from '#src/ui/kit/look';
import { badge } from '#src/ui/kit/meters';
import { popup } from '#src/ui/kit/windows';
import { FightDetail } from './FightDetail';

/** An empty place, then by rarity. */
const places = [0, 1, 2, 3].map(
  (rarity): BoxStyle => ({
    fill: rarity ? color.cream : color.trough,
    radius: 14,
    edge: { color: rarity ? rarityColor(rarity) : color.faintInk, width: 3 },
  }),
);
const outcomes = [color.red, color.faintInk, color.green].map((fill): BoxStyle => ({ fill, radius: 14 }));

const unit = (_: unknown, i: number): NodeSpec =>
  plate(`_unit${i}`, places, { size: [68, 68], at: [52 + i * 76, 0] }, [
    icon('icon', '', { size: [56, 56] }),
    badge('star', '', { at: [20, -24], color: color.gold, size: [26, 22], font: 14 }),
  ]);

const round = row({ size: [860, 96] }, [
  text('_round', '', { font: 22, at: [-374, 20] }),
  plate('_result', outcomes, { size: [52, 32], at: [-374, -18] }, [
    text('label', '', { font: 20, color: color.white }),
  ]),
  headIcon('_head', { side: 68, at: [-284, 0] }),
  text('_name', '', { font: 21, align: 'left', box: [210, 30], at: [-236, 18] }),
  icon('cup', 'resComm/textures/currency/cup', { size: [26, 26], at: [-222, -18] }),
  text('_cups', '', { font: 20, color: color.softInk, align: 'left', at: [-202, -18] }),
  ...Array.from({ length: 5 }, unit),
]);

export default popup('战斗详情', { size: [930, 580], panel: use(FightDetail) }, [
  list('_list', { row: round, size: [870, 490], at: [0, -18] }),
]);
