import type { Duel, DuelFight } from '#src/battle/prepare/duel/Duel';
import type { RoundResult } from '#src/enums/RoundResult';
import { vq_common } from '#src/platform/vq_common';
import { GameFighting_Match } from './GameFighting_Match';

/** The player's own fight in a match of two. */
export abstract class GameFighting_Duel extends GameFighting_Match {
  static override readonly className: string = 'GameFighting_Duel';

  protected abstract readonly duel: Duel;

  protected override get played(): DuelFight {
    return this.duel.fight!;
  }
  protected override get isViewerLeft(): boolean {
    return this.played.record.rightPlayer !== vq_common.mpsdk.openid;
  }

  override endRound(type: RoundResult): number {
    this.settle(type);
    return super.endRound(type);
  }
  override clearTempData(seen: RoundResult): void {
    super.clearTempData(seen);
    this.duel.leaveFight();
  }
}
