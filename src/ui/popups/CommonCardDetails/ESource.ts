/** Where revealed cards come from. */
export enum ESource {
  null = 0,
  drawCard = 1,
  commonGotBox = 2,
  newPlayer = 3,
  pvpMallDrawCard = 4,
}
