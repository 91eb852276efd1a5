import { randomInt } from 'node:crypto';
import { type Requests, reads } from './Requests';

/** Of all who have left a row, the player meets one of those nearest to him. */
const NEAREST = 5;

export const match: Requests = {
  'match/getMatchingUserV2': reads(({ account, player, store }, { rounds }) => {
    const rivals = store.lineups.near(rounds, account.userCupNum, player!, NEAREST);
    const rival = rivals[randomInt(Math.max(1, rivals.length))];
    const found = rival && store.lineups.get(rounds, rival);
    if (!found) return { userSectionData: [] };
    const { nick, avatar, cupNum, row, bonuses } = found;
    return {
      userId: `${rival[0].padStart(5, '0')}${store.userIdOf(rival)}`,
      nick,
      avatar,
      cupNum,
      roundsIndex: rounds,
      userSectionData: row,
      otherData: bonuses,
    };
  }),
};
