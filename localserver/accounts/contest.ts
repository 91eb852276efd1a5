import { settingOf } from '#content/globalConfig';
import { contestRewards, rewardOfPlace } from '#content/rewards/ranks';
import { GlobalSetting } from '#src/enums/GlobalSetting';
import { DAY } from '#src/framework/data/TimeUtils';
import type { PhaseResult } from '#src/network/messages/requests/areaRank';
import { boardOf, seenBy } from '../ladders/boards';
import { scorerOf, type Visitor } from '../ladders/index';
import type { Board, Group } from '../ladders/Ladder';
import { luckIdOf } from '../services/player';

const PHASE = 2 * DAY;
const PHASES = 3;
/** Trophies that open the contest. The page offers it from the same number on. */
const opensAt = settingOf(GlobalSetting.risingStar).unlock!;
/** Trophies that the best newcomer wins in each phase; a player with three runs a day comes close. */
const BEST = [70, 105, 140];

/** The newcomers' contest runs by the player's own calendar. */
export interface Contest {
  /** 1 to 3; 0 before it opens, 4 when it is over. */
  phase: number;
  begin: number;
  end: number;
  /** Trophies with which the player began the phase. */
  from: number;
  /** Trophies that the best newcomer wins in the phase; absent in phases begun by older versions. */
  best?: number;
  /** Results that the player hasn't claimed. */
  results: PhaseResult[];
}

export const newContest = (): Contest => ({ phase: 0, begin: 0, end: 0, from: 0, results: [] });

export const isContestOn = ({ phase }: Contest): boolean => phase > 0 && phase <= PHASES;

/** Whether the contest was over at `time`. Its last phase ends by the clock, even if the player doesn't come back. */
export const wasContestOver = ({ end, phase }: Contest, time: number): boolean =>
  phase > PHASES || (phase === PHASES && end <= time);

/** Newcomers who stood near the player when the phase began. */
function groupOf({ account, player }: Visitor): Group {
  const { begin, best = BEST[0]!, end, from, phase } = account.secrets.contest;
  return {
    name: `contest/${luckIdOf(player)}/${phase}`,
    from,
    to: from + best,
    people: 50,
    cards: [1 + phase, 2 + phase],
    pace: best / 2,
    race: { number: phase, begin, end },
    around: 12,
  };
}

export function contestBoard(visitor: Visitor, now = visitor.now): Board {
  const own = scorerOf(visitor, 'cups', visitor.account.userCupNum);
  return seenBy(own, boardOf(groupOf(visitor), [own], now));
}

/** Ends and begins phases. Each begins with the first visit after the previous one's end, so that none is missed. */
export function catchUpContest(visitor: Visitor): void {
  const { account, now } = visitor;
  const { secrets, userCupNum: from, userMaxCupNum } = account;
  const { end, phase, results } = secrets.contest;
  const opens = phase === 0 && userMaxCupNum >= opensAt;
  const ends = isContestOn(secrets.contest) && now >= end;
  if (!opens && !ends) return;
  if (ends) {
    const ranking = contestBoard(visitor, end - 1).own.ranking! + 1;
    const reward = rewardOfPlace(contestRewards(phase), ranking);
    results.push({ loopPhase: phase, ranking, score: from, reward });
  }
  secrets.contest = { phase: phase + 1, begin: now, end: now + PHASE, from, best: BEST[phase], results };
}
