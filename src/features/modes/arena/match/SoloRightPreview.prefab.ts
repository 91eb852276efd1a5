import { icon, text } from '#src/ui/kit/basic';
import { color } from '#src/ui/kit/look';
import { previewWindow } from '../../results/previewWindow';
import { passMark } from '../../seasons/pass/passMark';
import { talentBadge } from '../talents/badgeNodes';
import { SoloRightPreview } from './SoloRightPreview';

export default previewWindow('对手信息', SoloRightPreview, [
  icon('_division', '', { size: [44, 44], at: [70, 132] }),
  text('_score', '', { font: 25, color: color.softInk, align: 'left', at: [98, 132] }),
  passMark('_pass', { at: [216, 132] }),
  talentBadge('_talent', { side: 80, at: [340, 134], tell: [-40, -48] }),
]);
