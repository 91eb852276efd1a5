import { tween } from '#engine';
import { gg } from '#src/framework/gg';
import { burst, changeHearts, fullOf, pop } from './hearts';
import { levelTopic } from './topic';

/** Seconds after which the hearts or trophies below a result have grown in. */
export const ROW_STANDS = 0.6;

/** What the result means for the run: hearts break, or a trophy is won. */
export const rows = levelTopic({
  showLostLives(lost: number, done?: () => void): void {
    const left = gg.gameMgr.getLifeNum();
    this.lifeContent.active = true;
    changeHearts(this.lifeContent, left + lost, left, { wait: ROW_STANDS, done });
  },

  showGivenLives(given: number, done: () => void): void {
    const left = gg.gameMgr.getLifeNum();
    // Not all modes show hearts.
    if (this.lifeContent.active) changeHearts(this.lifeContent, left - given, left, { done });
    else done();
  },

  /** Shows a trophy for each victory of the run, and lights up the new one. */
  showTrophies(): void {
    const { needWin } = gg.userMgr.checkNewUserNeed();
    const wins = gg.gameMgr.gettRoundSNum();
    this.resultJiangBei.active = true;
    this.resultJiangBei.children.forEach((cell, i) => {
      cell.active = i < needWin;
      fullOf(cell).active = i < wins - 1;
    });
    const won = this.resultJiangBei.children[wins - 1];
    if (!won?.active) return;
    tween(won)
      .delay(ROW_STANDS)
      .call(() => {
        gg.audioMgr?.playEffect('game/loveLose');
        fullOf(won).active = true;
        burst(won, 'outEff');
        pop(won);
      })
      .start();
  },
});
