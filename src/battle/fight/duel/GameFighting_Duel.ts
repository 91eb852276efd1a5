import type { Duel, DuelFight, ShowsDuel } from '#src/battle/run/Duel';
import type { RoundResult } from '#src/enums/RoundResult';
import { vq_common } from '#src/platform/vq_common';
import { GameFighting_Match } from './GameFighting_Match';

/** The player's own fight in a match of two. */
export abstract class GameFighting_Duel extends GameFighting_Match implements ShowsDuel {
  static override readonly className: string = 'GameFighting_Duel';

  protected abstract readonly duel: Duel;
  private _played: DuelFight | null = null;

  /** Players can't leave their own fight. */
  override onLoad(): void {
    super.onLoad();
    this._button('back').active = false;
  }

  /** The fight is shown to its end, though the match may have gone on meanwhile. */
  take(fight: DuelFight): void {
    this._played = fight;
  }
  protected override get played(): DuelFight {
    return this._played!;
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
