import { TeamEditorMgr } from '#src/features/collection/teams/TeamEditorMgr';
import { MallRequest } from '#src/features/shop/buying/MallRequest';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { vq_common } from '#src/platform/vq_common';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { isAlone } from './hints';
import { greetings, offerAfterRun, tellOfRanking } from './offers';
import { topic } from './topic';

/**
 * What greets the player who arrives: at most one thing, the most important first. One that isn't due or available lets
 * the next one through; at the end the idle hints begin.
 */
export const arrival = topic(['_currentCheckCharge'], {
  _mainShowEdCb(first: boolean, gameOverBack: boolean): void {
    const from = gameOverBack ? 'run' : first ? 'start' : 'page';
    if (from !== 'page') this._currentCheckCharge = true;
    if (!vq_common.config.getUms_PayOpen() || !this._currentCheckCharge) {
      if (!TeamEditorMgr.Inst.openTeamEditReplaceTip()) this._teachOrHint();
      return;
    }
    if (greetings.some((greet) => greet({ from, isAfterRun: this._isGameOverBack }))) {
      this._currentCheckCharge = false;
      return;
    }
    if (gg.gameMgr.isLuncherToSign()) {
      gg.gameMgr.luncherParam = null;
      this.onBtnSeven();
    } else if (!TeamEditorMgr.Inst.openTeamEditReplaceTip()) this.checkMainState(() => this._checkAutoPop(first));
  },

  /** Called when the server has told how the contest stands. */
  _rankingChanged(mayPop: boolean): void {
    this._checkAllBtnShow();
    if (mayPop) tellOfRanking();
  },

  _teachOrHint(): void {
    if (!this.needGuidNew()) this._mainCheckOver();
  },

  /**
   * Celebrates a new level, or else fetches what was paid for but never delivered. `then` runs after the celebration,
   * or if there is nothing to fetch.
   */
  checkMainState(then: () => void): void {
    // A player who has gone on meanwhile isn't held up; the next return to the lobby is the next occasion.
    const goOn = (): void => {
      if (this.isValid && isAlone()) ViewMgr.Inst.authPopFormOver(then);
    };
    if (gg.gameMgr.getLvUpNum() > 0) {
      ViewMgr.Inst.showResViewWindow(PanelConfigs.levelUp, null, undefined, true, goOn);
      return;
    }
    MallRequest.getInstance().getPayFinishOrder((orders) => {
      if (orders.length > 0) this.checkPayOrder();
      else goOn();
    }, goOn);
  },

  /** On the first arrival, lessons come before offers. */
  async _checkAutoPop(first: boolean): Promise<void> {
    if (first && this.needGuidNew()) return;
    const isDue = this._currentCheckCharge && this._isGameOverBack;
    if (isDue && (await offerAfterRun())) this._currentCheckCharge = false;
    else if (this.isValid && isAlone()) this._teachOrHint();
  },
});
