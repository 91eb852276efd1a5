import { CommonChosePlantPopup } from './CommonChosePlantPopup';
import { choiceWindow } from './choiceWindow';

export default choiceWindow('自选已有超稀有精灵', CommonChosePlantPopup);
