import type { BoxStyle, ComponentSpec, NodeSpec } from '#engine';
import { awardItem } from '#src/ui/kit/awards';
import { box, icon, text } from '#src/ui/kit/basic';
import { plate } from '#src/ui/kit/cards';
import { list, row, rows } from '#src/ui/kit/lists';
import { boxes, color } from '#src/ui/kit/look';
import { popup } from '#src/ui/kit/windows';

const ribbon = (fill: readonly [number, number]): BoxStyle => ({
  fill: [...fill],
  radius: 20,
  edge: { color: color.white, width: 3 },
});
/** Ribbons for the places: gold, silver, bronze, and one for all others. */
const ribbons = [
  ribbon([0xffdf7a, 0xf09a1a]),
  ribbon([0xdfe6ee, 0x8d99aa]),
  ribbon([0xf3bd97, 0xb9683a]),
  ribbon([0xb9a2dc, 0x7f63b0]),
];

const place = row({ size: [560, 118] }, [
  plate('_place', ribbons, { size: [156, 50], at: [-180, 0] }, [
    icon('medal', '', { size: [58, 58], at: [-58, 2] }),
    text('label', '', { font: 23, outlined: true, box: [146, 36] }),
  ]),
  rows('_rewards', { row: awardItem('row'), gap: 4, at: [96, -2], scale: 0.66 }),
]);

const rules = `领取规则：排行榜前200玩家，本赛季参过赛且达到黄金段位，赛季结束时即可获得该奖励。

段位奖励领取条件为达到该段位。

结算时间：赛季结束当天

领取方式：邮件发送`;

/** What the places of a ladder bring: `panel` is a `SeasonAward`. */
export const awardWindow = (panel: ComponentSpec): NodeSpec =>
  popup('赛季奖励', { size: [960, 570], panel }, [
    list('_list', { row: place, size: [570, 476], gap: 8, at: [-172, -18] }),
    box('rules', boxes.row, { size: [318, 476], at: [292, -18] }, [
      text('title', '奖励说明', { font: 26, at: [0, 200] }),
      text('text', rules, { font: 20, color: color.softInk, align: 'left', box: 276, lineHeight: 30, at: [-138, -10] }),
    ]),
  ]);
