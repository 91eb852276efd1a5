import { ActionPlant } from '#src/enums/ActionPlant';

/** The window that is open, or the next one. */
export interface WorldBossInfo {
  bossType: number;
  /** What all players have left of its health. */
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
  /** The change of health, below 0, that a unit takes in a fight. */
  checkSendHarmToServer(_hp: number, _unit: { isLeft: boolean; isBoss: boolean }): void {}
  /** A new challenge has begun. */
  countChallenge(): void {}
}
