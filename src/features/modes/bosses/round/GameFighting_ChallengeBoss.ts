import { GameFighting_Level } from '#src/battle/fight/GameFighting_Level';
import { RoundResult } from '#src/enums/RoundResult';
import { CHALLENGEMODE } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import { ChallengeBossMgr, LEAVING } from '../ChallengeBossMgr';
import { bossPicture } from '../levels';

/** The battle map of each difficulty. */
const grounds: Readonly<Record<CHALLENGEMODE, number>> = {
  [CHALLENGEMODE.easy]: 1,
  [CHALLENGEMODE.hard]: 2,
  [CHALLENGEMODE.lunatic]: 6,
};
/** Seconds for which the result is shown before anything follows. */
const READING = 2;

/** A round against the boss of a level. A victory ends the run, and so does the last life. */
export class GameFighting_ChallengeBoss extends GameFighting_Level {
  static override readonly className: string = 'GameFighting_ChallengeBoss';

  override initGameMap(): void {
    const { cfg } = gg.gameMgr.getChallengeBoss();
    this.initBossGameMap(grounds[((cfg?.challenge ?? 1) - 1) as CHALLENGEMODE]);
  }

  override initHeadInfo(): void {
    const { cfg } = gg.gameMgr.getChallengeBoss();
    this.drawOwnHead();
    if (cfg) this.drawBossHead(cfg.bossName, bossPicture(cfg));
  }

  /** Stores the victory before the result is shown: a player who closes the page then still has the star. */
  override endRound(type: RoundResult): number {
    const lives = super.endRound(type);
    const { cfg } = gg.gameMgr.getChallengeBoss();
    if (cfg) gg.userMgr.setChallengeBossLevelStatus(cfg.ID, this._isBeaten(type));
    return lives;
  }

  /** A draw is enough for a player who still has lives. */
  private _isBeaten(type: RoundResult): boolean {
    return type === RoundResult.won || (type === RoundResult.drawn && gg.gameMgr.getLifeNum() > 0);
  }

  override emitGameOverEvent(type: RoundResult, failLose: number): void {
    if (type === RoundResult.lost && gg.gameMgr.getLifeNum() > 0) {
      gg.eventManager.emit('FightOver', { failLose, type });
      return;
    }
    this.scheduleOnce(() => {
      gg.tzUtils.showToast(this._isBeaten(type) ? '挑战成功' : '挑战失败');
      ChallengeBossMgr.Inst.backToMain();
    }, READING);
  }

  /** Leaves the run after a question. Nothing of it is kept, just as when the player leaves during a preparation. */
  override onBtnBack(): void {
    if (this.isGameOver || !this.isCanCLick) return;
    const leave = (): void => {
      if (this.isGameOver) return;
      this._isOver = true;
      this.fight?.stop();
      ChallengeBossMgr.Inst.backToMain();
    };
    this.askMeanwhile(LEAVING, leave, 'left');
  }
}
