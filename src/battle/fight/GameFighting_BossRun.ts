import { gg } from '#src/framework/gg';
import { loadIconSprite } from '#src/framework/loading/pictures';
import { vq_common } from '#src/platform/vq_common';
import { setText } from '#src/ui/kit/fill';
import { GameFighting_Level } from './GameFighting_Level';

/** A fight of a run of so many rounds against one boss: it only ends. */
export abstract class GameFighting_BossRun extends GameFighting_Level {
  static override readonly className: string = 'GameFighting_BossRun';

  protected abstract readonly roundCount: number;

  /** The boss has a picture of his own, where players have an address. */
  override initHeadInfo(): void {
    const { avatarUrl, nickName } = vq_common.mpsdk.userinfo ?? {};
    this.setPlayerInfo(true, { name: nickName, headIcon: avatarUrl, headBox: gg.userMgr.userWearHeadBoxId });
    const { headIcon, name } = gg.gameMgr.getRightUserInfo();
    const boss = this._head(false);
    setText(boss.need('name'), name);
    loadIconSprite(boss.need('headIcon/head'), headIcon ?? '');
  }

  override refreshFightRoundUI(): void {
    setText(this.gameUINode.need('top/roundNum'), `回合数:${gg.gameMgr.getRound() + 1}/${this.roundCount}`);
  }
  override playResultSkeAni(): boolean {
    gg.tzUtils.showToast('回合结束');
    return true;
  }
}
