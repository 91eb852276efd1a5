import { choiceWindow } from '../CommonChosePlantPopup/choiceWindow';
import { ChooseRunePopup } from './ChooseRunePopup';

export default choiceWindow('自选符文', ChooseRunePopup);
