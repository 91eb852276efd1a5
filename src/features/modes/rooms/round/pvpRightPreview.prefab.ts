import { Button, use } from '#engine';
import { group, icon, text } from '#src/ui/kit/basic';
import { color } from '#src/ui/kit/look';
import { previewWindow } from '../../results/previewWindow';
import { passMark } from '../../seasons/pass/passMark';
import { talentInfo } from '../talentInfo';
import { PvpRightPreview } from './PvpRightPreview';

export default previewWindow('玩家信息', PvpRightPreview, [
  icon('_division', '', { size: [44, 44], at: [70, 132] }),
  text('_score', '', { font: 25, color: color.softInk, align: 'left', at: [98, 132] }),
  passMark('_pass', { at: [216, 132] }),
  group('_talent', { at: [340, 134] }, [
    group('_btTalent$', { size: [84, 84], extra: [use(Button)] }, [icon('_talentIcon', '', { size: [78, 78] })]),
    talentInfo('_talentInfo', { at: [-40, -48] }),
  ]),
]);
