import { gg } from '#src/framework/gg';
import { loadIconSprite } from '#src/framework/loading/pictures';
import { vq_common } from '#src/platform/vq_common';
import { HeadIcon } from '#src/ui/badges/HeadIcon';
import { setText } from '#src/ui/kit/fill';
import { topic } from './topic';

type Name = string | null | undefined;

const NAME_LENGTH = 5;
export const headName = (name: Name, length = NAME_LENGTH): string =>
  [...(name || '匿名玩家')].slice(0, length).join('');

interface Player {
  name?: Name;
  headIcon?: string | null;
  headBox?: number | null;
}

/** The heads of both opponents, and the number of the round. */
export const heads = topic({
  refreshPlayerInfo(): void {
    this.initHeadInfo();
    this.initTopOter();
  },

  initHeadInfo(): void {
    this.drawOwnHead();
    this.setPlayerInfo(false, gg.gameMgr.getRightUserInfo());
  },

  drawOwnHead(): void {
    const { nickName, avatarUrl } = vq_common.mpsdk.userinfo ?? {};
    this.setPlayerInfo(true, { name: nickName, headIcon: avatarUrl, headBox: gg.userMgr.userWearHeadBoxId });
  },
  /** Draws the head of a boss, whose picture is one of the game's assets; players' pictures have an address. */
  drawBossHead(name: string, picture: string): void {
    const boss = this._head(false);
    setText(boss.need('name'), name);
    loadIconSprite(boss.need('headIcon/head'), picture);
  },

  /** Returns as much of a name as this fight shows. */
  nameOf(name: Name): string {
    return headName(name);
  },
  setPlayerInfo(isLeft: boolean, { name, headIcon, headBox }: Player): void {
    const head = this._head(isLeft);
    setText(head.need('name'), this.nameOf(name));
    void head.need('headIcon').needComponent(HeadIcon).setData(headIcon, headBox);
  },

  refreshFightRoundUI(): void {
    setText(this.gameUINode.need('top/roundNum'), `第${gg.gameMgr.getRound() + 1}回合`);
  },
});
