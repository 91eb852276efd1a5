import { randomInt } from 'node:crypto';
import type { Call } from './Call';
import type { Requests } from './Requests';

/** Of all who have left a row, the player meets one of those nearest to him. */
const NEAREST = 5;

function* others({ store, player }: Call, round: number) {
  for (const { key, value } of store.lineups.getRange({ start: [round], end: [round + 1] } as object))
    if (!player?.every((part, i) => part === key[i + 1])) yield { key, value };
}

export const match: Requests = {
  'match/getMatchingUserV2': (call, { rounds }) => {
    const cups = call.account.userCupNum;
    const found = [...others(call, rounds)]
      .sort((a, b) => Math.abs(a.value.cupNum - cups) - Math.abs(b.value.cupNum - cups))
      .slice(0, NEAREST);
    const opponent = found[randomInt(Math.max(1, found.length))];
    if (!opponent) return { userSectionData: [] };
    const { nick, avatar, cupNum, row, bonuses } = opponent.value;
    const [, gameId, openId] = opponent.key;
    return {
      userId: `${gameId.padStart(5, '0')}${openId}`,
      nick,
      avatar,
      cupNum,
      roundsIndex: rounds,
      userSectionData: row,
      otherData: bonuses,
    };
  },
};
