import { read } from '../ladders/index';
import { recordsOf } from '../ladders/records';
import { type Requests, reads } from './Requests';

export const soloArena: Requests = {
  'soloArena/getRankV1': reads((call) => {
    const { own, rows } = recordsOf(read(call, 'arena'));
    return { rankList: rows, userRankInfo: own };
  }),
};
