import { use, WayOut } from '#engine';
import { plantTile } from '#src/features/collection/looks/plantTile';
import { text } from '#src/ui/kit/basic';
import { blueButton, checkBox, greenButton } from '#src/ui/kit/buttons';
import { calling } from '#src/ui/kit/clicks';
import { popup } from '#src/ui/kit/windows';
import { GageChoosePlantListing } from './GageChoosePlantListing';

export default popup('上架精灵', { size: [620, 500], panel: use(GageChoosePlantListing), close: false }, [
  plantTile('_listed', { size: [170, 210], at: [0, 86] }),
  text('info', '收益与预约租赁人数及品级星级相关', { font: 23, at: [0, -54] }),
  checkBox('_autoListing', '到期后自动上架', { checked: true, at: [-96, -108] }),
  greenButton('_btListing$', '确定', { size: [200, 68], at: [-120, -186] }),
  calling(
    blueButton('cancel', '取消', { size: [200, 68], at: [120, -186], extra: [use(WayOut)] }),
    GageChoosePlantListing,
    '_onBtClose',
  ),
]);
