import { EVideoScene } from '#src/enums/run';
import type { Account } from '../accounts/Account';
import { booked } from '../activities/index';
import { impossible } from './Refusal';
import type { Requests } from './Requests';

/** Counts one more video today, whether the player has watched it or skipped it with a card. */
export function countVideo(account: Account): void {
  account.userDailyVideoNum++;
  booked(account, 'videoWatched');
}

export const video: Requests = {
  'video/addUserVideoNumV1': ({ account }, { id }) => {
    if (id !== EVideoScene.all && id !== EVideoScene.WatchMovie) impossible();
    account.videoNumMap = { ...account.videoNumMap, [id]: Number(account.videoNumMap[id] ?? 0) + 1 };
    countVideo(account);
    return { videoNumMap: account.videoNumMap, userDailyVideoNum: account.userDailyVideoNum };
  },
};
