import type { Told } from '#src/network/messages/requests/index';
import { topic } from './topic';

/** Where the player stands in the adventure and its endless mode, as the server told last. */
export type PveHome = Told<'pve/homePageV1'>;

/** How often the player can still enter the endless mode today. */
export const endlessTries = (home: Partial<PveHome> | null): number =>
  Math.max(0, (home?.challengeNum ?? 0) - (home?.pveEndlessDailyNum ?? 0));

export const pveHome = topic(['_pveHomeData'], {
  getPveHomeData(): PveHome | null {
    return this._pveHomeData;
  },
  setPveHomeData(home: PveHome | null): void {
    this._pveHomeData = home;
  },

  /** Whether an endless run is in progress whose reward hasn't been handed out yet. */
  isEndless(): boolean {
    return !!this._pveHomeData?.pveEndlessState && this._pveHomeData.pveRewardState === 0;
  },
});
