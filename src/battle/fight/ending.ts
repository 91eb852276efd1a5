import { RoundResult } from '#src/enums/RoundResult';
import { gg } from '#src/framework/gg';
import { upper } from '#src/upper/index';
import { topic } from './topic';

/** The end of a fight: from the last blow until the run goes on. */
export const ending = topic(['_isOver'], {
  /** True once the result stands: the player can't change the speed, pause or leave any more. */
  get isGameOver(): boolean {
    return this._isOver || (this.fight?.result ?? null) !== null;
  },

  /** Ends the fight: applies the result to the run and shows it. The speed is kept for the next fight. */
  clearTempData(type: RoundResult): void {
    this._isOver = true;
    this.resumGame();
    this.restSpeed();
    if (type === RoundResult.won) upper.cultivate.addCardProficient();
    else if (!gg.gameMgr.rules().leavesFoods) gg.userMgr.clearUserFoodTemp();
    const livesLost = this.endRound(type);
    // The report of the round may go out with its result.
    this.reportGameOver(type);
    this.fightOver(livesLost, type);
  },

  /** Settles and stores what the result means for the run. Returns the lives that it has cost. */
  endRound(type: RoundResult): number {
    return gg.gameMgr.endRound(type);
  },

  fightOver(livesLost: number, type: RoundResult): void {
    // Nothing floats over the result. The layer is seen again when the next battle is shown.
    this.getSenceTopTempNode().opacity = 0;
    if (this.playResultSkeAni(type, livesLost)) this.emitGameOverEvent(type, livesLost);
  },

  /** Lets the run go on. Called exactly once for each fight, unless the player leaves it. */
  emitGameOverEvent(type: RoundResult, failLose: number): void {
    gg.eventManager.emit('FightOver', { failLose, type });
  },

  reportGameOver(_type: RoundResult): void {},
});
