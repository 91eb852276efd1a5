import { WorldBossMgr } from '#src/features/modes/worldBoss/WorldBossMgr';
import { setText } from '#src/ui/kit/fill';
import { topic } from './topic';

/** The card of the challenges tells when the world's boss can be struck. */
export const bossCall = topic({
  async _lookForBoss(): Promise<void> {
    const boss = WorldBossMgr.Inst;
    await boss.initData();
    void boss.requestRank();
    if (this.isValid) this._checkWorldBossRedPoint();
  },

  /** Also with every second of its clock. */
  _checkWorldBossRedPoint(): void {
    const { isCalling } = WorldBossMgr.Inst;
    const card = this.at('Cgms');
    card.need('xuanwo').active = isCalling;
    setText(card.need('biaoti_d/sj'), isCalling ? '世界BOSS来袭' : '');
  },
});
