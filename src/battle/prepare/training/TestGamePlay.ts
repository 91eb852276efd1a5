import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { setText } from '#src/ui/kit/fill';
import { GamePlay } from '../GamePlay';

/** For trying out teams: plenty of sunshine, nothing to lose, and no end. */
export class TestGamePlay extends GamePlay {
  static override readonly className: string = 'TestGamePlay';

  override needCheckWindowOb: Record<string, boolean>[] = [];

  override onFristEnterShow(): void {
    this.soundAirship();
    gg.gameMgr.setOpenAniOver(true);
  }

  override showCurrentOpenAni(): boolean {
    return false;
  }

  override updateWatchPreState(): void {
    this.mainNode.need('watchPreNode').active = false;
  }

  /** Hides rounds, lives and wins, which don't exist here. */
  override initUI(): void {
    super.initUI();
    this.mainNode.need('leftBtn').active = false;
    this.mainNode.need('top').active = false;
  }

  /** Every place of the shop is open. */
  override refreshUnlockNode(): void {}

  override refreshRoundUI(): void {
    this.refreshMainTop();
  }

  override refreshMainTop(change = 0): void {
    setText(this.mainNode.need('topYg'), gg.gameMgr.getJBNum());
    this.playSubYgIconAni(change);
  }

  /** Back to the shop, whatever the result. */
  override showReusltPanel(): void {
    this.returnToShop();
  }

  onBtnEdit(): void {
    ViewMgr.Inst.showResViewWindow(PanelConfigs.testSet);
  }
}
