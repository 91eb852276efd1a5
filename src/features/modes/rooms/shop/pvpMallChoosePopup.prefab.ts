import { choiceWindow } from '#src/ui/popups/CommonChosePlantPopup/choiceWindow';
import { PVPMallChoosePopup } from './PVPMallChoosePopup';

export default choiceWindow('赛季精灵', PVPMallChoosePopup);
