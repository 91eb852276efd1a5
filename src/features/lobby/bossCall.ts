import { ProStuck } from '#src/enums/run';
import { TowerGameMgr } from '#src/features/modes/tower/TowerGameMgr';
import { WorldBossMgr } from '#src/features/modes/worldBoss/WorldBossMgr';
import { askLater } from '#src/network/requests/askServer';
import { isOpen } from '#src/start/navigation/isUnlocked';
import { setText } from '#src/ui/kit/fill';
import { topic } from './topic';

const canClimb = (): boolean => isOpen(ProStuck.Tower) && !TowerGameMgr.INST.isCloseTower();

/** The card of the challenges tells when the world's boss can be struck, and that the tower is open. */
export const bossCall = topic({
  async _lookForBoss(): Promise<void> {
    const boss = WorldBossMgr.Inst;
    if ((await boss.initData()) === null) askLater(this._lookForBoss, this);
    void boss.requestRank();
    if (this.isValid) this._checkWorldBossRedPoint();
  },

  /** Asks for the tower's record, which changes with the season and with the day. */
  async _lookForTower(): Promise<void> {
    if (!canClimb()) return;
    await TowerGameMgr.INST.requestHomePage();
    if (!this.isValid) return;
    this._checkWorldBossRedPoint();
    this._redPointsChanged();
  },

  /** Draws the card of the challenges. Also called every second by the boss's countdown. */
  _checkWorldBossRedPoint(): void {
    const { isCalling } = WorldBossMgr.Inst;
    const card = this.at('Cgms');
    card.need('xuanwo').active = isCalling || canClimb();
    setText(card.need('biaoti_d/sj'), isCalling ? '世界BOSS来袭' : '');
  },
});
