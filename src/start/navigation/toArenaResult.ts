import type { ServerReward } from '#src/framework/data/rewards';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { ViewMgr } from './ViewMgr';

export enum TResultType {
  pvp = 0,
  game1v1 = 1,
  minigame = 2,
}

/** What every match hands to the result that they share. */
export interface ArenaResultData {
  resultType: TResultType;
  /** From 1 to 6. Below 4 it was won; matches without places say 2 or 5. */
  rank: number;
  /** What the match has changed on the ladder; 0 without one. */
  score: number;
  /** Credited when the result closes. */
  awards: readonly ServerReward[];
  /** The player has left before the end. */
  isPlayClickExit: boolean;
  /** Of a series that decides about the division: 1 won, 0 lost. */
  battleResult: readonly number[];
  /** Videos watched today after victories, and after defeats. */
  winDailyAdNum: number;
  pvpFailDailyAdNum: number;
  /** Chances of the rarities, for the first video of the day and for later ones. */
  firstAdCardProbabilityList: readonly number[];
  adCardProbabilityList: readonly number[];
  /** What a video adds. */
  adAwards: readonly ServerReward[];
}

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    pvpResult: ArenaResultData;
  }
}

/** The end of each match in ranked rooms, the arena for two and the mini-games with cards. */
export const toArenaResult = (record: ArenaResultData, onClosed?: () => void): void =>
  ViewMgr.Inst.showResViewWindow(PanelConfigs.pvpResult, null, record, true, onClosed);
