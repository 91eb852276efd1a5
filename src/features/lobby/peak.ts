import { PeakBattleMgr } from '#src/features/modes/tournament/PeakBattleMgr';
import { peakCaption } from '#src/features/modes/tournament/peakCaption';
import { TimeUtils } from '#src/framework/data/TimeUtils';
import { gg } from '#src/framework/gg';
import { vq_common } from '#src/platform/vq_common';
import { setText } from '#src/ui/kit/fill';
import { topic } from './topic';

/** The tournament's button and countdown in the lobby. */
export const peak = topic({
  upDatePeakBtn(): void {
    if (this.isInit) this._checkAllBtnShow();
  },

  _drawPeak(): void {
    setText(this.at('btnPeakGame'), peakCaption() ?? '');
    this.unschedule(this._updatePeakBattleTime);
    if (PeakBattleMgr.Inst.isOpenMainTimeNotice) this.schedule(this._updatePeakBattleTime, 1, { ignoreSpeed: true });
    this._updatePeakBattleTime();
  },

  /** Draws the strip that counts down to the player's next match. */
  _updatePeakBattleTime(): void {
    const { isOpenMainTimeNotice, prepareBattleStartTime } = PeakBattleMgr.Inst;
    const left = prepareBattleStartTime - vq_common.servertime.now;
    const strip = this.at('peakBattleTime');
    strip.active = isOpenMainTimeNotice && left > 0;
    if (strip.active) setText(strip.need('time'), `巅峰赛 ${TimeUtils.getTimeMMSS(left)}`);
    else this.unschedule(this._updatePeakBattleTime);
  },
  onPeakBattleTime(): void {
    this._onBtSound();
    PeakBattleMgr.Inst.openPeakBattleActivity();
  },

  /** Lets matches call the player from now on, and takes the player back into a match that is under way. */
  _goesOnInTournament(): boolean {
    const peak = PeakBattleMgr.Inst;
    peak.isOpenMain = true;
    return peak.comeBack();
  },

  /** Asks whether the tournament is open here, and whether the player has a line-up in it. */
  async _askForPeak(): Promise<void> {
    await PeakBattleMgr.Inst.getPreliminaryLineup();
    gg.eventManager.emit('PeakBattleStateChange');
  },
});
