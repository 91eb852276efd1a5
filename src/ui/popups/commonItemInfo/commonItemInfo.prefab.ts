import { Box, Label, RichText, ref, Sprite, use } from '#engine';
import { atEdge, box, icon, richText, text } from '#src/ui/kit/basic';
import { cardStyle } from '#src/ui/kit/look';
import { popup } from '#src/ui/kit/windows';
import { wayList } from '#src/ui/popups/ways/wayList';
import { CustomList } from '#src/ui/widgets/CustomList';
import { CommonItemInfo } from './CommonItemInfo';

const panel = use(CommonItemInfo, {
  labName: ref('name', Label),
  spBG: ref('frame', Box),
  spIcon: ref('content/frame/icon', Sprite),
  labDetail: ref('detail', RichText),
  layout: ref('content/ways/list/view/content', CustomList),
  ndWay: ref('ways'),
});

export default popup('物品信息', { size: [660, 444], panel }, [
  box('frame', cardStyle(0), { size: [140, 140], at: [-218, 0], extra: [atEdge({ top: 58 })] }, [
    icon('icon', '', { size: [104, 104] }),
  ]),
  text('name', '', { font: 30, align: 'left', box: [390, 40], at: [-124, 0], extra: [atEdge({ top: 58 })] }),
  richText('detail', '', { font: 22, width: 390, anchor: [0, 1], at: [-124, 0], extra: [atEdge({ top: 104 })] }),
  wayList(CommonItemInfo, 576),
]);
