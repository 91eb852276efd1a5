import type { ServerReward } from '#src/framework/data/rewards';
import type { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import type { PassState } from '#src/network/messages/passes';
import type { OwnedRune } from '#src/tables/rows/runes';
import type { GamePass } from '#src/tables/server/index';
import type { EPermitType } from '#src/ui/popups/commonGotTips/request';

/** By step: 1 where the reward is taken, or the plant that was chosen. Servers write these as numbers or as texts. */
type BySteps = Readonly<Record<string, number | string>>;

/** One of the two tracks. */
export interface PassTrack {
  claimed: BySteps;
  chosen: BySteps;
}

/** The player's progress on a pass, in the same form for every mode. */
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

/** What every pass says of itself: its steps and its requests. */
export interface PassSource {
  /** Names the pass in the list of what it would have brought. */
  readonly permit: EPermitType;
  /** Names the source of the rewards in reports. */
  readonly source: string;
  /** The pass's steps, and when it ends; 0 for never. */
  readonly table: GamePass;
  /** The plant that comes with the pass itself, which the player may choose before buying it. */
  readonly plant?: ServerReward | null;
  /** These resolve to null when the server refuses, which the player is told. */
  ask(): Promise<PassHome | null>;
  choose(isPaid: boolean, step: number, plantId: number): Promise<Pick<PassTrack, 'chosen'>[] | null>;
  claim(): Promise<(PassPrizes & { claimed: Pick<PassTrack, 'claimed'>[] }) | null>;
  /** Tells the red points whether rewards wait. */
  setWaiting(isWaiting: boolean): void;
}

/** The pass of a mode's season, which is sold in two grades. `GatePass` shows it. */
export interface PassMode extends PassSource {
  readonly payPanel: Panels['pvpGatePassPay'] | Panels['soloGatePassPay'];
  readonly season: number;
  /** Ids of the goods that sell this season's passes. */
  readonly goods: Partial<PassGoods>;
  /** Whether the page counts no level beyond the last step, though matches go on bringing some. */
  readonly endsAtLastStep?: true;
  /** Whether the page has a button that sells levels. */
  readonly sellsLevels?: true;
  /** Called when the player has bought a pass. */
  opened(state: PassState): void;
  report(id: number, ...texts: readonly (string | number)[]): void;
}
