import { group, icon, richText, text } from '#src/ui/kit/basic';
import { color } from '#src/ui/kit/look';
import { previewWindow } from '../../results/previewWindow';
import { passMark } from '../../seasons/pass/passMark';
import { PvpRightPreview } from './PvpRightPreview';

export default previewWindow('玩家信息', PvpRightPreview, [
  icon('_division', '', { size: [40, 40], at: [-172, 110] }),
  text('_score', '', { font: 25, color: color.softInk, align: 'left', at: [-146, 110] }),
  passMark('_pass', { at: [-40, 110] }),
  group('_talent', { at: [100, 130] }, [
    icon('_talentIcon', '', { size: [78, 78] }),
    text('_talentName', '', { font: 23, align: 'left', at: [52, 46] }),
    richText('_talentText', '', { font: 18, width: 284, lineHeight: 24, anchor: [0, 1], at: [52, 28] }),
  ]),
]);
