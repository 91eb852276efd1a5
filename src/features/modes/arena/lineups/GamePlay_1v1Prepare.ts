import { GamePlay_BossRun } from '#src/battle/prepare/GamePlay_BossRun';
import { gg } from '#src/framework/gg';
import { prefabs } from '#src/framework/loading/prefabs';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { setText } from '#src/ui/kit/fill';
import { prepare1v1Mgr } from '../home/prepare1v1Mgr';
import { backToMainUI } from '../match/matchOver';

/** A run that builds a row for the arena: its last board is stored as one of the player's three rows. */
export class GamePlay_1v1Prepare extends GamePlay_BossRun {
  static override readonly className: string = 'GamePlay_1v1Prepare';

  private _mgr = prepare1v1Mgr.INST;

  protected override get roundCount(): number {
    return this._mgr.getPrepareMaxRound();
  }
  /** The last round is over, but the server still lacks the row: it is sent again. */
  private get _isBuilt(): boolean {
    return gg.gameMgr.getRound() >= this.roundCount;
  }
  /** The run stores which of the three rows it builds; runs of older versions don't. A built row keeps its place. */
  override loadGame(): void {
    super.loadGame();
    const { gameMgr } = gg;
    const { challengeIndex } = this._mgr;
    const place = (this._isBuilt && gameMgr.lineupPlace) || challengeIndex || gameMgr.lineupPlace || 1;
    gameMgr.lineupPlace = place;
    const loss = this._mgr.hasTeam(place) ? '完成后将替换原阵容，' : '';
    setText(this.mainNode.need('purpose'), `正在组建阵容${place}，${loss}练习战不计胜负`);
  }

  override getGameFightUrl(): string {
    return prefabs.game_1v1Prepare;
  }

  protected override readonly leaving = {
    content: '是否放弃当前阵容?',
    loss: 'left' as const,
    yes: () => this._end(),
    no: () => this._leave(),
  };

  override onFristEnterShow(): void {
    if (this._isBuilt) {
      gg.gameMgr.setOpenAniOver(true);
      this.runOver();
    } else super.onFristEnterShow();
  }

  protected override runOver(): void {
    void this._upload();
  }
  private async _upload(): Promise<void> {
    const error = await gg.tzUtils.blockForAnswer(() => this._mgr.saveTeam());
    if (!this.isValid) return;
    if (error === 0) {
      gg.tzUtils.showToast('上传阵容成功');
      this._end();
      return;
    }
    const text = { content: '阵容上传失败，是否重新上传？', leftStr: '重新上传', rightStr: '稍后再试' };
    let isLater = false;
    const later = (): void => {
      isLater = true;
    };
    const data = { text, fnNo: later, fnClose: later };
    // The next question can't open before this one has closed. While the player is told that the network is lost, even
    // this one can't: then the row is sent again when that notice closes.
    const closed = (): void => (isLater ? this._leave() : this.runOver());
    ViewMgr.Inst.showResViewWindow(PanelConfigs.nomalTipWIndow, null, data, true, closed);
  }

  /** Deletes the run, and leaves. */
  private _end(): void {
    gg.userMgr.clearGameData();
    gg.userMgr.saveData(2);
    this._leave(false);
  }
  private _leave(isKept = true): void {
    if (!this.isCanCLick) return;
    this.isCanCLick = false;
    if (isKept) this.keepForLater();
    gg.userMgr.guide_for_unforce = false;
    this.gameFightCom?.resumGame();
    backToMainUI();
  }
}
