import { RoundResult } from '#src/enums/RoundResult';
import { GAMEMODE, NOMALMODE_WINNUM } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import type { KeptRun } from './keeping';
import { type InProgress, notPlaying } from './modes/Mode';
import { topic } from './topic';

const wins = (results: readonly RoundResult[]): number => results.filter((result) => result === RoundResult.won).length;

/** Is a run in progress that the player can go on with? */
export const keptRuns = topic({
  isPlaying(gameMode?: GAMEMODE): InProgress {
    const run = gg.userMgr.getGameData(gameMode) as Partial<KeptRun> | null;
    return this.rules(gameMode).inProgress?.(run, this) ?? notPlaying;
  },

  /** Unless somebody asks in the middle of another run. */
  beginAnew(): void {
    if (!this._isInRun) this.resetGameData();
  },

  /** With ten wins a run goes on as the endless mode. */
  checkIsForever(run: { roundData?: readonly RoundResult[] } | null): boolean {
    return wins(run?.roundData ?? []) >= NOMALMODE_WINNUM.nomal;
  },

  /** True while the team can NOT be changed: the run in progress has begun with it. */
  modeCanChangeTeam(gameMode: GAMEMODE): boolean {
    const run = gg.userMgr.getGameData(gameMode) as Partial<KeptRun> | null;
    return this.isPlaying(gameMode).playing && !(gameMode === GAMEMODE.tower && run?.towerIsRemake);
  },
});
