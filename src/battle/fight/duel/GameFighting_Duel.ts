import { GameFighting_Server, type ServerFight } from '#src/battle/fight/GameFighting_Server';
import type { Duel } from '#src/battle/prepare/duel/Duel';
import type { RoundResult } from '#src/enums/RoundResult';
import { vq_common } from '#src/platform/vq_common';
import { setText } from '#src/ui/kit/fill';
import { shownRecord } from './shownRecord';

/** The fight of a round in a match of two. */
export abstract class GameFighting_Duel extends GameFighting_Server {
  static override readonly className: string = 'GameFighting_Duel';

  protected abstract readonly duel: Duel;

  protected override get shown(): ServerFight {
    const { record, until } = this.duel.fight!;
    return { ...shownRecord(record, record.rightPlayer !== vq_common.mpsdk.openid), until: until || null };
  }

  override initHeadInfo(): void {
    const { leftPlayerInfo, rightPlayerInfo } = this.duel.fight!.record;
    const players = this.shown.isViewerLeft ? [leftPlayerInfo, rightPlayerInfo] : [rightPlayerInfo, leftPlayerInfo];
    for (const [i, { avatar: headIcon, headBox, name }] of players.entries())
      this.setPlayerInfo(i === 0, { name, headIcon, headBox });
  }
  override refreshFightRoundUI(): void {
    setText(this.gameUINode.need('top/roundNum'), `第${this.duel.fight!.round}回合`);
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
