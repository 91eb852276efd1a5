import { ActionPlant } from '#src/enums/ActionPlant';

/** The period in which players can fight the boss: the current one, or the next. */
export interface WorldBossInfo {
  bossType: number;
  /** The health that all players together have left the boss. */
  bossHP: number;
  bossTotalHP: number;
  myHarm: number;
  startTimes: number;
  endTimes: number;
}

export class WorldBoss {
  /** Rounds of a challenge. */
  readonly TotalRound: number = 10;
  /** Sunshine spent in this round, for reports. */
  costJBNum = 0;
  worldBossInfo: WorldBossInfo = {
    bossType: ActionPlant.boss_Nien,
    bossHP: 0,
    bossTotalHP: 0,
    myHarm: 0,
    startTimes: 0,
    endTimes: 0,
  };
  /** Opens the boss's page behind the curtain; `shown` is called once the page is there, or couldn't be loaded. */
  openPage(shown: (error?: Error) => void): void {
    shown();
  }
  /** Called with each loss of a unit's health in a fight, as a number below 0. */
  checkSendHarmToServer(_hp: number, _unit: { isLeft: boolean; isBoss: boolean }): void {}
  /** Counts a new challenge once its battle has opened; one that the player goes on with isn't counted again. */
  countChallenge(): void {}
}
