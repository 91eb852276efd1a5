import { RoundResult } from '#src/enums/RoundResult';
import { gg } from '#src/framework/gg';
import { upper } from '#src/upper/index';
import { topic } from './topic';

/** From the last blow until the run hears of it. */
export const ending = topic(['_isOver', 'tempQuickNum'], {
  /** The result stands: nobody speeds, pauses or leaves any more. */
  get isGameOver(): boolean {
    return this._isOver || (this.fight?.result ?? null) !== null;
  },

  /** The fight is over; the speed is kept for the next one. */
  clearTempData(type: RoundResult): void {
    this._isOver = true;
    this.resumGame();
    this.tempQuickNum = this.quickNum;
    this.setSpeed(1);
    if (type === RoundResult.won) upper.cultivate.addCardProficient();
    else if (!gg.gameMgr.rules().leavesFoods) gg.userMgr.clearUserFoodTemp();
    const livesLost = this.endRound(type);
    // The report of the round may go out with its result.
    this.reportGameOver(type);
    this.fightOver(livesLost, type);
  },

  /** Settles and stores what the result means for the run, and answers the lives that it has cost. */
  endRound(type: RoundResult): number {
    return gg.gameMgr.endRound(type);
  },

  fightOver(livesLost: number, type: RoundResult): void {
    if (this.playResultSkeAni(type, livesLost)) this.emitGameOverEvent(type, livesLost);
  },

  /** The run goes on from here. Exactly once for a fight that wasn't left. */
  emitGameOverEvent(type: RoundResult, failLose: number): void {
    gg.eventManager.emit('FightOver', { failLose, type });
  },

  reportGameOver(_type: RoundResult): void {},
});
