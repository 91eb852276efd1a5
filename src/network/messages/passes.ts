/** Which pass of a season the player has bought. */
export enum PassState {
  none = 0,
  gold = 1,
  luxury = 2,
}
