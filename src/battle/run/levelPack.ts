import { gg } from '#src/framework/gg';
import type { Told } from '#src/network/messages/requests/index';
import { topic } from './topic';

/** The pack of rewards for player levels. */
export type LevelPack = Told<'levelPackage/homepageV1'>;

const waits = (taken: LevelPack['receivedFreeLevelMap'], id: number): boolean => !Number(taken?.[id] ?? 0);

export const levelPack = topic(['_lvLevelNum'], {
  getLvUpNum(): number {
    return this._lvLevelNum;
  },

  /** Counts the levels that an earlier page should have celebrated, but was closed before. */
  recallLvUp(): void {
    const { data } = gg.userMgr;
    const known = gg.userMgr.getPlayerData().userRating - this._lvLevelNum;
    data.celebratedLevel ||= known;
    if (data.celebratedLevel < known) this.addLvUpNum(known - data.celebratedLevel);
  },

  /** Called when all levels so far are celebrated. */
  celebrateLvUp(): void {
    gg.userMgr.data.celebratedLevel = gg.userMgr.getPlayerData().userRating;
    this.addLvUpNum(-this._lvLevelNum);
  },

  addLvUpNum(levels: number): void {
    this._lvLevelNum += levels;
    gg.eventManager.emit('OnUpdateRedPot', { levelPackage: this.isCanLevelReward });
  },

  /** Whether a reward waits to be taken. */
  get isCanLevelReward(): boolean {
    const pack = this.levelRewardHomeData;
    if (!pack) return false;
    const level = Math.max(pack.userlevel, this._lvLevelNum);
    return this.allConfigData.levelPackageConfig
      .filter((row) => row.level <= level)
      .some(
        ({ id }) =>
          waits(pack.receivedFreeLevelMap, id) || (pack.payState === 1 && waits(pack.receivedPayLevelMap, id)),
      );
  },
});
