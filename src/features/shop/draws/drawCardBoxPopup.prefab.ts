import { priceButton } from '#src/ui/kit/prices';
import { choiceWindow } from '#src/ui/popups/CommonChosePlantPopup/choiceWindow';
import { DrawCardBoxPopup } from './DrawCardBoxPopup';

const take = priceButton('_btConfirm$', { size: [240, 72], at: [0, -225] });

export default choiceWindow('自选超稀有精灵', DrawCardBoxPopup, [], take);
