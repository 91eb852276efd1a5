import { ClipPlayer } from '#engine';
import { gg } from '#src/framework/gg';
import { loadIconSprite } from '#src/framework/loading/pictures';
import { tierPicture } from '#src/ui/kit/cards';
import { setText } from '#src/ui/kit/fill';
import { topic } from './topic';

/** Seconds until a tap may close the news (it could be meant for something else), and until they close themselves. */
const READING = 0.5;
const LONGEST = 5;

/** Tells what a new round brings. */
export const newRound = topic(['canClose'], {
  /** Shows what the round brings. Returns false when that is nothing new. */
  showCurrentOpenAni(round: number): boolean {
    const { gameMgr } = gg;
    const now = gameMgr.getRoundConfig(round);
    const before = gameMgr.getRoundConfig(round - 1);
    const popup = this.mainNode.need('jdtc');
    const tell = (name: string, isNew: boolean, what: string): boolean => {
      const line = popup.need(name);
      line.active = isNew;
      setText(line.need('num'), what);
      return isNew;
    };
    const isHarder = this.isLossFixed() && gameMgr.lossAhead > 0 && now.faildLose !== before.faildLose;
    const isTold = [
      tell('zwLabel', now.cardLV !== before.cardLV, `${now.cardLV}阶`),
      tell('shopLabel', now.shopNum !== before.shopNum, `+${now.shopNum - before.shopNum}`),
      tell('hpLabel', isHarder, `${gameMgr.lossAhead}点`),
    ];
    if (!isTold.includes(true)) return false;
    setText(popup.need('round'), `第${round + 1}回合`);
    loadIconSprite(popup.need('zwLabel/icon'), tierPicture(now.cardLV));
    popup.active = true;
    this.canClose = false;
    popup.needComponent(ClipPlayer).play('jdtc', {}, () => {
      this.scheduleOnce(this._letClose, READING);
      this.scheduleOnce(this.oncloseNewOpenWindow, LONGEST);
    });
    return true;
  },

  _letClose(): void {
    this.canClose = true;
  },

  /** Hides the news at once, as the player goes on without having read them. */
  _dropNews(): void {
    this.canClose = false;
    this.unschedule(this._letClose);
    this.unschedule(this.oncloseNewOpenWindow);
    this.mainNode.need('jdtc').active = false;
  },

  /** Closes the news, after which the next window opens. */
  oncloseNewOpenWindow(): void {
    if (!this.canClose) return;
    this.canClose = false;
    this.unschedule(this.oncloseNewOpenWindow);
    const popup = this.mainNode.need('jdtc');
    popup.needComponent(ClipPlayer).play('jdtc3', {}, () => {
      popup.active = false;
      gg.eventManager.emit('OrderWinHide');
    });
  },
});
