import { EVideoScene } from '#src/enums/run';
import { ResCode } from '#src/network/messages/NSErrorCode';
import { booked } from '../activities/index';
import { Refusal } from './Refusal';
import type { Requests } from './Requests';

export const video: Requests = {
  'video/addUserVideoNumV1': ({ account }, { id }) => {
    if (id !== EVideoScene.all && id !== EVideoScene.WatchMovie) throw new Refusal(ResCode.PARAM_ERROR);
    account.videoNumMap = { ...account.videoNumMap, [id]: Number(account.videoNumMap[id] ?? 0) + 1 };
    account.userDailyVideoNum++;
    booked(account, 'videoWatched');
    return { videoNumMap: account.videoNumMap };
  },
};
