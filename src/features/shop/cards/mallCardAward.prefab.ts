import { Button, Layout, type NodeSpec, use } from '#engine';
import { box, fill, group, icon, text } from '#src/ui/kit/basic';
import { cardStyle, color } from '#src/ui/kit/look';
import { turningRays } from '#src/ui/kit/scenery';
import { popup } from '#src/ui/kit/windows';
import { GoodsCard } from '../mall/GoodsCard';
import { cells } from '../mall/goodsCards';
import { MallCardAward, WINDOW } from './MallCardAward';

const card = (name: string, title: string, picture: string, rarity: number, perks: readonly string[]): NodeSpec =>
  box(name, cardStyle(rarity), { size: [380, 360], active: false, extra: [use(GoodsCard)] }, [
    icon('picture', `resComm/textures/pack/${picture}`, { size: [104, 104], at: [0, 96] }),
    text('title', title, { font: 30, at: [0, 22] }),
    cells(-36),
    ...perks.map((perk, i) => text(`perk${i}`, `◇ ${perk}`, { font: 18, color: color.softInk, at: [0, -96 - i * 26] })),
    text('_days', '', { font: 20, color: color.red, at: [0, -154] }),
  ]);

/** A tap claims, wherever it falls. */
const touch = (where: string): NodeSpec =>
  group(`_btTouch#${where}$`, { extra: [fill, use(Button, { pressedScale: 1 })] });

export default popup(
  '月卡奖励',
  { size: WINDOW, panel: use(MallCardAward), behind: [turningRays(900, { opacity: 90 }), touch('screen')] },
  [
    group('cards', { size: [800, 360], at: [0, 12], extra: [use(Layout, { spacingX: 20, align: 'center' })] }, [
      card('_normal', '月卡', 'normalCard', 1, ['每日领取']),
      card('_golden', '黄金月卡', 'goldCard', 3, ['每日领取', '每次战斗自动获得完美开局']),
    ]),
    text('_hint', '点击屏幕领取', { font: 28, at: [0, -210] }),
    box(
      '_taken',
      { fill: color.cream, fillAlpha: 0.94, radius: 14, edge: { color: color.red, width: 5 } },
      { size: [150, 52], at: [0, -208], angle: 6, active: false },
      [text('label', '已领取', { font: 28, color: color.red })],
    ),
    touch('window'),
  ],
);
