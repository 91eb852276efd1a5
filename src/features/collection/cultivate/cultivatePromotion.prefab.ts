import { Layout, use } from '#engine';
import { atEdge, group, text } from '#src/ui/kit/basic';
import { blueButton } from '#src/ui/kit/buttons';
import { color } from '#src/ui/kit/look';
import { popup } from '#src/ui/kit/windows';
import { CultivatePromotion } from './CultivatePromotion';

const way = (name: string, caption: string, picture: string) =>
  blueButton(name, caption, { size: [340, 72], font: 26, icon: `resMainUI/textures/button/${picture}` });

export default popup('精灵数量不足', { size: [520, 430], panel: use(CultivatePromotion) }, [
  text('caption', '获取途径', { color: color.softInk, extra: [atEdge({ top: 56 })] }),
  group(
    'ways',
    { size: [360, 360], at: [0, -30], extra: [use(Layout, { kind: 'column', spacingY: 20, align: 'center' })] },
    [
      way('_btAdventure$', '乱斗模式', 'btnMaoXian'),
      way('_btDrawCard$', '神树召唤', 'zhaomu'),
      way('_btShopClick$', '自选精灵', 'btnMall'),
      way('_btSanctuary$', '精灵圣殿', 'btnMall'),
      way('_btTrophyClick$', '奖杯指南', 'btnTrophy'),
    ],
  ),
]);
