import { gg } from '#src/framework/gg';
import { setText } from '#src/ui/kit/fill';
import { GameFighting_Level } from './GameFighting_Level';
import { headName } from './heads';

/** A fight in a run of `roundCount` rounds against one boss. It only shows that the round is over, not who has won. */
export abstract class GameFighting_BossRun extends GameFighting_Level {
  static override readonly className: string = 'GameFighting_BossRun';

  protected abstract readonly roundCount: number;

  /** The prefab holds the mode's ground, whichever one the player has chosen for adventures. */
  override initGameMap(): void {}

  override initHeadInfo(): void {
    const { headIcon, name } = gg.gameMgr.getRightUserInfo();
    this.drawOwnHead();
    this.drawBossHead(name, headIcon ?? '');
  }

  override nameOf(name?: string | null): string {
    return headName(name, Number.POSITIVE_INFINITY);
  }

  override refreshFightRoundUI(): void {
    setText(this.gameUINode.need('top/roundNum'), `回合数:${gg.gameMgr.getRound() + 1}/${this.roundCount}`);
  }
  override playResultSkeAni(): boolean {
    gg.tzUtils.showToast('回合结束');
    return true;
  }
}
