import { MatchWinner } from '#src/network/messages/matches';
import { MatchStatus, PeakBattleOpenType, PeakBattleRoundsType } from '#src/network/messages/tournament';
import type { BattleInfo } from '#src/network/proto/messages';
import { PeakBattleRoundPromoteTitle, PeakBattleRoundTitle } from '../rounds';

export enum PeakBattleInfoState {
  round64 = 0,
  /** A round is being fought. */
  battle = 1,
  /** The player's match is about to begin. */
  perpare = 2,
  /** The matches of the last rounds, to see them again. */
  finalEight = 3,
}

interface Facts {
  state: PeakBattleInfoState;
  round: PeakBattleRoundsType;
  /** The player's own match. */
  match: BattleInfo | null;
  isCompetitor: boolean;
  /** The player was in the preliminary. */
  hasTakenPart: boolean;
  userId: string;
}

export const isOwnMatch = ({ leftPlayer, rightPlayer }: BattleInfo, userId: string): boolean =>
  !!userId && (leftPlayer?.userId === userId || rightPlayer?.userId === userId);

export const winnerOf = ({ result, status }: BattleInfo): MatchWinner =>
  status === MatchStatus.over ? result : MatchWinner.none;

/** Whether the player has won the match; null while nobody has. */
function hasWon(match: BattleInfo, userId: string): boolean | null {
  const winner = winnerOf(match);
  return winner ? (winner === MatchWinner.left) === (match.leftPlayer?.userId === userId) : null;
}

export function chooseState(stage: PeakBattleOpenType, isCompetitor: boolean, startsIn: number): PeakBattleInfoState {
  if (isCompetitor && startsIn > 0) return PeakBattleInfoState.perpare;
  return stage === PeakBattleOpenType.rencounter ? PeakBattleInfoState.battle : PeakBattleInfoState.round64;
}

/** What the pennant says about the player; null for nothing. */
export function standingOf(facts: Facts): { isIn: boolean; title: string } | null {
  const { hasTakenPart, isCompetitor, match, round, state, userId } = facts;
  const isIn = (title: string | undefined) => ({ isIn: true, title: title ?? '' });
  const isOut = (title: string | undefined) => ({ isIn: false, title: title ?? '' });
  if (state === PeakBattleInfoState.finalEight) return null;
  if (state === PeakBattleInfoState.round64 && !isCompetitor) return hasTakenPart ? isOut('预选赛') : null;
  if (state !== PeakBattleInfoState.battle) return isCompetitor ? isIn(PeakBattleRoundPromoteTitle[round - 1]) : null;
  if (!match) return null;
  const isWon = hasWon(match, userId);
  if (isWon === null) return isCompetitor ? isIn(PeakBattleRoundPromoteTitle[round - 1]) : null;
  if (!isWon) return isOut(round < PeakBattleRoundsType.round5 ? PeakBattleRoundTitle[round - 1] : roundName(round));
  return isIn(round === PeakBattleRoundsType.round6 ? '冠军' : PeakBattleRoundPromoteTitle[round]);
}

const COME = '比赛开始时请到场，第一回合备战结束前没有到场视为弃权';
const REWARD = '周日决赛结束后，可以在这里领取你的奖励';

/** What comes next for the player; empty for a spectator. */
export function nextOf({ hasTakenPart, isCompetitor, match, round, state, userId }: Facts): string {
  if (state === PeakBattleInfoState.finalEight) return '';
  if (state !== PeakBattleInfoState.battle) {
    if (isCompetitor) return COME;
    return hasTakenPart ? REWARD : '';
  }
  const isWon = match && hasWon(match, userId);
  // Between two evenings, the player's next match still waits.
  if (match?.status === MatchStatus.waiting) return COME;
  if (isWon === null) return '';
  return isWon && round < PeakBattleRoundsType.round6 ? '等待本轮其他比赛结束……' : REWARD;
}

/** Returns a round's name: 64进32 to 8进4, then 半决赛 and 决赛. */
export function roundName(round: PeakBattleRoundsType): string {
  if (round >= PeakBattleRoundsType.round5) return PeakBattleRoundTitle[round]!;
  const [from, to] = [round - 1, round].map((each) => PeakBattleRoundTitle[Math.max(0, each)]!.replace('强', ''));
  return `${from}进${to}`;
}
