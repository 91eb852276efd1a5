import { GameFighting_Server, type ServerFight } from '#src/battle/fight/GameFighting_Server';
import type { DuelFight } from '#src/battle/prepare/duel/Duel';
import type { Plant } from '#src/battle/units/Plant';
import { EIconPic } from '#src/enums/pictures';
import { getPlantPicPath2 } from '#src/ui/cells/picturePaths';
import { setText } from '#src/ui/kit/fill';
import { headName } from '../heads';

/** A fight of two players, from its record. */
export abstract class GameFighting_Match extends GameFighting_Server {
  static override readonly className: string = 'GameFighting_Match';

  protected override readonly lateText: string = '战斗超时';
  protected abstract readonly played: DuelFight;
  /** Who is watched from the right seat stands on the left. */
  protected abstract readonly isViewerLeft: boolean;

  protected override get shown(): ServerFight {
    const { isViewerLeft } = this;
    const { record, until } = this.played;
    const { leftHp, leftPriority, rightHp, rightPriority } = record;
    return {
      record,
      isViewerLeft,
      until: until || null,
      lives: this.seen(leftHp, rightHp),
      dice: leftPriority || rightPriority ? this.seen(leftPriority, rightPriority) : null,
    };
  }

  /** What belongs to both seats, in the order in which they are shown. */
  protected seen<T>(left: T, right: T): readonly [T, T] {
    return this.isViewerLeft ? [left, right] : [right, left];
  }

  /** Who meets a single player wants to know who it is. */
  override nameOf(name?: string | null): string {
    return headName(name, Number.POSITIVE_INFINITY);
  }

  /** Whoever still stands costs one more, whatever his tier. */
  protected override costOf(): number {
    return 1;
  }
  protected override markOf(unit: Plant): string {
    return getPlantPicPath2(unit.plantType, EIconPic.plant_head) ?? '';
  }

  /** Its record comes later. */
  override clearFightSence(): void {}

  override initHeadInfo(): void {
    const { leftPlayerInfo, rightPlayerInfo } = this.played.record;
    for (const [i, player] of this.seen(leftPlayerInfo, rightPlayerInfo).entries())
      this.setPlayerInfo(i === 0, { ...player, headIcon: player.avatar });
  }
  override initTopOter(): void {
    this.hideSchools();
  }
  override refreshFightRoundUI(): void {
    setText(this.gameUINode.need('top/roundNum'), `第${this.played.round}回合`);
  }
}
