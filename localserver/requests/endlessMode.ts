import { ResCode } from '#src/network/messages/NSErrorCode';
import { isInReach } from './endlessFloors';
import { Refusal } from './Refusal';
import type { Requests } from './Requests';

export const endlessMode: Requests = {
  /** The player's best, which his next login tells him. */
  'endlessMode/updateWinNumV1': (call, { winNum }) => {
    if (!isInReach(call, winNum)) throw new Refusal(ResCode.PARAM_ERROR);
    const { account } = call;
    account.endlessModeWinNum = Math.max(account.endlessModeWinNum, winNum);
    return {};
  },
};
