/** Activities that run for some days. The welfare centre's pages have the same numbers. */
export enum ActivityLimitId {
  ContinuousRecharge = 10001,
  TigerSlots = 10003,
  RoadGrowth = 10004,
  ShipmasterTreasure = 10005,
}
