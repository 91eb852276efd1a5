import { ref, use } from '#engine';
import { StarCom_Style, StarComm } from '#src/ui/badges/StarComm';
import { ShowPlantInfo } from '#src/ui/cards/ShowPlantInfo';
import { starLevel } from '#src/ui/kit/badges';
import { atEdge, text } from '#src/ui/kit/basic';
import { color, textSize } from '#src/ui/kit/look';
import { plantBlock } from '#src/ui/kit/plantBlock';
import { popup } from '#src/ui/kit/windows';
import { wayList } from '#src/ui/popups/ways/wayList';
import { CustomList } from '#src/ui/widgets/CustomList';
import { CommonPlantInfo } from './CommonPlantInfo';

const panel = use(CommonPlantInfo, {
  showPlantInfo: ref('plant', ShowPlantInfo),
  star: ref('star', StarComm),
  layout: ref('content/ways/list/view/content', CustomList),
  ndWay: ref('ways'),
});

export default popup('精灵信息', { size: [720, 590], panel }, [
  plantBlock('plant', { extra: [atEdge({ top: 52 })] }),
  text('_mine', '我的', {
    font: textSize.small,
    color: color.softInk,
    align: 'right',
    at: [162, 0],
    extra: [atEdge({ top: 66 })],
  }),
  starLevel('star', StarCom_Style.style2, { at: [196, 0], extra: [atEdge({ top: 57 })] }),
  wayList(CommonPlantInfo, 640),
]);
