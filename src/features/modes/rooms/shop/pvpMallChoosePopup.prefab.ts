import { priceButton } from '#src/ui/kit/prices';
import { choiceWindow } from '#src/ui/popups/CommonChosePlantPopup/choiceWindow';
import { PVPMallChoosePopup } from './PVPMallChoosePopup';

const take = priceButton('_btConfirm$', { size: [226, 72], at: [0, -225] });

export default choiceWindow('赛季精灵', PVPMallChoosePopup, [], take);
