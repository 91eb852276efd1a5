import { director } from '#engine';
import { GUIDETYPE } from '#src/enums/GUIDETYPE';
import { GAMEMODE } from '#src/enums/run';
import { SoundConfig } from '#src/framework/audio/SoundConfig';
import { setSystemTimeScale } from '#src/framework/effects/moves';
import { gg } from '#src/framework/gg';
import { ReportDef } from '#src/framework/logger/ReportDef';
import { platform } from '#src/platform/records/current';
import { vq_common } from '#src/platform/vq_common';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { ReportMgr } from '#src/start/reports/ReportMgr';
import { BoxSwitch } from '#src/ui/cards/BoxSwitch';
import { setText } from '#src/ui/kit/fill';
import { topic } from './topic';
import { SPEED_STEP } from './waiting';

/** Finished runs after which the highest speed is open. */
const FAST_RUNS = 3;

/** Speed and pause, of the battle and of all that is seen alike. */
export const tempo = topic(['isGamePause', 'quickNum', 'tempQuickNum'], {
  /** Sets the speed of the next fight; with `now`, of this one as well. */
  setTempQuickNum(speed: number, now = false): void {
    this.tempQuickNum = speed;
    if (now) this.setSpeed(speed);
  },
  getTempQuickNum(): number {
    return this.tempQuickNum;
  },

  setSpeed(speed: number): void {
    this.quickNum = speed;
    setSystemTimeScale(speed);
    this.refreshQuickUI();
  },

  /** Ends the chosen speed with the last blow, and keeps it for the next fight. */
  restSpeed(): void {
    if (this.quickNum === 1) return;
    this.tempQuickNum = this.quickNum;
    this.setSpeed(1);
  },

  refreshQuickUI(): void {
    setText(this.getQucikBtn(), `X${this.quickNum}`);
  },

  gameQucikClick(): void {
    if (this.isGameOver) return;
    gg.audioMgr?.playEffect(SoundConfig.btn);
    const limit = platform.isOpenServerSave ? (gg.userMgr.getAllRoundNum() < FAST_RUNS ? 4 : 8) : 1024;
    const before = this.quickNum;
    this.setSpeed((2 * before) % limit || 1);
    const isWorldBoss = gg.gameMgr.getGameMode() === GAMEMODE.worldBoss;
    vq_common.mpsdk.reportEvent(
      isWorldBoss ? ReportDef.P24212 : ReportDef.P2103,
      ReportDef.getUserLevelPlantDes(),
      isWorldBoss ? `${before}_${this.quickNum}` : String(this.quickNum),
    );
    const { gameMgr } = gg;
    if (gameMgr.getGuideType() === GUIDETYPE.NEWUSER && gameMgr.getGuideStep() === SPEED_STEP) {
      ViewMgr.Inst.hideGuidPanel();
      this.guideContinueFight();
      gg.userMgr.newUserReport(ReportDef.newUserReport88, platform.version);
    }
    ReportMgr.inst.reportGameEvent(ReportDef.ver2_9_90Port4);
  },

  /** A player who is leaving can't pause any more, as the curtain moves in game time. */
  gamePauseClick(): void {
    if (this.isGameOver || !this.isCanCLick) return;
    gg.audioMgr?.playEffect(SoundConfig.btn);
    this.toPause();
  },

  toPause(): void {
    if (this.isGamePause) {
      this.resumGame();
      return;
    }
    director.pause();
    this.isGamePause = true;
    this.refreshTopBtn();
  },

  gameAutoClick(): void {
    if (this.isGameOver) return;
    gg.audioMgr?.playEffect(SoundConfig.btn);
    this.resumGame();
  },

  resumGame(): void {
    if (!this.isGamePause) return;
    director.resume();
    this.isGamePause = false;
    this.refreshTopBtn();
  },

  refreshTopBtn(): void {
    const knowsGame = gg.userMgr.hasGuide(GUIDETYPE.NEWUSER);
    const mode = gg.gameMgr.getGameMode();
    const mayPause = knowsGame && mode !== GAMEMODE.worldBoss;
    for (const [name, isDone] of Object.entries({ pauseBtn: this.isGamePause, autoBtn: !this.isGamePause })) {
      const button = this._button(name);
      button.active = mayPause;
      button.needComponent(BoxSwitch).index = Number(isDone);
    }
    this._button('back').active = knowsGame && mode !== GAMEMODE.tower;
  },
});
