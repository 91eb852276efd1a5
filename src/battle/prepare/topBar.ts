import type { Node } from '#engine';
import { gg } from '#src/framework/gg';
import { loadIconSprite } from '#src/framework/loading/pictures';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { tierPicture } from '#src/ui/kit/cards';
import { setText } from '#src/ui/kit/fill';
import { topic } from './topic';

/** The top of the screen: round, lives, wins and sunshine, and the button of the guide. */
export const topBar = topic({
  refreshRoundUI(): void {
    setText(this.mainNode.need('top/roundNum'), `第${gg.gameMgr.getRound() + 1}回合`);
    this.refreshMainTop();
  },

  /** `change` is a change of the sunshine that the player is told of. */
  refreshMainTop(change = 0): void {
    const { gameMgr } = gg;
    setText(this.mainNode.need('topYg'), gameMgr.getJBNum());
    setText(this.mainNode.need('leftBtn/topYz'), gameMgr.getLifeNum());
    this.initSLabel(this.mainNode.need('leftBtn/topS'));
    this.initUnLockTip();
    this.playSubYgIconAni(change);
  },

  /** Shows the highest tier that the shop offers, and what a loss costs. */
  initUnLockTip(): void {
    const { gameMgr } = gg;
    const { cardLV } = gameMgr.getRoundConfig(gameMgr.getRound());
    loadIconSprite(this.mainNode.need('top/nextTip'), tierPicture(cardLV));
    const cost = this.mainNode.need('leftBtn/failNum');
    setText(cost, `失败-${gameMgr.lossAhead}`);
    // A defeat costs no lives in the first run.
    cost.active = gg.userMgr.getAllRoundNum() > 0;
  },

  /** Shows the number of wins. */
  initSLabel(counter: Node): void {
    setText(counter, gg.gameMgr.gettRoundSNum());
  },

  /** The guide covers the whole screen, so no fight may begin behind it. */
  onGba(): void {
    if (this._isClickStart || !this.isCanCLick) return;
    this.hideAll();
    this._onBtSound();
    void gg.tzUtils.showBlock();
    ViewMgr.Inst.showResViewWindow(PanelConfigs.gba, () => gg.tzUtils.hideBlock());
  },
});
