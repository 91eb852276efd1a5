import { ResCode } from '#src/network/messages/NSErrorCode';
import { isInReach } from './endlessFloors';
import { Refusal } from './Refusal';
import type { Requests } from './Requests';

export const endlessMode: Requests = {
  /** Notes the most floors that the player has won. The next login sends the number to the client. */
  'endlessMode/updateWinNumV1': (call, { winNum }) => {
    if (!isInReach(call, winNum)) throw new Refusal(ResCode.PARAM_ERROR);
    const { account } = call;
    account.endlessModeWinNum = Math.max(account.endlessModeWinNum, winNum);
    return {};
  },
};
