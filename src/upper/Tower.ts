import type { MoTa_TaskGameType } from '#src/enums/activityTasks';
import type { Fields, RequestReply } from '#src/network/messages/requests/index';
import type { TowerBossRow, TowerBossSkillRow, TowerFloorRow } from '#src/tables/server/index';

/** Bosses and monsters, once their tables are there. */
export interface TowerUnitRows {
  towerBosses?: readonly TowerBossRow[];
  towerSkills?: readonly TowerBossSkillRow[];
}

export class Tower {
  unitRows: TowerUnitRows = {};

  /** Whether there is no season now. */
  isCloseTower(): boolean {
    return true;
  }
  /** Opens the tower's page; `shown` is told whether that worked. */
  goTowerHoemPage(shown?: (isThere: boolean) => void): void {
    shown?.(false);
  }
  /** Returns a floor's number as players read it; `floor` counts from 0. */
  getTowerFloorLevel(floor: number): string {
    return String(floor + 1);
  }
  /** Forgets the help plants of the last run. */
  clear(): void {}
  /** Asks the server to begin a paid run; exactly one of the callbacks is called. */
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
  /** Puts the floor's units into the row on the right. */
  getRightRobot(done: () => void): void {
    done();
  }
  /** Called when a round is over; returns what the server has to be told about it. */
  endFloor(_isWon: boolean): Fields<'demonTower/victorySettlementV1'> | null {
    return null;
  }
  /** The server has answered the request for a floor; without a reply, `error` says why. */
  floorSettled(_layers: number, _reply: RequestReply<'demonTower/victorySettlementV1'> | null, _error: number): void {}
  completeTask(_type: MoTa_TaskGameType, _amount: number): void {}
}
