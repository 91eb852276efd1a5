import { headSheet } from '#content/collection/heads';
import { names } from '#content/modes/names';
import { OWN_ROBOTS } from '#src/battle/run/opponents/fitting';
import type { Told } from '#src/network/messages/requests/index';
import { deployment } from '#src/platform/records/deployment';
import type { Account } from '../accounts/Account';
import { MOST_ROUNDS } from '../accounts/AdventureRun';
import { contenderOf } from '../accounts/contender';
import { chanceOf } from '../chance';
import type { PlayerKey } from '../store';
import type { Call } from './Call';
import { type Requests, reads } from './Requests';

type Found = Told<'match/getMatchingUserV2'>;

/** Of all who have left a row, the player meets one of those nearest to him. */
const NEAREST = 20;
/** Where rivals can be met, too: the share of fights against players, if there are any. */
const PLAYERS = 0.25;

const nobody: Found = { userSectionData: [] };

/** Chance of this round of the run: nobody leaves a fight to find a weaker opponent. */
const luckOf = ({ secrets }: Account, round: number, what: string): number =>
  chanceOf(`${secrets.run?.luck}/${round}/${what}`)();

function findPlayer({ account, player, store }: Call, round: number): Found | null {
  const near = store.lineups.near(round, account.userCupNum, player, NEAREST);
  const luckFor = (other: PlayerKey): number => luckOf(account, round, String(other));
  const [other] = near.toSorted((a, b) => luckFor(b) - luckFor(a));
  const found = other && store.lineups.get(round, other);
  if (!found) return null;
  const { avatar, bonuses, cupNum, nick, row } = found;
  return {
    userId: `${other[0].padStart(5, '0')}${store.userIdOf(other)}`,
    nick,
    avatar,
    cupNum,
    roundsIndex: round,
    userSectionData: row,
    otherData: bonuses,
  };
}

/** Null as long as his adventure hasn't been played. */
function findRival({ account, store }: Call, round: number): Found | null {
  const contender = contenderOf(account);
  const stand = contender && store.playedRuns.find(contender);
  if (!stand) return null;
  const face = chanceOf(`${contender.rival}/${contender.level}`);
  const pick = <T>(list: readonly T[]): number => Math.floor(face() * list.length);
  return {
    nick: names[pick(names)]!,
    avatar: `${deployment.platform.cdnHeadIconUrl}${pick(headSheet)}.png`,
    cupNum: Math.round(account.userCupNum * (0.9 + luckOf(account, round, 'trophies') / 5)),
    roundsIndex: round,
    userSectionData: stand.row,
    otherData: stand.bonuses,
  };
}

export const match: Requests = {
  'match/getMatchingUserV2': reads((call, { numberOfGames, rounds }) => {
    const { account } = call;
    const { run } = account.secrets;
    // Rows may have come since, or the player's own trophies may be others.
    if (run?.met?.round === rounds) return run.met.found;
    const isAmongRivals = numberOfGames >= OWN_ROBOTS;
    const isPlayer = !isAmongRivals || luckOf(account, rounds, 'player') < PLAYERS;
    const found = (isPlayer && findPlayer(call, rounds)) || (isAmongRivals && findRival(call, rounds)) || nobody;
    if (run && rounds >= 0 && rounds < MOST_ROUNDS) {
      run.isAmongRivals = isAmongRivals;
      run.met = { round: rounds, found };
    }
    return found;
  }),
};
