import type { MoTa_TaskGameType } from '#src/enums/activityTasks';
import type { TowerBossRow, TowerBossSkillRow, TowerFloorRow } from '#src/tables/server/index';

/** Bosses and monsters, once their tables are there. */
export interface TowerUnitRows {
  towerBosses?: readonly TowerBossRow[];
  towerSkills?: readonly TowerBossSkillRow[];
}

export class Tower {
  unitRows: TowerUnitRows = {};

  /** Forgets the help plants of the last run. */
  clear(): void {}
  /** Asks the server to begin a paid run; exactly one of the two runs. */
  startBattle(_ok: () => void, fail: () => void): void {
    fail();
  }
  /** The floor that is being played. */
  getTowerRoundCfg(): TowerFloorRow | null {
    return null;
  }
  /** Sunshine at the start of a floor, or after a round. */
  getDefaultJbNum(_isFloorStart: boolean): number {
    return 0;
  }
  setTowerFloor(_floor: number): void {}
  getToSaveFloor(): number {
    return -1;
  }
  /** The help plant that the player has chosen. */
  getTowerSavePlantAction(): number | null {
    return null;
  }
  initChoosePlantData(_unitId: number | null, _isLeft: boolean): void {}
  /** A floor that was left before it was played begins anew. */
  resetUnGameFloorGameData(): void {}
  /** Puts the floor's units into the right row. */
  getRightRobot(done: () => void): void {
    done();
  }
  completeTask(_type: MoTa_TaskGameType, _amount: number): void {}
}
