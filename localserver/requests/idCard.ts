import { ResCode } from '#src/network/messages/NSErrorCode';
import { birthOf, mayPlay } from '../accounts/playTime';
import { Refusal } from './Refusal';
import type { Requests } from './Requests';

export const idCard: Requests = {
  'idCard/checkUserIdCardV1': (call, { name, idCard }) => {
    const birth = birthOf(idCard);
    if (!name || birth === null) throw new Refusal(ResCode.PARAM_ERROR);
    call.store.births.put([call.player[0], call.player[1]], birth);
    return { canPlayGame: mayPlay(call) };
  },
};
