import { GameFighting_Duel } from '#src/battle/fight/duel/GameFighting_Duel';
import { SPEED } from '#src/battle/fight/GameFighting_Server';
import { PeakBattleMgr } from '../PeakBattleMgr';

/** A fight of the player's match in the finals. */
export class GameFighting_PeakFinals extends GameFighting_Duel {
  static override readonly className: string = 'GameFighting_PeakFinals';
  protected override readonly duel = PeakBattleMgr.Inst.duel;

  /** All that leads up to the fight is as fast as the fight itself. */
  override fightingStart(clip: string | null): void {
    super.fightingStart(clip);
    this.setTempQuickNum(SPEED, true);
  }
}
