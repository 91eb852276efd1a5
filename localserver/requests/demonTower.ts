import { read } from '../ladders/index';
import { recordsOf } from '../ladders/records';
import { type Requests, reads } from './Requests';

export const demonTower: Requests = {
  'demonTower/getRankingV1': reads((call) => {
    const { own, rows } = recordsOf(read(call, 'tower'));
    return { layersRankList: rows, userRankInfo: own };
  }),
};
