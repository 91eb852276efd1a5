import { EVideoScene } from '#src/enums/run';
import { ResCode } from '#src/network/messages/NSErrorCode';
import type { Account } from '../accounts/Account';
import { booked } from '../activities/index';
import { Refusal } from './Refusal';
import type { Requests } from './Requests';

/** Counts one more video today, whether the player has watched it or skipped it with a card. */
export function countVideo(account: Account): void {
  account.userDailyVideoNum++;
  booked(account, 'videoWatched');
}

export const video: Requests = {
  'video/addUserVideoNumV1': ({ account }, { id }) => {
    if (id !== EVideoScene.all && id !== EVideoScene.WatchMovie) throw new Refusal(ResCode.PARAM_ERROR);
    account.videoNumMap = { ...account.videoNumMap, [id]: Number(account.videoNumMap[id] ?? 0) + 1 };
    countVideo(account);
    return { videoNumMap: account.videoNumMap };
  },
};
