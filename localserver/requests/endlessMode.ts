import { isInReach } from './endlessFloors';
import { impossible } from './Refusal';
import type { Requests } from './Requests';

export const endlessMode: Requests = {
  /** Notes the most floors that the player has won. The next login sends the number to the client. */
  'endlessMode/updateWinNumV1': (call, { winNum }) => {
    if (!isInReach(call, winNum)) impossible();
    const { account } = call;
    account.endlessModeWinNum = Math.max(account.endlessModeWinNum, winNum);
    return {};
  },
};
