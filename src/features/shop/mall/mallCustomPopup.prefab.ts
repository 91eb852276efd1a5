import { choiceWindow } from '#src/ui/popups/CommonChosePlantPopup/choiceWindow';
import { MallCustomPopup } from './MallCustomPopup';

export default choiceWindow('自选礼包', MallCustomPopup);
