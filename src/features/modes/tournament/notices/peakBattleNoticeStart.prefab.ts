import { tipWindow } from '#src/ui/popups/nomalTipWIndow/tipWindow';
import { PeakBattleNoticeStart } from './PeakBattleNoticeStart';

export default tipWindow(PeakBattleNoticeStart);
