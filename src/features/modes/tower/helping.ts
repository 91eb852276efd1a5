import { GAMEMODE } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import { topic } from './topic';

/** The plant that helps the player. The battle asks for it when needed. */
export const helping = topic(['_leftChooseHelpPlant'], {
  /** Returns the helper that was chosen for the stored climb; null for none. */
  getHelpPlantId(): number | null {
    const run = gg.userMgr.getGameData(GAMEMODE.tower) as { helpPlant?: number | null } | null;
    return run?.helpPlant ?? null;
  },
  getTowerSavePlantAction(): number | null {
    return this._leftChooseHelpPlant;
  },
  initChoosePlantData(unitId: number | null, isLeft: boolean): void {
    if (!isLeft || this._leftChooseHelpPlant === unitId) return;
    this._leftChooseHelpPlant = unitId;
    gg.eventManager.emit('towerHelpPlantChange');
  },
  clear(): void {
    this.initChoosePlantData(null, true);
  },
});
