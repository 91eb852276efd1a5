import { ERewardTypes } from '#src/enums/rewards';
import { changeRewardType, type ServerReward } from '#src/framework/data/rewards';
import { ReportDef } from '#src/framework/logger/ReportDef';
import { plantRow } from '#src/player/plants/plantRows';
import { timeUntil } from '../timeUntil';
import type { StepReward } from './Pass';
import type { PassHome, PassMode } from './PassMode';

/** Returns 2 and the plant, or 1 and the kind of item; then how many. */
function describeClaimed(reward: ServerReward): string {
  const { detailRewardType, rewardNum, rewardType } = reward;
  const isPlant = rewardType === ERewardTypes.card;
  const what = isPlant ? [2, detailRewardType] : [1, changeRewardType([reward])[0]?.type ?? -1];
  return `${[...what, rewardNum].join('_')},`;
}

/** Tells the operators what a player does on the page of a season's pass. */
export class PassReports {
  constructor(private readonly _mode: PassMode) {}

  private get _timeLeft(): string {
    return timeUntil(Number(this._mode.table.seasonEndTime));
  }

  opened(): void {
    this._mode.report(ReportDef.ReportPvp201);
  }
  claimed(rewards: readonly ServerReward[]): void {
    this._mode.report(ReportDef.ReportPvp202, this._timeLeft, `[${rewards.map(describeClaimed).join('')}]`);
  }
  /** The player has looked at the description of a plant. */
  looked({ level }: PassHome, { chosen, reward }: StepReward): void {
    const plant = reward.rewardType === ERewardTypes.card ? reward.detailRewardType : chosen;
    const rarity = plantRow(plant)?.quality ?? 0;
    if (plant) this._mode.report(ReportDef.ReportPvp203, level, this._timeLeft, plant, rarity);
  }
  chosen({ level }: PassHome, step: number, plantId: number): void {
    this._mode.report(ReportDef.ReportPvp204, level, this._timeLeft, step, plantId);
  }
  /** The player wants to see what the pass costs. */
  asked({ free, level, paid }: PassHome): void {
    const claimed = [free, paid].flatMap((track) => Object.entries(track.claimed));
    const steps = claimed.flatMap(([step, state]) => (Number(state) === 1 ? Number(step) : []));
    this._mode.report(ReportDef.ReportPvp205, level, Math.max(0, ...steps), this._timeLeft);
  }
}
