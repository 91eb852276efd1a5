import { type Touch, tween, WayOut } from '#engine';
import { GameClubMgr } from '#src/features/menu/community/GameClubMgr';
import { type ButtonName, groups } from './buttons';
import { topic } from './topic';

const SLIDE_SECONDS = 0.25;
/** Width of the column of buttons between the open drawer and the edge of the screen. */
const COLUMN = 130;
const others = Object.keys(groups.others) as ButtonName[];

/** The drawer with the buttons that are seldom needed, which slides in from the right edge. */
export const drawer = topic(['_rightMoreIsAction'], {
  /** Shows the drawer's handle, unless the drawer is empty. */
  _showRightMore(): void {
    const isFilled = others.some((name) => this.at(name).active);
    this.at('btn_gengduo').active = isFilled;
    if (!isFilled) this._showDrawer(false);
    this.updateRightBtnMore();
  },

  /** Opens or closes the drawer without an animation. While it is open, the back key presses its handle. */
  _showDrawer(isOpen: boolean): void {
    this.at('layoutNode').active = isOpen;
    this.at('btn_gengduo').needComponent(WayOut).enabled = isOpen;
  },

  updateRightBtnMore(): void {
    const isRed = others.some((name) => this.at(name).active && this.isRed(name));
    this.at('btn_gengduo').need('red').active = isRed;
  },

  /** Closes the drawer when anything else is touched. */
  _touchBeside({ target }: Touch): void {
    const [panel, handle] = [this.at('layoutNode'), this.at('btn_gengduo')];
    if (panel.active && target && !target.isInside(panel) && !target.isInside(handle)) this.rightMoreAction();
  },

  onRightBtnMore(): void {
    this._onBtSound();
    this.rightMoreAction();
    void GameClubMgr.inst.getHomePageData();
  },

  rightMoreAction(): void {
    if (this._rightMoreIsAction) return;
    this._rightMoreIsAction = true;
    const panel = this.at('layoutNode');
    const outside = panel.width + COLUMN;
    const isOpening = !panel.active;
    panel.x = isOpening ? outside : 0;
    this._showDrawer(true);
    const end = (): void => {
      this._rightMoreIsAction = false;
      this._showDrawer(isOpening);
    };
    const slide = (x: number): void => {
      panel.x = x;
    };
    const [from, to] = isOpening ? [outside, 0] : [0, outside];
    // Not a tween on the panel itself: that would stand still if the panel were switched off.
    tween(this).value(SLIDE_SECONDS, from, to, slide, 'sineInOut').call(end).start();
  },
});
