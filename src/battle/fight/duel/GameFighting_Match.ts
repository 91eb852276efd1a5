import { GameFighting_Server, type ServerFight } from '#src/battle/fight/GameFighting_Server';
import type { DuelFight } from '#src/battle/run/Duel';
import type { Plant } from '#src/battle/units/Plant';
import { EIconPic } from '#src/enums/pictures';
import { getPlantPicPath2 } from '#src/ui/cells/picturePaths';
import { setText } from '#src/ui/kit/fill';
import { headName } from '../heads';

/** A fight of two players, from its record. */
export abstract class GameFighting_Match extends GameFighting_Server {
  static override readonly className: string = 'GameFighting_Match';

  protected override readonly hurry = 0;
  protected override readonly lateText: string = '战斗超时';
  protected abstract readonly played: DuelFight;
  /** False when the player whose view is shown has the right seat: that row is shown on the left all the same. */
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

  /** Returns the values of both seats in the order in which the seats are shown. */
  protected seen<T>(left: T, right: T): readonly [T, T] {
    return this.isViewerLeft ? [left, right] : [right, left];
  }

  /** The prefab holds the ground: both players, and those who watch them, see the same one. */
  override initGameMap(): void {}

  /** With a single opponent the whole name is shown. */
  override nameOf(name?: string | null): string {
    return headName(name, Number.POSITIVE_INFINITY);
  }

  /** Every unit that still stands costs one more life, whatever its tier. */
  protected override costOf(): number {
    return 1;
  }
  protected override markOf(unit: Plant): string {
    return getPlantPicPath2(unit.plantType, EIconPic.plant_head) ?? '';
  }

  /** There is nothing to show yet: the record of the fight comes later. */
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
