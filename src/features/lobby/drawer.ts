import { tween } from '#engine';
import { type ButtonName, groups } from './buttons';
import { topic } from './topic';

const SLIDE_SECONDS = 0.25;
const others = Object.keys(groups.others) as ButtonName[];

/** What is seldom needed slides in from the right edge. */
export const drawer = topic({
  /** An empty drawer has no handle. */
  _showRightMore(): void {
    const isFilled = others.some((name) => this.at(name).active);
    this.at('btn_gengduo').active = isFilled;
    if (!isFilled) this.at('layoutNode').active = false;
    this.updateRightBtnMore();
  },

  updateRightBtnMore(): void {
    const isRed = others.some((name) => this.at(name).active && this.isRed(name));
    this.at('btn_gengduo').need('red').active = isRed;
  },

  onRightBtnMore(): void {
    this._onBtSound();
    this.rightMoreAction();
  },

  rightMoreAction(): void {
    if (this._rightMoreIsAction) return;
    this._rightMoreIsAction = true;
    const panel = this.at('layoutNode');
    const outside = panel.parent!.width + panel.width;
    const isOpening = !panel.active;
    if (isOpening) panel.x = outside;
    panel.active = true;
    const end = (): void => {
      this._rightMoreIsAction = false;
      panel.active = isOpening;
    };
    tween(panel)
      .to(SLIDE_SECONDS, { x: isOpening ? 0 : outside }, isOpening ? 'sineOut' : 'sineIn')
      .call(end)
      .start();
  },
});
