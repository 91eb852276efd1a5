import { once } from '#engine';
import { GUIDETYPE } from '#src/enums/GUIDETYPE';
import { GAMEMODE } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { topic } from './topic';

/** Steps of the newcomers' tutorial: about the first fight, and about the speed. */
const FIRST_FIGHT = 14;
export const SPEED_STEP = 80;
/** Runs after which the speed is explained. */
const SPEED_RUNS = 2;

/** The fight waits where a tutorial explains something. */
export const waiting = topic(['_goOn', 'tempQuickNum'], {
  /** Called once both rows stand. Shows their numbers, and restores the speed that was chosen before. */
  lunchFightSkill(): void {
    this.screen.isLanding = false;
    const speed = this.tempQuickNum;
    this.tempQuickNum = 1;
    this.setSpeed(speed);
  },

  _beginTurnLuncher(goOn: () => void): void {
    this._goOn = once(goOn);
    // What was told about a unit may cover what the lesson points at.
    if (this._explainFight()) this.hideAllInfoWin();
    else this.guideContinueFight();
  },

  /** Explains the first fight or the speed if that is due. Returns whether the fight has to wait for it. */
  _explainFight(): boolean {
    const { gameMgr, userMgr } = gg;
    if (userMgr.is011PrePlayer() || gameMgr.getGameMode() === GAMEMODE.worldBoss) return false;
    const show = (step?: number): boolean =>
      ViewMgr.Inst.showGudieNew(GUIDETYPE.NEWUSER, null, false, null, step, () => this.guideContinueFight());
    if (userMgr.getGuideStepNew() === FIRST_FIGHT) return show();
    return userMgr.getAllRoundNum() === SPEED_RUNS && gameMgr.getRound() === 0 && show(SPEED_STEP);
  },

  /** Called by the tutorial. */
  guideContinueFight(): void {
    const goOn = this._goOn;
    this._goOn = null;
    goOn?.();
  },
});
