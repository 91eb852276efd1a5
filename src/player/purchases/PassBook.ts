import { gg } from '#src/framework/gg';
import { serverTables } from '#src/tables/server/index';
import { topic } from '../topic';

export interface PassBookUpdate {
  meleeBookRewardsNotReceived?: boolean;
  /** Levels gained. */
  meleeBookLevel?: number;
  /** Crystals gained. */
  meleeBookMagicCrystal?: number;
}

/** The pass book of the adventure. */
export const passBook = topic({
  updateLuanDouBookData(update: PassBookUpdate): void {
    const record = this.getServerData();
    const { meleeBookRewardsNotReceived, meleeBookLevel, meleeBookMagicCrystal } = update;
    if (meleeBookRewardsNotReceived !== undefined) {
      record.meleeBookRewardsNotReceived = meleeBookRewardsNotReceived;
      this._showWaiting();
    }
    if (meleeBookLevel !== undefined) {
      record.meleeBookLevel += meleeBookLevel;
      record.meleeBookRewardsNotReceived = true;
      this._showWaiting();
    }
    if (meleeBookMagicCrystal !== undefined) {
      record.meleeBookMagicCrystal += meleeBookMagicCrystal;
      const { upgradeNum, leftMagicCrystal } = this.isLuanDouBookUpgrade();
      if (upgradeNum > 0) {
        record.meleeBookLevel += upgradeNum;
        record.meleeBookMagicCrystal = leftMagicCrystal;
        record.meleeBookRewardsNotReceived = true;
      }
      this._showWaiting();
    }
  },

  /** Returns how many levels the player's crystals are enough for, and how many crystals are left then. */
  isLuanDouBookUpgrade(): { upgradeNum: number; leftMagicCrystal: number } {
    const { meleeBookLevel, meleeBookMagicCrystal } = this.getServerData();
    const steps = serverTables.allConfigData?.meleeBookConfig.rewardsConfig ?? [];
    let upgradeNum = 0;
    let leftMagicCrystal = meleeBookMagicCrystal;
    for (;;) {
      const next = meleeBookLevel + upgradeNum + 1;
      const need = steps.find(({ level }) => level === next)?.needMagicCrystal ?? 0;
      if (need <= 0 || leftMagicCrystal < need) return { upgradeNum, leftMagicCrystal };
      upgradeNum++;
      leftMagicCrystal -= need;
    }
  },

  _showWaiting(): void {
    gg.eventManager.emit('OnUpdateRedPot', { luanDouBook: this.getServerData().meleeBookRewardsNotReceived });
  },
});
