import { ProgressBar } from '#engine';
import { GameFighting_BossRun } from '#src/battle/fight/GameFighting_BossRun';
import type { RoundResult } from '#src/enums/RoundResult';
import { gg } from '#src/framework/gg';
import { setText } from '#src/ui/kit/fill';
import { PeakBattleMgr } from '../PeakBattleMgr';

/** A round of the trial. */
export class GameFighting_PeakQualifier extends GameFighting_BossRun {
  static override readonly className: string = 'GameFighting_PeakQualifier';

  private _mgr = PeakBattleMgr.Inst;
  private _harm = 0;

  protected override get roundCount(): number {
    return this._mgr.qualifierGlobalData.roundCount;
  }

  override fightingStart(clip: string | null): void {
    this._harm = 0;
    this.udpateHarmLabel(0);
    setText(this.node.need('harm/att'), this._mgr.qualifierGlobalData.bossAtt);
    super.fightingStart(clip);
  }
  /** Notes the row before each fight: the one of the last fight counts. */
  override beginFight(): void {
    this._mgr.updateQualifierLineup();
    super.beginFight();
  }

  /** Sends the row before the last result is shown: a player who closes the page then still has the place. */
  override endRound(type: RoundResult): number {
    const lives = super.endRound(type);
    if (gg.gameMgr.getRound() >= this.roundCount && this._mgr.hasReachedAim) {
      this._mgr.keepRow();
      void this._mgr.getPreliminaryLineup();
    }
    return lives;
  }

  udpateHarmLabel(damage: number): void {
    if (!this.isValid) return;
    this._harm += damage;
    const { bossHP } = this._mgr.qualifierGlobalData;
    const left = Math.max(0, bossHP - this._harm);
    const plate = this.node.need('harm');
    setText(plate.need('done'), `本回合累计伤害:${this._harm}`);
    setText(plate.need('hp'), `${left}/${bossHP}`);
    plate.need('hp').needComponent(ProgressBar).progress = left / Math.max(1, bossHP);
  }

  /** Returns to the tournament's page, from which the player can continue the trial. */
  override _leave(): void {
    this.isCanCLick = false;
    this.resumGame();
    this.fight?.stop();
    this._mgr.peakGameToPeakBattleActivity(null);
  }
}
