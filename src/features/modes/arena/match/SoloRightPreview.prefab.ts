import { group, icon, richText, text } from '#src/ui/kit/basic';
import { plate } from '#src/ui/kit/cards';
import { color } from '#src/ui/kit/look';
import { previewWindow } from '../../results/previewWindow';
import { passMark } from '../../seasons/pass/passMark';
import { talentFrames } from '../talents/badgeNodes';
import { SoloRightPreview } from './SoloRightPreview';

const SIDE = 84;

export default previewWindow('对手信息', SoloRightPreview, [
  icon('_division', '', { size: [40, 40], at: [-170, 110] }),
  text('_score', '', { font: 24, color: color.softInk, align: 'left', at: [-144, 110] }),
  passMark('_pass', { at: [-54, 110] }),
  group('_talent', { at: [44, 132] }, [
    plate('frame', talentFrames, { size: [SIDE, SIDE] }),
    icon('icon', '', { size: [SIDE * 0.72, SIDE * 0.72] }),
    text('name', '', { font: 23, align: 'left', box: [320, 30], at: [56, 38] }),
    richText('text', '', { font: 18, width: 324, lineHeight: 24, at: [56, -16] }),
  ]),
]);
