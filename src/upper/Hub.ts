import { GAMEMODE, type ProStuck } from '#src/enums/run';

/** How an item may be used now. */
export interface PropUse {
  canUse: boolean;
  propId: number;
  useData: { useTime: number; useAllTime: number };
}

/** The run hub: what is being played, and whether the player may play. */
export class Hub {
  /** Is the player still logged in on this device? Calls one of the two, or neither when play is barred. */
  checkIsLoginOut(proceed?: () => void, _later?: () => void): void {
    proceed?.();
  }
  checkProUnlock(_feature: ProStuck): { unLock: boolean } {
    return { unLock: false };
  }
  getGameMode(): GAMEMODE {
    return GAMEMODE.main;
  }
  setGameMode(_mode: GAMEMODE): void {}
  getRound(): number {
    return 0;
  }
  /** The run's sunshine. */
  getJBNum(): number {
    return 0;
  }
  checkCanUseProp(propId: number): PropUse {
    return { canUse: true, propId, useData: { useTime: 0, useAllTime: 1 } };
  }
  /** The school that a set of units plays; -1 for a mixed one. */
  getSyutTypeWithPlants(_unitIds: readonly number[]): { type: number } {
    return { type: -1 };
  }
}
