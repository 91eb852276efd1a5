import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { setText } from '#src/ui/kit/fill';
import { GamePlay } from './GamePlay';

const TIER_X = 104;

/** A run of `roundCount` rounds against one boss. Nothing can be lost in it: what counts is the row at its end. */
export abstract class GamePlay_BossRun extends GamePlay {
  static override readonly className: string = 'GamePlay_BossRun';

  override needCheckWindowOb: Record<string, boolean>[] = [{ unLockPlant: true }];

  protected abstract readonly roundCount: number;
  /** Called once all rounds are played. */
  protected abstract runOver(): void;
  /** What the player is asked when leaving, and what the answers do. */
  protected abstract readonly leaving: { content: string; loss: 'left' | 'right'; yes(): void; no(): void };

  override onLoad(): void {
    super.onLoad();
    for (const name of ['leftBtn', 'watchPreNode', 'buffCards']) this.mainNode.need(name).active = false;
    // Makes room for the round's text, which is longer here.
    this.mainNode.need('top/nextTip').x = TIER_X;
  }
  override updateWatchPreState(): void {}
  override showenoughView(): void {}
  /** Announces nothing: all rounds of such a run are the same. */
  override showCurrentOpenAni(): boolean {
    return false;
  }

  override onFristEnterShow(): void {
    gg.gameMgr.setOpenAniOver(true);
    super.onFristEnterShow();
  }

  override refreshRoundUI(): void {
    // After the end of the run, the last round stays on display.
    const round = Math.min(gg.gameMgr.getRound() + 1, this.roundCount);
    setText(this.mainNode.need('top/roundNum'), `回合数:${round}/${this.roundCount}`);
    this.refreshMainTop();
  }
  override refreshMainTop(): void {
    setText(this.mainNode.need('topYg'), gg.gameMgr.getJBNum());
    this.initUnLockTip();
  }

  override showReusltPanel(): void {
    if (gg.gameMgr.getRound() >= this.roundCount) this.runOver();
    else this.returnToShop();
  }

  protected keepForLater(): void {
    gg.gameMgr.finishPreparation();
    gg.gameMgr.keepRun();
  }

  override onBtnBack(): void {
    if (!this.isCanCLick || !gg.gameMgr.getLocalInitOver()) return;
    const { content, loss, no, yes } = this.leaving;
    const text = { titleStr: '提示', content, leftStr: '是', rightStr: '否' };
    ViewMgr.Inst.showResViewWindow(PanelConfigs.nomalTipWIndow, null, { text, loss, fn: yes, fnNo: no });
  }
}
