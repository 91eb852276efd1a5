import { Button, Layout, type NodeSpec, use } from '#engine';
import { box, fill, group, icon, text } from '#src/ui/kit/basic';
import { closeButton } from '#src/ui/kit/buttons';
import { cardStyle, color } from '#src/ui/kit/look';
import { turningRays } from '#src/ui/kit/scenery';
import { dim, titlePlate } from '#src/ui/kit/windows';
import { GoodsCard } from '../mall/GoodsCard';
import { cells } from '../mall/goodsCards';
import { MallCardAward } from './MallCardAward';

const card = (name: string, title: string, picture: string, rarity: number, perks: readonly string[]): NodeSpec =>
  box(name, cardStyle(rarity), { size: [380, 360], active: false, extra: [use(GoodsCard)] }, [
    icon('picture', `resComm/textures/pack/${picture}`, { size: [104, 104], at: [0, 96] }),
    text('title', title, { font: 30, at: [0, 22] }),
    cells(-36),
    ...perks.map((perk, i) => text(`perk${i}`, `◇ ${perk}`, { font: 18, color: color.softInk, at: [0, -96 - i * 26] })),
    text('_days', '', { font: 20, color: color.red, at: [0, -154] }),
  ]);

export default group('root', { size: [1280, 720], extra: [fill, use(MallCardAward)] }, [
  dim(),
  group('content', { size: [1280, 720] }, [
    turningRays(720, { opacity: 90 }),
    titlePlate('月卡奖励', { at: [0, 238] }),
    group('cards', { size: [1000, 360], extra: [use(Layout, { spacingX: 40, align: 'center' })] }, [
      card('_normal', '月卡', 'normalCard', 1, ['每日领取']),
      card('_golden', '黄金月卡', 'goldCard', 3, ['每日领取', '每次战斗自动获得完美开局']),
    ]),
    text('_hint', '点击屏幕领取', { font: 30, outlined: true, at: [0, -240] }),
    box(
      '_taken',
      { fill: color.cream, fillAlpha: 0.94, radius: 14, edge: { color: color.red, width: 5 } },
      { size: [180, 62], at: [0, -240], angle: 6, active: false },
      [text('label', '已领取', { font: 34, color: color.red })],
    ),
  ]),
  group('_btTouch$', { size: [1280, 720], extra: [fill, use(Button, { pressedScale: 1 })] }),
  closeButton({ at: [470, 238] }),
]);
