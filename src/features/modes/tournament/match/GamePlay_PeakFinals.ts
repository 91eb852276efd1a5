import { once } from '#engine';
import { GamePlay_Duel } from '#src/battle/prepare/duel/GamePlay_Duel';
import { GAMEMODE } from '#src/enums/run';
import { prefabs } from '#src/framework/loading/prefabs';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { PeakFinalsState } from '#src/network/messages/matches';
import { vq_common } from '#src/platform/vq_common';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { PeakBattleMgr } from '../PeakBattleMgr';

/** The preparation of a match in the finals. */
export class GamePlay_PeakFinals extends GamePlay_Duel {
  static override readonly className: string = 'GamePlay_PeakFinals';

  private _mgr = PeakBattleMgr.Inst;
  protected override readonly duel = this._mgr.duel;

  override getGameFightUrl(): string {
    return prefabs.game_PeakFinals;
  }

  override addEvn(): void {
    super.addEvn();
    // Amid a fight, `follow` asks nothing that would tell the server.
    vq_common.event.on('EVT_PLATFORM_ONSHOW', this, this._mgr.Running);
  }
  protected override _onHidden(): void {
    super._onHidden();
    this._mgr.Suspend();
  }

  protected override matchOver(state: PeakFinalsState): void {
    const { hasWon: isWon } = this._mgr;
    this._mgr.hasWon = null;
    // From now on, the tournament's pages lead the player to a next match.
    this.isCanCLick = false;
    const leave = once(() => this._mgr.peakGameToPeakBattleActivity(this, GAMEMODE.peak_finals), this);
    if (isWon === null || state === PeakFinalsState.none) {
      leave();
      return;
    }
    ViewMgr.Inst.showResViewWindow(PanelConfigs.peakFinalsResult, (error) => error && leave(), { isWon }, true, leave);
  }

  override onBtnBack(): void {
    if (!this.isCanCLick) return;
    const text = {
      content: '比赛还在进行，离开后将由系统代你备战。\n可以从巅峰战场回到比赛。',
      leftStr: '离开',
      rightStr: '继续比赛',
    };
    const fn = (): void => {
      this._mgr.leaveMatch();
      super.onBtnBack();
    };
    ViewMgr.Inst.showResViewWindow(PanelConfigs.nomalTipWIndow, null, { text, fn });
  }
}
