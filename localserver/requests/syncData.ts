import { isPossibleRow, possibleBonuses } from '../accounts/lineups';
import type { Requests } from './Requests';

/** The rows that players leave behind for others to meet. */
export const syncData: Requests = {
  'syncData/syncRoundInfoV1': ({ account, store, player }, { roundInfo, otherDataList }) => {
    const { nick, avatar, userCupNum: cupNum } = account;
    for (const [round, row] of roundInfo.entries()) {
      if (!row?.length || !isPossibleRow(account, row)) continue;
      const bonuses = possibleBonuses(otherDataList[round]);
      store.lineups.put([round, ...player!], { nick, avatar, cupNum, row, bonuses });
    }
    return {};
  },

  // Nobody counts yet how the rows of others did.
  'syncData/syncBattleResultV1': () => ({}),
};
