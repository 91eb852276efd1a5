import { choiceWindow } from '#src/ui/popups/CommonChosePlantPopup/choiceWindow';
import { PVPGatePassChoosePopup } from './PVPGatePassChoosePopup';

export default choiceWindow('自选稀有精灵', PVPGatePassChoosePopup);
