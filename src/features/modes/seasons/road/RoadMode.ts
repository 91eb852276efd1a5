import type { ServerReward } from '#src/framework/data/rewards';
import type { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import type { ScoreBandRow } from '#src/tables/server/index';

export interface ScoreHome {
  score: number;
  /** The season's highest score: bands that it has reached stay reached. */
  maxScore: number;
  /** Levels of the bands whose rewards are taken, as texts. */
  taken: readonly string[];
  /** The plants that were chosen, by level. */
  chosen: Readonly<Record<string, number>>;
}

type Panels = typeof PanelConfigs;

/** What differs from mode to mode on the roads of their scores. */
export interface RoadMode {
  readonly panel: Panels['LevelAward1v1'] | Panels['pvpLevelAward'];
  /** Names the source of the rewards in reports. */
  readonly source: string;
  readonly bands: readonly ScoreBandRow[];
  /** These resolve to null when the server refuses, which the player is told. */
  ask(): Promise<ScoreHome | null>;
  claim(band: ScoreBandRow, plantId?: number): Promise<{ rewards: readonly ServerReward[] } | null>;
  /** Whether the player has a map already; only where the road brings some. */
  hasMap?(mapSkinId: number): boolean;
}
