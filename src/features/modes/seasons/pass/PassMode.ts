import type { ServerReward } from '#src/framework/data/rewards';
import type { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import type { OwnedRune } from '#src/tables/rows/runes';
import type { GamePass } from '#src/tables/server/index';
import type { EPermitType } from '#src/ui/popups/commonGotTips/request';

export enum PassState {
  none = 0,
  gold = 1,
  luxury = 2,
}

/** By step, as text: "1" where the reward is taken, or the plant that was chosen. */
type BySteps = Readonly<Record<string, string>>;

/** One of the two tracks. */
export interface PassTrack {
  claimed: BySteps;
  chosen: BySteps;
}

/** How far the player has come, in the same words for every mode. */
export interface PassHome {
  level: number;
  /** Levels, or points of a book, that play has brought today. */
  today: number;
  /** The most of them in a day, where the server tells it. */
  todayMost?: number;
  /** Where levels are earned bit by bit: points toward the next one, and how many that takes. */
  toNext?: readonly [points: number, need: number];
  state: PassState;
  free: PassTrack;
  paid: PassTrack;
  /** Purchases of today by goods. */
  bought: BySteps;
}

export interface PassGoods {
  gold: number;
  luxury: number;
  /** From the gold pass to the luxury one. */
  upgrade: number;
}

type Panels = typeof PanelConfigs;

/** What a claim brings. */
export interface PassPrizes {
  rewards: readonly ServerReward[];
  runeList?: readonly OwnedRune[];
}

/** Where a page has its pass from: the season of a mode, or a book. */
export interface PassSource {
  /** For the list of what the pass would have brought. */
  readonly permit: EPermitType;
  /** For the reports of rewards. */
  readonly source: string;
  /** Its steps, and its end: 0 without one. */
  readonly table: GamePass;
  /** All null when the server refuses, which the player is told. */
  ask(): Promise<PassHome | null>;
  choose(isPaid: boolean, step: number, plantId: number): Promise<Pick<PassTrack, 'chosen'>[] | null>;
  claim(): Promise<(PassPrizes & { claimed: Pick<PassTrack, 'claimed'>[] }) | null>;
  /** Red points hang on it. */
  setWaiting(isWaiting: boolean): void;
}

/** What is a mode's own in the pass of its seasons. */
export interface PassMode extends PassSource {
  readonly panel: Panels['pvpGatePass'] | Panels['soloGatePass'];
  readonly payPanel: Panels['pvpGatePassPay'] | Panels['soloGatePassPay'];
  readonly season: number;
  /** Of this season. */
  readonly goods: Partial<PassGoods>;
  /** The player has bought it. */
  opened(state: PassState): void;
  report(id: number, ...texts: readonly (string | number)[]): void;
}
