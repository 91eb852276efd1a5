import { headSheet } from '#content/collection/heads';
import { names } from '#content/modes/names';
import { OWN_ROBOTS } from '#src/enums/run';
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

/** The opponent is chosen from this many other players, those whose trophies are nearest. */
const NEAREST = 20;
/** The share of fights against other players, once the player can also meet rivals. */
const PLAYERS = 0.25;

const nobody: Found = { userSectionData: [] };

/** Luck that is fixed for each round of the run, so that leaving a fight never brings a weaker opponent. */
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

/** The rival whom the player meets in this round; null as long as the rival's adventure hasn't been computed. */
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
    // The opponent of a round stays: a new search could find another one, since stored rows and trophies change.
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
