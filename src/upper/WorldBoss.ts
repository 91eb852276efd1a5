import { ActionPlant } from '#src/enums/ActionPlant';
import type { BoardUnit } from '#src/player/runs/runReports';

export class WorldBoss {
  /** Rounds of a challenge. */
  readonly TotalRound: number = 10;
  /** Sunshine spent in this round, for reports. */
  costJBNum = 0;
  readonly worldBossInfo: { bossType: number; bossHP: number } = { bossType: ActionPlant.boss_Nien, bossHP: 0 };
  /** The change of health, below 0, that a unit takes in a fight. */
  checkSendHarmToServer(_hp: number, _unit: BoardUnit): void {}
}
