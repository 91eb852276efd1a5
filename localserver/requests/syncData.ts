import { readLineup } from '#src/battle/units/readLineup';
import { isPossibleRow, possibleBonuses } from '../accounts/lineups';
import { impossible } from './Refusal';
import { type Requests, reads } from './Requests';

/** The most rounds in one report: those of an adventure, and of the endless mode after it. */
const MOST_ROUNDS = 100;

/** Stores the rows of players, so that others can meet them as opponents. */
export const syncData: Requests = {
  'syncData/syncRoundInfoV1': ({ account, store, player }, { roundInfo, otherDataList }) => {
    if (roundInfo.length > MOST_ROUNDS) impossible();
    const { nick, avatar, userCupNum: cupNum } = account;
    for (const [round, given] of roundInfo.entries()) {
      const row = readLineup(given);
      if (!row?.some((unit) => unit) || !isPossibleRow(account, row, round)) continue;
      const bonuses = possibleBonuses(otherDataList[round], round);
      store.lineups.put(round, player, { nick, avatar, cupNum, row, bonuses });
    }
    return {};
  },

  // Results against the rows of other players aren't counted.
  'syncData/syncBattleResultV1': reads(() => ({})),
};
