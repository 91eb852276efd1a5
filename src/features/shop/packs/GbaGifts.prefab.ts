import { Layout, type NodeSpec, use } from '#engine';
import { atEdge, fill, group } from '#src/ui/kit/basic';
import { symbolButton } from '#src/ui/kit/buttons';
import { hubTabs } from '#src/ui/kit/hubs';
import { scrollArea } from '#src/ui/kit/lists';
import { CustomList } from '#src/ui/widgets/CustomList';
import { packCard } from '../mall/goodsCards';
import { SOIL } from '../mall/stall';
import { GbaGifts } from './GbaGifts';

const small = { size: [46, 46], round: true } as const;

const card: NodeSpec = {
  ...packCard,
  children: [
    ...(packCard.children ?? []),
    symbolButton('_btRecommend$', 'resComm/textures/symbol/question', 'blue', { ...small, at: [98, 108] }),
    symbolButton('_btVideo$', 'resComm/textures/symbol/play', 'yellow', { ...small, at: [98, 54] }),
  ],
};

export default group('root', { size: [1280, 720], extra: [fill, use(GbaGifts)] }, [
  scrollArea(
    '_packs',
    { size: [1160, 400], horizontal: true, extra: [atEdge({ left: 118, right: 0, top: 160, bottom: SOIL + 50 })] },
    [
      group(
        '_goods',
        {
          size: [100, 400],
          at: [0, -10],
          extra: [use(CustomList), use(Layout, { spacingX: 27, padding: { right: 20 }, fit: true })],
        },
        [card],
      ),
    ],
  ),
  hubTabs({
    size: [1000, 56],
    tab: [152, 56],
    gap: 14,
    across: true,
    extra: [atEdge({ centerX: 20, bottom: 28 })],
  }),
]);
