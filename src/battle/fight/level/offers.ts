import { once } from '#engine';
import { GUIDETYPE } from '#src/enums/GUIDETYPE';
import { RoundResult } from '#src/enums/RoundResult';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { Revival } from '#src/start/navigation/ModeHubs';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { ROW_STANDS } from './rows';
import { levelTopic } from './topic';

/** The step of the newcomers' tutorial that follows the first victory. */
const FIRST_WIN = 15;
/** With so few lives left, the player is offered more. */
const FEW_LIVES = 3;

/** What the player is told and offered between the result and the next round. Every `done` is called exactly once. */
export const offers = levelTopic({
  /** Points at the hearts or trophies that the result has changed. */
  _explain(type: RoundResult, done: () => void): void {
    const hasWon = type === RoundResult.won;
    const { userMgr } = gg;
    const isDue = hasWon ? userMgr.getGuideStepNew() === FIRST_WIN : !userMgr.hasGuide(GUIDETYPE.FRISTLOSE);
    const over = once(done, this);
    const guide = hasWon ? GUIDETYPE.NEWUSER : GUIDETYPE.FRISTLOSE;
    const content = hasWon ? this.resultJiangBei : this.lifeContent;
    const explain = (): void => {
      if (!ViewMgr.Inst.showGudieNew(guide, null, hasWon, { content }, undefined, over)) over();
    };
    if (isDue) this.scheduleOnce(explain, ROW_STANDS);
    else over();
  },

  /** Robot opponents that teach something come with a video. */
  _offerFilm(done: () => void): void {
    const videoUrl = gg.gameMgr.rightPreGetInfoArr.at(-1)?.userinfo.video;
    if (videoUrl) ViewMgr.Inst.showResViewWindow(PanelConfigs.teachPant, null, { videoUrl }, true, once(done, this));
    else done();
  },

  /** Offers more lives to a player with few, and a revival to a player without any. */
  _offerLives(type: RoundResult, done: () => void): void {
    const left = gg.gameMgr.getLifeNum();
    const isOut = left <= 0;
    if (!isOut && (type === RoundResult.won || left > FEW_LIVES)) {
      done();
      return;
    }
    const answered = once((isAccepted: boolean, given: number) => {
      if (isAccepted) this._takeHelp(isOut, given, done);
      else done();
    }, this);
    ViewMgr.Inst.showResurgenceWindow(isOut ? Revival.outOfLives : Revival.lowOnLives, answered);
  },

  /**
   * Counts the accepted help, and calls `done` once its hearts have filled. The lives are there already, and paid for: the
   * run is stored at once.
   */
  _takeHelp(isRevival: boolean, given: number, done: () => void): void {
    const { gameMgr } = gg;
    gameMgr.setIsMatchEasy(true);
    if (isRevival) {
      gameMgr.resurgence++;
      gameMgr.isResurgence = true;
    } else {
      gameMgr.addLifeTimes++;
      gameMgr.reportHpInfo('hp_recovered', given);
      gameMgr.setMeleeStatsInfo('hp_recover_cnt');
    }
    gameMgr.keepRun();
    this.showGivenLives(given, done);
  },
});
