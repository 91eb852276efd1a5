import { atEdge } from '#src/ui/kit/basic';
import { greenButton } from '#src/ui/kit/buttons';
import { rulesWindow } from '#src/ui/popups/commonRuleTips/rulesWindow';
import { PeakBattleNoticeTip } from './PeakBattleNoticeTip';

const read = greenButton('_btClose$', '确 定', { size: [200, 62], extra: [atEdge({ bottom: 28 })] });

export default rulesWindow(PeakBattleNoticeTip, [read], 80);
