import { RoundResult } from '#src/enums/RoundResult';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { askLater } from '#src/network/requests/askServer';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { setText } from '#src/ui/kit/fill';
import { upper } from '#src/upper/index';
import { topic } from './topic';

/** From then on the scout offers himself. */
const SCOUT_RUNS = 4;

/** The new sunshine, as it is seen. */
const INCOME_DROPS = 5;

/** What the player is shown, one window after the other, when he comes back from a fight. */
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

  /** Also when a window of the queue has closed. */
  onBackShopShow(): void {
    if (this._isClickStart) return;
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

  /** True when it shows the window; closing that one goes on. */
  checkWindowShow(name: string): boolean {
    if (name === 'lookAt') return this.popLookAt();
    if (name === 'unLockPlant') return this.showCurrentOpenAni(this.currentRound);
    return name === 'buff' && this.checkBuffCardShow(false);
  },

  /** After a loss, the scout offers himself. */
  popLookAt(): boolean {
    const isLost = gg.gameMgr.gettRoundsType().at(-1) === RoundResult.lost;
    const isDue = gg.userMgr.getAllRoundNum() > SCOUT_RUNS && isLost && gg.gameMgr.canPopLookAt();
    if (!isDue) return false;
    gg.gameMgr.setLastPopRound(gg.gameMgr.getRound());
    ViewMgr.Inst.showResViewWindow(PanelConfigs.lookAtRight, (error) => error && this.checkNextWindow());
    return true;
  },

  /** `isEntry`: the player comes back to his run, and may have chosen already. */
  checkBuffCardShow(isEntry: boolean): boolean {
    return !(isEntry && gg.userMgr.isSelectBuffCard) && upper.buffCards.showView(() => this._blessLater());
  },
  /** The window was lost on its way: the next one follows, and the choice comes when the server is back. */
  _blessLater(): void {
    if (!this.isValid) return;
    askLater(this._bless, this);
    this.onBackShopShow();
  },
  /** The player doesn't wait for it: he may have begun the fight before the window is there. */
  async _bless(): Promise<void> {
    await gg.panelRouter.loadAsync(PanelConfigs.buffView).catch(() => {});
    if (this.isValid && !this._isClickStart) this._withFreeHand(() => this.checkBuffCardShow(true));
  },
});
