import { read } from '../ladders/index';
import { recordsOf } from '../ladders/records';
import { type Requests, reads } from './Requests';

export const pvp: Requests = {
  'pvp/getPvpRankV1': reads((call) => {
    const { own, rows } = recordsOf(read(call, 'rooms'));
    return { seasonData: { pvpSeasonRank: rows, userRankInfo: own } };
  }),
};
