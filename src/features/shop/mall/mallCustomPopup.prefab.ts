import { greenButton } from '#src/ui/kit/buttons';
import { choiceWindow } from '#src/ui/popups/CommonChosePlantPopup/choiceWindow';
import { MallCustomPopup } from './MallCustomPopup';

const take = greenButton('_btConfirm$', '确 定', { size: [226, 72], at: [0, -225] });

export default choiceWindow('自选礼包', MallCustomPopup, [], take);
