import { choiceWindow } from '#src/ui/popups/CommonChosePlantPopup/choiceWindow';
import { DiscountPopup } from './DiscountPopup';

export default choiceWindow('自选奖励', DiscountPopup);
