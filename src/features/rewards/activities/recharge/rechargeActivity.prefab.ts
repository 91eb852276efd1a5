import { Label, ref, use } from '#engine';
import { symbolButton } from '#src/ui/kit/buttons';
import { limitWindow } from '../limitWindow';
import { RechargeActivity } from './RechargeActivity';

export default limitWindow('限定精灵', use(RechargeActivity, { titleName: ref('titlePlate/title', Label) }), [
  symbolButton('_btRule$', 'resComm/textures/symbol/question', 'blue', {
    size: [48, 48],
    at: [-420, 254],
    round: true,
  }),
]);
