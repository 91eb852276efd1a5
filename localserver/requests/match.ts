import { chanceOf } from '../chance';
import type { PlayerKey } from '../store';
import { type Requests, reads } from './Requests';

/** Of all who have left a row, the player meets one of those nearest to him. */
const NEAREST = 5;

export const match: Requests = {
  'match/getMatchingUserV2': reads(({ account, player, store }, { rounds }) => {
    const rivals = store.lineups.near(rounds, account.userCupNum, player!, NEAREST);
    // The same at each search of a round: nobody leaves a fight to find a weaker one.
    const luckOf = (rival: PlayerKey): number => chanceOf(`${account.secrets.run?.luck}/${rounds}/${rival}`)();
    const [rival] = rivals.toSorted((a, b) => luckOf(b) - luckOf(a));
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
