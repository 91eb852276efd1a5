import { RoundResult } from '#src/enums/RoundResult';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { askLater } from '#src/network/requests/askServer';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { setText } from '#src/ui/kit/fill';
import { upper } from '#src/upper/index';
import { topic } from './topic';

/** After more runs than this, the scout offers its help. */
const SCOUT_RUNS = 4;

/** Drops that stand for the new round's sunshine. */
const INCOME_DROPS = 3;

/** What the player is shown after a fight, one window after the other. */
export const windowQueue = topic(['currentRound', 'loseLifeIsShow'], {
  playBuyAni(round = gg.gameMgr.getRound()): void {
    this.currentRound = round;
    const banner = this.buySke.node.parent!;
    setText(this.buySke.node.need('plate/roundLabel'), `第${round + 1}回合`);
    banner.active = true;
    this.playYGDownAni(INCOME_DROPS, banner);
    this.buySke.play('idle', {}, () => {
      banner.active = false;
      this._beginWindows();
    });
  },
  _beginWindows(): void {
    for (const window of this.needCheckWindowOb) for (const name of Object.keys(window)) window[name] = false;
    this.loseLifeIsShow = false;
    this.onBackShopShow();
  },

  /** Called after a fight, and whenever a window of the queue has closed or can't be loaded. */
  onBackShopShow(): void {
    // The player may have left while a window was loading, and be in another run.
    if (!this.isValid || this._isClickStart) return;
    if (this.loseLifeIsShow) {
      this.checkNextWindow();
      return;
    }
    this.loseLifeIsShow = true;
    this.onPlayBuyNext(() => this.checkNextWindow());
  },

  checkNextWindow(): void {
    this._withFreeHand(() => this._showNextWindow());
  },

  _showNextWindow(): void {
    for (const window of this.needCheckWindowOb)
      for (const name of Object.keys(window)) {
        if (window[name]) continue;
        window[name] = true;
        if (this.checkWindowShow(name)) return;
      }
    this.onCheckWindowOver();
  },

  /** Returns true when it shows the window. The queue goes on when that one closes. */
  checkWindowShow(name: string): boolean {
    if (name === 'lookAt') return this.popLookAt();
    if (name === 'unLockPlant') return this.showCurrentOpenAni(this.currentRound);
    return name === 'buff' && this.checkBuffCardShow(false);
  },

  /** After a loss, the scout offers its help. */
  popLookAt(): boolean {
    const isLost = gg.gameMgr.gettRoundsType().at(-1) === RoundResult.lost;
    const isDue = gg.userMgr.getAllRoundNum() > SCOUT_RUNS && isLost && gg.gameMgr.canPopLookAt();
    if (!isDue) return false;
    ViewMgr.Inst.showResViewWindow(PanelConfigs.lookAtRight, (error) => error && this.onBackShopShow());
    return true;
  },

  /** Opens the choice of a blessing if one is due. `isEntry`: the player enters the run, and may have chosen before. */
  checkBuffCardShow(isEntry: boolean): boolean {
    return !(isEntry && gg.userMgr.isSelectBuffCard) && upper.buffCards.showView(() => this._blessLater());
  },
  /** The window couldn't be loaded: the next one follows, and the choice comes when the server is back. */
  _blessLater(): void {
    if (!this.isValid) return;
    askLater(this._bless, this);
    this.onBackShopShow();
  },
  /** Opens the choice that `_blessLater` has put off, unless the fight has begun before the window is loaded. */
  async _bless(): Promise<void> {
    await gg.panelRouter.loadAsync(PanelConfigs.buffView).catch(() => {});
    if (this.isValid && !this._isClickStart) this._withFreeHand(() => this.checkBuffCardShow(true));
  },
});
