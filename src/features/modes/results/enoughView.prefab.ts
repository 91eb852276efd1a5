import { use } from '#engine';
import { ECustomSceneId } from '#src/platform/promotions/ExportData';
import { group, icon } from '#src/ui/kit/basic';
import { blueButton } from '#src/ui/kit/buttons';
import { popup } from '#src/ui/kit/windows';
import { exportIcon_com } from '#src/ui/overlay/exportIcon_com';
import { EnoughView } from './EnoughView';
import { offerText, payButtons } from './offerParts';

export default popup('阳光不足', { size: [620, 490], panel: use(EnoughView) }, [
  group('_buyIcom', { at: [0, 112], scale: 0.9 }),
  icon('_refreshQ', 'resComm/textures/symbol/refresh', { size: [120, 120], at: [0, 112] }),
  icon('_ygg', 'resIconPic/award_item/itemaward11', { size: [130, 130], at: [0, 112] }),
  offerText(-8),
  ...payButtons(-92, undefined, '使用阳光储存罐'),
  ...[ECustomSceneId.Nomal_Main_L, ECustomSceneId.Nomal_Main_R].map((flag) =>
    group('ad', { extra: [use(exportIcon_com, { flag })] }),
  ),
  blueButton('_btNo$', '直接开战', { size: [170, 54], at: [0, -184], font: 22 }),
]);
