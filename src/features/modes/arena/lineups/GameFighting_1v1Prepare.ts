import { GameFighting_BossRun } from '#src/battle/fight/GameFighting_BossRun';
import { prepare1v1Mgr } from '../home/prepare1v1Mgr';

/** A fight of the run that builds a row. */
export class GameFighting_1v1Prepare extends GameFighting_BossRun {
  static override readonly className: string = 'GameFighting_1v1Prepare';

  protected override get roundCount(): number {
    return prepare1v1Mgr.INST.getPrepareMaxRound();
  }

  /** The same button pauses the fight and lets it go on. */
  override refreshTopBtn(): void {}
}
