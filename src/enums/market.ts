/** The filters of the rental market. */
export enum MarketFilterType {
  /** School. */
  Px = 0,
  /** Tier. */
  Pj = 1,
  Rare = 2,
  starLevel = 3,
  /** One plant. */
  Plant = 4,
}

export type MarketSpan = readonly [from: number, to: number];

/** A filter that is set; there is at most one of each type. */
export type MarketFilterEntry =
  | { type: MarketFilterType.Px | MarketFilterType.Rare | MarketFilterType.Plant; data: number }
  | { type: MarketFilterType.Pj | MarketFilterType.starLevel; data: MarketSpan };
