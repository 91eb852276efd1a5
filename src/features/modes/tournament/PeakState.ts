import type { WallTimer } from '#engine';
import { PeakFinalsState } from '#src/network/messages/matches';
import type { GivenRow, SentRow } from '#src/network/messages/rooms';
import { PeakBattleOpenType, PeakBattleRoundsType } from '#src/network/messages/tournament';
import type { BattleInfo, SyncBattleLineup, SyncStatus } from '#src/network/proto/messages';
import type { Rank } from '#src/network/requests/ranks';

/** To which match a stored run belongs. */
export interface FinalsRoundData {
  bigRound: number;
  smallRound: number;
  time: number;
}

/** A row that has earned its place in the preliminary. */
export interface TrialRow {
  lineup: SentRow;
  damage: number;
  /** It was sent while the server had no row of the player. */
  isSent?: boolean;
}

/** What the manager of the tournament keeps. */
export class PeakState {
  // The week

  openPageState = PeakBattleOpenType.preconcentration;
  /** `round` counts the fights of the player's match, from 1. */
  peakBattleState = { rounds: PeakBattleRoundsType.round1, round: 1 };
  /** The player is one of the last 64. */
  isCompetitor = false;
  /** In ms by the server's clock, as all times here; 0 while no start is announced. */
  nextRoundStartTime = 0;
  /** The matches of this round. */
  battleResultList: readonly BattleInfo[] = [];
  _isNotOpen = false;

  // The player's match

  /** How the match stands, as the server reported it last. */
  status: SyncStatus | null = null;
  _isLeftSeat = true;
  /** How the player's last match has ended, whose last fight they may still be watching; null if nobody has won. */
  hasWon: boolean | null = null;
  _roundData: FinalsRoundData | null = null;
  /** End of the match that the player has left; 0 for none. */
  _leftMatch = 0;
  _endRank = 0;
  /** The call to the match came while the player was busy with something else: it is made in the lobby. */
  _isCallDue = false;
  /** The player has reached the last 64, and hasn't been told yet. */
  _isQualifierDue = false;

  // The trial

  /** Damage that the boss has taken in this run. */
  qualifierHarm = 0;
  /** The player's row at the beginning of the last fight. */
  qualifierLineup: SentRow = [];
  /** The player's row for the preliminary. */
  battleLineupList: GivenRow = [];
  /** The player has fought in this week's preliminary. */
  isQualifierStatus = false;
  /** Whether the last trial has brought a place; null once the player has been told. */
  hasPassed: boolean | null = null;
  /** The request for the player's row that is under way. */
  _askingForRow: Promise<boolean> | null = null;

  // The ranking of the last tournament

  rankList: readonly Rank[] = [];
  getMyRankData: Rank | null = null;
  isCanRandEndReward = false;
  isAlreadyRankReceived = false;

  // Watching

  /** The match that is shown. */
  playbackPlayerInfo: BattleInfo | null = null;
  /** The rows that will fight, from the end of the preparation until their fight is asked for. */
  playbackLineupData: SyncBattleLineup | null = null;
  _isWatching = false;

  // The way in

  /** The lobby has been seen: now something may open by itself. */
  isOpenMain = false;
  _isInHall = false;
  /** Called when the attempt to open the tournament has ended; null when none is under way. */
  _opened: (() => void) | null = null;
  /** Ends that attempt if it takes too long. */
  _patience: WallTimer | null = null;
  /** The match is being fetched. */
  _isComing = false;
  _isChecking = false;
  _noticeTimer: WallTimer | null = null;

  get peakFinalsState(): PeakFinalsState {
    return this.status?.status ?? PeakFinalsState.none;
  }
  get battleSessionId(): number {
    return this.status?.id ?? 0;
  }
  get _hasLeftMatch(): boolean {
    return this.status?.allStopTime === this._leftMatch;
  }
  get battleRound(): PeakBattleRoundsType {
    return this.peakBattleState.rounds || PeakBattleRoundsType.round0;
  }
  /** The player's next match is still to begin. */
  get isOpenMainTimeNotice(): boolean {
    return this.peakFinalsState === PeakFinalsState.downTime;
  }
  get prepareBattleStartTime(): number {
    return this.status?.startTime ?? 0;
  }
  get prepareBattleStopTime(): number {
    return this.status?.stopTime ?? 0;
  }
}
