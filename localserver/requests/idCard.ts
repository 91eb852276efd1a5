import { birthOf, mayPlay } from '../accounts/playTime';
import { impossible } from './Refusal';
import type { Requests } from './Requests';

export const idCard: Requests = {
  'idCard/checkUserIdCardV1': (call, { name, idCard }) => {
    const birth = birthOf(idCard);
    if (!name || birth === null) impossible();
    call.store.births.put([call.player[0], call.player[1]], birth);
    return { canPlayGame: mayPlay(call) };
  },
};
