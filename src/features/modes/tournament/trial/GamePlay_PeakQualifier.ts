import { ProgressBar } from '#engine';
import { GamePlay_BossRun } from '#src/battle/prepare/GamePlay_BossRun';
import { GAMEMODE } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import { loadIconSprite } from '#src/framework/loading/pictures';
import { prefabs } from '#src/framework/loading/prefabs';
import { setText } from '#src/ui/kit/fill';
import { PeakBattleMgr } from '../PeakBattleMgr';

/** The trial: what counts is the damage that the boss takes in all its rounds together. */
export class GamePlay_PeakQualifier extends GamePlay_BossRun {
  static override readonly className: string = 'GamePlay_PeakQualifier';

  private _mgr = PeakBattleMgr.Inst;

  protected override get roundCount(): number {
    return this._mgr.qualifierGlobalData.roundCount;
  }

  override getGameFightUrl(): string {
    return prefabs.game_PeakQualifier;
  }

  override refreshRoundUI(): void {
    super.refreshRoundUI();
    const { qualifierGlobalData, qualifierHarm } = this._mgr;
    const { roundCount, targetHarm } = qualifierGlobalData;
    const harm = this.mainNode.need('harm');
    loadIconSprite(harm.need('boss'), this._mgr.trialBossPicture);
    harm.need('bar').needComponent(ProgressBar).progress = Math.min(1, qualifierHarm / Math.max(1, targetHarm));
    setText(harm.need('bar'), `${qualifierHarm}/${targetHarm}`);
    const aim = `<b>累计伤害达到<color=#ffc015>${targetHarm}血量</color>后\n即可获得<color=#ffc015>巅峰预选赛资格</color></b>`;
    const rest = `<b>恭喜获得巅峰预选赛资格\n完成<color=#ffc015>${roundCount}回合</color>后即可保存阵容</b>`;
    setText(harm.need('tips'), this._mgr.hasReachedAim ? rest : aim);
  }

  /** Ends the trial. The tournament's page tells how it went. */
  protected override runOver(): void {
    if (!this._mgr.hasReachedAim) this._mgr.hasPassed = false;
    this._leave(false);
  }

  protected override get leaving() {
    const unfinished = `你需要完成${this.roundCount}回合战斗才能上传预选赛阵容！是否保存当前战斗？`;
    const leave = (isKept: boolean) => (): void => {
      gg.audioMgr?.playEffect('main/mainBtn');
      this._leave(isKept);
    };
    return {
      content: this._mgr.hasReachedAim ? unfinished : '您还未达到目标伤害，是否保存战斗？',
      loss: 'right' as const,
      yes: leave(true),
      no: leave(false),
    };
  }
  private _leave(isKept: boolean): void {
    if (!this.isCanCLick) return;
    this.isCanCLick = false;
    gg.userMgr.guide_for_unforce = false;
    if (isKept) this.keepForLater();
    this._mgr.peakGameToPeakBattleActivity(this, isKept ? null : GAMEMODE.peak_qualifier);
  }
}
