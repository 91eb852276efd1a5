import { RoundResult } from '#src/enums/RoundResult';
import { GAMEMODE, NOMALMODE_WINNUM } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import type { KeptRun } from './keeping';
import { marksOf, Progress } from './Progress';
import { topic } from './topic';

export interface InProgress {
  playing: boolean;
  needToOver: boolean;
}

const wins = (results: readonly RoundResult[]): number => results.filter((result) => result === RoundResult.won).length;

/** The run that is stored for a mode. To ask about it changes nothing. */
export const keptRuns = topic({
  keptProgress(gameMode?: GAMEMODE): Progress {
    const run = gg.userMgr.getGameData(gameMode) as Partial<KeptRun> | null;
    return this.rules(gameMode).progress?.(run, this) ?? Progress.none;
  },

  /**
   * Whether the player can go on with a run, or has one that waits for its settlement. In the tower, a run can also go
   * on from the foot of its level.
   */
  isPlaying(gameMode?: GAMEMODE): InProgress {
    const progress = this.keptProgress(gameMode);
    const isClimb = (gameMode ?? this._gamemode) === GAMEMODE.tower && progress !== Progress.none;
    return { playing: isClimb || progress === Progress.begun, needToOver: progress === Progress.over };
  },

  /** Notes that a lost run is paid for once more. This is stored with the payment, so nobody pays for it twice. */
  redeemKept(gameMode: GAMEMODE): void {
    const run = gg.userMgr.getGameData(gameMode);
    if (run) Object.assign(run, marksOf(Progress.ready));
  },

  /** Whether the run has the wins that end an adventure. Newcomers need fewer. */
  isAtGoal(run: { roundData?: readonly RoundResult[] } | null): boolean {
    return wins(run?.roundData ?? []) >= gg.userMgr.checkNewUserNeed().needWin;
  },

  /** With ten wins a run goes on as the endless mode. */
  checkIsForever(run: { roundData?: readonly RoundResult[] } | null): boolean {
    return wins(run?.roundData ?? []) >= NOMALMODE_WINNUM.nomal;
  },

  /** True while the team can NOT be changed: the run in progress has begun with it. */
  modeCanChangeTeam(gameMode: GAMEMODE): boolean {
    return this.keptProgress(gameMode) === Progress.begun;
  },
});
